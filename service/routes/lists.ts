/*
 * Picks other members for the various lists, and keeps the caller's blocks, saved searches and
 * filters. A list starts from `candidates`, may be narrowed and put in order, and ends in `page`,
 * which cuts out the wanted part and adds the match percentage. The remaining routes work on the
 * caller's own record, where saved searches are found by their `time`.
 */
import {user} from '../wire/member'
import {localTime} from '../wire/view'
import {acceptsContact, match} from '../world/match'
import {distanceBetween} from '../world/places'
import {isFoundBy} from '../world/search'
import type {LiveMember} from '../world/state'
import {type Call, content, done, type Fields, get, misuse, post, put, Refusal, remove} from './kit'

/** Everybody whom the signed-in member may meet: the other sex, open accounts, nobody blocked or hidden. */
function candidates({world, me}: Call) {
  // In `acceptsContact` the other member comes first: the question is whether they accept the
  // caller. `filter` makes a new array, so a list may sort the result in place without disturbing
  // `world.members`.
  return world.members.filter(
    member =>
      member.sex !== me.sex &&
      !member.incognito.enabled &&
      world.canMeet(me, member) &&
      !world.contacts.areBlocked(me, member) &&
      acceptsContact(member, me),
  )
}

function page(call: Call, members: LiveMember[]) {
  const {query, me} = call
  const [start, size] = [query.number('start') ?? 0, query.number('size') ?? 10]
  const USERS = members.slice(start, start + size).map(member => ({
    ...user(call, member),
    matchPercentage: match(me, member).percentage,
    matchCriterias: true,
  }))
  // `boostUntil` is the end of a boost, so one that has run out counts as no boost.
  return content({USERS, VISIBILITY: {no_boost_profile: me.boostUntil < Date.now()}})
}

/** Those with a score of at least `least`, the highest first. */
function ranked(members: LiveMember[], score: (member: LiveMember) => number, least = Number.NEGATIVE_INFINITY) {
  // Each score is worked out once, before sorting. Equal scores are ordered by id, so that members
  // don't change places between two pages of the same list. With scores 70, 50 and 40 and a
  // `least` of 50, the first two remain; without `least`, nobody is dropped for a low number.
  return members
    .map(member => ({member, score: score(member)}))
    .filter(({score}) => score >= least)
    .sort((a, b) => b.score - a.score || a.member.id - b.member.id)
    .map(({member}) => member)
}

/**
 * The viewer comes first in `match`. The list `reverse-match` swaps the two to rank members by how
 * well the caller suits them.
 */
const likeness = (viewer: LiveMember) => (member: LiveMember) => match(viewer, member).percentage
/**
 * The sign is turned because `ranked` puts the highest first: a distance of 5 becomes -5 and comes
 * before -20.
 */
const nearness = (viewer: LiveMember) => (member: LiveMember) => -distanceBetween(viewer, member)

/** How much of a viewer's wishes a recommended member must meet. */
const GOOD_MATCH = 50

const paging = ['start', 'size', 'search?']

/**
 * `choose` runs anew for each request, so a list follows the current state of the members.
 */
const list = (name: string, choose: (call: Call) => LiveMember[]) =>
  get(`/api/v4/users/${name}`, {query: paging}, call => page(call, choose(call)))

/**
 * `AROUNDME` puts the nearest first; any other order falls back to the best match.
 */
const pool = (call: Call) => {
  const found = candidates(call).filter(isFoundBy(call.query.within('search')))
  const order = call.query.text('order') === 'AROUNDME' ? nearness : likeness
  return page(call, ranked(found, order(call.me)))
}

/**
 * The only field names that a saved search may hold. One name outside this list makes
 * `parametersIn` refuse the whole search.
 */
const parameterNames = [
  ...['online', 'distance', 'picture', 'recentProfil', 'origin', 'status', 'feel_partner_has_children', 'graduate'],
  ...['religious_commitment', 'smoke', 'nickname', 'country', 'region', 'eatHalal', 'birthDay', 'birthMonth', 'veil'],
  ...['minHeight', 'maxHeight', 'minAge', 'maxAge', 'alcohol', 'hairiness', 'accept_my_children', 'children'],
]

/** Saved values come back as texts, whatever they were. */
function parametersIn(search: Fields) {
  // Checked before anything is read, so that a misspelt field is reported and not silently lost.
  const stray = search.names().find(name => !parameterNames.includes(name))
  if (stray) throw misuse(`unknown field "search[${stray}]"`)
  return Object.fromEntries(search.names().map(name => [name, search.text(name)]))
}

/**
 * The path gives `time` as a text and the comparison is strict, so saved searches must keep it as
 * a text too.
 */
const savedSearch = ({me, slots}: Call<'pseudo' | 'time'>) => {
  const found = me.searches.find(({time}) => time === slots.time)
  if (!found) throw misuse(`no saved search ${slots.time}`, 404)
  return found
}

export const lists = [
  list('recommend', call => ranked(candidates(call), likeness(call.me), GOOD_MATCH)),
  list('online', call => {
    const there = candidates(call).filter(({presence}) => presence !== 'away')
    return ranked(there, nearness(call.me))
  }),
  list('reverse-match', call => ranked(candidates(call), member => match(member, call.me).percentage, GOOD_MATCH)),
  list('just-registered', call => candidates(call).sort((a, b) => b.joined.localeCompare(a.joined))),
  get('/api/v4/users/poolnolimit', {query: ['order', 'distance?', ...paging]}, pool),

  get('/api/v4/users/pool', {query: ['order', 'size', 'search?']}, call => {
    const search = call.query.within('search')
    const excluded = search.numbers('excludeUserIds')
    // These names are taken out before `isFoundBy` sees the search: the excluded ids are applied
    // separately below, and the ages don't narrow this list.
    const isAlike = isFoundBy(search.without(['ageMin', 'ageMax', 'excludeUserIds']))
    const found = candidates(call).filter(member => !excluded.includes(member.id) && isAlike(member))
    return page(call, ranked(found, likeness(call.me)))
  }),

  get('/api/v4/users/bans', {query: ['start', 'size', 'timelimit', 'lockUserId?']}, call => {
    const {me, world, query} = call
    const [start, size] = [query.number('start') ?? 0, query.number('size') ?? 100]
    // `toReversed` copies the list, so the blocks keep their stored order while the page starts
    // from the last entry.
    return content({
      BLACKLIST: me.blocked
        .toReversed()
        .slice(start, start + size)
        .map(({member, at}) => ({TO: user(call, world.member(member)), time: localTime(at, call.timeZone)})),
    })
  }),

  remove('/api/v4/users/bans', {query: ['uuids']}, ({world, me, query}) => {
    world.contacts.unblock(me, query.numbers('uuids'))
    return done('settings_updated')
  }),

  post('/api/v4/blacklist/ban/{{uuid}}', {}, ({world, me, slots}) => {
    world.contacts.block(me, world.member(slots.uuid))
    return done('starlist_person_blocked')
  }),

  get('/api/v4/filters/{{pseudo}}', {query: ['start', 'size', 'timelimit']}, ({me}) => content({SEARCH: me.searches})),

  post('/api/v4/filters/{{pseudo}}', {form: ['search?', 'title']}, ({me, body}) => {
    const title = body.text('title').trim()
    // An empty title gets the same refusal as one already in use. Titles are compared after
    // trimming, and capitals count.
    if (!title || me.searches.some(search => search.title === title)) throw new Refusal('already_exist')
    // `time` is the key of a saved search and must be unique for the member. If the latest has
    // 1000 and the clock still says 1000, the new one gets 1001. The 0 covers a member without
    // searches.
    const latest = Math.max(0, ...me.searches.map(({time}) => Number(time)))
    const time = String(Math.max(Math.floor(Date.now() / 1000), latest + 1))
    // The newest goes first. `parametersIn` runs before `unshift`, so an unknown field leaves the
    // list unchanged.
    me.searches.unshift({time, title, parameters: parametersIn(body.within('search'))})
    return done('saved_search')
  }),

  put('/api/v4/filters/{{pseudo}}/{{time}}', {form: ['search?', 'new_title?', 'title']}, call => {
    const search = savedSearch(call)
    // An empty or absent `new_title` keeps the present title.
    search.title = call.body.text('new_title') || search.title
    search.parameters = parametersIn(call.body.within('search'))
    return done('saved_search')
  }),

  remove('/api/v4/filters/{{pseudo}}/{{time}}', {query: ['title?']}, call => {
    // `savedSearch` throws if there is no match. Without that, `indexOf` would give -1 and
    // `splice` would remove the last search.
    call.me.searches.splice(call.me.searches.indexOf(savedSearch(call)), 1)
    return done('settings_updated')
  }),

  get('/api/v3/ageFilter', {}, ({me}) => ({data: ageFilterOf(me)})),

  post('/api/v3/ageFilter', {parts: ['enable', 'ageStart', 'ageEnd']}, ({me, body}) => {
    const [from, to] = [body.number('ageStart') ?? 18, body.number('ageEnd') ?? 99]
    // Equal ages are allowed. The check comes before the assignment, so a refused range leaves the
    // old filter in place.
    if (from > to) throw new Refusal('the_age_range_added_is_incorrect')
    me.ageFilter = {enable: body.flag('enable'), from, to}
    return {data: ageFilterOf(me), ...done('settings_updated')}
  }),

  post('/api/v4/pays-filter', {form: ['enable', 'countries?']}, ({me, body}) => {
    me.countryFilter = {enable: body.flag('enable'), countries: body.texts('countries')}
    return done('settings_updated')
  }),
]

/**
 * Stands below `lists` but is ready in time, because the handlers call it only once the module has
 * loaded.
 */
const ageFilterOf = ({ageFilter}: LiveMember) => ({
  enable: ageFilter.enable,
  age_start: ageFilter.from,
  age_end: ageFilter.to,
})
