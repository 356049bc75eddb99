import {select} from 'typed-redux-saga'
import {getParentMessage, type MessageDetail} from '#/core/model/conversation'
import {sameId} from '#/core/store/collections'
import {isCounted} from '#/core/store/reducers/messageCache'
import type {RootState} from '#/core/store/rootReducer'
import type {Words} from './chatContent'
import type {ReceivedChat} from './gate'
import {threadWith} from './partners'

/** The messages with that partner, the newest first; nothing if the conversation wasn't opened. */
export function* messagesWith(partner: number) {
  const {cache} = yield* select((state: RootState) => state)
  return cache.precacheMessageDetail[String(partner)]?.messages
}

const isNamed = (uuid?: string) => (message: MessageDetail) => Boolean(uuid) && message.options?.uuid === uuid

/** What the row of the list shows when the reaction is taken back. */
function* shownBefore(partner: number) {
  const thread = yield* threadWith(partner)
  const {back_options, ...options} = thread?.options ?? {}
  return options.feeling ? back_options : {...options, subject: thread?.subject ?? ''}
}

/**
 * A reaction with what the phone knows of the message that it is about: only the other's can be reacted to. Of a
 * conversation that wasn't opened it knows no more than whether the last message may be the member's own: not if there is
 * something to read.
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

/** A member's words with what the phone itself knows: the quoted message, and what a reaction is about. */
export function* completeWords(words: Words, chat: ReceivedChat) {
  // Whatever it calls itself: the option makes it a reaction.
  if (words.options?.feeling) return yield* completeReaction(words, chat)
  const uuid = words.options?.parent_uuid ?? words.parentMessage?.uuid
  const quoted = (yield* messagesWith(chat.partner))?.find(isNamed(uuid))
  const options = words.options && {...words.options, ...(uuid && {parent_uuid: uuid})}
  return {...words, options, parentMessage: getParentMessage(quoted)}
}
