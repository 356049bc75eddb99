import {call, fork} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {Credentials} from '#/core/config/address'
import {clientStorage} from '#/core/config/clientConfiguration'
import type {DeviceKey} from '#/core/config/deviceKeyTable'
import {keysInUse} from '#/core/config/deviceStorage'
import {UserLogoutActionsTypes} from '#/core/store/actions/session'
import {deleteOldPushAddress} from './oldPushAddress'
import {untilAnswered} from './phoneReturns'

/*
 * A sign-out has two requests that may fail: the service ends the session, and the push service forgets the phone's
 * address. The device stores both before they are sent, and repeats them until they have been answered.
 */

const SESSION = 'endedSession.'

const ignore = () => {}

async function end(key: DeviceKey, session: Credentials) {
  const reply = await VelunoraClient.getInstance().signout(null, session)
  await clientStorage().removeItem(key)
  return reply
}

/**
 * Ends the current session at the service. Returns the service's answer, if there is one, or true if nobody is signed
 * in.
 */
export async function requestLogout() {
  const [token, puk] = await clientStorage().multiGet(['token', 'puk'])
  if (!token || !puk) return true
  const key: DeviceKey = `${SESSION}${Date.now()}`
  await clientStorage().setItem(key, JSON.stringify({token, puk}))
  return end(key, {token, puk}).catch(ignore)
}

async function endSessions() {
  const keys = (await keysInUse(clientStorage())).filter(key => key.startsWith(SESSION))
  await Promise.all(
    keys.map(async key => {
      const [text, pukNow] = await clientStorage().multiGet([key, 'puk'])
      const session: Credentials | null = JSON.parse(text ?? 'null')
      // The same member is signed in again. The new session must go on, whatever the service does with the old token.
      if (session && session.puk !== pukNow) await end(key, session)
    }),
  )
}

/** Returns whether a request is still unanswered. */
function* askAgain() {
  const outcomes = yield* call(() => Promise.allSettled([endSessions(), deleteOldPushAddress()]))
  return outcomes.some(({status}) => status === 'rejected')
}

export function* departuresSaga() {
  yield* fork(untilAnswered, askAgain, UserLogoutActionsTypes.LOGOUT_SUCCESS)
}
