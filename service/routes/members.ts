/*
 * Shows profiles and lets members edit their own. A look passes through `visible`, which refuses
 * members out of reach, and `visit`, which records it and counts it where a limit applies. An edit
 * is split by section: `me` and `you` go to `changeAnswers`, `account` goes to `changeAccount`,
 * and the reply is the profile as it stands afterwards. Smaller routes handle the name, profile
 * questions, smiles, hiding and reports.
 */
import {profile} from '../wire/member'
import {questionList} from '../wire/question'
import {readAnswers, type Side} from '../world/answers'
import {isLimited} from '../world/contacts'
import {townById} from '../world/places'
import type {LiveMember} from '../world/state'
import {DAY} from '../world/time'
import {type Call, content, done, type Fields, get, misuse, post, put, Refusal} from './kit'

const BOOST = DAY

/** The member that a path names, when the signed-in member may see it. */
export function visible({world, me}: Call, id: string | number) {
  const member = world.member(Number(id))
  // Members can see themselves without asking `canMeet`, which is about two different people.
  if (member !== me && !world.canMeet(me, member)) throw new Refusal('invalid_profile', 404)
  return member
}

/** Settings that the client sends among the member's own answers. */
const settings: Record<string, (call: Call, sent: Fields, name: string) => void> = {
  // A new text is handed to moderation and isn't written to `me.words` here.
  summary: ({world, me}, sent, name) => {
    const words = sent.text(name)
    if (words) world.moderation.propose(me, words)
    // If a new text waits for the team, an empty `summary` doesn't delete the old one.
    else if (!sent.text('summary_tmp')) me.words = ''
  },
  // Does nothing by itself, but its name must stand in this table: `changeAnswers` uses the keys
  // to keep settings away from `readAnswers`.
  summary_tmp: () => {},
  birthday: ({me}, sent, name) => {
    me.birthday = sent.text(name)
  },
  // An unknown town changes nothing. For a known one, place and coordinates are set together so
  // that they can't disagree.
  location: ({me}, sent, name) => {
    const town = townById(sent.number(name) ?? 0)
    if (town) {
      const {name: town_, region, country, latitude, longitude} = town
      Object.assign(me, {town: town_, region, country, latitude, longitude})
    }
  },
  measurement_system: ({me}, sent, name) => {
    me.miles = sent.flag(name)
  },
  allow_display_brands: ({me}, sent, name) => {
    me.shownOnBothBrands = sent.flag(name)
  },
  encourage_modal_show: ({me}, sent, name) => {
    me.wasEncouraged = sent.flag(name)
  },
}

function changeAnswers(call: Call, side: Side) {
  const sent = call.body.within(side)
  // Only the `me` side mixes settings with answers, so only there are the settings' names taken
  // out.
  const answers = sent.without(side === 'me' ? Object.keys(settings) : [])
  // The answers are merged into the present ones: what `readAnswers` doesn't return keeps its
  // value.
  Object.assign(call.me[side], readAnswers(side, answers))
  if (side === 'you') return
  // `sent` still holds the ordinary answers too. They have no entry in `settings`, and `?.` passes
  // over them.
  for (const name of sent.names()) settings[name]?.(call, sent, name)
}

function changeAccount(me: LiveMember, sent: Fields) {
  // An unknown field stops the request before any part of the account section is applied.
  const stray = sent.names().find(name => !['incognito_enable', 'mise_avant'].includes(name))
  if (stray) throw misuse(`unknown field "account[${stray}]"`)
  // Asks for presence first, since a missing field must not switch incognito off.
  if (sent.has('incognito_enable')) me.incognito.enabled = sent.flag('incognito_enable')
  if (sent.flag('mise_avant')) {
    if (me.boosts <= 0) throw new Refusal('error_try_again', 403)
    me.boosts -= 1
    // A boost runs from now and isn't added to one still running: a second boost six hours after
    // the first ends 30 hours after the first began.
    me.boostUntil = Date.now() + BOOST
  }
}

/** A look at a member's profile. Only in the feed, which names its list, the number of looks is limited. */
function visit({world, me, query}: Call, member: LiveMember) {
  world.notices.visit(me.id, member.id)
  // The count stops at 0, and reaching it doesn't refuse the look here.
  if (query.has('source') && isLimited(me) && me.visitsLeft > 0) me.visitsLeft -= 1
}

export const members = [
  get('/api/v4/profile/{{uuid}}', {query: ['is_back?', 'v', 'source?', 'preload?', 'forcepromo?']}, call => {
    const member = visible(call, call.slots.uuid)
    // The visit to a preloaded member is reported once they are shown.
    if (!call.query.flag('preload')) visit(call, member)
    // Going back uses up one of the member's `backs`, down to 0.
    if (call.query.flag('is_back') && call.me.backs > 0) call.me.backs -= 1
    // `??=` keeps the time of the first promotion; later requests don't move it.
    if (call.query.flag('forcepromo')) call.me.promotedSince ??= Date.now()
    return content(profile(call, call.me, member))
  }),

  put('/api/v4/profile/{{uuid}}', {form: ['me?', 'you?', 'account?']}, call => {
    const {me, slots, body} = call
    // The slot is a text and the id a number, hence the conversion.
    if (Number(slots.uuid) !== me.id) throw new Refusal('invalid_profile', 403, 'that is another member')
    if (body.has('me')) changeAnswers(call, 'me')
    if (body.has('you')) changeAnswers(call, 'you')
    if (body.has('account')) changeAccount(me, body.within('account'))
    // Decides only the wording. By now `changeAccount` has thrown if no boost was left, so the
    // boost is announced only after it was granted.
    const isBoost = body.has('account') && body.within('account').flag('mise_avant')
    return {...content(profile(call, me, me)), ...done(isBoost ? 'your_profile_is_boosted' : 'settings_updated')}
  }),

  put('/api/v4/visit/{{uuid}}', {query: ['source?']}, call => {
    visit(call, visible(call, call.slots.uuid))
    return {success: true}
  }),

  post('/api/v4/account/username', {form: ['firstname']}, ({me, body}) => {
    const name = body.text('firstname').trim()
    if (!me.canRename) throw new Refusal('can_not_reedit_firstname_again', 403)
    if (!name) throw new Refusal('error_firstname_can_not_be_empty')
    // The new name also becomes the login, and the right to rename is spent. A refused empty name
    // doesn't spend it.
    Object.assign(me, {name, login: name, canRename: false})
    return done('settings_updated')
  }),

  // This service can't translate. It returns the text with the language in front.
  get('/api/v4/translate/bio/{{uuid}}', {}, call => ({
    success: true,
    translation: `[${call.language}] ${visible(call, call.slots.uuid).words}`,
  })),

  get('/api/v4/profile-questions', {}, ({language}) => questionList(language)),

  post('/api/v4/profile-questions/answer', {json: ['answers?']}, ({me, body}) => {
    const answers = body.within('answers')
    // Each name under `answers` is an entry with its own `question_id` and `content`.
    const given = answers.names().map(name => answers.within(name))
    if (given.length > 3) throw new Refusal('error_try_again')
    // Replaces the whole list, so answers that aren't sent again are gone, and an empty list
    // clears them.
    me.says = given.map(answer => ({question: answer.number('question_id') ?? 0, words: answer.text('content')}))
    return done('settings_updated')
  }),

  post('/api/pond/{{pseudo}}/smile/{{uuid}}', {}, call => {
    const member = visible(call, call.slots.uuid)
    call.world.notices.tell({to: member.id, from: call.me.id, type: 'smile', subType: 'smile'})
    return done('smile_sent')
  }),

  post('/api/v4/profile/revert/{{uuid}}', {}, call => {
    call.world.contacts.hide(call.me, call.world.member(call.slots.uuid))
    return {message: 'avoid_contact_success'}
  }),

  post('/api/v4/profile/report/content', {form: ['user_id', 'question_id']}, call => {
    // Called only for its refusal when the caller may not see that member; the result isn't
    // needed.
    visible(call, call.body.text('user_id'))
    return {message: 'abuse_reported'}
  }),

  post('/api/link/report/{{threadId}}.json', {form: ['type', 'description?', 'blacklist?', 'to']}, call => {
    const member = call.world.member(call.body.text('to'))
    if (call.body.flag('blacklist')) call.world.contacts.block(call.me, member)
    return done('abuse_reported')
  }),
]
