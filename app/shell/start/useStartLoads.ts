import {useDispatch} from 'react-redux'
import {deviceType} from '#/app/config/appConstants'
import {useAppStore} from '#/app/config/hooks/store'
import {useNetworkReturn} from '#/app/config/hooks/useNetworkReturn'
import {hasSucceeded, useSliceChange} from '#/app/config/hooks/useSliceChange'
import {canWait} from '#/core/api/requestQueue'
import {getServiceMessages} from '#/core/store/actions/messages'
import {getStatistic} from '#/core/store/actions/notifications'
import {getInsultWords} from '#/core/store/actions/reference'
import {startUpRN} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'

const lacksProfile = ({sharedInfo, monprofil}: RootState) => Boolean(sharedInfo.uuid) && !monprofil.monprofil.uuid
const lacksLists = ({countries}: RootState) => Boolean(countries.error) && !countries.data?.length

/**
 * Gives the way to ask for the texts that a signed-in start needs. The store asks for the profile and the conversations
 * as it wakes, and the poll for the counters. A start that could not reach the service is made again as soon as it can.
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
  // The dot on the invitations goes with the last of them, wherever it was answered.
  useSliceChange('updateContactRequests', () => !store.getState().contactRequests.data && loadCounters(), hasSucceeded)
  useSliceChange(
    'contactRequests',
    // A sign-out empties the list too, and leaves nobody to count for.
    () => store.getState().sharedInfo.uuid && loadCounters(),
    (now, before) => !now.data?.length && Boolean(before.data?.length),
  )
  // Where the phone had a network that led nowhere, the poll's counters are the only sign that the service is back.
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
