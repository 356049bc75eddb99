import type {Action, UnknownAction} from 'redux'
import type {Id} from './collections'

/** The state of a request: whether it is running, and the result of the last one. */
export type RequestState<Data = unknown> = {
  isFetching: boolean
  data: Data | null
  error: string
  success: boolean
  /** The local time of the last failure, for screens that limit the next attempt by it. */
  dateError: string
  /** What the running request is for, if a screen needs to know. */
  dataFetching: unknown
}

export const initialRequestApiState: RequestState<never> = {
  isFetching: false,
  data: null,
  error: '',
  success: false,
  dateError: '',
  dataFetching: null,
}

/** One action type, or several if more than one request uses the slice. */
type Types = string | readonly string[]

interface Request {
  attempt: Types
  success: Types
  failure: Types
  /** Resets the slice to its initial record. */
  clear?: Types
}

interface Variants<Field> {
  /** A failure replaces the last result with this. Default: the last result is kept. */
  failureLeaves?: null | readonly never[]
  successKeepsError?: boolean
  /** `success` is the outcome of the last request. An attempt clears it together with the error. */
  successFlag?: boolean
  attemptClearsError?: boolean
  /** The attempt action itself says whether the request is running. */
  attemptFlagFromAction?: boolean
  /** The field of the success action that holds the result. Default: `data`. */
  resultFrom?: string
  /** The field of the slice that stores the result. Default: `data`. */
  resultIn?: Field
}

export type Slice<State> = (state: State | undefined, action: Action) => State

/**
 * Creates the reducer of a slice that follows one request. Without `initial` it starts from `initialRequestApiState`. A
 * slice with other actions wraps this reducer, and handles those first.
 */
export function requestSlice<State extends {isFetching: boolean; error: unknown} = RequestState>(
  request: Request & Variants<keyof State> & {initial?: State},
): Slice<State> {
  const {initial = initialRequestApiState as unknown as State, successFlag} = request
  const {resultFrom = 'data', resultIn = 'data'} = request

  const started = {
    isFetching: true,
    ...((successFlag || request.attemptClearsError) && {error: ''}),
    ...(successFlag && {success: false}),
  }
  const succeeded = {
    isFetching: false,
    ...(!request.successKeepsError && {error: ''}),
    ...(successFlag && {success: true}),
  }
  const failed = {
    isFetching: false,
    ...(request.failureLeaves !== undefined && {[resultIn]: request.failureLeaves}),
    ...(successFlag && {success: false}),
  }

  const changes = new Map<string, (action: UnknownAction) => object>()
  const on = (types: Types, change: (action: UnknownAction) => object) => {
    for (const type of [types].flat()) changes.set(type, change)
  }
  on(request.attempt, ({isFetching}) => (request.attemptFlagFromAction ? {...started, isFetching} : started))
  on(request.success, action => ({...succeeded, [resultIn]: action[resultFrom]}))
  on(request.failure, ({error}) => ({...failed, error}))
  const clears = [request.clear ?? []].flat()

  return (state = initial, action) => {
    const change = changes.get(action.type)
    if (change) return {...state, ...change(action)}
    return clears.includes(action.type) ? initial : state
  }
}

/**
 * The slice of a request that may be sent for several members at once. It also keeps the member of the last outcome. A
 * failure may name none.
 */
export function aboutMember<State extends {isFetching: boolean; error: unknown} = RequestState>(
  request: Parameters<typeof requestSlice<State & {uuid?: Id | null}>>[0],
) {
  const slice = requestSlice(request)
  const outcomes = [request.success, request.failure].flat()
  return (state: ReturnType<typeof slice> | undefined, action: Action & {uuid?: Id}) => {
    const next = slice(state, action)
    return action.uuid && outcomes.includes(action.type) ? {...next, uuid: action.uuid} : next
  }
}
