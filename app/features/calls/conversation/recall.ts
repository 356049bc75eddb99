import {useState} from 'react'
import {useInterval} from '#/app/hooks/appHooks'
import type {MessageDetail} from '#/core/model/conversation'
import {sameId} from '#/core/store/collections'

/** In seconds. After an unanswered call the caller has to wait this long before calling again. */
export const RECALL_DELAY = 300

/**
 * The last call of the conversation, if the member placed it and it was not answered. `status` is that of the
 * permission.
 */
export function unansweredCall(messages: readonly MessageDetail[], status: string | undefined, ownId: unknown) {
  if (status && status !== 'accepted') return undefined
  const last = messages.find(({options}) => options?.call_status === 'missed' || options?.call_status === 'ended')
  return last?.options?.call_status === 'missed' && sameId(last.from, ownId) ? last : undefined
}

/** When calls have ended by this phone's clock, in seconds. If that is late, the service's time lies in the future. */
const ends = new Map<number, number>()

/** The seconds left of the delay after a call that ended at `endedAt`. The service may send that time as a text. */
function secondsToWait(endedAt: unknown) {
  const [now, time] = [Date.now() / 1000, Number(endedAt)]
  const end = ends.get(time) ?? Math.min(time, now)
  ends.set(time, end)
  return Math.max(0, end + RECALL_DELAY - now) || 0
}

export const onCheckDisabledAudioCall = (...conversation: Parameters<typeof unansweredCall>) =>
  secondsToWait(unansweredCall(...conversation)?.options?.call_end_at) > 0

/** The seconds left of the delay, updated every second. */
export function useSecondsToWait(endedAt: unknown) {
  const [, redraw] = useState(0)
  const seconds = secondsToWait(endedAt)
  useInterval(() => redraw(Date.now()), seconds ? 1000 : null)
  return seconds
}

/** "4:07" */
export const waitText = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`
