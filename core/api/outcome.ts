/** What came back. Of the request nothing is kept: it holds the member's token, and at times a password or a card. */
export interface Reply<Body = unknown> {
  data: Body
  status: number
  statusText: string
  headers: Record<string, unknown>
}

/** A refused request, or one that got no reply at all. */
export class RequestFailure extends Error {
  constructor(
    message: string,
    readonly response?: Reply,
  ) {
    super(message)
  }
}

/** A session that is over, and a question that came too slowly, too early or too often. */
const PASSING = [401, 408, 425, 429]

/** Whether a refusal by that status says nothing of the request itself: the service may well carry it out later. */
export const isPassing = (status: number) => status >= 500 || PASSING.includes(status)

/** What a failure mode is given: the request's failure, or an error met while the reply was read. */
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

/** How the service says that a change was made; its text is for the member. */
export interface Confirmation {
  success?: {message?: string}
}

/** The text of a request that met the end of the session. No toast shows it: the member is led out. */
export const SESSION_IS_OVER = 'session_timeout'

const INVALID_REPLY = 'error_invalid_response_object'

export const refusal = (message = INVALID_REPLY): Refusal => ({errors: [{message}]})

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The errors that a body names, as the list that everybody expects, though some servers send a single one bare. */
function errorsOf(body: unknown): ServerError[] | undefined {
  const errors = isRecord(body) ? body.errors : undefined
  if (Array.isArray(errors)) return errors.length ? errors : undefined
  return isRecord(errors) ? [errors as unknown as ServerError] : undefined
}

const messageIn = (body: unknown) => (isRecord(body) && body.message ? refusal(String(body.message)).errors : undefined)

/** Some servers write an empty record as an empty list. */
const isEmpty = (body: unknown) => typeof body === 'object' && body !== null && !Object.keys(body).length

/** The record that came. A page of text stays text, which is a failure; whatever else came counts as no reply. */
export const bodyAsResult = <Body>({data}: Reply<Body>): Body | undefined =>
  isRecord(data) || isEmpty(data) || typeof data === 'string' ? data : undefined

/** What the service's records are made of. */
const ENVELOPE = ['success', 'errors', 'CONTENT', 'META', 'data', 'message', 'statusCode']

/** For a reply that need not say anything: an empty record will do, but no foreign one, and none that denies success. */
export function acknowledgement<Body>({data}: Reply<Body>): Body | undefined {
  if (isEmpty(data) || errorsOf(data)) return data
  return isRecord(data) && data.success !== false && ENVELOPE.some(name => name in data) ? data : undefined
}

/** For a change that is made only if the service says so. */
export const confirmation = <Body>({data}: Reply<Body>): Body | undefined =>
  isRecord(data) && (data.success || isFailure(data)) ? data : undefined

/** Throws unless it is a list of records: a page of text, which a hotel's network may send, must not pass for one. */
export function listOf<Entry>(entries: Entry[] | undefined): Entry[] {
  if (!Array.isArray(entries) || !entries.every(isRecord)) throw new Error('The reply holds no list.')
  return entries
}

export const contentAsResult = <Content>({data}: Reply<{CONTENT: Content}>): Content => data.CONTENT

export const presentBody = <Body>(reply: Reply<Body>): Body | Refusal => bodyAsResult(reply) || refusal()

/** The whole reply, which may have no body. */
export const replyAsResult = <Body>(reply: Reply<Body>): Reply<Body> | undefined =>
  !reply.data || isRecord(reply.data) || isEmpty(reply.data) ? reply : undefined

/** Builds the result from the body. An error on the way counts as a failure of the request. */
export const model =
  <Body, Result>(build: (body: Body) => Result) =>
  ({data}: Reply<Body>) =>
    build(data)

/** Gives the server's own words. A page of text stays text; a record always has `errors`, so that it cannot pass for success. */
export function errorAsData({response}: Failure): Refusal | string {
  const body = response?.data
  if (typeof body === 'string' && body) return body
  return isRecord(body) ? {...body, errors: errorsOf(body) ?? messageIn(body) ?? refusal().errors} : refusal()
}

/** Rejects with the reply when the session or the request itself was refused, so that the caller can act on the status. */
export function guardedErrorAsData(failure: Failure) {
  const {response} = failure
  if (response?.status === 400 || response?.status === 401) throw response
  return errorAsData(failure)
}

/** Gives the errors alone; `otherwise` is the message when the server named none. */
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

/** Rejects with the reply, or with nothing when none came. */
export function responseRejection({response}: Failure): never {
  throw response
}

/** `{errors: []}` and nothing else: a refusal that gives no reason. Beside a result an empty list means no error. */
const isBareRefusal = (body: unknown) => isRecord(body) && Array.isArray(body.errors) && Object.keys(body).length === 1

/**
 * Whether a result says that the request failed. A text is an error page of a server on the way,
 * and nothing at all is what a server under maintenance gives.
 */
export const isFailure = (reply: unknown): reply is Refusal | Error | string | null | undefined =>
  reply === null ||
  reply === undefined ||
  typeof reply === 'string' ||
  reply instanceof Error ||
  isBareRefusal(reply) ||
  Boolean(errorsOf(reply))

/** The message of a failure, resolved or rejected, for the member: a text key or the server's own words. */
export function messageOf(failure: unknown, otherwise = INVALID_REPLY): string {
  const {data, response} = (failure ?? {}) as Partial<Reply & Failure>
  const errors = errorsOf(failure) ?? errorsOf(data) ?? errorsOf(response?.data)
  return errors?.[0]?.message || otherwise
}

/** Whether the service itself gave a reason for a failure. */
export const isExplained = (failure: unknown) => messageOf(failure) !== INVALID_REPLY

/** Whether the service says that it has no such thing any more. A server on the way may say so of anything. */
export const isGone = (failure: unknown) =>
  [404, 410].includes((failure as Partial<Failure> | undefined)?.response?.status ?? 0) && isExplained(failure)
