import {getDico} from '#/app/i18n/getDico'

export interface Whose {
  /** The field holds what members say of themselves. */
  isMe?: boolean
  /** It holds what they wish of a partner. */
  isYou?: boolean
}

/** A profile's row without an answer asks for one. "No matter" is an answer about a partner only. */
export function orToFill(text: string | undefined, {isMe, isYou}: Whose) {
  const isUnanswered = !text || text === '-' || (isMe && text === getDico('no_matter'))
  return (isMe || isYou) && isUnanswered ? getDico('to_fill') : text
}
