/*
 * Checks the profile branches of the store by replaying actions and reading the state they leave.
 * `loaded` and `photos` are shared between tests, so a reducer that changed them in place would
 * disturb the others. Several tests first put an old error or an old success in the state, because
 * what a later action clears or keeps is the point. Where `toBe` is used, the reducer has to
 * return the initial object itself, not an equal copy.
 */
import {Utilisateur} from '#/core/model/member'
import {
  clearStateUpdateMyProfil,
  closeVerifyPhonePopup,
  deletePictureAttempt,
  deletePictureError,
  deletePictureSuccess,
  getMyPicturesError,
  getMyPicturesSuccess,
  getMyProfileAttempt,
  getMyProfileError,
  getMyProfileSuccess,
  openVerifyPhonePopup,
  resetDeletePictureState,
  resetMyProfile,
  sendMailValidationAttempt,
  sendMailValidationError,
  setDefaultPictureAttempt,
  setDefaultPictureError,
  setDefaultPictureSuccess,
  showGallery,
  updateFirstnameAttempt,
  updateFirstnameSuccess,
  updateMyAvatarAttempt,
  updateMyAvatarError,
  updateMyProfilAttempt,
  updateMyProfilError,
  updateMyProfilSuccess,
  updatePhoneNumber,
  uploadPicturesError,
  uploadPicturesSuccess,
} from '#/core/store/actions/myProfile'
import {postLivelessError, postLivelessSuccess} from '#/core/store/actions/verification'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

test('an upload closes the gallery and returns it to the first photo', () => {
  expect(stateAfter(showGallery(true, 3)).showGallery).toEqual({open: true, initialPictureIndex: 3})
  // The index 0 comes from the action; closing the gallery does not reset it by itself.
  expect(stateAfter(showGallery(true, 3), showGallery(false, 0)).showGallery).toEqual(initialState.showGallery)
})

const loaded = new Utilisateur({
  uuid: 1001,
  email: 'amina@example.org',
  emailOk: true,
  summary: 'I like the sea.',
  city: 'Lyon',
  lastFetchedTime: 1_700_000_000,
})

const photos = [{id: 7}]

test('an update keeps the fields that the reply to a change gets wrong', () => {
  // The reply contradicts `loaded` in the fields that must be kept. The city is the one new value
  // that has to come through.
  const reply = new Utilisateur({
    uuid: 1001,
    email: '',
    emailOk: false,
    summary: '',
    city: 'Nice',
    displayUpdateFirstname: true,
  })
  const {monprofil, updatedProfil} = stateAfter(
    getMyProfileSuccess(loaded),
    getMyPicturesSuccess(photos),
    updateMyProfilAttempt(true),
    updateMyProfilSuccess(reply),
  )
  expect(monprofil.monprofil).toMatchObject({email: loaded.email, emailOk: true, summary: loaded.summary, city: 'Nice'})
  expect(monprofil.monprofil.displayUpdateFirstname).toBeUndefined()
  // `error` was null once the photos had arrived; the successful change sets it to an empty
  // string.
  expect(monprofil).toMatchObject({photos, isFetching: false, error: ''})
  expect(updatedProfil).toEqual({isFetching: false, success: true, error: ''})
  // The merge has to build a new object and leave the reply as it came.
  expect(reply.email).toBe('')
})

test('a new number changes nothing else in the profile', () => {
  // The failed photo request leaves an error behind, so the comparison also proves that a new
  // number does not clear it.
  const before = stateAfter(getMyProfileSuccess(loaded), getMyPicturesError('no answer')).monprofil
  const after = stateAfter(
    getMyProfileSuccess(loaded),
    getMyPicturesError('no answer'),
    updatePhoneNumber('+33600000000'),
  ).monprofil
  expect(after).toEqual({...before, monprofil: new Utilisateur({...loaded, phoneNumber: '+33600000000'})})
  // `toEqual` ignores the class of an object, so a plain spread would pass the line above.
  expect(after.monprofil).toBeInstanceOf(Utilisateur)
})

test('a failed load keeps the profile, and the next successful one clears the error', () => {
  const failed = [getMyProfileSuccess(loaded), getMyProfileAttempt(true), getMyProfileError('no answer')]
  expect(stateAfter(...failed).monprofil).toMatchObject({monprofil: loaded, isFetching: false, error: 'no answer'})
  // The profile and the photos share one `error`, so photos that load also clear an error left by
  // the profile.
  expect(stateAfter(...failed, getMyPicturesSuccess(photos)).monprofil.error).toBeNull()
  expect(stateAfter(...failed, resetMyProfile()).monprofil).toBe(initialState.monprofil)
  // The initial profile is one shared instance. A reducer that wrote into it would leave a `uuid`
  // here.
  expect(initialState.monprofil.monprofil.uuid).toBeUndefined()
})

test.each([
  ['deletedPicture', deletePictureAttempt, deletePictureError],
  ['setDefaultProfilPicture', setDefaultPictureAttempt, setDefaultPictureError],
  ['updateAvatar', updateMyAvatarAttempt, updateMyAvatarError],
  ['sentValidateEmail', sendMailValidationAttempt, sendMailValidationError],
] as const)('%s is still marked as loading after a failure', (key, attempt, failure) => {
  // The attempt sets the flag, and the failure stores its error without taking the flag back.
  expect(stateAfter(attempt(true), failure('no answer'))[key]).toMatchObject({isFetching: true, error: 'no answer'})
})

test('the deleted photo and the success of a new main photo are stored', () => {
  // The failure comes first to show that its error is gone once a later deletion succeeds.
  const deleted = stateAfter(deletePictureError('no answer'), deletePictureAttempt(true), deletePictureSuccess(7))
  expect(deleted.deletedPicture).toMatchObject({isFetching: false, data: 7, error: ''})
  expect(stateAfter(deletePictureSuccess(7), resetDeletePictureState()).deletedPicture).toBe(
    initialState.deletedPicture,
  )
  const main = stateAfter(setDefaultPictureAttempt(true), setDefaultPictureSuccess(true)).setDefaultProfilPicture
  expect(main).toEqual({isFetching: false, success: true, error: ''})
})

test('the success of a change is kept until its screen clears it', () => {
  const changed = [updateMyProfilSuccess(loaded), updateMyProfilAttempt(true), updateMyProfilError('no answer')]
  // The last change failed, yet `success` is still true from the first one.
  expect(stateAfter(...changed).updatedProfil).toEqual({isFetching: false, success: true, error: 'no answer'})
  expect(stateAfter(...changed, clearStateUpdateMyProfil()).updatedProfil).toBe(initialState.updatedProfil)
})

test('an upload and a face check store their data; a new first name stores nothing', () => {
  const uploaded = stateAfter(uploadPicturesError('too large'), uploadPicturesSuccess(true)).uploadProfilPicture
  expect(uploaded).toMatchObject({data: true, error: '', success: ''})
  // Unlike the upload above, the face check keeps its earlier error next to the new data.
  const verified = stateAfter(postLivelessError('no face'), postLivelessSuccess({success: true})).postLiveless
  expect(verified).toMatchObject({data: {success: true}, error: 'no face'})
  // Equal to the initial state means that neither the reply nor a loading flag is left behind.
  const renamed = stateAfter(updateFirstnameAttempt(true), updateFirstnameSuccess({any: 'reply'})).updatedFirstname
  expect(renamed).toEqual(initialState.updatedFirstname)
})

test('the popup verifies a number for the first time, unless it is opened for an update', () => {
  expect(stateAfter(openVerifyPhonePopup()).verifyPhonePopup).toEqual({open: true, isUpdate: false})
  const closed = stateAfter(openVerifyPhonePopup(true), closeVerifyPhonePopup()).verifyPhonePopup
  expect(closed).toEqual({open: false, isUpdate: false})
})
