/*
 * Fills a new world with a past, built from written talks, invitations, notices, blocks and
 * searches. Talks come first: each opens a thread, adds its lines with computed times and records
 * the accepted invitation behind it. The separate invitations follow, and only accepted ones get a
 * thread. All times derive from a single reading of the clock, which is handed down to the
 * helpers.
 */
import {chanceFrom} from './chance'
import {invitations} from './past/invitations'
import {blocked, savedSearches} from './past/lists'
import {noticed} from './past/notices'
import {type Talk, talks} from './past/talks'
import {voice} from './past/voice'
import {photoJpeg} from './pictures'
import type {Invitation, Message} from './state'
import {HOUR, MINUTE} from './time'
import type {World} from './world'

/**
 * What has happened between the seeded members before the service starts: conversations, invitations and notices.
 * Called once by a new world; times count back from now, so that yesterday stays yesterday.
 */
export function addHistory(world: World) {
  const now = Date.now()
  for (const talk of talks) addTalk(world, talk, now)
  for (const {from, to, ago, status = 'pending', message, isSuper, isNews} of invitations) {
    const created = now - ago * MINUTE
    const invitation = invite(world, {from, to, created, status, message, isSuper})
    // invite returns the very object it stored, so setting unread here, or thread below, changes
    // the invitation in the world.
    invitation.unread = Boolean(isNews)
    if (status !== 'accepted') continue
    const thread = world.conversations.open(invitation.from, invitation.to, isSuper)
    thread.opened = invitation.updated
    invitation.thread = thread.id
    if (message) world.conversations.add(thread, {from, to, body: message, at: created})
    world.conversations.markRead(thread, invitation.to, created)
  }
  for (const account of world.members.slice(0, 4)) addNotices(world, account.id, now)
  for (const {by, member, ago} of blocked) {
    world.member(by).blocked.push({member: world.member(member).id, at: now - ago * MINUTE})
  }
  for (const {by, ago, title, parameters} of savedSearches) {
    // Searches keep their time as a string of whole seconds, unlike the milliseconds used for
    // blocks and messages.
    world.member(by).searches.push({time: String(Math.floor((now - ago * MINUTE) / 1000)), title, parameters})
  }
}

interface Invited {
  from: string | number
  to: string | number
  created: number
  status: Invitation['status']
  message?: string | undefined
  isSuper?: boolean | undefined
}

function invite(world: World, {from, to, created, status, message = '', isSuper = false}: Invited) {
  // An answered invitation counts as updated a quarter of an hour after it was created; a pending
  // one has not changed since.
  const invitation: Invitation = {
    id: world.nextId(),
    from: world.member(from).id,
    to: world.member(to).id,
    message,
    status,
    isSuper,
    created,
    updated: status === 'pending' ? created : created + HOUR / 4,
    unread: false,
  }
  world.contacts.invitations.push(invitation)
  return invitation
}

/** The lines of a talk and when each was written: a few minutes apart. */
function timed({between, ago = 0, text}: Talk, now: number) {
  const chance = chanceFrom(between.join())
  const lines = text.split('\n').filter(Boolean)
  const pauses = lines.map(() => Math.round(chance.between(1, 5) * MINUTE))
  // Goes back by the sum of all pauses, so that without a clock line the last message lands
  // exactly at `ago`. With pauses of 2, 3 and 4 minutes and an `ago` of 10, it starts 19 minutes
  // back and the lines fall 17, 14 and 10 minutes back.
  let at = pauses.reduce((time, pause) => time - pause, now - ago * MINUTE)
  return lines.flatMap((line, index) => {
    const [, days, hours, minutes] = /^@(\d+) (\d+):(\d+)$/.exec(line) ?? []
    if (days) {
      const clock = new Date(now)
      clock.setDate(clock.getDate() - Number(days))
      at = clock.setHours(Number(hours), Number(minutes))
      return []
    }
    at += pauses[index]!
    // The first character tells the side and the second is a separator, so the words begin at the
    // third.
    return {side: line[0], words: line.slice(2), at}
  })
}

type Special = Pick<Message, 'type'> & {options: Record<string, string | number | boolean>}

/** What a line in brackets stands for; nothing for an ordinary line. */
function special(line: string, id: string, at: number): Special | undefined {
  // "[photo 10 new]" gives the kind "photo" and the detail "10 new", from which parseInt takes 10
  // and the ending marks it as unread. An unknown kind falls through to undefined and stays
  // ordinary text.
  const [, kind, detail = ''] = /^\[(\w+) ?(.*)\]$/.exec(line) ?? []
  const seconds = Math.floor(at / 1000)
  if (kind === 'gif') return {type: 1, options: {giphy: detail}}
  if (kind === 'voice') return {type: 1, options: {voice_uuid: id, voice_length: voice.length}}
  if (kind === 'photo') {
    const photo = {ephemeral: id, ephemeral_delay: Number.parseInt(detail, 10)}
    if (detail.endsWith('new')) return {type: 1, options: {...photo, read: false}}
    return {type: 1, options: {...photo, read: true, read_at: seconds + 60}}
  }
  if (kind === 'call') return {type: 2, options: {call_status: 'ended', call_time: detail, call_end_at: seconds}}
  if (kind === 'missed') return {type: 3, options: {call_status: 'missed', call_end_at: seconds}}
  return undefined
}

function addTalk(world: World, talk: Talk, now: number) {
  const {between, unread = 0, isSuper, mayCall} = talk
  const {conversations} = world
  const [first, second] = between.map(handle => world.member(handle).id) as [number, number]
  const thread = conversations.open(first, second, isSuper)
  for (const {side, words, at} of timed(talk, now)) {
    const [from, to] = side === '>' ? [first, second] : [second, first]
    // Must be taken before the message is added, as the count of earlier messages makes it unique
    // within the thread. The same id links a voice or photo message to its entry in the maps
    // below.
    const id = `${thread.id}-${thread.messages.length}`
    const form = special(words, id, at)
    conversations.add(thread, {from, to, at, body: form ? '' : words, ...form})
    if (form?.options.voice_uuid) conversations.voices.set(id, {...voice, from, to})
    if (form?.options.read === false) {
      // A function, so the picture is made only when somebody asks for its bytes.
      const bytes = () => photoJpeg(`${world.member(from).handle}-2.jpg`)
      conversations.photos.set(id, {bytes, type: 'image/jpeg', from, to})
    }
  }

  // A talk needs at least one message, or reading the opening one below fails.
  const [opening, last] = [thread.messages[0]!, thread.messages.at(-1)!]
  const unseen = thread.messages[thread.messages.length - unread]
  // The last writer has read everything. The other has read up to 1 ms before the first unseen
  // message: of 10 messages with 2 unread, that is the one at index 8. With none unread the index
  // lies past the end, and the last message counts as read.
  thread.readAt = {[last.from]: last.at, [last.to]: unseen ? unseen.at - 1 : last.at}
  if (mayCall) thread.calls.status = 'accepted'

  const {from, to, at: created, body: message} = opening
  invite(world, {from, to, created, status: 'accepted', message, isSuper}).thread = thread.id
}

/** The notices of one account, from members of the other sex in turn. Those of the last day are still unread. */
function addNotices(world: World, reader: number, now: number) {
  const me = world.member(reader)
  // filter makes a new array, so the splice below can remove members without touching the world's
  // list. That way nobody is picked for two notices of the same reader.
  const others = world.members.filter(({sex}) => sex !== me.sex)
  const chance = chanceFrom(me.handle)
  for (const {type, subType, ago, byMember, quotes, refuseReason} of noticed) {
    const member = byMember ? others.splice(Math.floor(chance.between(0, others.length)), 1)[0] : undefined
    const answer = chance.pick((quotes === 'reader' ? me : quotes && member)?.says ?? [])
    const at = now - ago * MINUTE
    const notice = world.notices.add({
      to: reader,
      type,
      at,
      ...(subType && {subType}),
      ...(member && {from: member.id}),
      ...(answer && {text: answer.words, objectId: answer.question}),
      ...(refuseReason && {refuseReason}),
    })
    notice.read = ago > 24 * 60
    if (member && type === 'visit') me.visits.push({member: member.id, at})
  }
}
