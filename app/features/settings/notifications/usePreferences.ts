import {useEffect, useRef, useState} from 'react'
import {useAppSelector, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {getMyProfilePreferences, putMyProfilePreferences} from '#/core/store/actions/settings'

export type Preference = Parameters<typeof putMyProfilePreferences>[0]

/**
 * The member's preferences. A change is shown and sent at once, together with all other values, and is reverted if it
 * fails.
 */
export function usePreferences() {
  const dispatch = useDispatch()
  const {data, isFetching, error} = useAppSelector(state => state.preference)
  const [unsaved, setUnsaved] = useState<Preference>()
  const underWay = useRef(0)
  const load = () => dispatch(getMyProfilePreferences())

  // Quick changes are sent one after the other. The service's values are shown again after the last one.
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
