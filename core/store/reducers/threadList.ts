import dayjs from 'dayjs'
import {type Message, type MessageOptions, MessageType} from '#/core/model/conversation'
import {type ContactRequest, Utilisateur} from '#/core/model/member'
import type {VirtualDate} from '#/core/model/virtualDate'
import type {DeletedThread, XmppNewMessage} from '#/core/store/actions/messages'
import {type Id, sameData, sameId, unionBy} from '#/core/store/collections'

/** The member's clock at that time, or now. It sorts as a text. */
export const localTime = (time?: string) => dayjs(time || undefined).format('YYYY-MM-DD HH:mm:ss')

const isWith =
  (partner: unknown) =>
  ({user}: Message) =>
    sameId(user?.uuid, partner)

/** The list with `change` in every conversation that `isMeant`; the very same list when there is none. */
export const changeThreads = (
  threads: Message[],
  isMeant: (thread: Message) => boolean,
  change: (thread: Message) => Partial<Message>,
) =>
  threads.some(isMeant) ? threads.map(thread => (isMeant(thread) ? {...thread, ...change(thread)} : thread)) : threads

/** The conversation of these two in particular: a member who doesn't pay may have several with one partner. */
export const isThread = (id: Id, partner: unknown) => {
  const isPartner = isWith(partner)
  return (thread: Message) => sameId(thread.id, id) && isPartner(thread)
}

/** The entries of `ours` as they are, then the held ones that it lacks. */
export function mergeThreads(ours: readonly (Message | null | undefined)[], held: Message[], byPartner: boolean) {
  // One without an id would stand in for the partner's real conversation, and then fall away.
  const isOpen = (thread: Message | null | undefined): thread is Message => Boolean(thread?.id)
  const keyOf = ({id, user}: Message) => (byPartner && user?.uuid ? `partner ${user.uuid}` : `thread ${id}`)
  return unionBy(keyOf, ours.filter(isOpen), held.filter(isOpen))
}

function newestFirst({update = ''}: Message, {update: otherUpdate = ''}: Message) {
  if (update === otherUpdate) return 0
  return update > otherUpdate ? -1 : 1
}

/** A first page takes the place of the list, a later one goes on behind it, and a filtered one is sorted in. */
export function withPage(held: Message[], page: Message[], {start, filter}: {start?: number; filter?: string}) {
  if (filter) return mergeThreads(page, held, true).sort(newestFirst)
  if (start) return mergeThreads(held, page, true)
  const partnersOnce = mergeThreads(page, [], true)
  return partnersOnce.length < page.length ? partnersOnce : page
}

export function withoutThreads(threads: Message[], deleted: DeletedThread[]) {
  const isDeleted = (thread: Message) =>
    deleted.some(({uuid, id}) => (uuid === 'null' ? sameId(thread.id, id) : isWith(uuid)(thread)))
  return threads.some(isDeleted) ? threads.filter(thread => !isDeleted(thread)) : threads
}

/** An own message, written on another device, leaves nothing to read or to answer. A reaction is never counted. */
function marksOf({isMe, isNotReply, options}: XmppNewMessage, isOpen: boolean, thread?: Message) {
  const unreadMessage = isMe ? 0 : (thread?.unreadMessage ?? 0) + (isOpen || options?.feeling ? 0 : 1)
  return {isRead: !unreadMessage, unreadMessage, isNotReply: !isMe && Boolean(isNotReply || thread?.isNotReply)}
}

/** The network may deliver a message once more after a broken line. */
const isRepeated = (thread: Message, {options}: XmppNewMessage) =>
  Boolean(options?.uuid) && sameData(thread.options, options)

/** What was said last before a reaction that is now taken back. It comes from another member's app. */
export const backSubjectOf = (options?: MessageOptions) => String(options?.back_options?.subject ?? '')

/** The partner's reaction has no subject: the list tells of it in the reader's language. */
const subjectOf = ({body, options}: XmppNewMessage, thread?: Message) =>
  options?.feeling && options.feeling !== 'remove' ? '' : body || backSubjectOf(options) || thread?.subject

const withLastMessage = (thread: Message, message: XmppNewMessage, isOpen: boolean): Message => ({
  ...thread,
  ...marksOf(message, isOpen, thread),
  subject: subjectOf(message, thread),
  options: message.callState ? thread.options : message.options,
  update: message.update || thread.update,
  callState: message.callState ?? undefined,
})

/** The real-time session names members by texts, and so does every entry that is made here: compare by `sameId`. */
const namedByText = (member: Utilisateur) =>
  new Utilisateur({...member, uuid: String(member.uuid) as unknown as number})

/** The conversation of the message in front, with what the message changes in it. */
export function withNewMessage(threads: Message[], message: XmppNewMessage, byPartner: boolean, isOpen = false) {
  const partner = typeof message.from === 'object' ? message.from : undefined
  const isTheirs = isWith(partner?.uuid)
  const isTarget = byPartner ? isTheirs : ({id}: Message) => sameId(id, message.threadId)
  const others = () => threads.filter(thread => !isTheirs(thread) && !isTarget(thread))
  if (message.options?.feeling && !message.options.feeling_onlast) return threads

  if (message.type === MessageType.RevealPhoto) {
    return changeThreads(threads, isTarget, ({user}) => ({
      user: new Utilisateur({...user, thumbnail: message.thumbnail || partner?.thumbnail || user.thumbnail}),
    }))
  }

  const target = threads.find(isTarget)
  if (target) return isRepeated(target, message) ? threads : [withLastMessage(target, message, isOpen), ...others()]

  // A request for calls names no thread, so nothing could be opened from it.
  if (!partner || message.callState) return threads
  const thread: Message = {
    ...marksOf(message, isOpen),
    id: Number(message.threadId),
    subject: subjectOf(message),
    options: message.options,
    update: message.update || localTime(),
    user: namedByText(partner),
    isSuper: Boolean(message.isSuper),
    isNotInteract: Boolean(message.isNotInteract),
  }
  return [thread, ...others()]
}

/** The conversation that an invitation opens, at the place of its time; a partner never gets a second one this way. */
export function withInvitation(threads: Message[], item: Partial<ContactRequest>) {
  const {from, threadId} = item
  if (!from || !Number(threadId) || (from.uuid && threads.some(isWith(from.uuid)))) return threads
  const thread: Message = {
    id: Number(threadId),
    subject: item.message,
    isRead: Boolean(item.threadIsRead),
    unreadMessage: item.threadIsRead ? 0 : 1,
    update: localTime(item.dateUpdated || item.dateCreated),
    user: namedByText(from),
    isSuper: Boolean(item.isSuper),
    isNotInteract: Boolean(item.isSuper) && sameId(from.entity, 2),
    isNotReply: Boolean(item.isNotReply ?? true),
  }
  return [thread, ...threads].sort(newestFirst)
}

const VIRTUAL_DATE = '☕  Invitation rendez-vous virtuel'

/** The conversation in which the partner has just proposed a virtual date. `entity` is the signed-in member's. */
export function withVirtualDate(threads: Message[], date: VirtualDate, entity: Id | null) {
  const thread = threads.find(isWith(date.from))
  const news = {
    subject: VIRTUAL_DATE,
    update: localTime(),
    isRead: false,
    unreadMessage: (thread?.unreadMessage ?? 0) + 1,
  }
  if (thread) {
    const options: MessageOptions | undefined = thread.options && {uuid: thread.options.uuid}
    const others = threads.filter(other => other !== thread && !sameId(other.id, date.thread))
    return [{...thread, ...news, options}, ...others]
  }
  const partner = new Utilisateur({
    uuid: date.from,
    id: date.from,
    username: date.pseudoFrom,
    name: date.pseudoFrom,
    online: 1,
    thumbnail: date.avatarFrom || '',
    entity: sameId(entity, 1) ? 2 : 1,
  })
  const opened: Message = {
    ...news,
    id: Number(date.thread),
    user: namedByText(partner),
    isSuper: false,
    isNotInteract: false,
    isNotReply: false,
  }
  return [opened, ...threads]
}
