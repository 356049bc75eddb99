import type {MessageDetail, ParentMessage} from '#/core/model/conversation'
import type {MemberFields} from '#/core/model/member'
import {sameId} from '#/core/store/collections'

const WOMAN = 2

/** A woman may ask that only men with a photo begin a conversation with her. */
export const isPhotoRequired = (
  messages: readonly MessageDetail[],
  you: MemberFields | undefined,
  hasOwnPhoto: boolean,
) => !messages.length && Number(you?.entity) === WOMAN && Number(you?.onlyPicture) === 1 && !hasOwnPhoto

/** What a reply carries of the message that it answers. */
export function getParentMessage(message?: MessageDetail | null): ParentMessage | undefined {
  if (!message?.options) return undefined
  const {uuid = '', giphy, giphyImages, ephemeral, read_at, voice_uuid, voice_length} = message.options
  return {
    uuid: String(uuid),
    body: message.body,
    ...(giphy && {giphy}),
    ...(giphyImages && {giphyImages}),
    ...(ephemeral && {ephemeral: String(ephemeral), read_at: Number(read_at) || 0}),
    ...(voice_uuid && voice_length && {voice: String(voice_uuid), voice_length}),
  }
}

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
