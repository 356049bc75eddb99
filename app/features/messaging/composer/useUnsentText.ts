import {useEffect, useState} from 'react'
import {useAppStore, useSyncedRef} from '#/app/hooks/appHooks'
import {changeForm, discardForms} from '#/core/store/actions/forms'
import {fieldOf} from '#/core/store/forms'

const FIELD = 'text'

/** The text being written to a partner. It is kept while the conversation is closed, until the member signs out. */
export function useUnsentText(partner: number) {
  const {dispatch, getState} = useAppStore()
  const form = `chat-${partner}`
  const [text, setText] = useState(() => String(fieldOf(getState().form[form], FIELD).value))
  const latest = useSyncedRef(text)

  useEffect(() => {
    const {uuid} = getState().sharedInfo
    return () => {
      // A sign-out also closes the conversation, and the next member must not find the text.
      if (getState().sharedInfo.uuid !== uuid) return
      dispatch(latest.current.trim() ? changeForm(form, FIELD, latest.current) : discardForms(form))
    }
  }, [dispatch, getState, form, latest])

  return [text, setText] as const
}
