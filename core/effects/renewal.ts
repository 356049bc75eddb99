import {call, fork, put, select, take} from 'typed-redux-saga'
import {noteSession} from '#/core/api/deviceKeys'
import {
  isNotFound,
  isSessionRefused,
  isTurnedAway,
  isUnknownSession,
  RequestFailure,
  sessionRefuserOf,
} from '#/core/api/outcome'
import {beginRenewal} from '#/core/api/renewals'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {clientStorage} from '#/core/config/clientConfiguration'
import {pauses} from '#/core/config/pauses'
import {getInspirationMsg} from '#/core/store/actions/messages'
import {catchError, updateApiError} from '#/core/store/actions/notices'
import {
  type RenewalWish,
  renewToken,
  renewTokenActionsTypes,
  renewTokenAttempt,
  renewTokenError,
  renewTokenSuccess,
  updateSharedInfo,
} from '#/core/store/actions/session'
import {getTicketCategories} from '#/core/store/actions/support'
import {onMemberLeft} from '#/core/store/memberLeft'
import type {RootState} from '#/core/store/rootReducer'
import {stored} from './device'
import {untilAnswered} from './phoneReturns'
import {latest} from './watching'

const MAINTENANCE = 503

/**
 * Whether the session is over. Only the service and its firewall can say so: another server on the way may refuse
 * requests too, without a word or with its own, and a service that is being replaced finds nothing. Any other failure is
 * temporary, and the next renewal tries again.
 */
const isEndOfSession = (failure: unknown) =>
  (sessionRefuserOf(failure) === 'service' && !isNotFound(failure)) || isTurnedAway(failure)

/** When somebody who may be the service refused the latest renewal, by the clock of this run of the app. */
let refusedAt: number | undefined

/**
 * After some two minutes of such refusals only a new sign-in can help, or after ten if they don't name the session. Not at
 * once, since a gateway's fault must not sign everybody out. The time in which the app sleeps doesn't count: nothing is
 * refused then. Nor does the number: a phone on the move renews each time that its network changes. The phone keeps the
 * time: some members close the app sooner.
 */
async function isRefusedForLong(failure: unknown) {
  const before = refusedAt
  refusedAt = undefined
  const isAboutSession = isUnknownSession(failure) || isNotFound(failure)
  if (!isAboutSession && !isSessionRefused(failure)) return false
  const at = performance.now()
  refusedAt = at
  const longest = 20 * pauses.longestRetry
  const storage = clientStorage()
  const keep = await noteSession(storage)
  const stored = Number(await storage.getItem('sessionRefusedMs'))
  const earlier = stored > 0 && stored <= longest ? stored : 0
  const sessionRefusedMs = earlier + Math.min(at - (before ?? at), pauses.longestRetry)
  await keep({sessionRefusedMs})
  return sessionRefusedMs > (isAboutSession ? 4 * pauses.longestRetry : longest)
}

/** A closed service is shown as closed: it must not be mistaken for a bad token. */
function* reportBadToken() {
  const {error} = yield* select((state: RootState) => state.apiError)
  if (error !== MAINTENANCE) yield* put(updateApiError({error: 400, message: 'bad_token'}))
}

/**
 * If no answer came, the service may have replaced the token, and accepts the old one only for a short time. If the
 * token was replaced on this device during the request, the refusal doesn't concern the new one. In both cases the
 * renewal is repeated at once.
 */
function* renewedSession(login: string) {
  const client = VelunoraClient.getInstance()
  const used = yield* stored('token')
  try {
    return yield* call([client, 'renewToken'], login)
  } catch (failure) {
    const isUnheard = failure instanceof RequestFailure && !failure.response
    if (!isUnheard && (yield* stored('token')) === used) throw failure
    return yield* call([client, 'renewToken'], login)
  }
}

function* renew({params}: ReturnType<typeof renewToken>) {
  const login = yield* stored('login')
  const {getInspirationMessage, ticketCategory} = yield* select((state: RootState) => state)
  if (!login || login === 'null') return

  // If the app restarts before the answer, it must renew the session again: the service may have replaced it.
  yield* call(() => clientStorage().removeItem('LAST_RENEW_TOKEN'))
  yield* put(renewTokenAttempt(true))
  try {
    const session = yield* renewedSession(login)
    if (!session) {
      yield* put(renewTokenError('Has error while renew Token!', true))
      yield* reportBadToken()
      return
    }
    refusedAt = undefined
    if (session.fraud) {
      yield* put(renewTokenSuccess(session))
      return
    }
    const {USER} = session
    // The profile may write the name in another way than the login.
    const name = yield* select(({sharedInfo}: RootState) => sharedInfo.name || USER.login)
    yield* put(updateSharedInfo({premium: USER.roles.includes('premium'), name, email: USER.email}))
    yield* put(renewTokenSuccess(params ? {...session, params} : session))
    // Both depend on the member's rights, which may have changed.
    if (getInspirationMessage.data?.length) yield* put(getInspirationMsg())
    if (ticketCategory.categories?.length) yield* put(getTicketCategories())
  } catch (failure) {
    const isOver = isEndOfSession(failure) || (yield* call(isRefusedForLong, failure))
    yield* put(renewTokenError('Error ocured while renew token.', !isOver))
    yield* put(catchError())
    yield* reportBadToken()
  }
}

/** What the service wanted done with a renewal that got no answer: the next renewal takes it over. */
let order: RenewalWish | null | undefined
onMemberLeft(() => {
  order = undefined
  refusedAt = undefined
})

/** Requests that were refused with the old session wait until this has finished. */
function* renewForAll(action: ReturnType<typeof renewToken>) {
  const end = beginRenewal()
  order = action.params ?? order
  try {
    yield* renew({...action, params: order})
    if (!(yield* isUnanswered())) order = undefined
  } finally {
    const {error, isTemporary} = yield* select((state: RootState) => state.renewToken)
    end(isTemporary ? 'unanswered' : error ? 'refused' : 'renewed')
  }
}

/** Ends when the renewal has succeeded or failed. */
export function* renewNow() {
  yield* put(renewToken())
  yield* take([renewTokenActionsTypes.RENEW_TOKEN_SUCCESS, renewTokenActionsTypes.RENEW_TOKEN_FAIL])
}

const isUnanswered = () => select(({renewToken}: RootState) => renewToken.isTemporary)

/**
 * After a renewal without an answer the device may hold an old session, which the service soon stops accepting. Without
 * another renewal the member would be signed out.
 */
function* renewAgain() {
  if (!(yield* isUnanswered())) return false
  yield* renewNow()
  return yield* isUnanswered()
}

export function* renewTokenSaga() {
  yield* latest(renewTokenActionsTypes.RENEW_TOKEN, renewForAll)
  yield* fork(untilAnswered, renewAgain, renewTokenActionsTypes.RENEW_TOKEN_FAIL)
}
