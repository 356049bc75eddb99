import {delay, put, take} from 'typed-redux-saga'
import {longerPause} from '#/core/config/pauses'
import {renewToken, renewTokenActionsTypes} from '#/core/store/actions/session'
import {onePerFacade} from '../line/onePerFacade'

export const renewal = onePerFacade(() => ({isUnderWay: false, pause: 0}))

/** Renews the session after the server has refused its password. */
export function* renewSession() {
  const state = renewal()
  if (state.isUnderWay) return
  state.isUnderWay = true
  try {
    yield* delay(state.pause)
    // The pause grows until a connection succeeds: the next password may be refused as well.
    state.pause = longerPause(state.pause)
    yield* put(renewToken())
    yield* take([renewTokenActionsTypes.RENEW_TOKEN_SUCCESS, renewTokenActionsTypes.RENEW_TOKEN_FAIL])
  } finally {
    state.isUnderWay = false
  }
}
