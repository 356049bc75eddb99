import dayjs from 'dayjs'
import {type Message, type MessageOptions, MessageType} from '#/core/model/conversation'
import {type ContactRequest, Utilisateur} from '#/core/model/member'
import type {VirtualDate} from '#/core/model/virtualDate'
import type {DeletedThread, XmppNewMessage} from '#/core/store/actions/messages'
import {type Id, sameData, sameId, unionBy} from '#/core/store/collections'

/** The given time, or now, in the member's time zone. Sorting it as a text gives the order in time. */
export const localTime = (time?: string) => dayjs(time || undefined).format('YYYY-MM-DD HH:mm:ss')

const isWith =
  (partner: unknown) =>
  ({user}: Message) =>
    sameId(user.uuid, partner)

/** Applies `change` to every conversation that `isMeant`. Returns the same list if there is none. */
export const changeThreads = (
  threads: Message[],
  isMeant: (thread: Message) => boolean,
  change: (thread: Message) => Partial<Message>,
) =>
  threads.some(isMeant) ? threads.map(thread => (isMeant(thread) ? {...thread, ...change(thread)} : thread)) : threads

/**
 * Finds exactly this conversation with that partner: a member without a membership may have several with the same one.
 */
export const isThread = (id: Id, partner: unknown) => {
  const isPartner = isWith(partner)
  return (thread: Message) => sameId(thread.id, id) && isPartner(thread)
}

/** All entries of `ours`, followed by those of `held` that are missing there. */
export function mergeThreads(ours: readonly (Message | null | undefined)[], held: Message[], byPartner: boolean) {
  // An entry without an id would replace the partner's real conversation, and then be removed itself.
  const isOpen = (thread: Message | null | undefined): thread is Message => Boolean(thread?.id)
  const keyOf = ({id, user}: Message) => (byPartner && user.uuid ? `partner ${user.uuid}` : `thread ${id}`)
  return unionBy(keyOf, ours.filter(isOpen), held.filter(isOpen))
}

export function newestFirst({update = ''}: Message, {update: otherUpdate = ''}: Message) {
  if (update === otherUpdate) return 0
  return update > otherUpdate ? -1 : 1
}

/** The first page replaces the list, later ones are added at the end, and a filtered one is sorted in. */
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

/**
 * After the member's own message from another device nothing is unread or waits for an answer. Reactions never count as
 * unread.
 */
function marksOf({isMe, isNotReply, options}: XmppNewMessage, isOpen: boolean, thread?: Message) {
  const unreadMessage = isMe ? 0 : (thread?.unreadMessage ?? 0) + (isOpen || options?.feeling ? 0 : 1)
  return {isRead: !unreadMessage, unreadMessage, isNotReply: !isMe && Boolean(isNotReply || thread?.isNotReply)}
}

/** After a broken connection the same message may be delivered again. */
const isRepeated = (thread: Message, {options}: XmppNewMessage) =>
  Boolean(options?.uuid) && sameData(thread.options, options)

/** The last text before a reaction that is now removed. It comes from another member's app. */
export const backSubjectOf = (options?: MessageOptions) => String(options?.back_options?.subject ?? '')

/** The partner's reaction has no subject: the list describes it in the reader's language. */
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

/**
 * The real-time session uses texts as member ids, so the entries that are created here do too. Compare them with
 * `sameId`.
 */
const namedByText = (member: Utilisateur) =>
  new Utilisateur({...member, uuid: String(member.uuid) as unknown as number})

/** Moves the conversation of a new message to the top, and updates it. */
export function withNewMessage(threads: Message[], message: XmppNewMessage, byPartner: boolean, isOpen = false) {
  const partner = typeof message.from === 'object' ? message.from : undefined
  const isTheirs = isWith(partner?.uuid)
  const isTarget = byPartner ? isTheirs : ({id}: Message) => sameId(id, message.threadId)
  const others = () => threads.filter(thread => !isTheirs(thread) && !isTarget(thread))
  if (message.options?.feeling && !message.options.feeling_onlast) return threads
  if (message.type === MessageType.RevealPhoto) return threads

  const target = threads.find(isTarget)
  if (target) return isRepeated(target, message) ? threads : [withLastMessage(target, message, isOpen), ...others()]

  // A request for the permission to call has no thread, so no conversation can be opened from it.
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

/** Adds the conversation that an invitation opens, sorted by its time. A partner never gets a second one this way. */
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

/**
 * Moves the conversation to the top in which the partner has just proposed a virtual date. `entity` is the signed-in
 * member's.
 */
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
