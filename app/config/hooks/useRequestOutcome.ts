import {useCallback, useRef} from 'react'
import {useStore} from 'react-redux'
import type {Action} from 'redux'
import {initialState, type RootState} from '#/core/store/rootReducer'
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

/** Whose outcomes come next. A newer request replaces the running one, so the last sender has them all. */
const awaited = new Map<RequestKey, {sender: object; requests: number}>()

/**
 * Sends requests and hears how they end. Other screens may follow the same slice: each hears of its own requests only.
 *
 *     const send = useRequestOutcome('likeProfile', {onSuccess: close, onFailure: shake})
 *     <Button onPress={() => send(likeProfile({user}))} />
 */
export function useRequestOutcome<Key extends RequestKey>(
  key: Key,
  outcome: {onSuccess?: (slice: RootState[Key]) => void; onFailure?: (error: string, slice: RootState[Key]) => void},
) {
  const store = useStore<RootState>()
  const sender = useRef({}).current

  useSliceChange(
    key,
    (now, before) =>
      hasFailed(now, before) ? outcome.onFailure?.(String(now.error ?? ''), now) : outcome.onSuccess?.(now),
    (now, before) => {
      const mine = awaited.get(key)
      if (mine?.sender !== sender || !mine.requests || !hasEnded(now, before)) return false
      // Cleared while the request ran, by a screen or a logout: that is no outcome, and nobody waits for one any more.
      if (now === initialState[key]) {
        mine.requests = 0
        return false
      }
      mine.requests--
      return true
    },
  )

  return useCallback(
    (request: Action) => {
      const mine = awaited.get(key)
      awaited.set(key, {sender, requests: mine?.sender === sender ? mine.requests + 1 : 1})
      store.dispatch(request)
    },
    [store, key, sender],
  )
}
