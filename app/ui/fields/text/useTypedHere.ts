import {useState} from 'react'

/** Some of the old text is left: an edit changes one place, and leaves one end or the other. */
const keepsSome = (before: string, after: string) => before[0] === after[0] || before.at(-1) === after.at(-1)

/** How many letters an edit has put in. */
function countInserted(before: string, after: string) {
  const shorter = Math.min(before.length, after.length)
  let start = 0
  while (start < shorter && before[start] === after[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++
  return after.length - start - end
}

/** Tells a text that was typed into the field from one that the app filled in, or that has some of it left. */
export function useTypedHere(shown: string) {
  const [typed, setTyped] = useState('')
  const [wasFilled, setFilled] = useState(false)
  const isTypedHere = typed === shown

  function isTyped(text: string) {
    if (!isTypedHere) return !shown || !keepsSome(shown, text)
    // Typing adds letter by letter. More at once may be what was filled in, brought back by "undo".
    return !wasFilled || countInserted(shown, text) <= 1
  }

  function hear(text: string) {
    if (!isTypedHere) setFilled(true)
    setTyped(isTyped(text) ? text : '')
  }
  return {isTypedHere, hear}
}
