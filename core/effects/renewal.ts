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

/** Only these mean that the session is over. Any other failure is temporary, and the next renewal tries again. */
const refusals = [400, 401, 403]

function isRefusal(failure: unknown) {
  if (!(failure instanceof RequestFailure && failure.response)) return false
  const {status, data} = failure.response
  // The network of an employer or a hotel may block the service and answer with a page of its own.
  const isForeign = typeof data === 'string' && data !== '' && !isTurnedAway(failure)
  return refusals.includes(status) && !isForeign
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
    // Both depend on the member's rights, which may have changed.
    if (getInspirationMessage.data?.length) yield* put(getInspirationMsg())
    if (ticketCategory.categories?.length) yield* put(getTicketCategories())
  } catch (failure) {
    yield* put(renewTokenError('Error ocured while renew token.', !isRefusal(failure)))
    yield* put(catchError())
    yield* reportBadToken()
  }
}

/** What the service wanted done with a renewal that got no answer: the next renewal takes it over. */
let order: RenewalWish | null | undefined
onMemberLeft(() => {
  order = undefined
})

/** Requests that were refused with the old session wait until this has finished. */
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
 * After a renewal without an answer the device may hold an old session, which the service soon stops accepting. Without
 * another renewal the member would be signed out.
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
