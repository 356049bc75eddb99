import type {Action} from 'redux'
import {call, cancelled, delay, put, race, select} from 'typed-redux-saga'
import {
  type Failure,
  isExplained,
  isFailure,
  isPassing,
  messageOf,
  type Refusal,
  type Reply,
  refusal,
} from '#/core/api/outcome'
import {isPatient, standInLine} from '#/core/api/requestQueue'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {
  catchError,
  displayError,
  displaySuccess,
  displayTryAgain,
  PERHAPS_ARRIVED,
  TRY_AGAIN,
  updateApiError,
} from '#/core/store/actions/notices'
import {onMemberLeft} from '#/core/store/memberLeft'
import type {RootState} from '#/core/store/rootReducer'
import {network} from '#/platform/network'

export type Client = ReturnType<typeof VelunoraClient.getInstance>

/** Actions, dispatched in this order; empty entries are skipped. A generator if more than that is needed. */
type Step = Action | undefined | '' | readonly (Action | undefined | '')[] | Generator

/** A generator if the request needs something from the store or the device first. */
type Asking<Reply> = Promise<Reply> | Generator<unknown, Reply>

type Unclear = Refusal | Error | string | null | undefined

/** The reply of a request that the service carried out. */
type Accepted<Reply> = Exclude<Reply, Unclear>

/**
 * In milliseconds. The member has already waited for the answer, so the look-up may only take this long. Without a
 * result, the next attempt looks again.
 */
export const lookUp = {patience: 10_000}

/** The largest difference to expect between the clocks of the phone and the service. */
const CLOCK_DIFFERENCE_MS = 2 * 60 * 60 * 1000

/** Whether something that the service holds from that time can be the result of the request. */
export const isSince = (time: number, {at}: Pick<Sent, 'at'>) => time > at - CLOCK_DIFFERENCE_MS

export interface Sent<Asked = unknown> {
  client: Client
  action: Asked
  at: number
  before: RootState
}

interface Request<Asked, Reply> {
  attempt?(action: Asked): Step
  ask(client: Client, action: Asked): Asking<Reply>
  /** A further check of replies that name no error. */
  accepts?(reply: Accepted<Reply>): unknown
  /**
   * For requests that must not be carried out twice. Called when the answer doesn't say what happened. Reads the
   * current state from the service, and returns the reply that was lost, or `false` if nothing was done. A failure or
   * an error means that this can't be found out yet: the next attempt then calls this first, and sends nothing until it
   * knows. What existed before the request doesn't prove its success: `sent` holds the time of the request and the
   * store's state at that time.
   */
  confirm?(client: Client, action: Asked, sent: Sent<Asked>): Asking<NoInfer<Accepted<Reply>> | Unclear | false>
  /** What two attempts at the same thing have in common, for example the invited member. Default: all attempts do. */
  subject?(action: Asked): unknown
  /** What the new attempt asks for beyond the earlier one, which is now known to be done. Default: nothing. */
  rest?(action: Asked, done: Asked): Asked | undefined
  success(reply: Accepted<Reply>, action: Asked): Step
  /** The service refused. `message` is its first text, and never empty. Default: like `nothing`. */
  refusal?(message: string, action: Asked): Step
  /** The service refused and gave no text. Default: a `refusal` with `TRY_AGAIN`. */
  unexplained?(action: Asked): Step
  /** No reply, or one that can't be used but names no error. Default: like `exception`. */
  nothing?(action: Asked): Step
  /** The request was rejected, or an error occurred on the way. */
  exception(failure: unknown, action: Asked): Step
}

const isGenerator = (step: object): step is Generator => Symbol.iterator in step && 'next' in step

/** Dispatches the actions of a step, or runs it. */
export function* carryOut(step: Step) {
  if (!step) return
  if (isGenerator(step)) yield* step
  else for (const action of [step].flat()) if (action) yield* put(action as Action)
}

const namesErrors = (reply: unknown) => isFailure(reply) && 'errors' in Object(reply)

/** Runs a request that can wait when its turn comes. Cancelling the effect removes it from the queue. */
function* inTurn<Reply>(kind: string, ask: () => Generator<unknown, Reply>) {
  const place = standInLine(kind)
  try {
    yield* call(() => place.begun)
    return yield* ask()
  } finally {
    place.leave()
  }
}

/**
 * Whether the service has answered that there is nothing to read, for example for a closed account. It will refuse the
 * request itself too.
 */
function isRefusal(failure: unknown) {
  const {status, response} = Object(failure) as Partial<Reply & Failure>
  const code = status ?? response?.status
  return code ? !isPassing(code) : isExplained(failure)
}

/**
 * Sends a request, and looks up the result if the answer doesn't say what happened. As long as that is unknown, it is
 * looked up again before the next attempt, since the request may have been carried out late.
 */
function confirmed<Asked, Reply>(row: Request<Asked, Reply>) {
  const {confirm, accepts = () => true, subject = () => '', rest = () => undefined} = row
  const unclear = new Map<unknown, Sent<Asked>>()
  onMemberLeft(() => unclear.clear())

  /** The reply that was lost, `false` if nothing was done, or undefined if this can't be found out. */
  function* outcomeOf(sent: Sent<Asked>): Generator<unknown, unknown> {
    try {
      const found: unknown = yield* call(confirm!, sent.client, sent.action, sent)
      if (!isFailure(found)) return found
      return isRefusal(found) ? false : undefined
    } catch (failure) {
      return isRefusal(failure) ? false : undefined
    }
  }

  return function* send(asked: Sent<Asked>, ask: (action: Asked) => Generator<unknown, unknown>) {
    let sent = asked
    const key = subject(sent.action)
    const earlier = unclear.get(key)
    if (earlier?.client === sent.client) {
      const found = yield* outcomeOf(earlier)
      const left = found ? rest(sent.action, earlier.action) : undefined
      if (found) unclear.delete(key)
      if (found !== false && !left) return found
      if (left) sent = {...sent, action: left}
    }

    // Stored before sending, since the worker may be cancelled before the answer comes.
    unclear.set(key, sent)
    let answer: {reply?: unknown; failure?: unknown}
    try {
      const reply = yield* ask(sent.action)
      answer = {reply}
      if (isExplained(reply) || (!isFailure(reply) && accepts(reply as Accepted<Reply>))) unclear.delete(key)
    } catch (failure) {
      answer = {failure}
      if (isExplained(failure)) unclear.delete(key)
    }
    const {found} = unclear.has(key)
      ? yield* race({found: call(outcomeOf, sent), late: delay(lookUp.patience)})
      : {found: undefined}
    if (found) unclear.delete(key)
    else if ('failure' in answer) throw answer.failure
    return found || answer.reply
  }
}

/** Makes the worker for one kind of request. */
export function request<Asked, Reply>(row: Request<Asked, Reply>) {
  const {attempt, ask, accepts = () => true, success, exception} = row
  const sendConfirmed = row.confirm && confirmed(row)
  const nothing = row.nothing ?? ((action: Asked) => exception(undefined, action))
  const refusal = row.refusal ?? ((_message: string, action: Asked) => nothing(action))
  const unexplained = row.unexplained ?? ((action: Asked) => refusal(TRY_AGAIN, action))
  const refused = (message: string, action: Asked) => (message ? refusal(message, action) : unexplained(action))

  /**
   * Set if the newest action has cancelled a request that the member was waiting for: then they are waiting for this
   * one.
   */
  let isAwaited = false

  return function* answer(action: Asked) {
    const canWait = isPatient(action) && !isAwaited
    isAwaited = false
    const before = yield* select((state: RootState) => state)
    yield* carryOut(attempt?.(action))
    const client = VelunoraClient.getInstance()
    const send = (what: Asked) => {
      const askNow = () => call(ask, client, what)
      return canWait ? inTurn((action as Action).type, askNow) : askNow()
    }
    try {
      const reply: unknown = yield* sendConfirmed
        ? sendConfirmed({client, action, at: Date.now(), before}, send)
        : send(action)
      if (namesErrors(reply)) yield* carryOut(refused(messageOf(reply, ''), action))
      else if (isFailure(reply) || !accepts(reply as Accepted<Reply>)) yield* carryOut(nothing(action))
      else yield* carryOut(success(reply as Accepted<Reply>, action))
    } catch (failure) {
      yield* carryOut(exception(failure, action))
    } finally {
      if (yield* cancelled()) isAwaited = !canWait
    }
  }
}

/** The usual outcome of a failed request: a refusal's text is also shown as a toast, any other error is not. */
export const usualFailure = (failure: (text: string) => Action, text: string) => ({
  refusal: (message: string) => [failure(message), errorToast(message)],
  unexplained: () => failure(text),
  exception: () => [failure(text), catchError()],
})

/**
 * For something that the member has done with a press: any failure shows a toast, so that they don't think it is done.
 */
export const toldFailure = (failure: (text: string) => Action, text: string) => ({
  refusal: (message: string) => [failure(message), displayError(message)],
  unexplained: () => [failure(text), displayTryAgain()],
  exception: () => [failure(text), displayTryAgain(), catchError()],
})

/**
 * The same for requests that can't be looked up. Without an answer the request may have arrived, unless the phone is
 * offline. Asking the member to try again could send it twice.
 */
export function unsureFailure(failure: (text: string) => Action, text: string) {
  const told = toldFailure(failure, text)
  function* unanswered(message: string) {
    const {isConnected} = yield* call(network.fetch)
    yield* carryOut(told.refusal(isConnected ? PERHAPS_ARRIVED : message))
  }
  return {
    ...told,
    refusal: (message: string) => (isExplained(refusal(message)) ? told.refusal(message) : unanswered(message)),
    nothing: () => unanswered(TRY_AGAIN),
  }
}

/** For a request whose failure isn't shown: one text for every failure, kept only in the store. */
export const quietFailure = (failure: (text: string) => Action, text: string) => ({
  nothing: () => failure(text),
  exception: () => [failure(text), catchError()],
})

/** The same for a list whose refusal may concern the whole app: an expired session, a closed service. */
export const listFailure = (failure: (text: string) => Action, text: string) => ({
  nothing: () => failure(text),
  exception: (fault: unknown) => [failure(text), apiError(fault), catchError()],
})

/** The toast of a success, if the service sent a text for it. */
export function successToast(reply: object) {
  const {message} = (reply as {success?: {message?: string} | null}).success ?? {}
  return message ? displaySuccess(message) : undefined
}

/** The toast of a failure, if there is a text for it. */
export const errorToast = (message: string) => (message ? displayError(message) : undefined)

/** Reports a refusal with an HTTP status to the whole app. A request without an answer has no status. */
export function apiError(failure: unknown) {
  const {status, statusText = ''} = (failure ?? {}) as {status?: number; statusText?: string}
  return status ? updateApiError({error: status, message: messageOf(failure, statusText)}) : undefined
}
