import type {Action} from 'redux'
import {call, cancelled, put} from 'typed-redux-saga'
import {isFailure, messageOf, type Refusal} from '#/core/api/outcome'
import {isPatient, standInLine} from '#/core/api/requestQueue'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {
  catchError,
  displayError,
  displaySuccess,
  displayTryAgain,
  TRY_AGAIN,
  updateApiError,
} from '#/core/store/actions/notices'

type Client = ReturnType<typeof VelunoraClient.getInstance>

/** Actions in the order in which they are put; what is empty is left out. A generator where more than that happens. */
type Step = Action | undefined | '' | readonly (Action | undefined | '')[] | Generator

/** A generator where the request needs something of the store or the device first. */
type Asking<Reply> = Promise<Reply> | Generator<unknown, Reply>

/** The reply of a request that the service carried out. */
type Accepted<Reply> = Exclude<Reply, Refusal | Error | string | null | undefined>

interface Request<Asked, Reply> {
  attempt?(action: Asked): Step
  ask(client: Client, action: Asked): Asking<Reply>
  /** A further test for replies that name no error. */
  accepts?(reply: Accepted<Reply>): unknown
  success(reply: Accepted<Reply>, action: Asked): Step
  /** The service said no. `message` is its first text, and never empty. Left out: like `nothing`. */
  refusal?(message: string, action: Asked): Step
  /** The service said no and gave no text. Left out: a `refusal` with `TRY_AGAIN`. */
  unexplained?(action: Asked): Step
  /** No reply, or one that can't be used but names no error. Left out: like `exception`. */
  nothing?(action: Asked): Step
  /** The request was rejected, or an error was met on the way. */
  exception(failure: unknown, action: Asked): Step
}

const isGenerator = (step: object): step is Generator => Symbol.iterator in step && 'next' in step

/** Puts the actions of a step, or runs it. */
export function* carryOut(step: Step) {
  if (!step) return
  if (isGenerator(step)) yield* step
  else for (const action of [step].flat()) if (action) yield* put(action as Action)
}

const namesErrors = (reply: unknown) => isFailure(reply) && 'errors' in Object(reply)

/** Runs a request that can wait when it is its turn. Whoever ends the effect takes it out of the line. */
function* inTurn<Reply>(kind: string, ask: () => Generator<unknown, Reply>) {
  const place = standInLine(kind)
  try {
    yield* call(() => place.begun)
    return yield* ask()
  } finally {
    place.leave()
  }
}

/** Makes the worker of one request to the service from what it puts at each turn. */
export function request<Asked, Reply>(row: Request<Asked, Reply>) {
  const {attempt, ask, accepts = () => true, success, exception} = row
  const nothing = row.nothing ?? ((action: Asked) => exception(undefined, action))
  const refusal = row.refusal ?? ((_message: string, action: Asked) => nothing(action))
  const unexplained = row.unexplained ?? ((action: Asked) => refusal(TRY_AGAIN, action))
  const refused = (message: string, action: Asked) => (message ? refusal(message, action) : unexplained(action))

  /** The member waited for the answer that the newest action takes the place of. */
  let isAwaited = false

  return function* answer(action: Asked) {
    const canWait = isPatient(action) && !isAwaited
    isAwaited = false
    yield* carryOut(attempt?.(action))
    const send = () => call(ask, VelunoraClient.getInstance(), action)
    try {
      const reply = yield* canWait ? inTurn((action as Action).type, send) : send()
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

/** The usual end of a failed request: the server's text as a toast too, an error on the way without one. */
export const usualFailure = (failure: (text: string) => Action, text: string) => ({
  refusal: (message: string) => [failure(message), errorToast(message)],
  unexplained: () => failure(text),
  exception: () => [failure(text), catchError()],
})

/** The end of what the member did with a press: however it failed, a toast says so, lest it be taken for done. */
export const toldFailure = (failure: (text: string) => Action, text: string) => ({
  refusal: (message: string) => [failure(message), displayError(message)],
  unexplained: () => [failure(text), displayTryAgain()],
  exception: () => [failure(text), displayTryAgain(), catchError()],
})

/** The end of a request that gives the member no reason: one text for every failure, kept in the store alone. */
export const quietFailure = (failure: (text: string) => Action, text: string) => ({
  nothing: () => failure(text),
  exception: () => [failure(text), catchError()],
})

/** The same for a list whose refusal may concern the whole app: a session that is over, a service that is closed. */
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

/** Tells the whole app of a refusal that came as an HTTP status. A request without any answer has none. */
export function apiError(failure: unknown) {
  const {status, statusText = ''} = (failure ?? {}) as {status?: number; statusText?: string}
  return status ? updateApiError({error: status, message: messageOf(failure, statusText)}) : undefined
}
