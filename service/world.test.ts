/*
 * Tests the service from outside: each test starts its own service, signs members in and sends the
 * requests that a client would send. Replies are compared with what the members should see, often
 * from both sides of a contact. Where a request would be roundabout, a test reads or changes the
 * live world directly through `service.world` or `service.member`, and the next request already
 * shows the change. Fixed members such as karim and amina come with the service, so some
 * expectations rest on their initial data.
 */
import sharp from 'sharp'
import {aService, ask, signIn, stopServices} from './testing'

// Runs after failed tests too, so that a service doesn't outlive its test.
afterEach(stopServices)

const list = {start: 0, size: 20}
const threadOptions = {
  answered: 'true',
  with_voicereply: 'true',
  options: 'true',
  virtualdate: 'true',
  without_fixtimezone: 'true',
  with_blur_photo: 'true',
}

/** A man with a membership and a woman who have no contact yet, so he may invite her. */
async function strangers() {
  const service = await aService()
  const karim = await signIn(service, 'karim')
  // The missing contact matters: with an earlier one, the invitation in the tests wouldn't be the
  // first step between the two. The `!` relies on the initial data having such a woman with an id
  // above 2004.
  const woman = service.world.members.find(
    ({sex, id}) => sex === 'woman' && !service.world.contacts.between(karim.id, id) && id > 2004,
  )!
  // The spread makes a copy that joins the member's fields with those of her session. Changes to
  // the live member must therefore go through `service.member(woman.handle)`, not through this
  // object.
  return {service, karim, woman: {...woman, ...(await signIn(service, woman.handle))}}
}

test('an invitation reaches the other member, is accepted, and opens a conversation', async () => {
  const {service, karim, woman} = await strangers()
  // An invitation alone opens no conversation, hence the `threadId` of 0 in its reply.
  const sent = await karim.post('/api/v4/invitation/classic', {form: {id_to: woman.id, message: 'Salam!'}})
  expect(sent.body.success.data).toMatchObject({threadId: 0, message: 'Salam!'})
  const asked = await karim.get(`/api/v4/profile/${woman.id}`, {query: {is_back: 'false', v: 2}})
  expect(asked.body.CONTENT.MESSAGEBUTTON.action).toBe(0)

  const received = await woman.get('/api/v4/invitation/list', {query: {...list, filter: ''}})
  // The list names the other side in `USER`, so the woman finds the invitation by its sender's id.
  const invitation = received.body.CONTENT.REQUESTS.find((item: {USER: {uuid: number}}) => item.USER.uuid === karim.id)
  // Status 0 is pending, and `initBy` 1 says that a man sent it.
  expect(invitation).toMatchObject({message: 'Salam!', status: 0, initBy: 1, isSuper: false, thread_id: 0})

  // The last part of the address is the new status, here 1 for accepted.
  const answer = await woman.put(`/api/v4/invitation/state/${invitation.id}/1`)
  const {isSet, threadId} = answer.body.CONTENT
  expect(isSet).toBe(true)
  // The text of the invitation has become the first message. An array in `toMatchObject` must have
  // the same length, so this also proves that there is no second message.
  const thread = await karim.get(`/api/v4/thread/${threadId}/${woman.id}`, {
    query: {...threadOptions, start: 0, size: 20, order: 'NEWEST'},
  })
  expect(thread.body.CONTENT.message).toMatchObject([{body: 'Salam!', FROM: karim.id, TO: woman.id}])
  // Read by the woman on a man's profile, where an accepted contact is marked 'accepted'. On a
  // woman's profile the same contact would be marked 'ignore'.
  const open = await woman.get(`/api/v4/profile/${karim.id}`, {query: {v: 2}})
  expect(open.body.CONTENT).toMatchObject({
    MESSAGEBUTTON: {action: 3, thread_id: threadId},
    CONTACTREQUEST: {requested: 'accepted'},
  })
  // Unknown fields in a request end up in `complaints`, so an empty list shows that the service
  // knew all that was sent.
  expect(service.complaints).toEqual([])
})

test('a refused invitation waits in the list of refusals', async () => {
  const {karim, woman} = await strangers()
  await karim.post('/api/v4/invitation/classic', {form: {id_to: woman.id}})
  const {body} = await woman.get('/api/v4/invitation/list', {query: {...list, filter: ''}})
  // Takes the first entry as the invitation just sent. The 2 refuses it.
  await woman.put(`/api/v4/invitation/state/${body.CONTENT.REQUESTS[0].id}/2`)
  // Asks by `status` instead of `filter`, which is how the refused invitations are listed.
  const refused = await woman.get('/api/v4/invitation/list', {query: {...list, status: 2}})
  expect(refused.body.CONTENT.REQUESTS[0]).toMatchObject({USER: {uuid: karim.id}, status: 2})
})

test("a woman's like opens the conversation at once, and a man without invitations left cannot invite", async () => {
  const {service, karim, woman} = await strangers()
  // Has to come before the like, since a spy records only the calls made after it was set. The
  // real method still runs.
  const told = jest.spyOn(service.realTime, 'event')
  const like = await woman.post(`/api/v4/reaction/${karim.id}/like`, {form: {message: 'Coucou'}})
  // Unlike the reply to a man's invitation, where `threadId` is 0, this one already carries the
  // number of a conversation.
  expect(like.body.CONTENT.DATA).toMatchObject({threadId: expect.any(Number), message: 'Coucou'})
  const liked = await karim.get('/api/v4/invitation/list', {query: {...list, filter: 'requested'}})
  // The contact stands as accepted (1) and begun by a woman (2), though he has done nothing yet.
  expect(liked.body.CONTENT.REQUESTS[0]).toMatchObject({USER: {uuid: woman.id}, initBy: 2, status: 1})
  // 'ignore' goes with an accepted contact here, just as in the profile of a woman.
  const news = {type: 'contact_request', sub_type: 'receipted', requested_contact: 'ignore', woman_message: 'Coucou'}
  expect(told).toHaveBeenCalledWith(karim.id, expect.objectContaining(news))

  // Changes the live member after signing in, so the session stays the same and the next request
  // meets the new limits.
  Object.assign(service.member('karim'), {membership: 'none', invitationsLeft: 0})
  // The first woman now has a contact with him, so the refusal needs another one. Otherwise it
  // might come from that contact instead of the used-up invitations.
  const other = service.world.members.find(
    ({sex, id}) => sex === 'woman' && !service.world.contacts.between(karim.id, id),
  )!
  const refusal = await karim.post('/api/v4/invitation/classic', {form: {id_to: other.id}})
  expect(refusal).toEqual({status: 403, body: {errors: [{message: 'no_more_invitations', code: 403}]}})
})

test('saved answers come back in the next profile, lists as lists', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  // The names carry the structure: `me[hobbies][0]` and `me[hobbies][1]` are two entries of one
  // list, while `me[tall]` is a single value.
  const answers = {'me[tall]': 171, 'me[job]': 12, 'me[hobbies][0]': 24, 'me[hobbies][1]': 37}
  const saved = await amina.put(`/api/v4/profile/${amina.id}`, {form: answers})
  await amina.put(`/api/v4/profile/${amina.id}`, {form: {'you[age][min]': 30, 'you[age][max]': 40, 'you[smoke]': 4}})
  const {body} = await amina.get(`/api/v4/profile/${amina.id}`, {query: {v: 2, forcepromo: 'false'}})
  const {me, you} = body.CONTENT.PROFIL
  // The form in which answers come back differs by field: the height is wrapped as `{actual:
  // 171}`, and a single job of 12 becomes the list `[12]`.
  expect(me).toMatchObject({tall: {actual: 171}, job: [12], hobbies: [24, 37]})
  // The reply to the first save equals the later reading, so saving the wishes in between has left
  // the member's own answers alone.
  expect(saved.body.CONTENT.PROFIL.me).toEqual(me)
  expect(you).toMatchObject({age: {min: 30, max: 40}, smoke: [4]})

  // A field that the service doesn't know makes the whole request fail with 400. The single
  // complaint below also shows that the two earlier saves caused none.
  const wrong = await amina.put(`/api/v4/profile/${amina.id}`, {form: {'me[height]': 171}})
  expect(wrong.status).toBe(400)
  expect(service.complaints).toEqual([expect.stringContaining('unknown field "me[height]"')])
})

test('the pages of a list repeat no member, and a search finds only members who match it', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  const names: number[] = []
  // Has no end condition of its own: the first empty page ends it. The step equals the page size,
  // so a member can appear twice only if the pages overlap or the order changes between requests.
  for (let start = 0; ; start += 10) {
    const {body} = await amina.get('/api/v4/users/online', {query: {start, size: 10}})
    const {USERS} = body.CONTENT
    if (USERS.length === 0) break
    names.push(...USERS.map(({uuid}: {uuid: number}) => uuid))
  }
  // More than 10 names need more than one page; without that the next check would prove nothing
  // about paging.
  expect(names.length).toBeGreaterThan(10)
  // A set drops repeats, so equal sizes mean that every id was unique.
  expect(new Set(names).size).toBe(names.length)

  const search = {'search[minAge]': 30, 'search[maxAge]': 35, 'search[country]': 'FR', 'search[minTall]': 140}
  const {body} = await amina.get('/api/v4/users/poolnolimit', {
    query: {order: 'DEFAULT', start: 0, size: 50, ...search},
  })
  const found: {age: number; country_code: string; entity: number}[] = body.CONTENT.USERS
  // Needed because `every` is true for an empty list, and a search without results would pass.
  expect(found.length).toBeGreaterThan(0)
  expect(
    found.every(({age, country_code, entity}) => age >= 30 && age <= 35 && country_code === 'FR' && entity === 1),
  ).toBe(true)
})

/**
 * Makes a real JPEG in memory. Its 300 by 400 pixels come back as `ow` and `oh` in the crop
 * region.
 */
async function aShot() {
  const picture = await sharp({create: {width: 300, height: 400, channels: 3, background: '#a67'}})
    .jpeg()
    .toBuffer()
  return new Blob([new Uint8Array(picture)], {type: 'image/jpeg'})
}

test('photos are added, blurred for others, made the main one and deleted', async () => {
  const service = await aService()
  const [amina, karim] = [await signIn(service, 'amina'), await signIn(service, 'karim')]
  const shot = await aShot()
  // Taken before the upload, which changes the member's list. The ids are what the later order is
  // compared with.
  const before = service.member('amina').photos.map(({id}) => id)
  // The key -1 adds a photo at the front. The other key, the second photo's id plus 5, puts the
  // new shot in that photo's place, as the expected order below shows.
  const parts = {'pictures[-1]': shot, [`pictures[${before[1]! + 5}]`]: shot, photo_blurred: 1}
  await amina.post(`/api/medias/${amina.id}.json`, {parts})

  const own = await amina.get(`/api/v4/photos/${amina.id}`, {query: {show_refused: 'true'}})
  const ids = own.body.CONTENT.PICTURES.map(({id}: {id: number}) => id)
  // The new photo leads, the old first one follows, and the second old one has given way to a new
  // id. New ids aren't known beforehand, so any number will do.
  expect(ids).toEqual([expect.any(Number), before[0], expect.any(Number), ...before.slice(2)])
  expect(own.body.CONTENT.PICTURES[0].crop_region).toMatchObject({ow: 300, oh: 400})
  // The owner has revealed nothing to this viewer, so he gets the blurred address for a photo that
  // she sees clearly.
  const seen = await karim.get(`/api/v4/photos/${amina.id}`)
  expect(seen.body.CONTENT.PICTURES[0]).toMatchObject({
    is_blurred: true,
    url: expect.stringContaining('/photos/blurred/'),
  })
  // Opens the address from the reply as it stands, and reads the size of the file itself to prove
  // that `width` was applied.
  const file = await fetch(`${own.body.CONTENT.PICTURES[0].url}?width=80`)
  expect((await sharp(Buffer.from(await file.arrayBuffer())).metadata()).width).toBe(80)

  // `ids` still holds the order from before this request: `ids[1]` is the old first photo, which
  // moves to the front, and `ids[0]` is the added one, which is then deleted.
  await amina.put(`/api/v4/photos/main/${ids[1]}`)
  await amina.remove(`/api/v4/photos/single/${ids[0]}`)
  expect(service.member('amina').photos[0]!.id).toBe(before[0])
  // One photo was added, one replaced and one deleted, which brings the count back to where it
  // began.
  expect(service.member('amina').photos).toHaveLength(before.length)
})

// Runs once for each verdict, which also fills the %s in the title.
test.each(['accepted', 'refused'] as const)(
  'a new photo and new words are for their owner alone until the team has %s them',
  async verdict => {
    const service = await aService()
    const [amina, karim] = [await signIn(service, 'amina'), await signIn(service, 'karim')]
    // Keeps the present text, because the owner's summary must still be this one while the new
    // words wait and after a refusal.
    const {words} = service.member('amina')
    // Collects what one viewer gets from the photo list and the profile. `summary_tmp` is
    // undefined where the profile has none, and `toEqual` treats that like a missing field.
    const seenBy = async (viewer: typeof amina) => {
      const photos = await viewer.get(`/api/v4/photos/${amina.id}`, {query: {show_refused: 'true'}})
      const profile = await viewer.get(`/api/v4/profile/${amina.id}`, {query: {v: 2}})
      const {summary, summary_tmp} = profile.body.CONTENT.PROFIL.me
      return {states: photos.body.CONTENT.PICTURES.map(({state}: {state: string}) => state), summary, summary_tmp}
    }
    const before = await seenBy(karim)
    await amina.post(`/api/medias/${amina.id}.json`, {parts: {'pictures[-1]': await aShot()}})
    await amina.put(`/api/v4/profile/${amina.id}`, {form: {'me[summary]': 'Bonjour !'}})
    // The upload and the new words must leave no trace for the other member.
    expect(await seenBy(karim)).toEqual(before)
    expect(await seenBy(amina)).toEqual({
      states: ['DEFAULT', ...before.states],
      summary: words,
      summary_tmp: 'Bonjour !',
    })

    // One call settles both the waiting photo and the waiting words, so two notices are expected
    // further down.
    service.world.moderation.decide('amina', verdict, 'blurry')
    const isAccepted = verdict === 'accepted'
    // A refused photo stays in its owner's list as DELETED, since the request asks for refused
    // ones, while refused words give way to the old text. In both cases `summary_tmp` is gone.
    expect(await seenBy(amina)).toEqual({
      states: [isAccepted ? 'APPROVED' : 'DELETED', ...before.states],
      summary: isAccepted ? 'Bonjour !' : words,
    })
    expect((await seenBy(karim)).states).toHaveLength(before.states.length + (isAccepted ? 1 : 0))
    // Both may have the same time, so their order isn't fixed.
    const notices = service.world.notices.unreadOf(service.member('amina')).slice(0, 2)
    // `sort` compares the pairs as texts, so "photo" comes before "text" whichever notice was
    // created first.
    expect(notices.map(({type, subType}) => [type, subType]).sort()).toEqual([
      ['photo', verdict],
      ['text', verdict],
    ])
  },
)

test('a profile says which of its wishes the reader meets, and whether it passes the reader’s age filter', async () => {
  const service = await aService()
  const [amina, karim] = [service.member('amina'), service.member('karim')]
  // Replaces the live answers, so that the comparison depends on the values given here and not on
  // the initial data.
  Object.assign(amina, {me: {origin: [1], hasChild: 0, smoke: 0, marital: [4]}, you: {}})
  // Of the wished origins 3 and 1 she has 1, so only that one is returned. The wish 4 for `smoke`
  // is met by her answer 0 and comes back as 4. Her `marital` 4 isn't among the wishes, so that
  // key must be missing.
  karim.you = {origin: [3, 1], hasChild: [0], smoke: [4], marital: [1]}
  const session = await signIn(service, 'amina')
  // Sends a new request each time, so a change made between two calls shows in the second.
  const read = async () => (await session.get(`/api/v4/profile/${karim.id}`, {query: {v: 2}})).body.CONTENT
  expect(await read()).toMatchObject({
    MATCHED_CRITERIA: {origin: [1], hasChild: 0, smoke: 4},
    MATCH_AGE_CRITERIA: true,
  })
  expect((await read()).MATCHED_CRITERIA).not.toHaveProperty('marital')
  // The filter is the reader's own. With 60 to 70 it no longer lets him in, though his profile is
  // unchanged.
  await session.post('/api/v3/ageFilter', {parts: {enable: 1, ageStart: 60, ageEnd: 70}})
  expect((await read()).MATCH_AGE_CRITERIA).toBe(false)
})

test('a search for women without a veil finds no others, and a man to whom the veil doesn’t matter and who names no other wish suits them all', async () => {
  const service = await aService()
  // `me` is the live object, so setting `me.veil` in the loop changes the member for the requests
  // that follow.
  const {me, id} = service.member('amina')
  service.member('karim').you = {veil: [0], practiceSalat: [99]}
  const karim = await signIn(service, 'karim')
  // All results have to fit on one page: `some` looks at nothing beyond these 100.
  const query = {order: 'DEFAULT', start: 0, size: 100, 'search[veil]': 0}
  // With 0 she is found, with 1 she isn't. The percentage stays at 100 in both rounds, because
  // neither of his two wishes may lower it.
  for (const veil of [0, 1]) {
    me.veil = veil
    const found: {uuid: number}[] = (await karim.get('/api/v4/users/poolnolimit', {query})).body.CONTENT.USERS
    expect(found.some(({uuid}) => uuid === id)).toBe(veil === 0)
    const {body} = await karim.get(`/api/v4/profile/${id}`, {query: {v: 2}})
    expect(body.CONTENT.MATCH_CRITERIA_PERCENTAGE).toBe(100)
  }
})

// The first column only completes the title; the second is copied onto the woman.
test.each([
  ['age', {ageFilter: {enable: true, from: 60, to: 70}}],
  ['country', {countryFilter: {enable: true, countries: ['DZ']}}],
])('a man whom her filter by %s excludes can’t invite a woman, but can answer her', async (_, filter) => {
  const {service, karim, woman} = await strangers()
  Object.assign(service.member(woman.handle), filter)
  // A function, so that the request leaves when it is called, after the filter has been set.
  const invite = () => karim.post('/api/v4/invitation/classic', {form: {id_to: woman.id}})
  expect((await invite()).body.errors[0].message).toBe('invalid_profile')
  // Her reaction opens the contact at once, and her filter doesn't stand in the way when she takes
  // the first step.
  await woman.post(`/api/v4/reaction/${karim.id}/love`, {form: {message: 'Salam!'}})
  expect(service.world.contacts.areOpen(karim.id, woman.id)).toBe(true)
})

test('a newcomer who was never married can complete the profile', async () => {
  const service = await aService()
  const {me, id} = service.member('youssef')
  const session = await signIn(service, 'youssef')
  const score = async () => (await session.get(`/api/v4/profile/${id}`, {query: {v: 2}})).body.CONTENT.USER.score
  // `me` belongs to the live member, so the score changes without saving through the service.
  Object.assign(me, {marital: [1], hobbies: [4]})
  // The answer about children has to be missing: with `marital` 1 the profile still counts as
  // complete, while with 4 the same gap brings the score below 1.
  delete me.hasChild
  expect(await score()).toBe(1)
  me.marital = [4]
  expect(await score()).toBeLessThan(1)
})

test('the incognito mode lasts as many months as the profile says', async () => {
  const service = await aService()
  const sarah = await signIn(service, 'sarah')
  const offered = await sarah.get('/api/v4/appstore/products')
  const [pack] = offered.body.products.incognito
  expect(pack).toMatchObject({number: 1, name: '1 month'})
  // Grants the pack directly in the world, without going through a shop, under the id that was
  // offered.
  service.world.money.grant(service.member('sarah'), pack.id, 'google')
  const {VISIBILITY} = (await sarah.get(`/api/v4/profile/${sarah.id}`, {query: {v: 2}})).body.CONTENT
  // A month counts as 30 days of 24 hours. The day is taken in UTC and then turned round, as the
  // profile does it.
  const end = new Date(Date.now() + 30 * 24 * 60 * 60 * 1000).toISOString().slice(0, 10)
  expect(VISIBILITY).toMatchObject({
    incognito_use: 1,
    incognito_expired_date: end.split('-').reverse().join('-'),
  })
})

test('only a man without a membership has a limited number of profile visits', async () => {
  const service = await aService()
  // Each call makes one visit before it reads the counter, so the first result is already one
  // lower for a member whose visits are limited.
  const left = async (handle: string) => {
    const session = await signIn(service, handle)
    await session.put('/api/v4/visit/2001', {query: {source: 'ONLINE'}})
    const {body} = await session.get('/api/v4/account/statistic', {query: {frontend: 3}})
    return body.CONTENT.STATISTICS.visit_profile_remain
  }
  // The calls are awaited one after the other, which the numbers depend on: 1000 falls to 999 and
  // then 998, while the man with a membership keeps 1000.
  expect([await left('youssef'), await left('youssef'), await left('karim')]).toEqual([999, 998, 1000])
})

test('a profile of the feed uses up a free visit unless it is only loaded ahead', async () => {
  const service = await aService()
  const youssef = await signIn(service, 'youssef')
  const left = async (query: {preload?: string}) => {
    const {body} = await youssef.get('/api/v4/profile/2001', {query: {v: 2, source: 'RECOMMEND', ...query}})
    return body.CONTENT.VISIBILITY.visit_profile_remain
  }
  // The order matters again. Loading ahead leaves 1000, the real view takes one, and loading ahead
  // once more leaves 999. The counter in a reply already includes its own view.
  expect([await left({preload: 'true'}), await left({}), await left({preload: 'true'})]).toEqual([1000, 999, 999])
})

test('a profile contains the search that finds similar ones', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  const {body} = await amina.get('/api/v4/profile/3001', {query: {v: 2}})
  // Takes the two lists out, because a query needs them as indexed fields; the plain values can be
  // sent back unchanged.
  const {exclude_user_ids, origin, ...search} = body.CONTENT.SIMILAR.search
  // The odd names close the bracket early: put into `search[...]`, "origin][0" gives
  // `search[origin][0]`. The excluded ids also go by another name in the request than in the
  // profile.
  const fields = Object.entries({...search, 'origin][0': origin[0], 'excludeUserIds][0': exclude_user_ids[0]})
  const query = Object.fromEntries(fields.map(([name, value]) => [`search[${name}]`, String(value)]))
  const alike = await amina.get('/api/v4/users/pool', {query: {...query, order: 'SIMILAR', size: 10}})
  const found: {uuid: number; age: number; origin: number[]}[] = alike.body.CONTENT.USERS
  expect(found.length).toBeGreaterThan(0)
  // The member excluded by the search must not come back, and the ages stay within the three years
  // on either side that the profile asked for.
  expect(found.every(({uuid, age}) => uuid !== 3001 && Math.abs(age - body.CONTENT.USER.age) <= 3)).toBe(true)
  expect(found.every(member => member.origin.includes(origin[0]))).toBe(true)
})

test("the team's messages have whole links, and times by the clock of the device", async () => {
  const service = await aService()
  const karim = await signIn(service, 'karim')
  // Reads the same records under another time zone, given in a header, so any difference between
  // two calls comes from the zone.
  const read = async (zone: string) => {
    const headers = {'x-client-timezone': zone}
    const {body} = await karim.get('/api/v4/service-messages/3', {headers})
    const blocked = await karim.get('/api/v4/users/bans', {query: {start: 0, size: 100, timelimit: 0}, headers})
    return {messages: body.CONTENT.messages, blocked: blocked.body.CONTENT.BLACKLIST[0].time}
  }
  const [tokyo, utc] = [await read('Asia/Tokyo'), await read('UTC')]
  // Adding Z reads both local times as if they were UTC, so what remains is the distance between
  // the two clocks. Tokyo is 9 hours ahead all year.
  const hoursBetween = (a: string, b: string) => (Date.parse(`${a}Z`) - Date.parse(`${b}Z`)) / 3_600_000
  expect(hoursBetween(tokyo.messages[0].createdAt, utc.messages[0].createdAt)).toBe(9)
  expect(hoursBetween(tokyo.blocked, utc.blocked)).toBe(9)

  const contents: {link?: string}[] = utc.messages.flatMap(({content}: {content: {content: object}[]}) =>
    content.map(({content}) => content),
  )
  // `?? []` makes `flatMap` drop the contents that have no link.
  const links = contents.flatMap(({link}) => link ?? [])
  expect(links).toHaveLength(3)
  // `fetch` needs a whole address here, so a relative link would fail before any page was asked
  // for.
  const pages = await Promise.all(links.map(link => fetch(link)))
  expect(pages.every(({ok}) => ok)).toBe(true)
})

test('a new member signs up, and replaces a forgotten password with the help of a code', async () => {
  const service = await aService()
  const details = {
    firstname: 'Lina',
    email: 'lina@example.org',
    birthday: '1998-04-02',
    gender: 2,
    password: 'abcdef',
    language: 'fr',
  }
  const more = {affiliate: 1, mailing: 1, phone_number: '', 'origin[0]': 2, geoname_id: 1010, checkonly: 0}
  const signUp = {query: {new_key_signup: 'true'}, form: {...details, ...more}}
  // Sent with `ask` and not through a session, as a newcomer has none.
  const {body} = await ask(service, 'POST', '/api/pool/.json', signUp)
  // The place is sent as a number and stored by name: 1010 gives Lyon. Gender 2 makes a woman.
  expect(service.member(body.CONTENT.AUTH.uuid)).toMatchObject({name: 'Lina', town: 'Lyon', sex: 'woman', photos: []})
  // Sending the same details again creates no second account but is answered with
  // `duplicate_user`.
  expect((await ask(service, 'POST', '/api/pool/.json', signUp)).body.CONTENT.duplicate_user).toBeDefined()

  const request = await ask(service, 'POST', '/api/v4/verify/email/request', {form: {email: details.email}})
  // Both checks use the same `request_id`, so a wrong code must not use up the request.
  const check = (code: string) =>
    ask(service, 'POST', '/api/v4/verify/email/check', {
      form: {code, request_id: request.body.request_id, email: details.email, phone: ''},
    })
  expect((await check('none')).body.errors[0].message).toBe('please_enter_valid_code')
  const {resetToken} = (await check(service.codeFor(details.email)!)).body
  const form = {token: resetToken, password: 'newone', confirm_password: 'newone'}
  await ask(service, 'POST', '/api/v4/reset-password', {form})
  expect(service.member(body.CONTENT.AUTH.uuid).password).toBe('newone')
  // The token works once. The same form that has just set the password is now refused.
  expect((await ask(service, 'POST', '/api/v4/reset-password', {form})).status).toBe(400)
})

test('a phone number that is in use stays with its member, whose address is returned', async () => {
  const service = await aService()
  const [amina, {phone, email}] = [await signIn(service, 'amina'), service.member('karim')]
  const request = await ask(service, 'POST', '/api/v4/verify/request', {form: {phone}})
  // The code is right and belongs to this request, so the number being in use is the only thing
  // left that can stop the change.
  const form = {code: service.codeFor(phone)!, request_id: request.body.request_id, phone, update: 'true'}
  const {body} = await amina.post('/api/v4/verify/check', {form})
  expect(body).toEqual({CONTENT: {USER_EXIST: {email}}})
  expect(service.member('amina').phone).not.toBe(phone)
})

test('a photo that had arrived before the start can be opened', async () => {
  const service = await aService()
  const karim = await signIn(service, 'karim')
  // Reads the live messages, so `waiting` shows the change that opening the photo makes.
  const messages = service.world.conversations.threads.flatMap(thread => thread.messages)
  // Compares with `false` itself, which leaves out messages whose options have no `read` at all.
  const waiting = messages.find(({to, options}) => to === karim.id && options.read === false)
  const {status, body} = await karim.get(`/api/ephemeral/${waiting?.options.ephemeral}`, {query: {type: 'big'}})
  expect([status, body.length > 10_000]).toEqual([200, true])
  expect(waiting?.options.read).toBe(true)
})

test('a photo that can be seen once is then deleted, and blocking ends the conversation', async () => {
  const service = await aService()
  const {world} = service
  // Needs a conversation in which nothing keeps the two from writing, or sending the photo would
  // fail before the test begins. A thread lists both members, so the partner is the one with the
  // other id.
  const thread = world.conversations.listOf(service.member('amina')).find(({members}) => {
    const partner = service.member(members.find(id => id !== service.member('amina').id)!)
    return !world.conversations.obstacle(service.member('amina'), partner)
  })!
  const partner = service.member(thread.members.find(id => id !== service.member('amina').id)!)
  const [amina, other] = [await signIn(service, 'amina'), await signIn(service, partner.handle)]
  // The content needn't be an image: it is stored and must come back byte for byte.
  const picture = new Blob(['the bytes'], {type: 'image/jpeg'})
  const sent = await amina.post(`/api/thread/${thread.id}/${other.id}.json`, {
    parts: {body: '', delay: 5, picture, uuid: 'u-1'},
  })
  const [{options}] = sent.body.CONTENT.message
  // The `delay` of the request returns as `ephemeral_delay`, and the photo starts unopened.
  expect(options).toMatchObject({uuid: 'u-1', ephemeral_delay: 5, read: false})
  // Called twice on purpose: the first call delivers the content and uses the photo up, the second
  // is refused.
  const open = () => other.get(`/api/ephemeral/${options.ephemeral}`, {query: {type: 'big'}})
  expect(await open()).toEqual({status: 200, body: 'the bytes'})
  expect((await open()).body.errors[0].message).toBe('photo_cannot_be_viewed_again')

  // The recipient does the blocking, so it is the sender whose next message is refused and who
  // then appears in the recipient's list of bans.
  await other.post(`/api/v4/blacklist/ban/${amina.id}`, {json: {}})
  const refused = await amina.post(`/api/thread/${thread.id}/${other.id}.json`, {parts: {body: 'Hello?', uuid: 'u-2'}})
  expect(refused.body.errors[0].message).toBe('invalid_profile')
  const banned = await other.get('/api/v4/users/bans', {query: {start: 0, size: 100, timelimit: 0}})
  expect(banned.body.CONTENT.BLACKLIST[0].TO.uuid).toBe(amina.id)
})
