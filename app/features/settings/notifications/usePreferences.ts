import {useEffect, useRef, useState} from 'react'
import {useAppSelector, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {getMyProfilePreferences, putMyProfilePreferences} from '#/core/store/actions/settings'

export type Preference = Parameters<typeof putMyProfilePreferences>[0]

/** The member's preferences. A change shows and is sent at once, with the whole record; a refused one is taken back. */
export function usePreferences() {
  const dispatch = useDispatch()
  const {data, isFetching, error} = useAppSelector(state => state.preference)
  const [unsaved, setUnsaved] = useState<Preference>()
  const underWay = useRef(0)
  const load = () => dispatch(getMyProfilePreferences())

  // Quick changes are sent one after another. What the last of them has left is what the service holds.
  function settle() {
    underWay.current -= 1
    if (!underWay.current) setUnsaved(undefined)
  }
  const save = useRequestOutcome('updatedReferences', {onSuccess: settle, onFailure: settle})

  useEffect(() => void dispatch(getMyProfilePreferences()), [dispatch])

  const values = unsaved ?? data ?? {}
  function change(field: keyof Preference, isOn: boolean) {
    const record = {...values, [field]: isOn}
    underWay.current += 1
    setUnsaved(record)
    save(putMyProfilePreferences(record))
  }

  return {values, isLoading: isFetching || !(data || error), hasFailed: Boolean(error), load, change}
}
