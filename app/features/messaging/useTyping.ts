import {useState} from 'react'
import {useSliceChange, useTimeout} from '#/app/hooks/appHooks'
import type {TypingEvent} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'

/** In milliseconds. A partner who loses the connection never reports that they have stopped. */
const LONGEST_TYPING = 15_000

/** Whether the partner is writing or recording in the conversation at the moment. */
export function useTyping(threadId: number) {
  const [typing, setTyping] = useState<TypingEvent | null>(null)
  useSliceChange(
    'messageDetail',
    now => setTyping(now.typing),
    (now, before) => now.typing !== before.typing && sameId(now.typing?.threadId, threadId),
  )
  useTimeout(() => setTyping(null), typing?.state ? LONGEST_TYPING : null, typing)
  return typing?.state ? typing : null
}
