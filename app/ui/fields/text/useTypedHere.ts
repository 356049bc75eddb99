import {useState} from 'react'

/**
 * Whether part of the old text may be left: an edit changes one place, so the first or the last character stays the
 * same.
 */
const keepsSome = (before: string, after: string) => before[0] === after[0] || before.at(-1) === after.at(-1)

/** How many characters an edit has inserted. */
function countInserted(before: string, after: string) {
  const shorter = Math.min(before.length, after.length)
  let start = 0
  while (start < shorter && before[start] === after[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++
  return after.length - start - end
}

/** Whether the member typed the whole text. False if the app filled it in, or if part of such a text may be left. */
export function useTypedHere(shown: string) {
  const [typed, setTyped] = useState('')
  const [wasFilled, setFilled] = useState(false)
  const isTypedHere = typed === shown

  function isTyped(text: string) {
    if (!isTypedHere) return !shown || !keepsSome(shown, text)
    // Typing adds one character at a time. More at once may be the filled-in text, restored by "undo".
    return !wasFilled || countInserted(shown, text) <= 1
  }

  function hear(text: string) {
    if (!isTypedHere) setFilled(true)
    setTyped(isTyped(text) ? text : '')
  }
  return {isTypedHere, hear}
}
