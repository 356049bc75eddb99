import {useDispatch} from 'react-redux'
import {deviceType} from '#/app/config/appConstants'
import {useAppStore} from '#/app/hooks/store'
import {useNetworkReturn} from '#/app/hooks/useNetworkReturn'
import {hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {canWait} from '#/core/api/requestQueue'
import {getServiceMessages} from '#/core/store/actions/messages'
import {getStatistic} from '#/core/store/actions/notifications'
import {getInsultWords} from '#/core/store/actions/reference'
import {startUpRN} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'

const lacksProfile = ({sharedInfo, monprofil}: RootState) => Boolean(sharedInfo.uuid) && !monprofil.monprofil.uuid
const lacksLists = ({countries}: RootState) => Boolean(countries.error) && !countries.data?.length

/**
 * Returns the function that requests the texts for a signed-in start. The store's effects request the profile and the
 * conversations, and the poll the counters. A start that could not reach the service is repeated as soon as possible.
 */
export function useStartLoads() {
  const dispatch = useDispatch()
  const store = useAppStore()

  const loadCounters = () => dispatch(canWait(getStatistic(true, deviceType)))

  function loadTexts() {
    dispatch(canWait(getServiceMessages(deviceType)))
    dispatch(canWait(getInsultWords()))
  }

  function startAgain() {
    const state = store.getState()
    if (lacksProfile(state) || lacksLists(state)) dispatch(startUpRN())
    if (lacksProfile(state)) loadTexts()
  }

  useNetworkReturn(() => {
    if (lacksProfile(store.getState())) loadCounters()
    startAgain()
  })
  // The dot on the invitations tab goes away with the last invitation, wherever that was answered.
  useSliceChange('updateContactRequests', () => !store.getState().contactRequests.data && loadCounters(), hasSucceeded)
  useSliceChange(
    'contactRequests',
    // A sign-out also empties the list, but then there is no member to count for.
    () => store.getState().sharedInfo.uuid && loadCounters(),
    (now, before) => !now.data?.length && Boolean(before.data?.length),
  )
  // If the phone had a network without internet, only the poll's counters show that the service can be reached again.
  useSliceChange(
    'statistic',
    () => {
      const {error, isFetching} = store.getState().monprofil
      if (error && !isFetching) startAgain()
    },
    hasSucceeded,
  )

  return loadTexts
}
