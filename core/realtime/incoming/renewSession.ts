import {delay, put, take} from 'typed-redux-saga'
import {
  renewToken,
  renewTokenActionsTypes,
  type renewTokenError,
  type renewTokenSuccess,
} from '#/core/store/actions/session'
import {onePerFacade} from '../line/onePerFacade'
import {pauses} from '../outgoing/lane'

export const renewal = onePerFacade(() => ({isUnderWay: false, pause: 0}))

/**
 * A renewal whose answer was lost leaves an old session on the device, which the service soon takes no more. It is
 * renewed until somebody answers, or the member would be signed out at the next occasion.
 */
export function* renewSession() {
  const state = renewal()
  if (state.isUnderWay) return
  state.isUnderWay = true
  try {
    while (true) {
      yield* delay(state.pause)
      // The pause grows until a connection succeeds: the next password may be refused as well.
      state.pause = Math.min(state.pause * 2 || pauses.retry, pauses.longestRetry)
      yield* put(renewToken())
      const outcome = yield* take<ReturnType<typeof renewTokenSuccess | typeof renewTokenError>>([
        renewTokenActionsTypes.RENEW_TOKEN_SUCCESS,
        renewTokenActionsTypes.RENEW_TOKEN_FAIL,
      ])
      if (!('isTemporary' in outcome && outcome.isTemporary)) return
    }
  } finally {
    state.isUnderWay = false
  }
}
