import {type CodeInputValue, textsOf} from '#/app/ui/fields/phone/codeBoxes'

export interface CodeValues {
  checkCode?: CodeInputValue
}

/** The four digits joined; '' while a box is empty. */
export function fullCodeOf({checkCode}: CodeValues = {}) {
  const boxes = textsOf(checkCode)
  return boxes.every(Boolean) ? boxes.join('') : ''
}
