/*
 * Plays short runs of actions through the store with `stateAfter` and checks the fields that hold
 * a viewed member: profile, photos, like, report, translation and gallery. The order of the
 * actions in a run is part of what is tested, since what matters is what one load leaves behind
 * for the next. Checks with `toMatchObject` look at the named fields alone, so the rest of a
 * field's state may differ unnoticed.
 */
import {Utilisateur} from '#/core/model/member'
import {stateAfter} from '#/core/testing/stateAfter'
import {
  clearLikeProfile,
  getBioTranslationAttempt,
  getBioTranslationSuccess,
  getProfilAttempt,
  getProfilError,
  getProfilSuccess,
  likeProfileAttempt,
  likeProfileSuccess,
  reportProfilAttempt,
  reportProfilError,
  reportProfilSuccess,
  resetProfile,
} from '../actions/memberProfile'
import {getPicturesAttempt, getPicturesError, getPicturesSuccess, showGallery} from '../actions/pictures'
import {initialState} from '../rootReducer'

const karim = new Utilisateur({uuid: 2001})
const photosOfKarim = [{id: 71}, {id: 72}]

test('a member who was loaded ahead is there without a request', () => {
  const {profil} = stateAfter(getProfilSuccess(karim), getPicturesSuccess(photosOfKarim))
  expect(profil).toMatchObject({profil: karim, photos: photosOfKarim, isFetching: false, isFetchingMedias: false})
  // `toBe` compares identity: a reset has to hand back the initial object itself, not an equal
  // copy.
  expect(stateAfter(getProfilSuccess(karim), resetProfile()).profil).toBe(initialState.profil)
})

test('the next member is never seen with the photos of the last', () => {
  const next = [
    getProfilSuccess(karim),
    getPicturesSuccess(photosOfKarim),
    getProfilAttempt(true),
    getPicturesAttempt(true),
  ]
  // `toMatchObject` still compares the length of an array, so `photos: []` passes only if 71 and
  // 72 are gone. They go on the attempt, which is why a failed load has nothing old to show.
  expect(stateAfter(...next).profil).toMatchObject({photos: [], isFetchingMedias: true})
  expect(stateAfter(...next, getPicturesError('no answer')).profil).toMatchObject({photos: [], isFetchingMedias: false})
})

test('a profile fails by itself, not by its photos, and a good one forgets the failure', () => {
  const loading = [getProfilAttempt(true), getPicturesAttempt(true)]
  expect(stateAfter(...loading, getPicturesError('no answer')).profil).toMatchObject({isFetching: true, error: ''})
  const failed = [...loading, getProfilError('conflict')]
  expect(stateAfter(...failed).profil).toMatchObject({isFetching: false, error: 'conflict'})
  // The photos arrive after the profile failed. Their success must not wipe 'conflict', which
  // waits for the next good profile.
  expect(stateAfter(...failed, getPicturesSuccess([])).profil.error).toBe('conflict')
  expect(stateAfter(...failed, getProfilSuccess(karim)).profil.error).toBe('')
})

test('a like and a translation name their member', () => {
  const liked = [likeProfileAttempt(), likeProfileSuccess({first_time: true}, 2001)]
  expect(stateAfter(...liked).likeProfile).toMatchObject({isFetching: false, data: {first_time: true}, uuid: 2001})
  expect(stateAfter(...liked, clearLikeProfile()).likeProfile).toBe(initialState.likeProfile)
  const translated = [getBioTranslationAttempt(), getBioTranslationSuccess({translation: 'I like the sea.'}, 2001)]
  expect(stateAfter(...translated).bioTranslation).toMatchObject({data: {translation: 'I like the sea.'}, uuid: 2001})
})

test('a second report that gets through is the one that is told', () => {
  // `as const` keeps 2 and 1 as literal types instead of widening them to `number`.
  const report = {type: 2, description: 'He sells watches.', blacklist: 1, to: 2001} as const
  const {reportedUser} = stateAfter(
    reportProfilAttempt(true),
    reportProfilError('no answer'),
    reportProfilAttempt(true),
    reportProfilSuccess({params: report}),
  )
  expect(reportedUser).toMatchObject({isFetching: false, error: '', data: {params: report}})
})

test('an upload closes the gallery and takes it back to the first photo', () => {
  expect(stateAfter(showGallery(true, 3)).showGallery).toEqual({open: true, initialPictureIndex: 3})
  // Index 3 must not survive the closing, hence the 0 that goes with `false`.
  expect(stateAfter(showGallery(true, 3), showGallery(false, 0)).showGallery).toEqual(initialState.showGallery)
})
