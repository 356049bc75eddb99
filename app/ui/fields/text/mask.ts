/** A text and the position of the caret in it. */
export interface Typed {
  text: string
  caret: number
}

/** A field after an edit. `isForward`: the character after the caret was deleted, not the one before it. */
export interface Change extends Typed {
  isForward?: boolean
}

export const digitsOf = (text: string) => text.replace(/\D/g, '')

/**
 * Puts digits into a pattern in which each 9 stands for one: "123" in "99 99" is "12 3". Digits that don't fit are
 * dropped.
 */
export function fillMask(mask: string, digits: string) {
  let filled = ''
  let used = 0
  for (const sign of mask) {
    if (used === digits.length) break
    filled += sign === '9' ? digits[used++] : sign
  }
  return filled
}

/**
 * The position of the caret that has `following` digits after it. Beside a separator it is right after the previous
 * digit.
 */
function caretBefore(text: string, following: number) {
  let caret = text.length
  for (let passed = 0; caret > 0 && passed < following; ) if (digitsOf(text[--caret]!)) passed++
  while (caret > 0 && !digitsOf(text[caret - 1]!)) caret--
  return caret
}

/** Only a separator was deleted. The member meant the digit on its other side, so that one is deleted. */
function withoutNeighbour({text, caret, isForward}: Change): Typed {
  const [before, after] = [text.slice(0, caret), text.slice(caret)]
  if (isForward) return {text: before + after.replace(/\d/, ''), caret}
  const shorter = before.replace(/\d(\D*)$/, '$1')
  return {text: shorter + after, caret: shorter.length}
}

/**
 * The text and the caret after an edit of a formatted number. The same digits follow the caret as before, wherever the
 * format puts them.
 */
export function editFormatted(shown: string, change: Change, format: (text: string) => string): Typed {
  const added = change.text.length - shown.length
  const isDeletion = added < 0 && shown.startsWith(change.text.slice(0, change.caret))
  const hasLostSeparator = isDeletion && digitsOf(change.text) === digitsOf(shown)
  const {text, caret} = hasLostSeparator ? withoutNeighbour(change) : change

  const formatted = format(text)
  const isInsertion = added > 0 && text.slice(0, caret - added) + text.slice(caret) === shown
  // A full field rejects another digit. Dropping the last one instead would change the number unnoticed.
  const isFull = isInsertion && shown && digitsOf(formatted).length === digitsOf(shown).length
  if (isFull) return {text: shown, caret: caret - added}
  return {text: formatted, caret: caretBefore(formatted, digitsOf(text.slice(caret)).length)}
}
