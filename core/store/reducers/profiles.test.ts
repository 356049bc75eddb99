/*
 * Feeds short sequences of profile and picture actions to `stateAfter` and checks the slices that
 * come out. Profile and photos are loaded by separate requests but share the `profil` slice, so
 * the tests mix the two cycles and look for one leaking into the other. The last test does the
 * same for two reports in a row.
 */
import {Utilisateur} from '#/core/model/member'
import {getPicturesAttempt, getPicturesError, getPicturesSuccess} from '#/core/store/actions/myProfile'
import {
  getProfilAttempt,
  getProfilError,
  getProfilSuccess,
  reportProfilAttempt,
  reportProfilError,
  reportProfilSuccess,
  resetProfile,
} from '#/core/store/actions/profiles'
import {initialState} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

const karim = new Utilisateur({uuid: 2001})

const photosOfKarim = [{id: 71}, {id: 72}]

test('a preloaded member is shown without a request', () => {
  const {profil} = stateAfter(getProfilSuccess(karim), getPicturesSuccess(photosOfKarim))
  expect(profil).toMatchObject({profil: karim, photos: photosOfKarim, isFetching: false, isFetchingMedias: false})
  // `toBe` asks for the initial object itself, so a reset that returned an equal copy would fail
  // here.
  expect(stateAfter(getProfilSuccess(karim), resetProfile()).profil).toBe(initialState.profil)
})

test('the next member is never shown with the photos of the previous one', () => {
  // The profile attempt leaves the old photos where they are. It is the pictures attempt after it
  // that empties them.
  const next = [
    getProfilSuccess(karim),
    getPicturesSuccess(photosOfKarim),
    getProfilAttempt(true),
    getPicturesAttempt(true),
  ]
  expect(stateAfter(...next).profil).toMatchObject({photos: [], isFetchingMedias: true})
  expect(stateAfter(...next, getPicturesError('no answer')).profil).toMatchObject({photos: [], isFetchingMedias: false})
})

test('photos that fail to load don’t fail the profile, and the next successful load clears its error', () => {
  const loading = [getProfilAttempt(true), getPicturesAttempt(true)]
  // `isFetching` is still true because the profile's own request has had no answer yet.
  expect(stateAfter(...loading, getPicturesError('no answer')).profil).toMatchObject({isFetching: true, error: ''})
  const failed = [...loading, getProfilError('conflict')]
  expect(stateAfter(...failed).profil).toMatchObject({isFetching: false, error: 'conflict'})
  // An answer about photos, even a good one, must leave 'conflict' in place.
  expect(stateAfter(...failed, getPicturesSuccess([])).profil.error).toBe('conflict')
  expect(stateAfter(...failed, getProfilSuccess(karim)).profil.error).toBe('')
})

test('a second, successful report replaces the failure of the first', () => {
  const report = {type: 2, description: 'He sells watches.', blacklist: 1, to: 2001} as const
  // The sequence ends with a success after a failure, so 'no answer' must be gone from the slice.
  const {reportedUser} = stateAfter(
    reportProfilAttempt(true),
    reportProfilError('no answer'),
    reportProfilAttempt(true),
    reportProfilSuccess({params: report}),
  )
  expect(reportedUser).toMatchObject({isFetching: false, error: '', data: {params: report}})
})
