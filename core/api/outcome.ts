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

/** The session has expired, or the request was too slow, too early or too frequent. */
const PASSING = [401, 408, 425, 429]

/**
 * Whether a refusal with this status is temporary, and doesn't concern the request itself: the service may still carry
 * it out later.
 */
export const isPassing = (status: number) => status >= 500 || PASSING.includes(status)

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

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The errors in a body, always as a list, since some servers send a single error without one. */
function errorsOf(body: unknown): ServerError[] | undefined {
  const errors = isRecord(body) ? body.errors : undefined
  if (Array.isArray(errors)) return errors.length ? errors : undefined
  return isRecord(errors) ? [errors as unknown as ServerError] : undefined
}

const messageIn = (body: unknown) => (isRecord(body) && body.message ? refusal(String(body.message)).errors : undefined)

/** Some servers write an empty record as an empty list. */
const isEmpty = (body: unknown) => typeof body === 'object' && body !== null && !Object.keys(body).length

/**
 * Returns the record in the body. A web page is returned as its text, which counts as a failure. Anything else counts
 * as no reply.
 */
export const bodyAsResult = <Body>({data}: Reply<Body>): Body | undefined =>
  isRecord(data) || isEmpty(data) || typeof data === 'string' ? data : undefined

/** The fields of a record from the service. */
const ENVELOPE = ['success', 'errors', 'CONTENT', 'META', 'data', 'message', 'statusCode']

/**
 * For replies that need no content: accepts an empty record, but not one from another server, or one that denies
 * success.
 */
export function acknowledgement<Body>({data}: Reply<Body>): Body | undefined {
  if (isEmpty(data) || errorsOf(data)) return data
  return isRecord(data) && data.success !== false && ENVELOPE.some(name => name in data) ? data : undefined
}

/** For changes that count only if the service confirms them. */
export const confirmation = <Body>({data}: Reply<Body>): Body | undefined =>
  isRecord(data) && (data.success || isFailure(data)) ? data : undefined

export const contentAsResult = <Content>({data}: Reply<{CONTENT: Content}>): Content => data.CONTENT

export const presentBody = <Body>(reply: Reply<Body>): Body | Refusal => bodyAsResult(reply) || refusal()

/** The whole reply, which may have no body. */
export const replyAsResult = <Body>(reply: Reply<Body>): Reply<Body> | undefined =>
  !reply.data || isRecord(reply.data) || isEmpty(reply.data) ? reply : undefined

/** Builds the result from the body. An error in `build` counts as a failure of the request. */
export const model =
  <Body, Result>(build: (body: Body) => Result) =>
  ({data}: Reply<Body>) =>
    build(data)

/**
 * Returns the server's reply. A web page is returned as its text; a record always gets `errors`, so that it can't be
 * taken for a success.
 */
export function errorAsData({response}: Failure): Refusal | string {
  const body = response?.data
  if (typeof body === 'string' && body) return body
  return isRecord(body) ? {...body, errors: errorsOf(body) ?? messageIn(body) ?? refusal().errors} : refusal()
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
export function fieldErrors({response}: Failure, otherwise?: string): Refusal {
  const errors = errorsOf(response?.data) ?? messageIn(response?.data)
  return errors ? {errors} : refusal(otherwise)
}

export function fieldErrorsMessageFirst({response}: Failure): Refusal {
  const errors = messageIn(response?.data) ?? errorsOf(response?.data)
  return errors ? {errors} : refusal()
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
const isBareRefusal = (body: unknown) => isRecord(body) && Array.isArray(body.errors) && Object.keys(body).length === 1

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

/** The text of a failure for the member: a dictionary key, or the server's own text. */
export function messageOf(failure: unknown, otherwise = INVALID_REPLY): string {
  const {data, response} = (failure ?? {}) as Partial<Reply & Failure>
  const errors = errorsOf(failure) ?? errorsOf(data) ?? errorsOf(response?.data)
  return errors?.[0]?.message || otherwise
}

/** Whether the service itself gave the reason for a failure. */
export const isExplained = (failure: unknown) => messageOf(failure) !== INVALID_REPLY

/** Whether the service says that something no longer exists. A 404 from another server on the way doesn't count. */
export const isGone = (failure: unknown) =>
  [404, 410].includes((failure as Partial<Failure> | undefined)?.response?.status ?? 0) && isExplained(failure)
