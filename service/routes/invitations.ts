/*
 * Lists, sends and answers invitations, and takes reactions to a profile. Classic and super
 * invitations, and reactions without an `answer_id`, all go through `send`, which has
 * `contacts.invite` do the work and shapes the reply. A reaction to one particular answer becomes
 * a notice instead and sends no invitation.
 */
import {invitation} from '../wire/contact'
import {utc} from '../wire/view'
import type {InvitationDetails} from '../world/contacts'
import {type Call, content, done, get, misuse, post, put, Refusal} from './kit'

/** Sends an invitation; `first_time` marks the first one that a member ever sends. */
function send(call: Call, details: Omit<InvitationDetails, 'from'>) {
  const {contacts, conversations} = call.world
  // This has to be asked before `invite`, because any invitation from this member in the list
  // makes it false.
  const isFirst = !contacts.invitations.some(({from}) => from === call.me.id)
  const sent = contacts.invite({...details, from: call.me.id})
  // An invitation may have no thread. The reply then has `threadId` 0 and the invitation's own
  // message; otherwise it shows the last message of the thread.
  const thread = sent.thread === undefined ? undefined : conversations.thread(sent.thread)
  return {
    threadId: thread?.id ?? 0,
    message: thread?.messages.at(-1)?.body ?? sent.message,
    messageTime: utc(sent.updated),
    first_time: isFirst,
  }
}

const listQuery = ['start', 'size', 'filter?', 'status?', 'unread?']

export const invitations = [
  get('/api/v4/invitation/list', {query: listQuery}, call => {
    const {me, query} = call
    // Status 2 asks for the refused invitations; any other value, or none, leaves `refused` false.
    const items = call.world.contacts.listOf(me, {
      filter: query.text('filter'),
      refused: query.number('status') === 2,
      unread: query.flag('unread'),
    })
    const [start, size] = [query.number('start') ?? 0, query.number('size') ?? 20]
    return content({REQUESTS: items.slice(start, start + size).map(item => invitation(call, me, item))})
  }),

  put('/api/v4/invitation/read', {}, ({world, me}) => {
    world.contacts.markRead(me)
    return done('settings_updated')
  }),

  put('/api/v4/invitation/state/{{id}}/{{status}}', {}, ({world, me, slots}) => {
    // Only the receiver can answer, so the sender gets the same 404 as for an unknown id.
    const item = world.contacts.invitations.find(({id, to}) => id === Number(slots.id) && to === me.id)
    if (!item) throw misuse(`no invitation ${slots.id} to answer`, 404)
    if (slots.status !== '1' && slots.status !== '2') {
      throw misuse(`an answer is 1 or 2, not ${slots.status}`)
    }
    // The sender may have become unreachable since inviting. The invitation then stays as it was.
    if (!world.canMeet(me, world.member(item.from))) throw new Refusal('profile_no_longer_active', 410)
    world.contacts.answer(item, slots.status === '1' ? 'accepted' : 'refused')
    // The thread is read after `answer`, so one that is set while answering gets into the reply; 0
    // stands for none.
    return content({isSet: true, threadId: item.thread ?? 0})
  }),

  post('/api/v4/invitation/classic', {form: ['id_to', 'message?', 'source?']}, call => {
    const data = send(call, {to: call.body.text('id_to'), message: call.body.text('message')})
    return done('your_invitation_sent', {data})
  }),

  post('/api/v4/invitation/super', {form: ['message', 'id_to', 'source?']}, call => {
    const data = send(call, {to: call.body.text('id_to'), message: call.body.text('message'), isSuper: true})
    return done('your_invitation_sent', {data})
  }),

  // A like without an answer's number is meant for the member: it is how women invite.
  post('/api/v4/reaction/{{uuid}}/{{type}}', {form: ['answer_id?', 'source?', 'message?']}, call => {
    const {world, me, slots, body} = call
    if (!['like', 'clap', 'love'].includes(slots.type)) {
      throw misuse(`no reaction "${slots.type}"`, 404)
    }
    if (!body.has('answer_id')) {
      // `first_time` is taken out here because this route returns it beside `DATA`, not inside it.
      const {first_time, ...data} = send(call, {to: slots.uuid, message: body.text('message')})
      return {...content({DATA: data}), ...done('your_invitation_sent'), first_time}
    }
    const member = world.member(slots.uuid)
    // A member's answers have no number of their own: `answer_id` is the number of the question
    // that was answered.
    const answer = member.says?.find(({question}) => question === body.number('answer_id'))
    if (!answer) throw misuse(`no answer ${body.text('answer_id')}`, 404)
    world.notices.tell({
      to: member.id,
      from: me.id,
      type: 'smile',
      subType: slots.type,
      text: answer.words,
      objectId: answer.question,
    })
    // A smile only reports a thread that the two already have, or 0.
    const thread = world.conversations.between(me.id, member.id)
    return {...content({DATA: {threadId: thread?.id ?? 0, message: ''}}), ...done('smile_sent'), first_time: false}
  }),
]
