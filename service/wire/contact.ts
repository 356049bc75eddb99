/*
 * Builds the plain objects that a client receives for invitations, notices, messages and lines of
 * the conversation list. The builders that take a view find the other member through `view.world`
 * and hand that member to `user`, so the same record is embedded in each of them. Read and unread
 * marks are not stored in these records: they are worked out at each call from the conversation,
 * for the member who reads.
 */
import {lastTime, partnerOf} from '../world/conversations'
import type {Invitation, LiveMember, Message, Notice, Thread} from '../world/state'
import {user} from './member'
import {utc, type View} from './view'

/**
 * The client answers an invitation with the same numbers: a state address ending in 1 accepts, one
 * ending in 2 refuses.
 */
const statusCodes = {pending: 0, accepted: 1, refused: 2}

/** An invitation as it appears in `reader`'s list. */
export function invitation(view: View, reader: LiveMember, item: Invitation) {
  const {world} = view
  const partner = world.member(item.from === reader.id ? item.to : item.from)
  // An invitation has no conversation until one is opened. `thread` then stays undefined, so
  // `thread_id` becomes 0, both read marks 1 and `isNotReply` true.
  const thread = item.thread === undefined ? undefined : world.conversations.thread(item.thread)
  return {
    id: item.id,
    USER: user(view, partner),
    dateCreated: utc(item.created),
    dateUpdated: utc(item.updated),
    message: item.message,
    status: statusCodes[item.status],
    // The sex of the member who sent the invitation.
    initBy: world.member(item.from).sex === 'man' ? 1 : 2,
    isSuper: item.isSuper,
    thread_id: item.thread ?? 0,
    threadIsRead: thread && world.conversations.unreadOf(thread, reader).length > 0 ? 0 : 1,
    threadIsReadByRecipient: thread && world.conversations.unreadOf(thread, partner).length > 0 ? 0 : 1,
    isNotReply: !thread || thread.messages.every(({from}) => from === item.from),
  }
}

/**
 * A notice without a sender has neither contact nor conversation, so it gets `FROM: null`,
 * `thread_id: 0` and, by way of 'none', the mark 'ignore', which a refused contact gets too.
 */
export function notice(view: View, reader: LiveMember, item: Notice) {
  const {world} = view
  const contact = item.from === undefined ? undefined : world.contacts.between(reader.id, item.from)
  const thread = item.from === undefined ? undefined : world.conversations.between(reader.id, item.from)
  return {
    id: item.id,
    FROM: item.from === undefined ? null : user(view, world.member(item.from)),
    type: item.type,
    sub_type: item.subType,
    time: utc(item.at),
    isread: item.read,
    desc: item.text,
    object_id: item.objectId ?? '',
    thread_id: thread?.id ?? 0,
    requested_contact: {accepted: 'accepted', pending: 'not-allow', refused: 'ignore', none: 'ignore'}[
      contact?.status ?? 'none'
    ],
    refuse_reason: item.refuseReason ?? '',
  }
}

/**
 * A message is read once the recipient's reading time has reached it: one sent at 500 is read with
 * `readAt` 500 or 700, unread with 499. A recipient without an entry counts as 0.
 */
export const message = (thread: Thread, {id, from, to, body, at, options, parent, type}: Message) => ({
  id,
  body,
  datetime: utc(at),
  isRead: at <= (thread.readAt[to] ?? 0),
  FROM: from,
  TO: to,
  options,
  type,
  ...(parent && {parent_message: parent}),
})

/** A line of the conversation list. */
export function threadLine(view: View, reader: LiveMember, thread: Thread) {
  const {conversations} = view.world
  const partner = view.world.member(partnerOf(thread, reader.id))
  const messages = conversations.messagesFor(thread, reader)
  const unread = conversations.unreadOf(thread, reader).length
  // Undefined for an empty list, which leaves out both `body` and `options`. A last message with
  // text sends `body`, one without text sends its `options` instead.
  const last = messages.at(-1)
  return {
    id: thread.id,
    subject: last?.body ?? '',
    ...(last?.body ? {body: last.body} : last && {options: last.options}),
    update: utc(lastTime(thread)),
    isRead: unread === 0,
    unreadMessage: unread,
    isSuper: thread.isSuper,
    isNotInteract: !messages.some(({from}) => from === reader.id),
    isNotReply: messages.length > 0 && messages.every(({from}) => from === partner.id),
    ...(thread.calls.status === 'pending' && {callState: {status: 'pending'}}),
    WITH: user(view, partner),
  }
}
