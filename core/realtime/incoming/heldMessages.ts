import {select} from 'typed-redux-saga'
import {getParentMessage, type MessageDetail} from '#/core/model/conversation'
import {sameId} from '#/core/store/collections'
import {isCounted} from '#/core/store/reducers/messageCache'
import type {RootState} from '#/core/store/rootReducer'
import type {Words} from './chatContent'
import type {ReceivedChat} from './gate'
import {threadWith} from './partners'

/** The messages with that partner, newest first; undefined if the conversation wasn't opened. */
export function* messagesWith(partner: number) {
  const {cache} = yield* select((state: RootState) => state)
  return cache.precacheMessageDetail[String(partner)]?.messages
}

const isNamed = (uuid?: string) => (message: MessageDetail) => Boolean(uuid) && message.options?.uuid === uuid

/** The text and the options that the list of conversations shows again once the reaction is removed. */
function* shownBefore(partner: number) {
  const thread = yield* threadWith(partner)
  const {back_options, ...options} = thread?.options ?? {}
  return options.feeling ? back_options : {...options, subject: thread?.subject ?? ''}
}

/**
 * Adds what the phone knows about the message that a reaction belongs to. Members can only react to each other's
 * messages: any other reaction is dropped. For a conversation that wasn't opened, the phone can only guess whether the
 * last message is the member's own: it isn't if there are unread messages.
 */
function* completeReaction({options = {}, ...words}: Words, {partner, self, isCopy}: ReceivedChat) {
  const {parent_uuid, feeling} = options
  const messages = yield* messagesWith(partner)
  const thread = yield* threadWith(partner)
  const target = messages?.find(isNamed(parent_uuid))
  if (messages && !sameId(target?.from, isCopy ? partner : self)) return undefined
  const isLast = messages ? messages.find(isCounted) === target : options.feeling_onlast && !thread?.unreadMessage
  const isShown = thread?.options?.parent_uuid === parent_uuid && Boolean(thread?.options?.feeling)
  const back_options = yield* shownBefore(partner)
  const feeling_onlast = Boolean(feeling === 'remove' ? isShown : isLast)
  return {...words, type: 'feeling' as const, body: undefined, options: {...options, feeling_onlast, back_options}}
}

/** Adds what the phone itself knows to a member's message: the quoted message, and the target of a reaction. */
export function* completeWords(words: Words, chat: ReceivedChat) {
  // Whatever its type says, a message with this option is a reaction.
  if (words.options?.feeling) return yield* completeReaction(words, chat)
  const uuid = words.options?.parent_uuid ?? words.parentMessage?.uuid
  const quoted = (yield* messagesWith(chat.partner))?.find(isNamed(uuid))
  const options = words.options && {...words.options, ...(uuid && {parent_uuid: uuid})}
  return {...words, options, parentMessage: getParentMessage(quoted)}
}
