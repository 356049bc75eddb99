import {getDico} from '#/app/i18n/getDico'

export interface Whose {
  /** The field holds what members say of themselves. */
  isMe?: boolean
  /** The field holds what members look for in a partner. */
  isYou?: boolean
}

/** The text of a row in a profile: "to_fill" if there is no answer. "No matter" is an answer only about a partner. */
export function orToFill(text: string | undefined, {isMe, isYou}: Whose) {
  const isUnanswered = !text || text === '-' || (isMe && text === getDico('no_matter'))
  return (isMe || isYou) && isUnanswered ? getDico('to_fill') : text
}
