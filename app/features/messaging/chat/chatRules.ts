import type {MessageDetail} from '#/core/model/conversation'
import {isWoman, type MemberFields} from '#/core/model/member'
import {sameId} from '#/core/store/collections'

/** A woman can require that only men with a photo begin a conversation with her. */
export const isPhotoRequired = (
  messages: readonly MessageDetail[],
  you: MemberFields | undefined,
  hasOwnPhoto: boolean,
) => !messages.length && isWoman(you ?? {}) && Number(you?.onlyPicture) === 1 && !hasOwnPhoto

/** The message options that send a reaction. Choosing the current reaction removes it. */
export function reactionTo(message: MessageDetail, chosen: string, messages: readonly MessageDetail[]) {
  const newest = messages.find(({type}) => type !== 0)
  const isRemoval = message.options?.feeling === chosen
  return {
    parent_uuid: message.options?.uuid,
    feeling: isRemoval ? 'remove' : chosen,
    feeling_onlast: sameId(newest?.options?.uuid, message.options?.uuid),
    // What the partner's list of conversations shows instead of the removed reaction.
    ...(isRemoval && {back_options: {...newest?.options, subject: newest?.body ?? ''}}),
  }
}
