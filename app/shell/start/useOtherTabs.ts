import {useEffect} from 'react'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {onMemberLeft} from '#/core/store/memberLeft'
import {appControl} from '#/platform/appControl'
import {otherTabs} from '#/platform/web/otherTabs'

/**
 * All tabs of a browser have one session. After a sign-out or the sign-in of another member in one of them, the others
 * don't go on showing the contacts and messages of the member before.
 */
export function useOtherTabs() {
  const store = useAppStore()
  const member = useAppSelector(({sharedInfo}) => Number(sharedInfo.uuid))
  useEffect(() => {
    if (member) otherTabs.tellMember(member)
  }, [member])

  useEffect(() => {
    const stops = [
      onMemberLeft(() => otherTabs.tellMember(0)),
      otherTabs.onMember(now => {
        // A tab on the welcome has nothing to hide. Reloading forgets everything at once, and leaves the storage alone:
        // the next member may already be signing in.
        const shown = Number(store.getState().sharedInfo.uuid)
        if (shown && shown !== now) appControl.restart()
      }),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [store])
}
