import {useEffect, useRef, useState} from 'react'
import {useAppSelector, useDispatch, useRequestOutcome} from '#/app/config/appHooks'
import {getMyProfilePreferences, putMyProfilePreferences} from '#/core/store/actions/settings'

export type Preference = Parameters<typeof putMyProfilePreferences>[0]

/** The member's preferences. A change shows and is sent at once, with the whole record; a refused one is taken back. */
export function usePreferences() {
  const dispatch = useDispatch()
  const {data, isFetching, error} = useAppSelector(state => state.preference)
  const [unsaved, setUnsaved] = useState<Preference>()
  const sinceLastAnswer = useRef(0)
  const load = () => dispatch(getMyProfilePreferences())

  function settle() {
    sinceLastAnswer.current = 0
    setUnsaved(undefined)
  }

  const save = useRequestOutcome('updatedReferences', {
    onSuccess: settle,
    onFailure() {
      // Only the last of several quick changes is answered: the service alone knows what became of the others.
      if (sinceLastAnswer.current > 1) load()
      settle()
    },
  })

  useEffect(() => void dispatch(getMyProfilePreferences()), [dispatch])

  const values = unsaved ?? data ?? {}
  function change(field: keyof Preference, isOn: boolean) {
    const record = {...values, [field]: isOn}
    sinceLastAnswer.current += 1
    setUnsaved(record)
    save(putMyProfilePreferences(record))
  }

  return {values, isLoading: isFetching || !(data || error), hasFailed: Boolean(error), load, change}
}
