/*
 * Keeps virtual dates in the shared list `world.dates`: it lists a member's own, adds new ones and
 * changes their status. Each change is made first, then announced to the other member by a chat
 * message, then returned to the caller. The message takes its status from the date itself, so it
 * has to follow the change.
 */
import {utc} from '../wire/view'
import type {VirtualDate} from '../world/state'
import {HOUR} from '../world/time'
import {type Call, done, get, misuse, post, put, Refusal} from './kit'

/** The statuses that a client may ask for, by their codes. */
const changes: Record<string, VirtualDate['status']> = {'1': 'accepted', '0': 'refused', '-1': 'cancel', '2': 'finish'}

/**
 * `time_left` is in seconds and counts an hour from the last update, not from the creation:
 * updated ten minutes ago gives 3000, and past the hour it stays at 0.
 */
const record = ({world}: Call, date: VirtualDate) => ({
  id: date.id,
  id_from: date.from,
  id_to: date.to,
  id_thread: date.thread,
  status: date.status,
  created_at: utc(date.created),
  updated_at: utc(date.updated),
  pseudo_from: world.member(date.from).name,
  pseudo_to: world.member(date.to).name,
  time_left: Math.max(0, Math.round((date.updated + HOUR - Date.now()) / 1000)),
  cancel_by: date.endedBy ?? 0,
})

function tellPartner(call: Call, date: VirtualDate) {
  // Either side may act on a date, so the receiver is whichever of the two isn't the caller.
  const to = date.from === call.me.id ? date.to : date.from
  const avatar = call.world.post.profile(date.from, to).thumbnail
  const virtualdate = {...record(call, date), subject: ''}
  const body = `virtualdate_${date.status}`
  call.world.post.chat(to, {type: 'virtualdate', body, id_from: call.me.id, avatar, virtualdate}, call.me.id)
}

/** Timed dates of two members within their conversation. */
export const dates = [
  get('/api/v3k8s/virtualDate', {}, call => ({
    data: call.world.dates
      .filter(({from, to}) => from === call.me.id || to === call.me.id)
      .map(date => record(call, date)),
  })),

  post('/api/v3k8s/virtualDate', {parts: ['id_to']}, call => {
    const {world, me, body} = call
    const partner = world.member(body.text('id_to'))
    const thread = world.conversations.between(me.id, partner.id)
    // Both checks come before the date is stored, so a refused request leaves nothing behind.
    if (!thread || world.conversations.obstacle(me, partner)) throw new Refusal('invalid_profile', 403)
    const now = Date.now()
    const date: VirtualDate = {
      id: world.nextId(),
      from: me.id,
      to: partner.id,
      thread: thread.id,
      status: 'created',
      created: now,
      updated: now,
    }
    world.dates.push(date)
    tellPartner(call, date)
    return {data: record(call, date), ...done('your_invitation_sent')}
  }),

  put('/api/v3k8s/updateVirtualDate', {parts: ['id', 'status']}, call => {
    const {world, me, body} = call
    // Only the two members of a date can find it; for anybody else it is as unknown as a wrong id.
    const date = world.dates.find(({id, from, to}) => id === body.number('id') && [from, to].includes(me.id))
    const status = changes[body.text('status')]
    if (!date || !status) throw misuse('no such date or status', 404)
    // The new `updated` also restarts the hour behind `time_left`.
    Object.assign(date, {status, updated: Date.now(), endedBy: me.id})
    tellPartner(call, date)
    return {data: record(call, date), ...done('settings_updated')}
  }),
]
