const BOXES = ['inputText1', 'inputText2', 'inputText3', 'inputText4'] as const

/** What a member types into a code field, one string for each box. */
export type CodeInputValue = Record<(typeof BOXES)[number], string>

export function textsOf(value?: Partial<CodeInputValue> | '' | null) {
  const texts: Partial<CodeInputValue> = value || {}
  return BOXES.map(box => texts[box] ?? '')
}

export const codeOf = ([inputText1 = '', inputText2 = '', inputText3 = '', inputText4 = '']: string[]) =>
  ({inputText1, inputText2, inputText3, inputText4}) satisfies CodeInputValue

/** The characters that were typed into a box that already held one. */
function addedTo(before: string, typed: string) {
  if (typed.length < 2 || !before) return typed
  if (typed.startsWith(before)) return typed.slice(before.length)
  return typed.endsWith(before) ? typed.slice(0, -before.length) : typed
}

const withBox = (boxes: string[], index: number, text: string) =>
  boxes.map((kept, place) => (place === index ? text : kept))

/**
 * The boxes after the text of one box has changed. A complete code, pasted or filled in by the system, goes into all
 * four.
 */
export function typeInto(boxes: string[], index: number, text: string, singleBox = true) {
  const typed = text.replace(/\s/g, '')
  if (/\D/.test(typed)) return boxes
  if (!singleBox) return withBox(boxes, index, typed)
  const added = typed.length === BOXES.length ? typed : addedTo(boxes[index]!, typed)
  return added.length === BOXES.length ? [...added] : withBox(boxes, index, added.slice(-1))
}

/** The box in which typing continues: the first empty one from `from` on, or else the last. */
export function nextBox(boxes: string[], from: number) {
  const empty = boxes.indexOf('', from)
  return empty < 0 ? boxes.length - 1 : empty
}
