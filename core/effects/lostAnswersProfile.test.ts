/*
 * Checks what the phone tells the member when a change reaches the service but its answer is lost,
 * and when the change itself is lost. Each row of the table gives testLostAnswers one change: what
 * to load and press, where to look the change up, and what service and phone must hold once it has
 * taken effect a single time. The tests after the table need a setup of their own and use failNext
 * to lose a request or an answer. failNext must come after any loading from the same endpoint,
 * which would otherwise use it up.
 */
import {
  getMyPictures,
  getMyProfile,
  setDefaultPicture,
  updateFirstname,
  updateMyProfil,
  uploadPictures,
} from '#/core/store/actions/myProfile'
import {getProfil} from '#/core/store/actions/profiles'
import {postLiveless} from '#/core/store/actions/verification'
import {
  CHANGE,
  idOf,
  KARIM,
  loadsProfile,
  OWN_PROFILE,
  ownProfile,
  pressInVain,
  tellsFailure,
  testLostAnswers,
} from '#/core/testing/lostAnswers'
import {signedIn} from '#/core/testing/phone'

const PHOTOS = 'GET /api/v4/photos/{{uuid}}'
const UPLOAD = 'POST /api/medias/{{uuid}}.json'
const SECOND_PHOTO = 20_011
const PIXEL =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='
const RENAMING = 'POST /api/v4/account/username'
const FACE_CHECK = 'POST /api/v3/face-verify'
/**
 * One action shared by the table's last row and by the test of requests that never arrived.
 */
const checkFace = postLiveless({files: [{name: 'a.png', uri: PIXEL, type: 'image/png'}], isBlink: true})

testLostAnswers([
  {
    name: 'a boost',
    as: 'amina',
    loads: loadsProfile,
    // Spending is what must not happen twice: a second boost would leave a number other than 1 in
    // member.boosts and in boostNumberRemain.
    press: ({member}) => updateMyProfil(member.id, {account: {mise_avant: 1}}),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.boosts,
    shown: phone => [ownProfile(phone).boost, ownProfile(phone).boostNumberRemain],
    once: {held: 1, shown: [1, 1]},
  },
  {
    name: 'the end of the incognito mode',
    isRepeatable: true,
    as: 'karim',
    // Incognito has to be on before the press, or the expected false would hold without any
    // change.
    prepare: ({member}) => Object.assign(member.incognito, {enabled: true}),
    loads: loadsProfile,
    press: ({member}) => updateMyProfil(member.id, {account: {incognito_enable: 0}}),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.incognito.enabled,
    shown: phone => ownProfile(phone).incognitoEnable,
    once: {held: false, shown: false},
  },
  {
    name: 'a height that the sign-up lets her skip',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    // Sending 171 twice leaves the same height, so the row is repeatable; the boost, the added
    // photo and the first name are the rows without that mark.
    press: ({member}) => updateMyProfil(member.id, {me: {tall: 171}}, 'success'),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    // The service keeps the height as an object, {actual: 171}, while the phone shows the bare
    // number.
    held: ({member}) => member.me.tall,
    shown: phone => ownProfile(phone).myProfilInfo?.tall,
    once: {held: {actual: 171}, shown: 171},
  },
  {
    name: 'a bio that the sign-up lets her skip',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    press: ({member}) => updateMyProfil(member.id, {me: {summary: 'Bonjour !'}}, 'success'),
    endpoint: CHANGE,
    lookedUpAt: OWN_PROFILE,
    // A new bio is sent as summary but is found in newWords on the service and in summaryTmp on
    // the phone.
    held: ({member}) => member.newWords,
    shown: phone => ownProfile(phone).myProfilInfo?.summaryTmp,
    once: {held: 'Bonjour !', shown: 'Bonjour !'},
  },
  {
    name: 'a photo',
    as: 'amina',
    // The list of photos is loaded along with the profile, because this change is looked up at
    // PHOTOS.
    loads: ({member}) => [getMyProfile(member.id), getMyPictures(member.id)],
    press: () => uploadPictures({3: {name: 'a.png', uri: PIXEL, type: 'image/png'}}, '0'),
    endpoint: UPLOAD,
    lookedUpAt: PHOTOS,
    // One upload brings the member to 6 photos; a repeated one would make it 7.
    held: ({member}) => member.photos.length,
    shown: ({state}) => state.monprofil.photosStatus,
    once: {held: 6, shown: expect.stringMatching(/outdated|known/)},
  },
  {
    name: 'photos blurred for everybody',
    isRepeatable: true,
    as: 'amina',
    loads: loadsProfile,
    // With no picture in the first argument, only the blur setting '1' is sent, and photosPrivate
    // is what changes.
    press: () => uploadPictures({}, '1'),
    endpoint: UPLOAD,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.photosPrivate,
    shown: ({state}) => state.uploadProfilPicture.error,
    once: {held: true, shown: ''},
  },
  {
    name: 'another main photo',
    isRepeatable: true,
    as: 'amina',
    loads: ({member}) => [getMyPictures(member.id)],
    press: () => setDefaultPicture(SECOND_PHOTO),
    endpoint: 'PUT /api/v4/photos/main/{{pictureId}}',
    lookedUpAt: PHOTOS,
    // The main photo is the one at index 0, so the chosen id must have moved to the front.
    held: ({member}) => member.photos[0]?.id,
    shown: ({state}) => state.setDefaultProfilPicture.error,
    once: {held: SECOND_PHOTO, shown: ''},
  },
  {
    name: 'another first name',
    as: 'amina',
    // The right to rename is granted first; the test of requests that never arrived takes it away
    // instead.
    prepare: ({member}) => Object.assign(member, {canRename: true}),
    loads: loadsProfile,
    press: () => updateFirstname('Mina'),
    endpoint: RENAMING,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.name,
    shown: phone => ownProfile(phone).name,
    once: {held: 'Mina', shown: 'Mina'},
  },
  {
    name: 'a face that was checked',
    isRepeatable: true,
    as: 'amina',
    prepare: ({member}) => Object.assign(member, {faceVerified: false}),
    loads: loadsProfile,
    press: () => checkFace,
    endpoint: FACE_CHECK,
    lookedUpAt: OWN_PROFILE,
    held: ({member}) => member.faceVerified,
    // Nothing on the phone is compared for this row, which rests on member.faceVerified alone.
    shown: () => undefined,
    once: {held: true, shown: undefined},
  },
])

test.each([
  ['a first name', RENAMING, updateFirstname('Mina')],
  ['a face', FACE_CHECK, checkFace],
] as const)('%s that never arrived isn’t taken for an earlier one that was accepted', async (_, endpoint, asked) => {
  const phone = await signedIn('amina')
  // The account already looks as it would after an accepted change: no renaming left, face
  // verified. A lookup that judged by this state alone would report success for a request that was
  // dropped.
  Object.assign(phone.member, {canRename: false, faceVerified: true})
  // Loading the profile lets the phone know that state before the press, so it can tell old from
  // new.
  await phone.answersTo(getMyProfile(phone.member.id))
  phone.service.failNext(endpoint, {drop: 'request'})
  expect((await phone.answersTo(asked)).some(tellsFailure)).toBe(true)
})

test.each([1, '1', true])(
  'a boost that runs is found if the service writes it as %j, and no second one is spent',
  async boost => {
    const phone = await signedIn('amina')
    phone.service.failNext(CHANGE, {drop: 'answer'})
    // The lookup that follows the lost answer gets this body, with the boost written as a number,
    // a string or a boolean.
    phone.service.failNext(OWN_PROFILE, {body: {CONTENT: {USER: {uuid: phone.member.id, boost}}}})
    const asked = updateMyProfil(phone.member.id, {account: {mise_avant: 1}})
    expect((await phone.answersTo(asked)).some(tellsFailure)).toBe(false)
    // A single request proves that the lookup settled the matter without sending the change again.
    expect(phone.service.requestsTo(CHANGE)).toHaveLength(1)
  },
)

/**
 * Builds an upload into slot 3 whose content differs by hash. replace() changes just the first
 * semicolon, so 'a' turns "data:image/png;base64,…" into "data:image/png;name=a;base64,…".
 */
function aPhoto(hash: string, blur: '0' | '1' = '0') {
  const uri = PIXEL.replace(';', `;name=${hash};`)
  return uploadPictures({3: {name: 'a.png', uri, type: 'image/png', hash}}, blur)
}

test('a photo that has arrived clear is blurred, and not sent again, if she turns blurring on before the next press', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getMyPictures(phone.member.id))
  const count = phone.member.photos.length
  // After this press the clear photo is on the service, but the phone has had no answer that says
  // so.
  await pressInVain(phone, aPhoto('a'), UPLOAD, PHOTOS)
  expect((await phone.answersTo(aPhoto('a', '1'))).some(tellsFailure)).toBe(false)
  // count + 1 rules out a second copy, and photosPrivate shows that the blurring still went
  // through.
  expect([phone.member.photos.length, phone.member.photosPrivate]).toEqual([count + 1, true])
})

test('a photo that never arrived isn’t reported as added because of the photo before it', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getMyPictures(phone.member.id))
  expect((await phone.answersTo(aPhoto('a'))).some(tellsFailure)).toBe(false)
  // Only the upload of 'b' is dropped. Photo 'a' is already there and newer than the list loaded
  // at the start, so a lookup that merely counted photos would mistake it for 'b'.
  phone.service.failNext(UPLOAD, {drop: 'request'})
  expect((await phone.answersTo(aPhoto('b'))).some(tellsFailure)).toBe(true)
})

test('a first photo arrives once, though the list of photos was never loaded', async () => {
  const phone = await signedIn('amina')
  // The list is emptied and getMyPictures isn't called, so the phone has no earlier list to
  // compare with.
  phone.member.photos = []
  phone.service.failNext(UPLOAD, {drop: 'answer'})
  expect((await phone.answersTo(aPhoto('a'))).some(tellsFailure)).toBe(false)
  expect(phone.member.photos).toHaveLength(1)
})

test('the member sees the cost of going back in the feed, even if the answer was lost', async () => {
  const phone = await signedIn('karim')
  await phone.answersTo(getMyProfile(KARIM))
  phone.service.failNext(OWN_PROFILE, {drop: 'answer'})
  // Read before the step back, which lowers it: if it is 5 here, service and phone must both show
  // 4 afterwards.
  const left = phone.member.backs
  await phone.answersTo(getProfil({uuid: idOf(phone, 'djamila'), isBack: true}))
  expect([phone.member.backs, ownProfile(phone).backProfileRemain]).toEqual([left - 1, left - 1])
})
