import {useCallback, useRef} from 'react'
import type {Action} from 'redux'
import {resetMessages} from '#/core/store/actions/messages'
import {initialState, type RootState, rootReducer} from '#/core/store/rootReducer'
import {useAppStore} from './store'
import {useSliceChange} from './useSliceChange'

interface Request {
  isFetching: boolean
  error?: unknown
  data?: unknown
  /** A flagged account is refused without an error text. */
  fraud?: unknown
}

type RequestKey = {[Key in keyof RootState]: RootState[Key] extends Request ? Key : never}[keyof RootState]

/** The end of a request. Some slices keep `isFetching` after a failure. */
const hasEnded = (now: Request, before: Request) =>
  (before.isFetching && !now.isFetching) || Boolean(now.error && now.error !== before.error)

/** Whether a request has failed. Some slices keep the error of an earlier request beside a new result. */
function hasFailed(now: Request, before: Request) {
  const isOldError = now.error === before.error && Boolean(now.data) && now.data !== before.data
  return Boolean(now.fraud || (now.error && !isOldError))
}

/** The slices after a clear or a logout. A cleared list of conversations differs slightly from the initial one. */
const clearedSlices = new Set<unknown>([
  ...Object.values(initialState),
  rootReducer(initialState, resetMessages()).messages,
])

/** The senders that wait for the outcomes of a slice, in the order in which the outcomes come. */
interface Line {
  senders: object[]
  /**
   * The last change of the slice, and the sender to notify. Every mounted screen asks for it, and all must get the same
   * answer.
   */
  change?: Request
  hearer?: object
}

const lines = new Map<RequestKey, Line>()
const somebodyElse = {}

/**
 * A request that is sent while another one runs either replaces it or waits for its end. `hearerOf` learns which at the
 * next attempt.
 */
function joinLine(key: RequestKey, sender: object, isRunning: boolean) {
  const running = lines.get(key)?.senders
  const ahead = running?.length ? running : [somebodyElse]
  lines.set(key, {senders: isRunning ? [...ahead, sender] : [sender]})
}

function hearerOf(key: RequestKey, now: Request, before: Request) {
  const line = lines.get(key)
  if (!line || line.change === now) return line?.hearer
  line.change = now
  line.hearer = undefined
  if (hasEnded(now, before)) {
    // The slice was cleared while the request ran. That is no outcome, and no sender waits for one any more.
    if (clearedSlices.has(now)) line.senders = []
    else line.hearer = line.senders.shift()
  } else if (before.isFetching && now.isFetching) {
    // Another attempt has started: the newest request replaced the earlier ones, and all of them have one outcome.
    line.senders = line.senders.slice(-1)
  }
  return line.hearer
}

/**
 * Sends requests and reports how they end. Other screens may use the same slice: each is notified only of its own
 * requests. Don't clear the slice afterwards: the next request may be running by then, and would lose its outcome.
 */
export function useRequestOutcome<Key extends RequestKey>(
  key: Key,
  outcome: {onSuccess?: (slice: RootState[Key]) => void; onFailure?: (error: string, slice: RootState[Key]) => void},
) {
  const store = useAppStore()
  const sender = useRef({}).current

  useSliceChange(
    key,
    (now, before) =>
      hasFailed(now, before) ? outcome.onFailure?.(String(now.error ?? ''), now) : outcome.onSuccess?.(now),
    (now, before) => hearerOf(key, now, before) === sender,
  )

  return useCallback(
    (request: Action) => {
      joinLine(key, sender, store.getState()[key].isFetching)
      store.dispatch(request)
    },
    [store, key, sender],
  )
}
