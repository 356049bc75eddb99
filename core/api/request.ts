import axios, {AxiosError, type AxiosRequestConfig, type AxiosResponse} from 'axios'
import {
  addQuery,
  buildHeader,
  type Credentials,
  getStringVariables,
  mergeProxy,
  type QueryValue,
} from '#/core/config/address'
import type {ApiBases, ClientConfiguration} from '#/core/config/clientConfiguration'
import type {DeviceStorage} from '#/core/config/deviceStorage'
import {elapsed} from '#/core/config/elapsed'
import {writeFields, writeLists} from '#/core/config/encoding'
import {updateApiError} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import type {RequestBody} from './body'
import {countDepartures, isDeparting} from './deviceKeys'
import {
  type Failure,
  isClosed,
  isFailure,
  isGatewayError,
  isRefusal,
  isUnknownSession,
  messageOf,
  type Reply,
  RequestFailure,
  refusal,
  SESSION_IS_OVER,
  sessionRefuserOf,
} from './outcome'
import {endOfRenewals, isRenewing} from './renewals'
import {counted} from './requestQueue'
import {noteOutcome} from './retries'

export const timeLimits = {request: 30_000, upload: 120_000}

/** Bodies are already encoded here, and must not be changed. */
const httpClient = axios.create({transformRequest: []})

type Verb = 'get' | 'post' | 'put' | 'delete'

type SlotsOf<Url extends string> = Url extends `${string}{{${infer Slot}}}${infer Rest}` ? Slot | SlotsOf<Rest> : never

interface Endpoint<Url extends string> {
  method: Verb
  url: Url
}

/** The parts of a request. */
interface Sending {
  /** Replaces the endpoint's own verb, if two operations share one endpoint. */
  method?: Verb
  /** Added to the endpoint's path. */
  segment?: string | number
  /** Written before the app's version … */
  fixedQuery?: Record<string, QueryValue>
  /** … after it … */
  query?: Record<string, QueryValue>
  /** … and at the end, with lists as `name[]`. */
  encodedQuery?: object
  /** Also at the end, with nested fields as `name[field]` and lists as `name[0]`. */
  bracketQuery?: object
  /** Sends the current credentials, or those of an earlier session. */
  signed?: boolean | Credentials
  /** For requests that open, renew or end a session themselves: they are not repeated with a renewed one. */
  keepsSession?: boolean
  noStore?: boolean
  body?: RequestBody | Promise<RequestBody>
  /** Returns the reply as raw bytes. */
  bytes?: boolean
}

type Slots<Url extends string> = [SlotsOf<Url>] extends [never]
  ? {path?: undefined}
  : {path: Record<SlotsOf<Url>, string | number>}

const TOKEN = 'x-kelvar-token'

/** The service has ended the session on purpose, so it must not be renewed. */
const SENT_AWAY = 'reconnect'

/** In milliseconds. By then the session may have expired again. */
const NEXT_RENEWAL = 60_000

/**
 * When a request was refused with a renewed session too, by the member's `countDepartures` and its address. It has another
 * reason, so it causes no further renewal until it is accepted, or for a while: a renewal reloads some lists, and would go
 * on for ever if one of these is refused.
 */
const refusedAnew = new Map<string, number>()

const isStale = (failure: RequestFailure) => isUnknownSession(failure) && messageOf(failure) !== SENT_AWAY

/**
 * The service uses the same text for expired codes and links, where it is shown to the member. Here it is replaced, and so
 * are the words of a gateway. Without `text` the failure counts as one without a reason.
 */
const inOurWords = (failure: RequestFailure, text?: string) =>
  messageOf(failure.response) === 'invalid_token' || sessionRefuserOf(failure) === 'somebody'
    ? new RequestFailure(failure.message, {...failure.response!, data: text && refusal(text)})
    : failure

const sessionIsOver = () =>
  new RequestFailure(SESSION_IS_OVER, {data: refusal(SESSION_IS_OVER), status: 401, statusText: '', headers: {}})

interface Outcome<Body, Result, Refused> {
  success(reply: Reply<Body>): Result | Promise<Result>
  failure(failure: Failure): Refused
}

function replyOf({data, status, statusText, headers}: AxiosResponse): Reply {
  return {data, status, statusText, headers: {...headers}}
}

/** Uses texts of our own, since those of the HTTP client may contain the address, and its error the whole request. */
function failureOf({code, response}: AxiosError, timeLimit: number) {
  if (response) return new RequestFailure(`Request failed with status code ${response.status}`, replyOf(response))
  const late = code === AxiosError.ETIMEDOUT
  return new RequestFailure(late ? `timeout of ${timeLimit}ms exceeded` : 'Network Error')
}

interface Message extends AxiosRequestConfig {
  url: string
  headers: Record<string, string>
  timeout: number
}

/** A refusal always rejects, whatever its status is. */
async function exchange(request: Message) {
  const answer = await httpClient
    .request({...request, transitional: {clarifyTimeoutError: true}})
    .catch(error => Promise.reject(failureOf(error, request.timeout)))
  const reply = replyOf(answer)
  if (isRefusal(reply)) throw new RequestFailure('The request was refused', reply)
  if (isGatewayError(reply)) throw new Error('The reply is not from the service')
  return reply
}

const countedExchange = (request: Message) => counted(() => exchange(request))

/** The operations of one area of the service. A new instance is created for each call. */
export abstract class RequestFactory {
  protected readonly proxy: ApiBases
  protected readonly storage: DeviceStorage
  private readonly departures = countDepartures()
  private readonly wasDeparting = isDeparting()

  constructor(protected readonly config: ClientConfiguration) {
    this.proxy = config.getProxy()
    this.storage = config.getStorage()
  }

  /** An error before the request is sent rejects. Everything later is handled by `success` and `failure`. */
  protected async send<Url extends string, Body, Result, Refused>(
    {method, url}: Endpoint<Url>,
    request: Sending & Slots<Url> & Outcome<Body, Result, Refused>,
  ): Promise<Result | Refused> {
    const body = await request.body
    const isOutside = url.startsWith('//')
    const message: Message = {
      method: request.method ?? method,
      url: this.addressOf(url, request),
      data: body?.data ?? '',
      headers: isOutside ? {} : await this.headersOf(request, body),
      timeout: body?.hasFiles ? timeLimits.upload : timeLimits.request,
      responseType: request.bytes ? ('arraybuffer' as const) : undefined,
    }
    const isSigned = request.signed && !isOutside
    const usesSession = isSigned && !request.keepsSession
    const send = isOutside ? exchange : countedExchange
    const [address] = message.url.split('?')
    const sentAt = Date.now()
    const note = (hasFailed: boolean) => noteOutcome(`${message.method} ${address}`, sentAt, hasFailed)
    try {
      if (isSigned && this.hasMemberLeft() && !message.headers[TOKEN]) throw sessionIsOver()
      const asked = usesSession ? this.sendSigned(url, message, () => this.headersOf(request, body)) : send(message)
      const reply = await asked.catch(failure => this.signalMaintenance(failure, isOutside))
      const result = await request.success(reply as Reply<Body>)
      note(isFailure(result))
      return result
    } catch (failure) {
      note(true)
      return request.failure(failure as Failure)
    }
  }

  /** The screens of a member who is signing out may still ask for something. */
  private hasMemberLeft() {
    return this.wasDeparting || this.departures !== countDepartures()
  }

  /**
   * A refused session may only have expired. The service has then done nothing, so the request is sent once more with a
   * renewed session, or with one that has replaced it in the meantime.
   */
  private async sendSigned(url: string, message: Message, headersNow: () => Promise<Message['headers']>) {
    const departures = countDepartures()
    const isGone = () => departures !== countDepartures()
    let {headers} = message
    const request = `${departures} ${url}`
    let mayRenew = elapsed(refusedAnew.get(request) ?? 0) > NEXT_RENEWAL
    let isRepeated = false
    while (true) {
      try {
        const reply = await countedExchange({...message, headers})
        refusedAnew.delete(request)
        return reply
      } catch (error) {
        const failure = error as RequestFailure
        if (!isStale(failure)) throw failure
        if (isGone()) throw inOurWords(failure, SESSION_IS_OVER)
        const used = headers[TOKEN]
        const isReplaced = (await headersNow())[TOKEN] !== used
        if (isRepeated) refusedAnew.set(request, Date.now())
        isRepeated = true
        if (mayRenew && !isReplaced && !isRenewing()) {
          mayRenew = false
          this.config.getDispatch()(renewToken())
        }
        const ending = await endOfRenewals()
        headers = await headersNow()
        if (isGone() || !headers[TOKEN]) throw inOurWords(failure, SESSION_IS_OVER)
        // The service may renew a session without a new token. Otherwise another attempt may succeed later.
        if (headers[TOKEN] === used && ending !== 'renewed') {
          throw inOurWords(failure, ending === 'refused' ? SESSION_IS_OVER : undefined)
        }
      }
    }
  }

  private addressOf(
    url: string,
    {path, segment, fixedQuery = {}, query, encodedQuery = {}, bracketQuery = {}}: Sending & {path?: object},
  ) {
    const filled = getStringVariables(segment === undefined ? url : `${url}/{{segment}}`, {...path, segment})
    const start = addQuery(filled, writeLists(fixedQuery))
    const [scheme] = this.proxy.v4.split('//')
    const address = url.startsWith('//') ? scheme + start : mergeProxy(this.proxy, start, this.config, query)
    return addQuery(addQuery(address, writeLists(encodedQuery)), writeFields(bracketQuery, 'bare'))
  }

  private headersOf({signed, noStore}: Sending, body?: RequestBody) {
    return buildHeader({
      config: this.config,
      contentType: body?.contentType,
      withToken: signed,
      cacheMode: noStore ? 'no-store' : undefined,
    })
  }

  /** Shows the maintenance screen in the whole app. The request itself ends like one with an empty reply. */
  protected signalMaintenance(failure: RequestFailure, isOutside: boolean) {
    if (isOutside || !isClosed(failure)) throw failure
    this.config.getDispatch()(updateApiError({error: 503}))
    return failure
  }
}
