import {useState} from 'react'

/** Some of the old text is left: an edit changes one place, and leaves one end or the other. */
const keepsSome = (before: string, after: string) => before[0] === after[0] || before.at(-1) === after.at(-1)

/** Tells a text that was typed into the field from one that the app filled in, or that has some of it left. */
export function useTypedHere(shown: string) {
  const [typed, setTyped] = useState('')
  const isTypedHere = typed === shown
  const hear = (text: string) => setTyped(isTypedHere || !shown || !keepsSome(shown, text) ? text : '')
  return {isTypedHere, hear}
}
