import {delay} from 'typed-redux-saga'
import {longerPause} from '#/core/config/pauses'
import {renewNow} from '#/core/effects/renewal'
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
    yield* renewNow()
  } finally {
    state.isUnderWay = false
  }
}
