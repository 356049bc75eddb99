import {HttpStatusCode} from 'axios'
import {checkMaintenance} from '#/core/config/validators'
import {isNo, isSet, section, text} from '#/core/model/record'

/*
 * What an answer of the service means. Nothing else looks at a status or at the form of a refusal.
 *
 * | answer                                                                | meaning                                   |
 * | --------------------------------------------------------------------- | ----------------------------------------- |
 * | none, 5xx, 408, 425, 429, a web page                                  | no answer                                 |
 * | 401                                                                   | none yet: it comes with a renewed session |
 * | `errors`, or a list called `error`, with any other status             | the service refuses                       |
 * | another 4xx, or `success: false`, with a `message` or another `error` | somebody refuses, and says why            |
 * | another 4xx                                                           | somebody refuses: perhaps a server on the way |
 * | 204, `{}`, `[]`, a record with one of the service's fields            | done                                      |
 * | anything else                                                         | no answer                                 |
 */

/** The reply without its request, which contains the member's token, and sometimes a password or card data. */
export interface Reply<Body = unknown> {
  data: Body
  status: number
  statusText: string
  headers: Record<string, unknown>
}

/** A request that was refused, or got no reply. */
export class RequestFailure extends Error {
  constructor(
    message: string,
    readonly response?: Reply,
  ) {
    super(message)
  }
}

/** The input of a failure mode: the request's failure, or an error that occurred while the reply was read. */
export interface Failure {
  message: string
  response?: Reply
}

export interface ServerError {
  message: string
  code?: number
}

export interface Refusal {
  errors: ServerError[]
}

/** The service's confirmation of a change. The text is for the member. */
export interface Confirmation {
  success?: {message?: string}
}

/**
 * The text of a request that failed because the session has ended. It is never shown, since the member is signed out.
 */
export const SESSION_IS_OVER = 'session_timeout'

const INVALID_REPLY = 'error_invalid_response_object'

export const refusal = (message = INVALID_REPLY): Refusal => ({errors: [{message}]})

/** The service is closed or overloaded, or a server on the way has waited too long for it. */
const isUnheard = (status: number) => status >= 500 || [408, 425, 429].includes(status)

/**
 * The service's own errors in a body, always as a list, since it may send a single one without. A few operations call the
 * list `error`. A record of that name is usually from a gateway, whose faults must not sign anybody out.
 */
function errorsOf(body: unknown): ServerError[] | undefined {
  const {errors, error} = section(body) ?? {}
  if (!errors && Array.isArray(error)) return errorsOf({errors: error})
  if (Array.isArray(errors)) return errors.length ? errors : undefined
  return section(errors) && [errors as ServerError]
}

/** Whether the words only name the status, as "Forbidden" does. A server on the way often writes no more than that. */
const isStatusName = (words: string, status: number) =>
  words.replace(/\W/g, '').toLowerCase() === HttpStatusCode[status]?.toLowerCase()

/** Words outside of `errors`. */
function remarkIn({data, status}: Reply) {
  const {message, error} = section(data) ?? {}
  const words = [message, error, section(error)?.message].map(text).find(each => each && !isStatusName(each, status))
  return words ? refusal(words).errors : undefined
}

/** A confirmation may have a `message` too, and so may a server on the way that got no answer. */
function reasonsIn(reply: Reply) {
  const {data, status} = reply
  const isDenied = !isUnheard(status) && (status >= 400 || isNo(section(data)?.success))
  return errorsOf(data) ?? (isDenied ? remarkIn(reply) : undefined)
}

/** Whether the reply gives a reason for a refusal. Its status may be that of a success. */
export const isRefusal = (reply: Reply) => Boolean(reasonsIn(reply))

/** Whether a gateway reports an error of its own, although the status is that of a success. */
export const isGatewayError = ({data}: Reply) => Boolean(section(section(data)?.error))

/** Some servers write an empty record as an empty list. */
const isEmpty = (body: unknown) => typeof body === 'object' && body !== null && !Object.keys(body).length

/**
 * Returns the record in the body. A web page is returned as its text, which counts as a failure. Anything else counts
 * as no reply.
 */
export const bodyAsResult = <Body>({data}: Reply<Body>): Body | undefined =>
  section(data) || isEmpty(data) || typeof data === 'string' ? data : undefined

const NO_CONTENT = 204

/** The fields of a record from the service. */
const ENVELOPE = ['success', 'errors', 'CONTENT', 'META', 'data', 'message', 'statusCode']

/**
 * For changes: accepts any answer of the service that doesn't deny them, also an empty one, but none of another server.
 */
export function acknowledgement<Body>({data, status}: Reply<Body>): Body | undefined {
  if (status === NO_CONTENT) return {} as Body
  const record = section(data) ?? {}
  const isAnswer = isEmpty(data) || ENVELOPE.some(name => name in record)
  // With the status of a success, the record itself may say that nothing was done.
  const isDenied = isNo(record.success) || Number(record.statusCode) >= 400
  return isAnswer && !isDenied ? data : undefined
}

/** For changes that count only if the service confirms them. */
export const confirmation = <Body>({data}: Reply<Body>): Body | undefined =>
  isSet(section(data)?.success) || isBareRefusal(data) ? data : undefined

/**
 * Builds the result from the body. An error in `build` counts as a failure of the request, and a web page as no answer.
 */
export const model =
  <Body, Result>(build: (body: Body) => Result) =>
  ({data}: Reply<Body>) => {
    if (data && typeof data === 'string') throw new RequestFailure('The reply is a text')
    return build(data)
  }

/** The replies that refusals were made of: a refusal itself holds only what the service wrote. */
const replies = new WeakMap<object, Reply>()

function refusalOf<Result extends Refusal>(result: Result, reply?: Reply) {
  if (reply) replies.set(result, reply)
  return result
}

/**
 * Returns the server's reply. A web page is returned as its text; a record always gets `errors`, so that it can't be
 * taken for a success.
 */
export function errorAsData(failure: Failure): Refusal | string {
  const body = failure.response?.data
  if (typeof body === 'string' && body) return body
  return refusalOf({...section(body), ...fieldErrors(failure)}, failure.response)
}

/**
 * Rejects with the reply if the session or the request itself was refused, so that the caller can react to the status.
 */
export function guardedErrorAsData(failure: Failure) {
  const {response} = failure
  if (response?.status === 400 || response?.status === 401) throw response
  return errorAsData(failure)
}

/** Returns only the errors; `otherwise` is the message if the server gave none. */
export const fieldErrors = ({response}: Failure, otherwise?: string): Refusal =>
  refusalOf({errors: (response && reasonsIn(response)) ?? refusal(otherwise).errors}, response)

export function fieldErrorsMessageFirst({response}: Failure): Refusal {
  const reasons = response && reasonsIn(response)
  return refusalOf({errors: (reasons && remarkIn(response)) ?? reasons ?? refusal().errors}, response)
}

export function plainRejection(failure: Failure): never {
  throw failure
}

/** Rejects with the reply, or with undefined if there was none. */
export function responseRejection({response}: Failure): never {
  throw response
}

/**
 * Only `{errors: []}`: a refusal without a reason. In a record with other fields, an empty list means that there was no
 * error.
 */
const isBareRefusal = (body: unknown) =>
  Array.isArray(section(body)?.errors) && Object.keys(body as object).length === 1

/**
 * Whether a result is a failure. A text is an error page of a server on the way, and undefined is the result while the
 * service is closed for maintenance.
 */
export const isFailure = (reply: unknown): reply is Refusal | Error | string | null | undefined =>
  reply === null ||
  reply === undefined ||
  typeof reply === 'string' ||
  reply instanceof Error ||
  isBareRefusal(reply) ||
  Boolean(errorsOf(reply))

/** The reply behind a failure: behind the request's failure, the reply itself, or the refusal that was made of it. */
function replyBehind(failure: unknown): Reply | undefined {
  const known = replies.get(Object(failure))
  if (known) return known
  const {response, status} = Object(failure) as Partial<Failure & Reply>
  return response ?? (typeof status === 'number' ? (failure as Reply) : undefined)
}

/** The text of a failure for the member: a dictionary key, or the server's own text. */
export function messageOf(failure: unknown, otherwise = INVALID_REPLY): string {
  const reply = replyBehind(failure)
  const [error] = errorsOf(failure) ?? (reply && reasonsIn(reply)) ?? []
  return error?.message || otherwise
}

/** Whether a failure has words for the member. They decide nothing: see `isVerdict`. */
export const isExplained = (failure: unknown) => messageOf(failure) !== INVALID_REPLY

/** Whether a firewall in front of the service has refused a suspicious phone, with a page of its own. */
export function isTurnedAway(failure: unknown) {
  const reply = replyBehind(failure)
  const page = reply?.status === 403 ? reply.data : failure
  return typeof page === 'string' && page.includes('Access denied')
}

/** Whether the service is closed for maintenance. */
export const isClosed = (failure: unknown) => Boolean(checkMaintenance(replyBehind(failure)?.status))

/** Whether a server on the way has given the request up because the phone seemed to have left. */
export const isAborted = (failure: unknown) => replyBehind(failure)?.status === 499

/** Whether the session isn't known any more. The service has then done nothing. */
export const isUnknownSession = (failure: unknown) => replyBehind(failure)?.status === 401

/**
 * Who has refused a request that opens, renews or ends a session. Only `errors` are surely the service's own. Undefined
 * if nobody has: then the request may have been carried out, or may be later.
 */
export function sessionRefuserOf(failure: unknown): 'service' | 'somebody' | undefined {
  const reply = replyBehind(failure)
  if (reply && isUnheard(reply.status)) return undefined
  if (errorsOf(reply ? reply.data : failure)) return reply || isExplained(failure) ? 'service' : undefined
  return reply && (reply.status >= 400 || isRefusal(reply)) ? 'somebody' : undefined
}

/** The same for all other requests. The service hears them again as soon as the session is renewed. */
export const refuserOf = (failure: unknown) => (isUnknownSession(failure) ? undefined : sessionRefuserOf(failure))

/** Whether a request that renews or ends a session was refused, and not with the page of another server. */
export const isSessionRefused = (failure: unknown) =>
  isUnknownSession(failure) || Boolean(sessionRefuserOf(failure) && typeof errorAsData(failure as Failure) !== 'string')

/** Whether a request was refused with a reason, so that sending it again would change nothing. */
export const isVerdict = (failure: unknown) => Boolean(refuserOf(failure)) && isExplained(failure)

/**
 * Whether the request itself may be what fails: it was refused, caused an error in the service, or got an answer that
 * can't be read. Otherwise it will be answered later, as soon as there is a connection, a service or a session.
 */
export const isFault = (failure: unknown) =>
  !(failure instanceof RequestFailure) || failure.response?.status === 500 || Boolean(refuserOf(failure))

/** Whether nothing was found, for whatever reason: a new version of the service may just be starting. */
export const isNotFound = (failure: unknown) => [404, 410].includes(replyBehind(failure)?.status ?? 0)

/**
 * Whether the service says that something no longer exists. It gives a reason, or repeats the status. A 404 from another
 * server on the way doesn't count.
 */
export function isGone(failure: unknown) {
  const reply = replyBehind(failure)
  if (!reply || !isNotFound(reply)) return false
  return Boolean(errorsOf(reply.data)) || Number(section(reply.data)?.statusCode) === reply.status
}
