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
  /** A flagged account is refused without a text. */
  fraud?: unknown
}

type RequestKey = {[Key in keyof RootState]: RootState[Key] extends Request ? Key : never}[keyof RootState]

/** Some slices keep `isFetching` after a failure. */
const hasEnded = (now: Request, before: Request) =>
  (before.isFetching && !now.isFetching) || Boolean(now.error && now.error !== before.error)

/** Some slices keep the error of an earlier request beside a new result. */
function hasFailed(now: Request, before: Request) {
  const isOldError = now.error === before.error && Boolean(now.data) && now.data !== before.data
  return Boolean(now.fraud || (now.error && !isOldError))
}

/** The slices as a clear or a logout leaves them. An emptied list of conversations isn't quite the one at the start. */
const clearedSlices = new Set<unknown>([
  ...Object.values(initialState),
  rootReducer(initialState, resetMessages()).messages,
])

/** Who waits for the outcomes of a slice, in the order in which they come. */
interface Line {
  senders: object[]
  /** The last change of the slice, and who hears of it: every mounted screen asks, and all must get the same answer. */
  change?: Request
  hearer?: object
}

const lines = new Map<RequestKey, Line>()
const somebodyElse = {}

/** What is sent while another request runs replaces it or waits for its end: the next attempt tells which. */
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
    // Cleared while the request ran: that is no outcome, and nobody waits for one any more.
    if (clearedSlices.has(now)) line.senders = []
    else line.hearer = line.senders.shift()
  } else if (before.isFetching && now.isFetching) {
    // Another attempt: the newest request has replaced those before it, and one outcome comes for all.
    line.senders = line.senders.slice(-1)
  }
  return line.hearer
}

/**
 * Sends requests and hears how they end. Other screens may follow the same slice: each hears of its own requests only.
 * Don't clear the slice afterwards: the next request may run by then, and would be forgotten with it.
 *
 *     const send = useRequestOutcome('likeProfile', {onSuccess: close, onFailure: shake})
 *     <Button onPress={() => send(likeProfile({user}))} />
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
