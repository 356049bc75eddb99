import {useEffect} from 'react'
import {useAppStore} from '#/app/hooks/store'
import {onMemberLeft} from '#/core/store/memberLeft'
import {appControl} from '#/platform/appControl'
import {otherTabs} from '#/platform/web/otherTabs'

/** After a sign-out in one tab of a browser, no other tab goes on showing that member's contacts and messages. */
export function useOtherTabs() {
  const store = useAppStore()
  useEffect(() => {
    const stops = [
      onMemberLeft(otherTabs.tellSignOut),
      otherTabs.onSignOut(() => {
        // A tab on the welcome has nothing to hide. Reloading forgets everything at once, and leaves the storage alone:
        // the next member may already be signing in.
        if (store.getState().sharedInfo.uuid) appControl.restart()
      }),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [store])
}
