/*
 * Exercises the profile, photo and question operations against a test service. The opening table
 * pairs each call with the request it must send and the way its failure reaches the caller. The
 * suites after it sign in `amina` and compare the reply, the state of the service and the keys
 * left on the device. The device matters most, because reading a profile or the member's own
 * photos also stores values there.
 */
import {timeLimits} from '#/core/api/request'
import {lastRequest, testOperations} from '#/core/api/testing/testOperations'
import {testService} from '#/core/api/testing/testService'

const given = testService()

// The second entry follows the operation's `failure` handler: `responseRejection` is 'reply',
// `plainRejection` is 'rejection', `errorAsData` is 'data' and `fieldErrors` is 'errors'.
testOperations(given, 'amina', [
  [
    'GET /core/profile/2001?appversion=2.1.0&timeStamp=NOW&forcepromo=false&v=2 json',
    'reply',
    client => client.getMyProfile(2001),
  ],
  [
    'PUT /core/profile/2001?appversion=2.1.0 form account%5Bincognito_enable%5D=0',
    'data',
    client => client.updateMyProfil(2001, {account: {incognito_enable: 0}}),
  ],
  ['PUT /core/photos/main/20011?appversion=2.1.0 form', 'rejection', client => client.updateMyAvatar(20011)],
  ['PUT /core/photos/main/20011?appversion=2.1.0 json {}', 'data', client => client.setDefaultPicture(20011)],
  ['DELETE /core/photos/single/20011?appversion=2.1.0 form', 'data', client => client.deletePicture(20011)],
  [
    'POST /core/account/username?appversion=2.1.0 form firstname=Zo%C3%A9',
    'data',
    client => {
      given.service.member('amina').canRename = true
      return client.updateFirstname('Zoé')
    },
  ],
  ['POST /core/account/validate-email?appversion=2.1.0 json', 'data', client => client.sendMailValidation()],
  [
    'GET /core/photos/2001?appversion=2.1.0&show_refused=true&timeStamp=NOW json',
    'rejection',
    client => client.getProfilMedias(2001),
  ],
  [
    'POST /main/medias/2001.json?appversion=2.1.0 parts photo_blurred=0',
    'data',
    client => client.uploadPictures({}, '0'),
  ],
  ['GET /core/profile-questions?appversion=2.1.0 json', 'errors', client => client.getListProfilQuestion()],
  [
    'POST /core/profile-questions/answer?appversion=2.1.0 json no-store {"answers":[{"question_id":3,"content":"Oui"}]}',
    'errors',
    client => client.postProfileAnswer([{question_id: 3, content: 'Oui'}]),
  ],
])

/**
 * Without `type` the upload has to fall back to JPEG. `size` and `hash` are extra fields that the
 * upload must not pass on, since it copies just the address, name and type.
 */
const photo = (name: string, type?: string) => ({
  name,
  type,
  size: 70,
  hash: 'never-sent',
  uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
})

describe('the member’s own photos', () => {
  const upload = 'POST /api/medias/{{uuid}}.json'
  beforeEach(() => given.signIn('amina'))

  test('two are uploaded, each to its place', async () => {
    const {client, service} = given
    // Leaves two photos, at places 0 and 1, so that place 2 is the next free one.
    service.member('amina').photos.splice(2)
    const before = (await client.getProfilMedias(2001)).map(({id}) => id)
    // JavaScript lists the key 2 before -1, because -1 is not an array index and so comes after
    // the integer keys. That is why the expected request has `pictures[2]` first. The undefined
    // entry at 3 must give no part at all.
    const photos = {[-1]: photo('main.png', 'image/png'), 2: photo('third.jpg'), 3: undefined}
    const reply = await client.uploadPictures(photos, '1')
    expect(lastRequest(service)).toMatch(
      / parts pictures\[2]=<third.jpg image\/jpeg>&pictures\[-1]=<main.png image\/png>&photo_blurred=1$/,
    )
    expect(reply).toEqual({success: {message: 'success_picture_added', failed: []}})

    const after = await client.getProfilMedias(2001)
    // Place -1 puts the photo in front of the two old ones, and place 2 puts the other behind
    // them.
    expect(after.map(({id}) => id)).toEqual([expect.any(Number), ...before, expect.any(Number)])
    // The new photos still have to be approved by the service's team.
    expect(await given.storage.getItem('thumbnail')).toBe(after[1]?.thumbnail)
    expect(service.member('amina').photosPrivate).toBe(true)
  })

  test('are announced for later if the upload takes too long', async () => {
    // The reply is delayed by 3000 against a limit of 1000, so the request ends with a timeout,
    // which the upload reports as a success with a message of its own.
    jest.replaceProperty(timeLimits, 'upload', 1000)
    given.service.failNext(upload, {delay: 3000, body: {}})
    const reply = await given.client.uploadPictures({1: photo('a.jpg')}, undefined, {camera: 'front'})
    expect(reply).toEqual({success: {message: 'photos_add_in_moment'}})
    expect(lastRequest(given.service)).toMatch(/ parts pictures\[1]=<a.jpg image\/jpeg>&camera=front$/)
    // A lost connection is not a timeout: the same upload must now return errors.
    given.service.failNext(upload, {drop: 'request'})
    expect(await given.client.uploadPictures({1: photo('a.jpg')})).toHaveProperty('errors')
  })

  test('set the thumbnail on the device to the first approved one', async () => {
    const {client, storage, service} = given
    const thumbnail = () => storage.getItem('thumbnail')
    // These are another member's photos. They must not become the thumbnail of 2001, who is signed
    // in.
    await client.getProfilMedias(3001)
    expect(await thumbnail()).toBeNull()
    const {photos} = service.member('amina')
    for (const shot of photos) shot.state = 'DEFAULT'
    await client.getProfilMedias(2001)
    expect(await thumbnail()).toBeNull()
    // Only the third photo is approved now, so its thumbnail is stored although two others come
    // before it.
    photos[2]!.state = 'APPROVED'
    const pictures = await client.getProfilMedias(2001)
    expect(await thumbnail()).toBe(pictures[2]?.thumbnail)
  })
})

describe('the device stores from the member’s own profile', () => {
  const profile = 'GET /api/v4/profile/{{uuid}}'
  // Takes the whole store as one object, so that a test also notices keys that should not be
  // there. It relies on `multiGet` returning the texts in the order of the keys.
  const keysNow = async () => {
    const keys = (await given.storage.getAllKeys()).sort()
    const texts = await given.storage.multiGet(keys)
    return Object.fromEntries(keys.map((key, index) => [key, texts[index]]))
  }
  beforeEach(() => given.signIn('amina'))

  test('the values that the rest of the app needs', async () => {
    // The profile comes back with a confirmed address, so this request must be gone from the keys
    // compared below.
    await given.storage.setItem('requestedValidateEmail', 'true')
    const member = await given.client.getMyProfile(2001, true)
    expect(lastRequest(given.service)).toContain('&forcepromo=true&')
    expect(member).toMatchObject({email: 'amina@velunora.test', canAdvanceSearch: true})
    const {token, puk, ...keys} = await keysNow()
    expect(keys).toEqual({
      login: 'amina',
      entity: '2',
      uuid: '2001',
      name: 'Amina',
      thumbnail: member.thumbnail,
      profileScore: String(member.score),
      boost: '0',
      emailOk: 'true',
      country: 'France',
      city: 'Lyon',
      region: 'Auvergne-Rhône-Alpes',
      isHijab: 'true',
      phoneNumber: member.phoneNumber,
      premium: 'true',
      isRidez: 'true',
    })
  })

  test('no values that the service left out', async () => {
    await given.storage.setItem('profileScore', '0.4')
    const before = await keysNow()
    // The reply has no score, name or place. The stored score of 0.4 must survive, while the
    // place, phone number and thumbnail become empty texts and the missing flags become 'false'.
    given.service.failNext(profile, {body: {CONTENT: {USER: {uuid: 2001, email_ok: 0}}}})
    await given.client.getMyProfile(2001)
    const {thumbnail, phoneNumber, country, city, region, ...keys} = await keysNow()
    expect([thumbnail, phoneNumber, country, city, region]).toEqual(['', '', '', '', ''])
    expect(keys).toEqual({...before, emailOk: 'false', isHijab: 'false', premium: 'false', isRidez: 'false'})
  })

  test('the values after a change', async () => {
    const reply = await given.client.updateMyProfil(2001, {me: {summary: 'Bonjour !', hobbies: [24, 37]}})
    expect(reply).toMatchObject({
      success: {message: 'settings_updated'},
      utilisateur: {myProfilInfo: {summaryTmp: 'Bonjour !', hobbies: [{id: 24}, {id: 37}]}},
    })
    expect(await keysNow()).toMatchObject({profileScore: expect.any(String), country: 'France', isHijab: 'true'})
    // Reading the full profile again would have stored the city. Its absence shows that the
    // profile inside the reply was used.
    expect(await keysNow()).not.toHaveProperty('city')
  })

  test('nothing once the member has signed out', async () => {
    const {arrived, release} = given.service.hold(profile)
    const late = given.client.getMyProfile(2001)
    // The request must have reached the service before the store is emptied. Otherwise the session
    // might be noted after the sign-out, and the test would prove nothing.
    await arrived
    await given.storage.multiRemove(Object.keys(await keysNow()))
    release()
    await late
    expect(await keysNow()).toEqual({})
  })

  test('that the address must be confirmed, if the e-mail was really sent', async () => {
    const validation = 'POST /api/v4/account/validate-email'
    const requested = () => given.storage.getItem('requestedValidateEmail')
    // The second fault has status 200 but is a web page, so a good status alone must not set the
    // flag.
    for (const fault of [{status: 503}, {page: '<html>Welcome</html>', status: 200}, {error: 'no'}]) {
      given.service.failNext(validation, fault)
      await given.client.sendMailValidation()
      expect(await requested()).toBeNull()
    }
    await given.client.sendMailValidation()
    expect(await requested()).toBe('true')
  })
})
