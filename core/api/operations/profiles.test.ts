/*
 * Checks the profile operations against a test service, first by the requests they send and then
 * by what a signed-in member gets back. All tests share `given`, which holds the client, its
 * storage and the service. Each scenario signs a member in before its calls, and a forced failure
 * is set up right before the call that should meet it.
 */
import {RequestFailure} from '#/core/api/outcome'
import {lastRequest, successOf, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

// A row holds the expected request, a word for the kind of outcome, and the call. The request is
// written as method, address, body format, an optional no-store mark and the form fields, with NOW
// in place of the time. The rows also fix details: `&` in a text is sent as %26, an empty message
// is left out of a classic invitation but kept in a super one, and the search for similar members
// adds its own order and size.
testOperations(given, 'karim', [
  [
    'GET /core/profile/2001?appversion=2.1.0&timeStamp=NOW&is_back=false&v=2 json',
    'rejection',
    client => client.getProfil({uuid: 2001}),
  ],
  [
    'GET /core/profile/2001?appversion=2.1.0&timeStamp=NOW&is_back=true&v=2&source=SEARCH&preload=true json',
    'rejection',
    client => client.getProfil({uuid: 2001, isBack: true, source: 'SEARCH', preload: true}),
  ],
  [
    'POST /main/link/report/0.json?appversion=2.1.0 form no-store type=3&description=Un%20faux%20%26%20plus&blacklist=0&to=2001',
    'data',
    client => client.reportProfil({type: 3, description: 'Un faux & plus', blacklist: 0, to: 2001}),
  ],
  [
    'POST /core/invitation/classic?appversion=2.1.0 form no-store id_to=2005',
    'data',
    client => client.requestContact(2005, ''),
  ],
  [
    'POST /core/invitation/super?appversion=2.1.0 form no-store message=&id_to=2005&source=ONLINE',
    'data',
    client => client.sendSuperInvitation('', 2005, 'ONLINE'),
  ],
  [
    'POST /core/reaction/2005/love?appversion=2.1.0 form no-store',
    'errors',
    client => client.sendProfileReaction({uuid: 2005, reactionType: 'love'}),
  ],
  [
    'POST /core/profile/report/content?appversion=2.1.0 form no-store user_id=2001&question_id=4',
    'data',
    client => client.reportProfileContent(2001, 4),
  ],
  [
    'PUT /core/visit/2001?appversion=2.1.0&source=RECOMMEND form no-store',
    'data',
    client => client.updateVisit(2001, 'RECOMMEND'),
  ],
  ['POST /core/profile/revert/2001?appversion=2.1.0 form no-store', 'data', client => client.revertProfile(2001)],
  ['POST /main/pond/karim/smile/2001?appversion=2.1.0 json', 'data', client => client.sendSmile(2001)],
  ['GET /core/translate/bio/2001?appversion=2.1.0 form', 'reply', client => client.getTranslation(2001)],
  [
    'GET /core/users/pool?appversion=2.1.0&search[minAge]=30&search[excludeUserIds][0]=2002&order=SIMILAR&size=10&timeStamp=NOW json',
    'data',
    client => client.getProfilSimilars({minAge: 30, excludeUserIds: [2002]}),
  ],
])

test('a member opens a profile from a list', async () => {
  const {client, storage, service} = given
  await given.signIn('karim')
  // Stored before the profile is requested, because the origin expected below has a name and a
  // flag.
  await storage.setItem('origins', JSON.stringify(await client.getOriginsList()))
  const profile = await client.getProfil({uuid: 2001, source: 'RECOMMEND'})
  const photos = await client.getProfilMedias(2001)
  await client.updateVisit(2001, 'RECOMMEND')

  expect(profile).toMatchObject({
    name: 'Amina',
    city: 'Lyon',
    myProfilInfo: {tall: 167, origin: [{name: 'Algérie', flag: expect.stringContaining('/flags/')}]},
    yourProfilInfo: {ageMin: 29, ageMax: 42},
    visitProfileRemain: 1000,
  })
  // Compared with the service's own data, so a change in the number of test photos doesn't break
  // the test.
  expect(photos).toHaveLength(service.member('amina').photos.length)
  expect(photos[0]).toMatchObject({state: 'APPROVED', crops: {ow: expect.any(Number)}})
  // 3001 is karim, the member signed in above, and 2001 is amina, whose visits are read here.
  expect(service.member('amina').visits).toContainEqual(expect.objectContaining({member: 3001}))
})

describe('a profile that cannot be shown', () => {
  // The service's own route pattern, which differs from the /core address that the client's
  // requests show in the table above.
  const profile = 'GET /api/v4/profile/{{uuid}}'
  beforeEach(() => given.signIn('karim'))

  test('is null if the reply is empty or the service closed', async () => {
    given.service.failNext(profile, {status: 204})
    expect(await given.client.getProfil({uuid: 2001})).toBeNull()
    // Set again because a failure covers only the next matching request.
    given.service.failNext(profile, {status: 503})
    expect(await given.client.getProfil({uuid: 2001})).toBeNull()
  })

  test('rejects with the reason', async () => {
    given.service.failNext(profile, {status: 409, message: 'profile_hidden'})
    // Turns the rejection into a value so that its class and its response can both be checked. If
    // the call resolved instead, the class check would fail.
    const failure = await given.client.getProfil({uuid: 2001}).catch(error => error)
    expect(failure).toBeInstanceOf(RequestFailure)
    expect(failure.response).toMatchObject({status: 409, data: {message: 'profile_hidden'}})
    // Here the reply arrives but holds no member, so the error comes from building the profile.
    // `toThrow` with a string looks for that text anywhere in the message.
    given.service.failNext(profile, {body: {CONTENT: {}}})
    await expect(given.client.getProfil({uuid: 2001})).rejects.toThrow('Build user error: ')
  })
})

test('an invitation, a like and a super invitation return their result', async () => {
  await given.signIn('karim')
  const invitation = await given.client.requestContact(2005, 'Salam !', 'SEARCH')
  // Anchored at the end, so nothing may follow `source`. The exclamation mark must be escaped too,
  // which encodeURIComponent alone would not do.
  expect(lastRequest(given.service)).toMatch(/ id_to=2005&message=Salam%20%21&source=SEARCH$/)
  expect(invitation).toMatchObject({success: {data: {threadId: 0, message: 'Salam !'}}})

  // Changes the member: the reactions below are sent by amina.
  await given.signIn('amina')
  const like = await given.client.sendProfileReaction({uuid: 3005, reactionType: 'like', message: 'Coucou'})
  expect(like).toMatchObject({CONTENT: {DATA: {threadId: expect.any(Number), message: 'Coucou'}}})
  // An empty reply to a reaction gives an empty object, unlike a profile, which becomes null.
  given.service.failNext('POST /api/v4/reaction/{{uuid}}/{{type}}', {status: 204})
  expect(await given.client.sendProfileReaction({uuid: 3005, reactionType: 'clap', answerId: 3})).toEqual({})
  expect(lastRequest(given.service)).toMatch(/reaction\/3005\/clap\?appversion=2.1.0 form no-store answer_id=3$/)
})

test('similar members are found by the search', async () => {
  await given.signIn('karim')
  const criteria = {ageMin: 30, minAge: 30, maxAge: 35, excludeUserIds: [2001]}
  const similar = await successOf(given.client.getProfilSimilars(criteria))
  // Without this check an empty result would pass the filter below.
  expect(similar.length).toBeGreaterThan(0)
  // Collects the members that break the criteria and expects none. A missing age counts as 0 and
  // so as a breach, since 0 is below 30.
  expect(similar.filter(({age = 0, id}) => age < 30 || age > 35 || id === 2001)).toEqual([])
})
