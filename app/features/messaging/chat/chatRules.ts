import type {MessageDetail} from '#/core/model/conversation'
import {isWoman, type MemberFields} from '#/core/model/member'
import {sameId} from '#/core/store/collections'

/** A woman may ask that only men with a photo begin a conversation with her. */
export const isPhotoRequired = (
  messages: readonly MessageDetail[],
  you: MemberFields | undefined,
  hasOwnPhoto: boolean,
) => !messages.length && isWoman(you ?? {}) && Number(you?.onlyPicture) === 1 && !hasOwnPhoto

/** The options of a reaction. The one that the message has already is taken back. */
export function reactionTo(message: MessageDetail, chosen: string, messages: readonly MessageDetail[]) {
  const newest = messages.find(({type}) => type !== 0)
  const isRemoval = message.options?.feeling === chosen
  return {
    parent_uuid: message.options?.uuid,
    feeling: isRemoval ? 'remove' : chosen,
    feeling_onlast: sameId(newest?.options?.uuid, message.options?.uuid),
    // What the partner's list of conversations shows again in place of the reaction.
    ...(isRemoval && {back_options: {...newest?.options, subject: newest?.body ?? ''}}),
  }
}
