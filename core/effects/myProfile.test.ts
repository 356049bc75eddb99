/*
 * Checks how the member's own profile, photos and answers are loaded and saved, including what the
 * store, the device's storage and the toasts show after a failure. Tests sign in a phone, queue
 * faults at the simulated service and compare the actions from `answersTo`, often with the first
 * few cut off because they are the same in each case. Pauses are recorded in `mockPauses` instead
 * of being waited for. The plain failures are listed in one table for `testFailures`, while cases
 * that depend on timing or order have tests of their own.
 */
import {timeLimits} from '#/core/api/request'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {IOS_TOAST_DELAY_MS} from '#/core/effects/myProfile'
import {
  deletePicture,
  deletePictureError,
  getListProfileQuestion,
  getListProfileQuestionError,
  getMyPictures,
  getMyPicturesError,
  getMyProfile,
  getMyProfileAttempt,
  getMyProfileError,
  getPictures,
  getPicturesError,
  latePicturesDue,
  postProfileAnswer,
  postProfileAnswerError,
  sendMailValidation,
  sendMailValidationError,
  setDefaultPicture,
  setDefaultPictureError,
  showGallery,
  updateFirstname,
  updateFirstnameError,
  updateMyAvatar,
  updateMyAvatarError,
  updateMyProfil,
  updateMyProfilError,
  uploadPictures,
  uploadPicturesAttempt,
  uploadPicturesError,
  uploadPicturesSuccess,
} from '#/core/store/actions/myProfile'
import {catchError, displayError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {clearUserData, updateSharedInfo} from '#/core/store/actions/session'
import {initialMonProfilPageState} from '#/core/store/reducers/myProfile'
import {NO, testFailures, toldOutcomes, usualOutcomes} from '#/core/testing/failures'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName, Fault} from '#/service'

/** The pauses between two toasts, which are recorded and skipped. */
const mockPauses: number[] = []

// redux-saga's `delay` waits through this module, so replacing it makes each pause end at once.
// Jest moves the call above the imports and lets the factory use outer variables only if their
// names begin with `mock`, so `mockPauses` must keep its prefix.
jest.mock('@redux-saga/delay-p', () => ({
  __esModule: true,
  default: async (time: number) => mockPauses.push(time),
}))

beforeEach(() => {
  // Emptied in place, because the mock above keeps writing to this same array.
  mockPauses.length = 0
})

// Also puts back the time limit that one of the tests replaces, which would otherwise apply to the
// tests after it.
afterEach(() => jest.restoreAllMocks())

const [amina, karim] = [2001, 3001]

const profile = 'GET /api/v4/profile/{{uuid}}'

const upload = 'POST /api/medias/{{uuid}}.json'

describe('the member’s own profile', () => {
  // The last column is what differs in the shared data. With a confirmed address
  // `requestedValidateEmail` is reset; with an unconfirmed one the key must be missing, so that a
  // request already made isn't forgotten.
  test.each([
    ['confirmed address: nothing is asked for any more', true, {emailOk: true, requestedValidateEmail: false}],
    ['address to be confirmed: a mail may be on its way', false, {emailOk: false}],
  ])('updates the device’s data and the summary; %s', async (_, emailConfirmed, email) => {
    const phone = await signedIn('amina')
    Object.assign(phone.member, {emailConfirmed, name: 'Amina B.', phone: '+33612345678'})
    const answers = await phone.answersTo(getMyProfile(amina))

    // Read from the store after loading, so the shared data is compared with what the profile page
    // itself got.
    const {country, isHijab, phoneNumber, premium, thumbnail, name} = phone.state.monprofil.monprofil
    expect([name, phoneNumber]).toEqual(['Amina B.', '+33612345678'])
    const shared = {country, isHijab, phoneNumber, premium, thumbnail, name, ...email}
    // The first two actions are the attempt and the loaded profile.
    expect(answers.slice(2)).toEqual([updateSharedInfo(shared)])
    // The name is kept twice, under `login` and under `name`.
    expect(await phone.storage.multiGet(['login', 'name', 'phoneNumber'])).toEqual([name, name, phoneNumber])
  })

  const failed = getMyProfileError('Error ocured while fethcing My profile information.')
  // A well-formed reply, but its member has no id, and that is what the effect looks for before it
  // accepts a profile.
  const unusable = {CONTENT: {USER: {}}}
  // The rows differ in what follows the profile's own error. An unusable reply adds nothing, a cut
  // line adds `catchError`, and a refused session also reports its status, since only there the
  // service gave one.
  test.each<[string, Fault, unknown[]]>([
    ['the reply names no member', {body: unusable}, [failed]],
    ['the line is cut', {drop: 'answer'}, [failed, catchError()]],
    [
      'the session is refused',
      {status: 401, error: 'reconnect'},
      [failed, catchError(), updateApiError({error: 401, message: 'reconnect'})],
    ],
  ])('stays as it was when %s', async (_, fault, answers) => {
    const phone = await signedIn('amina')
    phone.service.failNext(profile, fault)
    expect(await phone.answersTo(getMyProfile(amina))).toEqual([getMyProfileAttempt(true), ...answers])
  })

  test('is ignored when it arrives after a logout', async () => {
    const phone = await signedIn('amina')
    // Holds the reply back, so that the logout falls between the request and its answer.
    const {arrived, release} = phone.service.hold(profile)
    phone.dispatch(getMyProfile(amina))
    // Waits until the request has reached the service. Without this the logout could come first,
    // and the test would no longer cover a late answer.
    await arrived
    phone.dispatch(clearUserData())
    release()
    await phone.atRest()
    // Neither the store nor the storage may take anything from the late profile, or the data of
    // the member who left would be back on the device.
    expect(phone.state.monprofil).toEqual(initialMonProfilPageState)
    expect(await phone.storage.multiGet(['login', 'name', 'phoneNumber'])).toEqual([null, null, null])
  })

  test('shows a new first name at once', async () => {
    const phone = await signedIn('amina')
    // Lets the simulated service accept the change of name.
    phone.member.canRename = true
    const answers = await phone.answersTo(updateFirstname('Lina'))
    // The name appears in both places because the profile is loaded again after the change.
    expect(phone.state.monprofil.monprofil.name).toBe('Lina')
    expect(phone.state.sharedInfo.name).toBe('Lina')
    // `displaySuccess('')` is built only for its type: no success toast of any text may appear.
    expect(answers).not.toContainEqual(expect.objectContaining({type: displaySuccess('').type}))
  })

  // `silent` has three values: false tells the member of both outcomes, true of neither, and
  // 'success' keeps quiet about a success but still reports a failure.
  test.each([
    ['and the member is told', false, [displaySuccess('settings_updated')], [displayError('error_try_again')]],
    ['without a word', true, [], []],
    ['and the member is told of a failure only', 'success', [], [displayError('error_try_again')]],
  ] as const)('is saved %s', async (_, silent, onSuccess, onFailure) => {
    const phone = await signedIn('amina')
    const save = updateMyProfil(amina, {me: {summary: 'Bonjour !'}}, silent)
    const answers = await phone.answersTo(save)
    const {country, isHijab} = phone.state.monprofil.monprofil
    // After the attempt and the saved profile come the shared fields and then the toast, if any.
    // Nothing follows them, which also shows that the profile isn't loaded again.
    expect(answers.slice(2)).toEqual([updateSharedInfo({country, isHijab}), ...onSuccess])
    expect(phone.member.newWords).toBe('Bonjour !')

    // Two different faults, one of them an HTML page from a gateway, must lead to the same general
    // text. `failNext` is set anew for each, as it covers one request.
    for (const fault of [{error: ''}, {status: 502, page: '<html>Bad Gateway</html>'}]) {
      phone.service.failNext('PUT /api/v4/profile/{{uuid}}', fault)
      expect((await phone.answersTo(save)).slice(1)).toEqual([updateMyProfilError('error_try_again'), ...onFailure])
    }
  })
})

// Four shapes of a missing profile: an empty list, an empty object, false and no key at all. The
// change counts as saved with each, and the name in the store must survive.
test.each([[[]], [{}], [false], [undefined]])(
  'a change is saved also if the service adds only %j as the profile',
  async CONTENT => {
    const phone = await signedIn('amina')
    phone.service.failNext('PUT /api/v4/profile/{{uuid}}', {body: {success: {message: 'settings_updated'}, CONTENT}})
    const answers = await phone.answersTo(updateMyProfil(amina, {me: {summary: 'Bonjour !'}}))
    expect(answers).toContainEqual(displaySuccess('settings_updated'))
    expect(phone.state.monprofil.monprofil.name).toBe('Amina')
  },
)

describe('the member’s own photos', () => {
  test('can be made the main one, and deleted', async () => {
    const phone = await signedIn('amina')
    // The test needs three photos: one to delete and two that take turns as the main one.
    const [first, second, third] = phone.member.photos.map(({id}) => id)
    expect(await phone.answersTo(setDefaultPicture(second!))).toContainEqual(displaySuccess('settings_updated'))
    // Refused once, so the first deletion reports the error and the second, for the same photo,
    // succeeds.
    phone.service.failNext('DELETE /api/v4/photos/single/{{pictureId}}', {error: NO})
    expect(await phone.answersTo(deletePicture(first!))).toContainEqual(deletePictureError(NO))
    expect(await phone.answersTo(deletePicture(first!))).toContainEqual(displaySuccess('success_pictures_removed'))
    expect(phone.state.deletedPicture.data).toBe(first)
    // The second photo was the main one until now. With the third in its place and the first
    // deleted, the order becomes third, second.
    await phone.answersTo(updateMyAvatar(third!))
    await phone.answersTo(getMyPictures(amina))
    expect(phone.state.monprofil.photos.map(({id}) => id).slice(0, 2)).toEqual([third, second])
  })

  // The columns are the photos the service refuses, the toasts shown for them and the pauses in
  // milliseconds. Two refusals give 4800 and then 9600; with three, the first alone is shown,
  // after 4800.
  test.each([
    ['none', [], [], []],
    ['one', ['too_small'], ['too_small'], [4800]],
    ['two', ['too_small', 'no_face'], ['too_small', 'no_face'], [4800, 9600]],
    ['three', ['too_small', 'no_face', 'blurred'], ['too_small'], [4800]],
  ])('are uploaded, and %s turned down', async (_, failed, told, pauses) => {
    const phone = await signedIn('amina')
    phone.service.failNext(upload, {body: {success: {message: 'success_picture_added', failed}}})
    // No file is sent, but the reply is prescribed, so the refused photos come from there. The
    // blur setting '1' is given, so the profile needn't be asked for the present one.
    expect(await phone.answersTo(uploadPictures({}, '1'))).toEqual([
      uploadPicturesAttempt(true),
      uploadPicturesSuccess(true),
      showGallery(false, 0),
      displaySuccess('success_picture_added'),
      ...told.map(displayError),
    ])
    expect(mockPauses).toEqual(pauses)
  })

  test('are loaded again later when the service needed too long for them', async () => {
    const phone = await signedIn('amina')
    // The limit becomes 50 ms and the answer takes 100, so the upload reaches its limit while the
    // service is still at work.
    jest.replaceProperty(timeLimits, 'upload', 50)
    phone.service.failNext(upload, {delay: 100, body: {}})
    const answers = await phone.answersTo(uploadPictures({0: {name: 'a.jpg', uri: 'data:image/jpeg;base64,AAAA'}}, '0'))
    // Skips the attempt, the success and the closing of the gallery. Then come the toast that asks
    // for patience, the sign that late photos are due and the request that loads them.
    expect(answers.slice(3, 6)).toEqual([
      displaySuccess('photos_add_in_moment'),
      latePicturesDue(),
      getMyPictures(amina),
    ])
    // The store ends up with as many photos as the service holds.
    expect(phone.state.monprofil.photos).toHaveLength(phone.member.photos.length)
  })
})

const photosFailed = getMyPicturesError('Error ocured while fethcing My profile Medias information')

const avatarFailed = updateMyAvatarError('Error ocured while update avatar')

// Each entry names an action, the endpoint that fails for it and the actions expected after a
// refusal and after no answer. `toldOutcomes` and `usualOutcomes` build both lists from the error
// creator and its text, matching `toldFailure` and `usualFailure` in the effects.
testFailures('amina', [
  {
    asked: getMyPictures(amina),
    endpoint: 'GET /api/v4/photos/{{uuid}}',
    refused: [photosFailed, catchError()],
    unanswered: [photosFailed, catchError()],
  },
  {
    asked: updateMyAvatar(1),
    endpoint: 'PUT /api/v4/photos/main/{{pictureId}}',
    refused: [avatarFailed, catchError()],
    unanswered: [avatarFailed],
  },
  {
    asked: updateMyProfil(amina, {me: {}}, true),
    endpoint: 'PUT /api/v4/profile/{{uuid}}',
    refused: [updateMyProfilError(NO)],
    unanswered: [updateMyProfilError('error_try_again')],
  },
  {
    asked: uploadPictures({}, '1'),
    endpoint: upload,
    ...toldOutcomes(uploadPicturesError, 'Error ocured while upload picture'),
  },
  {
    asked: setDefaultPicture(1),
    endpoint: 'PUT /api/v4/photos/main/{{pictureId}}',
    ...toldOutcomes(setDefaultPictureError, 'Error ocured while set Default picture'),
  },
  {
    asked: updateFirstname('Lina'),
    endpoint: 'POST /api/v4/account/username',
    ...toldOutcomes(updateFirstnameError, 'Error ocured while update firstname'),
  },
  {
    asked: sendMailValidation(),
    endpoint: 'POST /api/v4/account/validate-email',
    ...usualOutcomes(sendMailValidationError, 'Error ocured while send email validation'),
  },
])

const photosOf: EndpointName = 'GET /api/v4/photos/{{uuid}}'

test('the profile doesn’t fail when its photos do', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext(photosOf, {status: 500})
  const failure = getPicturesError('Error ocured while fethcing My profile Medias information')
  // After the attempt only the error of the photos and `catchError` may come, and no error of a
  // profile.
  expect((await phone.answersTo(getPictures(karim))).slice(1)).toEqual([failure, catchError()])
})

test('the member’s answers are loaded with the profile', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getListProfileQuestion())
  // An answer must name a question the service knows, so the id is taken from the questions just
  // loaded.
  const question_id = phone.state.listProfilQuestion.data![0]!.id
  const answers = await phone.answersTo(postProfileAnswer([{question_id, content: 'Le pain chaud.'}]))
  expect(phone.service.member('amina').says).toEqual([{question: question_id, words: 'Le pain chaud.'}])
  // Comes after the attempt and the success: the answers are part of the profile, so it is loaded
  // anew.
  expect(answers[2]).toEqual(getMyProfile(amina))
})

test('on iOS a refused answer is shown once the dialog has closed', async () => {
  const phone = await signedIn('amina')
  // The extra pause depends on this setting, which the effect reads at the moment of the refusal.
  ClientConfiguration.getInstance().setConfigs({deviceOS: 'ios'})
  phone.service.failNext('POST /api/v4/profile-questions/answer', {error: 'error_try_again'})
  const answers = await phone.answersTo(postProfileAnswer([]))
  // The order matters as well: the error is stored before the toast appears.
  expect(answers.slice(-2)).toEqual([postProfileAnswerError('error_try_again'), displayError('error_try_again')])
  // Exactly one pause is recorded, and it lies between these two actions.
  expect(mockPauses).toEqual([IOS_TOAST_DELAY_MS])
})

test('without the questions no toast is shown', async () => {
  const phone = await signedIn('amina')
  // The service does give a text here. It must end up in the store alone, unlike a refused answer,
  // which is also shown.
  phone.service.failNext('GET /api/v4/profile-questions', {error: 'error_try_again'})
  expect((await phone.answersTo(getListProfileQuestion())).slice(1)).toEqual([
    getListProfileQuestionError('error_try_again'),
  ])
})
