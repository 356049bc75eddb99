import {aService, ask, signIn, stopServices} from './testing'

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

/** A man with a membership and a woman whom he has not met: invitations may pass. */
async function strangers() {
  const service = await aService()
  const karim = await signIn(service, 'karim')
  const woman = service.world.members.find(
    ({sex, id}) => sex === 'woman' && !service.world.contacts.between(karim.id, id) && id > 2004,
  )!
  return {service, karim, woman: {...woman, ...(await signIn(service, woman.handle))}}
}

test('an invitation is found by the other one, accepted, and opens a conversation', async () => {
  const {service, karim, woman} = await strangers()
  const sent = await karim.post('/api/v4/invitation/classic', {form: {id_to: woman.id, message: 'Salam!'}})
  expect(sent.body.success.data).toMatchObject({threadId: 0, message: 'Salam!'})
  const asked = await karim.get(`/api/v4/profile/${woman.id}`, {query: {is_back: 'false', v: 2}})
  expect(asked.body.CONTENT.MESSAGEBUTTON.action).toBe(0)

  const received = await woman.get('/api/v4/invitation/list', {query: {...list, filter: ''}})
  const invitation = received.body.CONTENT.REQUESTS.find((item: {USER: {uuid: number}}) => item.USER.uuid === karim.id)
  expect(invitation).toMatchObject({message: 'Salam!', status: 0, initBy: 1, isSuper: false, thread_id: 0})

  const answer = await woman.put(`/api/v4/invitation/state/${invitation.id}/1`)
  const {isSet, threadId} = answer.body.CONTENT
  expect(isSet).toBe(true)
  const thread = await karim.get(`/api/v4/thread/${threadId}/${woman.id}`, {
    query: {...threadOptions, start: 0, size: 20, order: 'NEWEST'},
  })
  expect(thread.body.CONTENT.message).toMatchObject([{body: 'Salam!', FROM: karim.id, TO: woman.id}])
  const open = await woman.get(`/api/v4/profile/${karim.id}`, {query: {v: 2}})
  expect(open.body.CONTENT).toMatchObject({
    MESSAGEBUTTON: {action: 3, thread_id: threadId},
    CONTACTREQUEST: {requested: 'accepted'},
  })
  expect(service.complaints).toEqual([])
})

test('a refused invitation waits in the list of refusals', async () => {
  const {karim, woman} = await strangers()
  await karim.post('/api/v4/invitation/classic', {form: {id_to: woman.id}})
  const {body} = await woman.get('/api/v4/invitation/list', {query: {...list, filter: ''}})
  await woman.put(`/api/v4/invitation/state/${body.CONTENT.REQUESTS[0].id}/2`)
  const refused = await woman.get('/api/v4/invitation/list', {query: {...list, status: 2}})
  expect(refused.body.CONTENT.REQUESTS[0]).toMatchObject({USER: {uuid: karim.id}, status: 2})
})

test("a woman's like opens the conversation at once, and a man who has none left cannot invite", async () => {
  const {service, karim, woman} = await strangers()
  const like = await woman.post(`/api/v4/reaction/${karim.id}/like`, {form: {message: 'Coucou'}})
  expect(like.body.CONTENT.DATA).toMatchObject({threadId: expect.any(Number), message: 'Coucou'})
  const liked = await karim.get('/api/v4/invitation/list', {query: {...list, filter: 'requested'}})
  expect(liked.body.CONTENT.REQUESTS[0]).toMatchObject({USER: {uuid: woman.id}, initBy: 2, status: 1})

  Object.assign(service.member('karim'), {membership: 'none', invitationsLeft: 0})
  const other = service.world.members.find(
    ({sex, id}) => sex === 'woman' && !service.world.contacts.between(karim.id, id),
  )!
  const refusal = await karim.post('/api/v4/invitation/classic', {form: {id_to: other.id}})
  expect(refusal).toEqual({status: 403, body: {errors: [{message: 'no_more_invitations', code: 403}]}})
})

test('saved answers come back in the next profile, lists as lists', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  const answers = {'me[tall]': 171, 'me[job]': 12, 'me[hobbies][0]': 24, 'me[hobbies][1]': 37, 'me[summary]': 'Bonjour'}
  const saved = await amina.put(`/api/v4/profile/${amina.id}`, {form: answers})
  await amina.put(`/api/v4/profile/${amina.id}`, {form: {'you[age][min]': 30, 'you[age][max]': 40, 'you[smoke]': 4}})
  const {body} = await amina.get(`/api/v4/profile/${amina.id}`, {query: {v: 2, forcepromo: 'false'}})
  const {me, you} = body.CONTENT.PROFIL
  expect(me).toMatchObject({tall: {actual: 171}, job: [12], hobbies: [24, 37], summary: 'Bonjour'})
  expect(saved.body.CONTENT.PROFIL.me).toEqual(me)
  expect(you).toMatchObject({age: {min: 30, max: 40}, smoke: [4]})

  const wrong = await amina.put(`/api/v4/profile/${amina.id}`, {form: {'me[height]': 171}})
  expect(wrong.status).toBe(400)
  expect(service.complaints).toEqual([expect.stringContaining('unknown field "me[height]"')])
})

test('the lists are paged without repeating anybody, and a search finds only whom it asks for', async () => {
  const service = await aService()
  const amina = await signIn(service, 'amina')
  const names: number[] = []
  for (let start = 0; ; start += 10) {
    const {body} = await amina.get('/api/v4/users/online', {query: {start, size: 10}})
    const {USERS} = body.CONTENT
    if (USERS.length === 0) break
    names.push(...USERS.map(({uuid}: {uuid: number}) => uuid))
  }
  expect(names.length).toBeGreaterThan(10)
  expect(new Set(names).size).toBe(names.length)

  const search = {'search[minAge]': 30, 'search[maxAge]': 35, 'search[country]': 'FR', 'search[minTall]': 140}
  const {body} = await amina.get('/api/v4/users/poolnolimit', {
    query: {order: 'DEFAULT', start: 0, size: 50, ...search},
  })
  const found: {age: number; country_code: string; entity: number}[] = body.CONTENT.USERS
  expect(found.length).toBeGreaterThan(0)
  expect(
    found.every(({age, country_code, entity}) => age >= 30 && age <= 35 && country_code === 'FR' && entity === 1),
  ).toBe(true)
})

test('photos are added, blurred for others, made the main one and deleted', async () => {
  const service = await aService()
  const [amina, karim] = [await signIn(service, 'amina'), await signIn(service, 'karim')]
  const {default: sharp} = await import('sharp')
  const picture = await sharp({create: {width: 300, height: 400, channels: 3, background: '#a67'}})
    .jpeg()
    .toBuffer()
  const shot = new Blob([new Uint8Array(picture)], {type: 'image/jpeg'})
  const before = service.member('amina').photos.map(({id}) => id)
  const parts = {'pictures[-1]': shot, [`pictures[${before[1]! + 5}]`]: shot, photo_blurred: 1}
  await amina.post(`/api/medias/${amina.id}.json`, {parts})

  const own = await amina.get(`/api/v4/photos/${amina.id}`, {query: {show_refused: 'true'}})
  const ids = own.body.CONTENT.PICTURES.map(({id}: {id: number}) => id)
  expect(ids).toEqual([expect.any(Number), before[0], expect.any(Number), ...before.slice(2)])
  expect(own.body.CONTENT.PICTURES[0].crop_region).toMatchObject({ow: 300, oh: 400})
  const seen = await karim.get(`/api/v4/photos/${amina.id}`)
  expect(seen.body.CONTENT.PICTURES[0]).toMatchObject({
    is_blurred: true,
    url: expect.stringContaining('/photos/blurred/'),
  })
  const file = await fetch(`${own.body.CONTENT.PICTURES[0].url}?width=80`)
  expect((await sharp(Buffer.from(await file.arrayBuffer())).metadata()).width).toBe(80)

  await amina.put(`/api/v4/photos/main/${ids[1]}`)
  await amina.remove(`/api/v4/photos/single/${ids[0]}`)
  expect(service.member('amina').photos[0]!.id).toBe(before[0])
  expect(service.member('amina').photos).toHaveLength(before.length)
})

test('a newcomer signs up, and a forgotten password is replaced by way of a code', async () => {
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
  const {body} = await ask(service, 'POST', '/api/pool/.json', signUp)
  expect(service.member(body.CONTENT.AUTH.uuid)).toMatchObject({name: 'Lina', town: 'Lyon', sex: 'woman', photos: []})
  expect((await ask(service, 'POST', '/api/pool/.json', signUp)).body.CONTENT.duplicate_user).toBeDefined()

  const request = await ask(service, 'POST', '/api/v4/verify/email/request', {form: {email: details.email}})
  const check = (code: string) =>
    ask(service, 'POST', '/api/v4/verify/email/check', {
      form: {code, request_id: request.body.request_id, email: details.email, phone: ''},
    })
  expect((await check('none')).body.errors[0].message).toBe('please_enter_valid_code')
  const {resetToken} = (await check(service.codeFor(details.email)!)).body
  const form = {token: resetToken, password: 'newone', confirm_password: 'newone'}
  await ask(service, 'POST', '/api/v4/reset-password', {form})
  expect(service.member(body.CONTENT.AUTH.uuid).password).toBe('newone')
  expect((await ask(service, 'POST', '/api/v4/reset-password', {form})).status).toBe(400)
})

test('a photo to be seen once is gone after that, and blocking ends the writing', async () => {
  const service = await aService()
  const {world} = service
  const thread = world.conversations.listOf(service.member('amina')).find(({members}) => {
    const partner = service.member(members.find(id => id !== service.member('amina').id)!)
    return !world.conversations.obstacle(service.member('amina'), partner)
  })!
  const partner = service.member(thread.members.find(id => id !== service.member('amina').id)!)
  const [amina, other] = [await signIn(service, 'amina'), await signIn(service, partner.handle)]
  const picture = new Blob(['the bytes'], {type: 'image/jpeg'})
  const sent = await amina.post(`/api/thread/${thread.id}/${other.id}.json`, {
    parts: {body: '', delay: 5, picture, uuid: 'u-1'},
  })
  const [{options}] = sent.body.CONTENT.message
  expect(options).toMatchObject({uuid: 'u-1', ephemeral_delay: 5, read: '0'})
  const open = () => other.get(`/api/ephemeral/${options.ephemeral}`, {query: {type: 'big'}})
  expect(await open()).toEqual({status: 200, body: 'the bytes'})
  expect((await open()).body.errors[0].message).toBe('photo_cannot_be_viewed_again')

  await other.post(`/api/v4/blacklist/ban/${amina.id}`, {json: {}})
  const refused = await amina.post(`/api/thread/${thread.id}/${other.id}.json`, {parts: {body: 'Hello?', uuid: 'u-2'}})
  expect(refused.body.errors[0].message).toBe('invalid_profile')
  const banned = await other.get('/api/v4/users/bans', {query: {start: 0, size: 100, timelimit: 0}})
  expect(banned.body.CONTENT.BLACKLIST[0].TO.uuid).toBe(amina.id)
})
