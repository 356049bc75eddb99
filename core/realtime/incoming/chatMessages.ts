import dayjs from 'dayjs'
import {call, delay, fork, put, select} from 'typed-redux-saga'
import {getGifDataFromNewMessage} from '#/core/effects/gifs'
import {updateRealTimeInvitation} from '#/core/effects/messages'
import {MessageType} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {setCurrentCall} from '#/core/store/actions/calls'
import {getGifsByIdSuccess} from '#/core/store/actions/gifs'
import {
  sendMessageXmppSuccess,
  syncMessagesIntoStore,
  syncMessagesWithXmpp,
  syncMessagesWithXmppAttempt,
  updateMessageDetailOptionsCache,
  type XmppNewMessage,
} from '#/core/store/actions/messages'
import {displayXmppNotification} from '#/core/store/actions/notifications'
import {profilPhotoChanged} from '#/core/store/actions/profiles'
import {knownFields, sameId} from '#/core/store/collections'
import {isCounted} from '#/core/store/reducers/messageCache'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {onePerFacade} from '../line/onePerFacade'
import {localId} from '../outgoing/localId'
import {activeChat} from './activeChat'
import {askSeldom} from './askSeldom'
import type {Words} from './chatContent'
import type {ReceivedChat} from './gate'
import {messagesWith} from './heldMessages'
import {threadWith} from './partners'
import {followPhotoOf} from './theirPhoto'

/** In milliseconds. */
const SYNC_DELAY = 100

const WOMAN = 2

/** How many of the messages that arrived over the connection are remembered. The latest may be sent again. */
const REMEMBERED = 5000
const arrivals = onePerFacade(() => new Set<string>())

/** Includes the partner, since another partner's message may claim the same uuid. */
const nameOf = (partner: number, uuid?: string) => `${partner} ${uuid}`

function remember(name: string) {
  const names = arrivals()
  names.add(name)
  const [oldest] = names
  if (oldest && names.size > REMEMBERED) names.delete(oldest)
}

/** The messages of a conversation that came with a page of its history, and not over the connection. */
export function* uuidsOnPage(partner: number) {
  const held = (yield* messagesWith(partner)) ?? []
  const uuids = held.flatMap(({options}) => options?.uuid || [])
  return new Set(uuids.filter(uuid => !arrivals().has(nameOf(partner, uuid))))
}

/** In milliseconds: no clock is ahead by more. A message dated in the future would stay on top of the list for ever. */
const DAY = 86_400_000

const timeOf = ({time}: ReceivedChat) => localTime(dayjs(time).valueOf() < Date.now() + DAY ? time : undefined)

function* recordOf(chat: ReceivedChat, {type, body, options, parentMessage, isSuper}: Words) {
  const {sharedInfo, gifsById} = yield* select((state: RootState) => state)
  const {threadId, partner, self, who, isCopy} = chat
  const known = knownFields({...who, username: who.name})
  const entity = sharedInfo.entity === WOMAN ? 1 : WOMAN
  const gif = options?.giphy && gifsById.data.find(({id}) => id === options.giphy)
  const record: XmppNewMessage = {
    id: localId(),
    threadId,
    body,
    from: new Utilisateur({...known, uuid: partner, entity}),
    to: isCopy ? partner : self,
    update: timeOf(chat),
    options: gif ? {...options, giphyImages: gif.images} : options,
    parentMessage: parentMessage ?? null,
    isMe: isCopy,
    myId: isCopy ? self : null,
    type: MessageType.Text,
    isSuper,
    isNotInteract: isSuper,
    isNotReply: type === 'message',
    callState: null,
  }
  return record
}

/** A GIF arrives as an id. Its message is shown at once, and the pictures are added when they have loaded. */
function* drawGifs(partner: number) {
  const {gifsById} = yield* select((state: RootState) => state)
  const messages = (yield* messagesWith(partner)) ?? []
  const bare = messages.flatMap(({options}) => (options?.giphy && !options.giphyImages ? [options] : []))
  const find = (gif: string) => getGifDataFromNewMessage(gifsById.data, gif).catch(() => undefined)
  const found = yield* call(() => Promise.all(bare.map(({giphy = ''}) => find(giphy))))
  const news = found.flatMap(gif => gif?.newData ?? [])
  if (news.length) yield* put(getGifsByIdSuccess(news))
  for (const [place, {uuid}] of bare.entries()) {
    const giphyImages = found[place]?.giphyImages
    if (giphyImages) yield* put(updateMessageDetailOptionsCache(partner, {uuid, giphyImages}))
  }
}

function* endSync(record: XmppNewMessage) {
  yield* delay(SYNC_DELAY)
  yield* put(syncMessagesWithXmpp(record))
}

function* showMessage(record: XmppNewMessage, {said, partner, news}: ReceivedChat) {
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  const {feeling, giphy, giphyImages} = record.options ?? {}
  yield* put(syncMessagesWithXmppAttempt(true))
  yield* put(sendMessageXmppSuccess(record, premium, activeChat.get() === partner))
  if (said.type === 'message' && !record.isSuper) {
    yield* updateRealTimeInvitation({uuid: partner, typeMessage: record.isMe ? 'send' : 'received'})
  }
  if (!feeling) yield* fork(endSync, record)
  if (giphy && !giphyImages) yield* fork(askSeldom, 'gifs', partner, () => drawGifs(partner))
  if (news && feeling !== 'remove' && !record.isMe) yield* put(displayXmppNotification(news))
}

/** Shows a missed or ended call as a notice in the conversation. */
function* showCallNotice(record: XmppNewMessage, partner: number) {
  const {premium, uuid} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  const {id_from, id_to, call_status} = record.options ?? {}
  const isMe = id_from && id_to ? sameId(id_from, uuid) : record.isMe
  const type = call_status === 'ended' ? MessageType.MissCall : MessageType.Call
  yield* put(sendMessageXmppSuccess({...record, isMe, type}, premium, activeChat.get() === partner))
}

/**
 * For a message that came with a page of the conversation, where the member has read it. The list of conversations
 * doesn't have it yet. It is updated from the page and not from the stanza, since a sender can give a message the uuid
 * of an old one.
 */
function* showInList({partner, self}: ReceivedChat) {
  const thread = yield* threadWith(partner)
  const last = (yield* messagesWith(partner))?.find(isCounted)
  if (!thread || !last || last.datetime <= thread.update) return
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)
  const isOwn = sameId(last.from, self)
  const news = {subject: last.body || thread.subject, options: last.options, update: last.datetime}
  yield* put(syncMessagesIntoStore([{...thread, ...news, isRead: true, unreadMessage: 0, isNotReply: !isOwn}], premium))
  yield* updateRealTimeInvitation({uuid: partner, typeMessage: isOwn ? 'send' : 'received'})
}

/** Adds a member's message to the conversation and the list. */
export function* takeWords(words: Words, chat: ReceivedChat, isOld: boolean) {
  const {type: kind, options, call: step} = words
  const {partner} = chat
  const isMessage = kind === 'message' || kind === 'feeling'
  const uuid = options?.uuid
  if (isMessage && uuid && arrivals().has(nameOf(partner, uuid))) return
  if (isMessage && uuid && (yield* uuidsOnPage(partner)).has(uuid)) {
    if (kind === 'message') yield* showInList(chat)
    return
  }
  if (isOld) return
  const record = yield* recordOf(chat, words)
  const {premium} = yield* select(({sharedInfo}: RootState) => sharedInfo)

  if (isMessage) {
    if (uuid) remember(nameOf(partner, uuid))
    yield* showMessage(record, chat)
  } else if (kind === 'reveal_photo') {
    yield* put(sendMessageXmppSuccess({...record, type: MessageType.RevealPhoto}, premium))
    const {thumbnail} = chat.who
    if (thumbnail) yield* put(profilPhotoChanged(partner, thumbnail))
    else yield* followPhotoOf(partner)
  } else if (kind === 'call') {
    if (options?.call_status) yield* showCallNotice(record, partner)
    if (step) yield* put(setCurrentCall({...record, type: MessageType.Call, call: step}))
  } else {
    kind satisfies never
  }
}
