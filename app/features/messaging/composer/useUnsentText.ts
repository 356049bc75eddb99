import {useEffect, useState} from 'react'
import {keepUnsentText, unsentTextFor} from '#/app/helpers/text/unsentText'
import {useAppStore, useSyncedRef} from '#/app/hooks/appHooks'

/** The text being written to a partner. It is kept while the conversation is closed, until the member signs out. */
export function useUnsentText(partner: number) {
  const {dispatch, getState} = useAppStore()
  const [text, setText] = useState(() => unsentTextFor(getState(), partner))
  const latest = useSyncedRef(text)

  useEffect(() => {
    const {uuid} = getState().sharedInfo
    return () => {
      // A sign-out also closes the conversation, and the next member must not find the text.
      if (getState().sharedInfo.uuid === uuid) dispatch(keepUnsentText(partner, latest.current))
    }
  }, [dispatch, getState, partner, latest])

  return [text, setText] as const
}
