import {useEffect, useEffectEvent} from 'react'
import {useDispatch} from 'react-redux'
import {deviceType} from '#/app/config/appConstants'
import {useAppSelector, useAppStore} from '#/app/hooks/store'
import {useNetworkReturn} from '#/app/hooks/useNetworkReturn'
import {useRetries} from '#/app/hooks/useRetries'
import {hasEnded, hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {canWait, canWaitLong} from '#/core/api/requestQueue'
import {checkMaintenanceAction} from '#/core/store/actions/appVersion'
import {getServiceMessages} from '#/core/store/actions/messages'
import {getStatistic} from '#/core/store/actions/notifications'
import {getInsultWords} from '#/core/store/actions/reference'
import {startUpRN} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'

const lacksProfile = ({sharedInfo, monprofil}: RootState) => Boolean(sharedInfo.uuid) && !monprofil.monprofil.uuid
const hasFailed = (state: RootState) => lacksProfile(state) && Boolean(state.monprofil.error)
const lacksLists = ({countries}: RootState) => Boolean(countries.error) && !countries.data.length

/**
 * Requests the counters, texts and lists for a signed-in member. A phone sends only a few requests at the same time, so
 * the first face, the member's profile and the conversations come first. Other code requests those. A start that could
 * not reach the service is repeated as soon as possible.
 */
export function useStartLoads(pollCounters: () => void) {
  const dispatch = useDispatch()
  const store = useAppStore()

  const loadCounters = () => dispatch(canWait(getStatistic(true, deviceType)))

  const continueStart = useEffectEvent(() => {
    const {sharedInfo, monprofil} = store.getState()
    if (!sharedInfo.uuid || !(monprofil.monprofil.uuid || monprofil.error)) return
    pollCounters()
    dispatch(getServiceMessages(deviceType))
    // If the profile failed because of a maintenance, the member already sees that.
    if (!monprofil.error) dispatch(canWait(checkMaintenanceAction(false)))
    dispatch(canWaitLong(getInsultWords()))
  })
  useSliceChange(
    'monprofil',
    () => continueStart(),
    (now, before) => hasEnded(now, before) && !before.monprofil.uuid,
  )
  // The profile may have come while the first screen was still loading.
  useEffect(() => continueStart(), [])

  useNetworkReturn(() => {
    const state = store.getState()
    if (lacksProfile(state) || lacksLists(state)) dispatch(startUpRN())
  })
  // The dot on the invitations tab goes away with the last invitation, wherever that was answered.
  useSliceChange('updateContactRequests', () => !store.getState().contactRequests.data && loadCounters(), hasSucceeded)
  useSliceChange(
    'contactRequests',
    // A sign-out also empties the list, but then there is no member to count for.
    () => store.getState().sharedInfo.uuid && loadCounters(),
    (now, before) => !now.data?.length && Boolean(before.data?.length),
  )
  // If the phone had a network without internet, only the counters show that the service can be reached again.
  useRetries(loadCounters, {
    isDue: useAppSelector(hasFailed),
    isBusy: useAppSelector(state => hasFailed(state) && (state.statistic.isFetching || state.monprofil.isFetching)),
  })
  useSliceChange(
    'statistic',
    () => {
      const state = store.getState()
      if (lacksProfile(state) && !state.monprofil.isFetching) dispatch(startUpRN())
    },
    hasSucceeded,
  )
}
