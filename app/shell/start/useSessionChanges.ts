import {useDispatch} from 'react-redux'
import {deviceType} from '#/app/config/appConstants'
import {restartRenewed} from '#/app/features/purchases/restartRenewed'
import {useAppStore} from '#/app/hooks/store'
import {useAfter} from '#/app/hooks/useAfter'
import {hasSucceeded, useSliceChange} from '#/app/hooks/useSliceChange'
import {canWait} from '#/core/api/requestQueue'
import {getServiceMessages} from '#/core/store/actions/messages'
import type {RootState} from '#/core/store/rootReducer'

const RESTART_MS = 1000
const NOTICE_MS = 4000

const isInCall = ({currentCall, localTrack}: RootState) => Boolean(currentCall.data?.call || localTrack)

/**
 * Restarts the app, after the member had time to read the reason. A call goes on first, and its end needs a moment to
 * reach the partner: a restart doesn't close the line, so on Android the partner could still hear the member.
 */
export function useReloadApp() {
  const {getState} = useAppStore()
  const after = useAfter()
  return function reloadApp(noticeMs: number) {
    after(noticeMs, () => {
      const wasInCall = isInCall(getState())
      after(RESTART_MS, () => (wasInCall || isInCall(getState()) ? reloadApp(0) : restartRenewed()))
    })
  }
}

/** Reacts when the member signs in, gains rights or changes the language. */
export function useSessionChanges(onSignIn: () => void) {
  const dispatch = useDispatch()
  const store = useAppStore()
  const reloadApp = useReloadApp()

  // Much of the data on screen was loaded without these rights.
  useSliceChange(
    'renewToken',
    ({data}) => {
      const {monprofil} = store.getState().monprofil
      const becomesPremium = data?.USER?.roles.includes('premium') && monprofil.uuid && !monprofil.premium
      if (data?.params?.reloadapp && data.params.message && becomesPremium) reloadApp(NOTICE_MS)
    },
    hasSucceeded,
  )

  useSliceChange('signin', onSignIn, (now, before) => hasSucceeded(now, before) && Boolean(now.signin) && !now.fraud)

  // The first counters come together with the messages themselves.
  useSliceChange(
    'statistic',
    () => dispatch(canWait(getServiceMessages(deviceType))),
    ({statistic: now}, {statistic: before}) =>
      Boolean(before) && Number(now?.messageService) > 0 && now?.messageService !== before?.messageService,
  )

  // The lists of countries, origins and answers are in the language in which they were loaded.
  useSliceChange(
    'updateUserLanguage',
    ({data}) => {
      if (data?.CONTENT?.params?.language_code) reloadApp(NOTICE_MS - RESTART_MS)
    },
    hasSucceeded,
  )
}
