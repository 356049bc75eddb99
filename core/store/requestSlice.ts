import type {Action, UnknownAction} from 'redux'

/** What a request leaves in the store: whether it runs, and what the last one brought. */
export type RequestState<Data = unknown> = {
  isFetching: boolean
  data: Data | null
  error: string
  success: boolean
  /** The local time of the last failure, where screens limit the next try by it. */
  dateError: string
  /** What the running request is for, where a screen has to know. */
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

/** One action type, or several when more than one request fills the slice. */
type Types = string | readonly string[]

interface Request {
  attempt: Types
  success: Types
  failure: Types
  /** Puts the slice back to its initial record. */
  clear?: Types
}

interface Variants<Field> {
  /** A failure puts this in place of the last result; without it the last result stays. */
  failureLeaves?: null | readonly never[]
  successKeepsError?: boolean
  /** `success` tells how the last request ended, and an attempt forgets it together with the error. */
  successFlag?: boolean
  attemptClearsError?: boolean
  /** The attempt says itself whether the request runs. */
  attemptFlagFromAction?: boolean
  /** The field of the success action that carries the result; `data` unless given. */
  resultFrom?: string
  /** The field of the slice that keeps the result; `data` unless given. */
  resultIn?: Field
}

export type Slice<State> = (state: State | undefined, action: Action) => State

/**
 * Makes the reducer of a slice that follows one request. Without `initial` it starts from `initialRequestApiState`.
 * A slice with actions of its own wraps what this returns and handles them first.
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
