import {useEffect, useState} from 'react'
import {useSliceChange} from '#/app/config/appHooks'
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
  useEffect(() => {
    if (!typing?.state) return
    const timer = setTimeout(() => setTyping(null), LONGEST_TYPING)
    return () => clearTimeout(timer)
  }, [typing])
  return typing?.state ? typing : null
}
