import {call, fork, put, select, take} from 'typed-redux-saga'
import {isTurnedAway} from '#/core/api/operations/session'
import {RequestFailure} from '#/core/api/outcome'
import {beginRenewal} from '#/core/api/renewals'
import {VelunoraClient} from '#/core/api/VelunoraClient'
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

/** Only these say that the session is over. Anything else is trouble on the way, and the next renewal tries again. */
const refusals = [400, 401, 403]

function isRefusal(failure: unknown) {
  if (!(failure instanceof RequestFailure && failure.response)) return false
  const {status, data} = failure.response
  // An employer, or a hotel, keeps the service from its guests with a page of its own.
  const isForeign = typeof data === 'string' && data !== '' && !isTurnedAway(failure)
  return refusals.includes(status) && !isForeign
}

/** A closed service is shown as such, and must not pass for a bad token. */
function* reportBadToken() {
  const {error} = yield* select((state: RootState) => state.apiError)
  if (error !== MAINTENANCE) yield* put(updateApiError({error: 400, message: 'bad_token'}))
}

/**
 * Without an answer the service may have replaced the token, and takes the old one only a little longer. A refusal of one
 * that was replaced on this device says nothing of the new one. Either way it is asked once more, and at once.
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

  yield* put(renewTokenAttempt(true))
  try {
    const session = yield* renewedSession(login)
    if (!session) {
      yield* put(renewTokenError('Has error while renew Token!', true))
      yield* reportBadToken()
      return
    }
    const {USER} = session
    yield* put(updateSharedInfo({premium: USER.roles.includes('premium'), name: USER.login, email: USER.email}))
    yield* put(renewTokenSuccess(params ? {...session, params} : session))
    // Both are written for the member's rights, which may be others now.
    if (getInspirationMessage.data?.length) yield* put(getInspirationMsg())
    if (ticketCategory.categories?.length) yield* put(getTicketCategories())
  } catch (failure) {
    yield* put(renewTokenError('Error ocured while renew token.', !isRefusal(failure)))
    yield* put(catchError())
    yield* reportBadToken()
  }
}

/** What the service has ordered with a renewal that wasn't answered: the next one takes it over. */
let order: RenewalWish | null | undefined
onMemberLeft(() => {
  order = undefined
})

/** Requests that were refused with the old session wait for it. */
function* renewForAll(action: ReturnType<typeof renewToken>) {
  const end = beginRenewal()
  order = action.params ?? order
  try {
    yield* renew({...action, params: order})
    if (!(yield* isUnanswered())) order = undefined
  } finally {
    end({isAnswered: !(yield* isUnanswered())})
  }
}

const isUnanswered = () => select(({renewToken}: RootState) => renewToken.isTemporary)

/**
 * A renewal without an answer may have left an old session on the device, which the service soon takes no more. The
 * member would be signed out at the next occasion.
 */
function* renewAgain() {
  if (!(yield* isUnanswered())) return false
  yield* put(renewToken())
  yield* take([renewTokenActionsTypes.RENEW_TOKEN_SUCCESS, renewTokenActionsTypes.RENEW_TOKEN_FAIL])
  return yield* isUnanswered()
}

export function* renewTokenSaga() {
  yield* latest(renewTokenActionsTypes.RENEW_TOKEN, renewForAll)
  yield* fork(untilAnswered, renewAgain, renewTokenActionsTypes.RENEW_TOKEN_FAIL)
}
