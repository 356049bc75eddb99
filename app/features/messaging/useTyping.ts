import {useState} from 'react'
import {useSliceChange, useTimeout} from '#/app/config/appHooks'
import type {TypingEvent} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'

/** In milliseconds: a partner whose line breaks never says that they have stopped. */
const LONGEST_TYPING = 15_000

/** Who is writing or recording in a conversation, for as long as they do. */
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
