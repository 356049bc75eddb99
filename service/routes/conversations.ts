/*
 * Serves the conversations between members: listing, reading, writing and clearing threads, what
 * the two may do, revealing photos, and also the team's messages and some word lists. A thread is
 * found either by the id in the path, through `ownThread` and `threadWith`, or by its two members,
 * through `between`. Since a conversation may not have begun, handlers must cope with having no
 * thread: reading then yields an empty one with id 0, and sending leaves it to `say` to supply the
 * thread. The `wire` helpers turn the stored data into the client's format.
 */
import {message, threadLine} from '../wire/contact'
import {user} from '../wire/member'
import {localTime, utc} from '../wire/view'
import {partnerOf} from '../world/conversations'
import type {LiveMember, Thread} from '../world/state'
import {insultWords, openingLines} from '../world/words'
import {type Call, content, done, get, misuse, objectIn, post, put, Refusal, remove} from './kit'

function ownThread({world, me}: Call, id: string): Thread {
  const thread = world.conversations.thread(Number(id))
  // Tested before membership, so an ended conversation gets its own refusal even if the lookup
  // found no thread.
  if (world.conversations.ended.has(Number(id))) throw new Refusal('error_invalid_resources_received', 404)
  // A thread that doesn't exist and one between other members give the same 404.
  if (!thread?.members.includes(me.id)) throw misuse(`no own thread ${id}`, 404)
  return thread
}

/** The thread of a path; 0 stands for the one with the partner, begun or not. */
function threadWith(call: Call, id: string, partner: LiveMember) {
  if (id === '0') return call.world.conversations.between(call.me.id, partner.id)
  const thread = ownThread(call, id)
  // The path names both a thread and a member, and the two must belong together.
  if (partnerOf(thread, call.me.id) === partner.id) return thread
  throw misuse(`thread ${id} is not with member ${partner.id}`)
}

/** What the two may do in their conversation. */
function permissions({world, me}: Call, partner: LiveMember) {
  const thread = world.conversations.between(me.id, partner.id)
  const obstacle = world.conversations.obstacle(me, partner)
  const can = !obstacle
  // One message from either side is enough. Photos, voice messages and calls wait for it, while
  // plain text only needs the absence of an obstacle.
  const hasWritten = (thread?.messages.length ?? 0) > 0
  const {status, requestBy, blockedBy, reactivatedBy, hidden} = thread?.calls ?? {status: 'none', requestBy: 0}
  const closed = hidden?.[me.id] ?? []
  // The names under which the call permission routes record closed notices. If the member has
  // closed only "pending", `hide_notice` has 1 for it and 0 for the other four.
  const notices = ['pending', 'accepted', 'refused', 'deactivated', 'reactivated']
  return {
    xmpp: {can, message: obstacle ?? '', force_api: false},
    ephemeral: {can_send: can && hasWritten, message: hasWritten ? '' : 'can_not_use_photo_message_at_first_message'},
    virtualdate: {can: false, message: ''},
    voice: {can: can && hasWritten, message: hasWritten ? '' : 'can_not_use_voice_message_at_first_message'},
    blur_avatar: {
      can: Boolean(me.photosPrivate),
      message: me.photosPrivate ? (thread?.revealed.includes(me.id) ? 'on' : 'off') : '',
    },
    audio_call: {
      can: can && hasWritten,
      status,
      request_by: requestBy,
      hide_notice: Object.fromEntries(notices.map(name => [name, closed.includes(name) ? 1 : 0])),
      blocked_me: blockedBy?.includes(partner.id) ? 1 : 0,
      blocked_partner: blockedBy?.includes(me.id) ? 1 : 0,
      partner_reactivated: reactivatedBy === partner.id,
    },
    email_ok: me.emailConfirmed,
    can_report: true,
    should_reset_token: false,
  }
}

const listOptions = ['options', 'long_subject', 'unread_counter', 'without_fixtimezone']
const threadOptions = [
  'answered',
  'with_voicereply',
  'options',
  'virtualdate',
  'without_fixtimezone',
  'with_blur_photo',
]

export const conversations = [
  get('/api/v4/thread/list', {query: [...listOptions, 'start?', 'filter?']}, call => {
    const {world, me, query} = call
    // The first page starts at 0 and holds up to 20 threads; `start` 20 gives the 21st to the
    // 40th.
    const start = query.number('start') ?? 0
    const threads = world.conversations.listOf(me, query.text('filter') === 'unread')
    return content({
      threads: threads.slice(start, start + 20).map(thread => threadLine(call, me, thread)),
      linkable: me.sex === 'woman' || me.membership === 'premium',
    })
  }),

  remove('/api/v4/thread', {query: ['threads']}, ({world, me, query}) => {
    const ids = query.numbers('threads')
    // `clear` does the work and returns a count. The 404 therefore means that some of the ids
    // weren't cleared, not that none was.
    if (world.conversations.clear(me, ids) < ids.length) {
      throw misuse(`not all of ${ids} are own threads`, 404)
    }
    return done('success_thread_removed')
  }),

  get('/api/v4/thread/{{threadId}}/{{uuid}}', {query: [...threadOptions, 'start', 'size', 'order']}, call => {
    const {world, me, slots, query} = call
    const partner = world.member(slots.uuid)
    const thread = threadWith(call, slots.threadId, partner)
    const start = query.number('start') ?? 0
    // Paging runs from the end of the list: of 50 messages, `start` 0 and `size` 20 give indexes
    // 49 down to 30. `toReversed` makes a copy, so the list it's called on keeps its order.
    const messages = thread ? world.conversations.messagesFor(thread, me).toReversed() : []
    const reply = content({
      thread: {id: thread?.id ?? 0, ME: user(call, me), YOU: user(call, partner)},
      message: thread
        ? messages.slice(start, start + (query.number('size') ?? 20)).map(item => message(thread, item))
        : [],
    })
    // Stays behind the building of the reply, which thus describes the messages as they were
    // before this visit. Moved up, it would mark them read first.
    if (thread) world.conversations.markRead(thread, me.id)
    return reply
  }),

  post(
    '/api/thread/{{threadId}}/{{uuid}}.json',
    {parts: ['body', 'options?', 'delay?', 'picture?', 'parent_uuid?', 'feeling?', 'feeling_onlast?', 'uuid']},
    call => {
      const {world, me, slots, body} = call
      const partner = world.member(slots.uuid)
      // Called only for its checks: it throws if the thread has ended, isn't the member's own or
      // is with somebody else. `say` works from the two members, so the result isn't needed.
      threadWith(call, slots.threadId, partner)
      const picture = body.file('picture')
      // Undefined without a picture, which also leaves the `ephemeral` fields out of the message
      // below.
      const photo = picture && String(world.nextId())
      // The message carries only the id. The picture itself is kept here, together with its sender
      // and receiver.
      if (photo) world.conversations.photos.set(photo, {...picture, from: me.id, to: partner.id})
      // Of the options that the client sends, only `giphy` is taken over, and only if it's a
      // string.
      const {giphy} = body.has('options') ? objectIn(body.text('options')) : {}
      const sent = world.conversations.say({
        from: me.id,
        to: partner.id,
        body: body.text('body'),
        options: {
          uuid: body.text('uuid'),
          ...(typeof giphy === 'string' && {giphy}),
          ...(photo && {ephemeral: photo, ephemeral_delay: body.number('delay') ?? 5, read: false}),
          ...(body.has('feeling') && {feeling: body.text('feeling'), feeling_onlast: body.text('feeling_onlast')}),
        },
        ...(body.has('parent_uuid') && {parentUuid: body.text('parent_uuid')}),
      })
      return content({thread: {id: sent.thread.id}, message: [message(sent.thread, sent.message)]})
    },
  ),

  get('/api/v3/canXmpp/{{uuid}}', {query: ['checkGhost']}, call =>
    permissions(call, call.world.member(call.slots.uuid)),
  ),

  post('/api/v4/reveal-photo/{{uuid}}', {form: ['state']}, ({world, me, slots, body}) => {
    const thread = world.conversations.between(me.id, world.member(slots.uuid).id)
    const state = body.text('state')
    if (!thread || !['on', 'off'].includes(state))
      throw new Refusal('error_try_again', 400, `state "${state}", thread ${thread?.id}`)
    // Taking the member's id out before adding it keeps it in the list at most once: a second "on"
    // turns [A] into [] and back into [A]. The partner's own choice isn't touched.
    thread.revealed = thread.revealed.filter(id => id !== me.id).concat(state === 'on' ? [me.id] : [])
    const to = partnerOf(thread, me.id)
    // The change is also recorded in the thread, as a message without text whose options carry the
    // new state. The partner's notification and the answer both reuse its id, options or time.
    const notice = world.conversations.add(thread, {from: me.id, to, body: '', options: {reveal_photo: state}, type: 0})
    const {id, options, at} = notice
    world.post.chat(
      to,
      {
        type: 'reveal_photo',
        body: state === 'on' ? 'pseudo_revealed_his_photo' : 'pseudo_blurred_his_photo',
        id_from: me.id,
        id_to: to,
        id_thread: thread.id,
        pseudo_from: me.name,
        avatar: world.post.profile(me.id, to).thumbnail,
        options,
        datetime: new Date(at).toISOString(),
      },
      me.id,
    )
    return {
      ...done('settings_updated'),
      message: {id, threadId: thread.id, body: '', datetime: utc(at), isRead: false, from: me.id, to, options, type: 0},
    }
  }),

  get('/api/v4/service-messages/{{type}}', {}, ({world, me, at, timeZone}) =>
    content({
      messages: world.notices.teamMessages(me).map(({id, title, createdAt, readAt, content}) => ({
        id,
        title,
        type: 'info',
        campaignId: id,
        createdAt: localTime(createdAt, timeZone),
        readedAt: readAt ? localTime(readAt, timeZone) : '',
        endAt: '',
        content: content.map(({type, content: {text, image, link}}) => ({
          type,
          content: {...(text && {text}), ...(image && {image: at(image)}), ...(link && {link: at(link)})},
        })),
      })),
    }),
  ),

  put('/api/v4/service-messages/{{type}}/{{id}}', {}, ({world, me, slots}) => {
    // Looks only among this member's messages and ignores the type in the path. An unknown id
    // gives `success: false` instead of an error.
    const item = world.notices.teamMessages(me).find(({id}) => id === Number(slots.id))
    if (item) item.readAt = Date.now()
    return content({success: Boolean(item)})
  }),

  remove('/api/v4/service-messages/{{type}}/{{id}}', {}, ({world, me, slots}) => {
    // The removal lasts only because `splice` works on the list that `teamMessages` hands out, so
    // that must remain the stored list and not a copy.
    const items = world.notices.teamMessages(me)
    const index = items.findIndex(({id}) => id === Number(slots.id))
    // The guard matters: for an unknown id the index is -1, and `splice(-1, 1)` would remove the
    // last message.
    if (index >= 0) items.splice(index, 1)
    return content({success: index >= 0})
  }),

  get('/api/v3/chatInspiration', {}, ({language}) => ({data: openingLines(language)})),

  post('/api/v3/chatInspiration', {parts: ['id']}, () => ({success: true})),

  get('/api/v4/insult-words', {open: 'either'}, () => insultWords),
]
