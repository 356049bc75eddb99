import type {Action} from 'redux'
import {buffers, type Channel} from 'redux-saga'
import type {ActionPattern} from 'redux-saga/effects'
import {actionChannel, call, cancelled, flush, put, select} from 'typed-redux-saga'
import {isExplained, isFailure, messageOf, refusal} from '#/core/api/outcome'
import {isPatient, standInLine} from '#/core/api/requestQueue'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {section, text, type Wire} from '#/core/model/record'
import {
  catchError,
  displayError,
  displaySuccess,
  displayTryAgain,
  PERHAPS_ARRIVED,
  TRY_AGAIN,
  updateApiError,
} from '#/core/store/actions/notices'
import type {RootState} from '#/core/store/rootReducer'
import {network} from '#/platform/network'
import {type Confirmable, confirmed, type Unclear} from './lostAnswers'

export type Client = ReturnType<typeof VelunoraClient.getInstance>

/** Actions, dispatched in this order; empty entries are skipped. A generator if more than that is needed. */
type Step = Action | undefined | '' | readonly (Action | undefined | '')[] | Generator

/** A generator if the request needs something from the store or the device first. */
type Asking<Reply> = Promise<Reply> | Generator<unknown, Reply>

/** The reply of a request that the service carried out. */
type Accepted<Reply> = Exclude<Reply, Unclear>

interface Request<Asked, Reply> extends Confirmable<Asked, Accepted<Reply>> {
  attempt?(action: Asked): Step
  ask(client: Client, action: Asked): Asking<Reply>
  /**
   * For a request that reads something: what changes it. An answer may be older than a change that came after the
   * question, and would undo it on the screen, so the service is asked again.
   */
  outdatedBy?: ActionPattern
  /**
   * The same for changes that can be applied twice. They are dispatched again after the answer, instead of another
   * request: there may be many of them, such as messages.
   */
  repeats?: ActionPattern
  /** A further check of replies that name no error. */
  accepts?(reply: Accepted<Reply>): unknown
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
function* inTurn<Reply>(action: Action, ask: () => Generator<unknown, Reply>) {
  const place = standInLine(action)
  try {
    yield* call(() => place.begun)
    return yield* ask()
  } finally {
    place.leave()
  }
}

/** While changes keep coming, no answer is ever up to date. */
const MOST_REQUESTS = 5

/**
 * Only the first page is asked for again. What the member has changed is on a page that is shown already, and the next
 * one would begin too late if the service has moved it up since.
 */
const isLaterPage = (action: unknown) => Boolean((Object(action) as {start?: number}).start)

/** Asks until the answer is newer than all changes. */
function* askUpToDate<Reply>(changes: ActionPattern, ask: () => Generator<unknown, Reply>) {
  const passing = yield* actionChannel(changes, buffers.sliding<Action>(1))
  try {
    for (let request = 1; ; request += 1) {
      const reply = yield* ask()
      if (!(yield* flush(passing)).length || request === MOST_REQUESTS) return reply
    }
  } finally {
    passing.close()
  }
}

/** Makes the worker for one kind of request. */
export function request<Asked, Reply>(row: Request<Asked, Reply>) {
  const {attempt, ask, outdatedBy, repeats, accepts = () => true, success, exception} = row
  const sendConfirmed = row.confirm && confirmed(row, accepts)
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
    let meanwhile: Channel<Action> | undefined
    const send = (what: Asked) => {
      const askOnce = () => call(ask, client, what)
      function* askNow() {
        if (repeats) meanwhile = yield* actionChannel(repeats, buffers.expanding<Action>())
        return yield* outdatedBy && !isLaterPage(what) ? askUpToDate(outdatedBy, askOnce) : askOnce()
      }
      return canWait ? inTurn(action as Action, askNow) : askNow()
    }
    try {
      const reply: unknown = yield* sendConfirmed
        ? sendConfirmed({client, action, at: Date.now(), before}, send)
        : send(action)
      if (namesErrors(reply)) yield* carryOut(refused(messageOf(reply, ''), action))
      else if (isFailure(reply) || !accepts(reply as Accepted<Reply>)) yield* carryOut(nothing(action))
      else {
        yield* carryOut(success(reply as Accepted<Reply>, action))
        if (meanwhile) yield* carryOut(yield* flush(meanwhile))
      }
    } catch (failure) {
      yield* carryOut(exception(failure, action))
    } finally {
      meanwhile?.close()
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
export const toldFailure = <Asked>(failure: (text: string, action: Asked) => Action, text: string) => ({
  refusal: (message: string, action: Asked) => [failure(message, action), displayError(message)],
  unexplained: (action: Asked) => [failure(text, action), displayTryAgain()],
  exception: (_: unknown, action: Asked) => [failure(text, action), displayTryAgain(), catchError()],
})

/**
 * The same for requests that can't be looked up. Without an answer the request may have arrived, unless the phone is
 * offline. Asking the member to try again could send it twice.
 */
export function unsureFailure(failure: (text: string) => Action, text: string) {
  const told = toldFailure(failure, text)
  function* unanswered(message: string, action: unknown) {
    const {isConnected} = yield* call(network.fetch)
    yield* carryOut(told.refusal(isConnected ? PERHAPS_ARRIVED : message, action))
  }
  return {
    ...told,
    refusal: (message: string, action: unknown) =>
      isExplained(refusal(message)) ? told.refusal(message, action) : unanswered(message, action),
    nothing: (action: unknown) => unanswered(TRY_AGAIN, action),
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

/** The toast of a success: the service's text for it, or else the given one. */
export function successToast(reply: object, otherwise?: string) {
  const {success, message} = reply as Wire
  const words = text(section(success)?.message) || text(message) || otherwise
  return words ? displaySuccess(words) : undefined
}

/** The toast of a failure, if there is a text for it. */
export const errorToast = (message: string) => (message ? displayError(message) : undefined)

/** Reports a refusal with an HTTP status to the whole app. A request without an answer has no status. */
export function apiError(failure: unknown) {
  const {status, statusText = ''} = (failure ?? {}) as {status?: number; statusText?: string}
  return status ? updateApiError({error: status, message: messageOf(failure, statusText)}) : undefined
}
