/*
 * Checks when a member is asked for a photo and which reloads follow a change of photos or
 * privacy. The first table runs plain reducers, to settle when an empty list proves that there is
 * no photo. The other tests mount the hook in `Host`: `start` builds the state and spies on the
 * navigation, `answersTo` dispatches further actions and returns what the hook sent in response.
 */
import {act} from '@testing-library/react'
import type {Action} from 'redux'
import {selectHasNoPhotos} from '#/app/config/selectors'
import {NavigationService} from '#/app/navigation/NavigationService'
import {registerRoutes} from '#/app/navigation/routeTypes'
import {renderWithStore} from '#/app/testing/renderWithStore'

import {Utilisateur} from '#/core/model/member'
import {
  getMyPictures,
  getMyPicturesAttempt,
  getMyPicturesError,
  getMyPicturesSuccess,
  getMyProfile,
  getMyProfileAttempt,
  getMyProfileSuccess,
  latePicturesDue,
  uploadPicturesAttempt,
  uploadPicturesError,
  uploadPicturesSuccess,
} from '#/core/store/actions/myProfile'
import {updateSharedInfo} from '#/core/store/actions/session'
import {initialState, rootReducer} from '#/core/store/rootReducer'
import {appScreens} from '../navigation/allRoutes'
import {usePhotoRequirement} from './usePhotoRequirement'

registerRoutes(appScreens)

const profile = (fields: Partial<Utilisateur>) => getMyProfileSuccess(new Utilisateur({uuid: 7, ...fields}))
const loading = getMyPicturesAttempt(true)
const none = () => getMyPicturesSuccess([])
const one = () => getMyPicturesSuccess([{id: 1}])
const uploading = uploadPicturesAttempt(true)
const uploaded = uploadPicturesSuccess(true)
const storing = uploadPicturesSuccess(true, true)

/**
 * Holds the function from the latest render of `Host`, so that a test can call it from outside.
 */
let check = () => {}
function Host() {
  check = usePhotoRequirement()
  return null
}

function start(screen: string, ...given: Action[]) {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReset()
  const setParams = jest.spyOn(NavigationService, 'setParams').mockReset()
  NavigationService.setCurrentScreen(screen)
  NavigationService.setRouteKeyActiveScreen(screen === 'BlurPhoto' ? 'editor' : '')
  const {store, sent} = renderWithStore(<Host />, updateSharedInfo({uuid: 7}), ...given)
  async function answersTo(...actions: Action[]) {
    // Emptied in place, because the store goes on recording into this same array.
    sent.length = 0
    await act(async () => {
      for (const action of actions) store.dispatch(action)
    })
    // Drops the actions that the test dispatched itself and leaves the hook's.
    return sent.slice(actions.length)
  }
  // The spies' own lists, which go on filling after `start` has returned.
  return {answersTo, moves: navigate.mock.calls, params: setParams.mock.calls}
}

// An empty list is proof only if its load began after the last upload was over. With uploading,
// loading, uploaded, none the list may predate the photo; with uploading, uploaded, loading, none
// it can't.
test.each<[string, Action[], boolean]>([
  ['before any load', [], false],
  ['after a failed load', [loading, getMyPicturesError('no answer')], false],
  ['after an empty list', [loading, none()], true],
  ['after an upload', [none(), uploading, uploaded], false],
  ['after a load during the upload', [uploading, loading, none()], false],
  ['after a load that began before the upload ended', [uploading, loading, uploaded, none()], false],
  ['while the service still stores the photos', [uploading, storing, loading, none()], false],
  ['after a load that followed the upload', [uploading, uploaded, loading, none()], true],
  ['when late photos never came', [uploading, storing, latePicturesDue(), loading, none()], true],
])('whether it is certain that there is no photo, %s', (_, actions, isKnown) =>
  expect(selectHasNoPhotos(actions.reduce(rootReducer, initialState))).toBe(isKnown),
)

// Without a loaded list nothing is known, so nobody is sent anywhere. UploadPhotos asks even where
// no photo is required, while Congratulation and Maintenance are left alone even where one is.
test.each<[string, boolean, Action[], unknown[]]>([
  ['Search', true, [none()], [['BlurPhoto', {checkUploadPhoto: true}]]],
  ['Search', true, [], []],
  ['Search', true, [one()], []],
  ['Search', false, [none()], []],
  ['UploadPhotos', false, [none()], [['UploadPhotos', {uploadPhotoHighOrder: true}]]],
  ['Congratulation', true, [none()], []],
  ['Maintenance', true, [none()], []],
])('the check on %s, photo required: %s, after %j', (screen, mandatoryPhoto, given, expected) => {
  const {moves} = start(screen, profile({mandatoryPhoto}), ...given)
  act(check)
  expect(moves).toEqual(expected)
})

test('the open editor asks for a photo, and stops asking after the first one', async () => {
  const {answersTo, moves, params} = start('BlurPhoto', profile({mandatoryPhoto: true}), none())
  act(check)
  await answersTo(one())
  // The editor is already open, so it gets new parameters by its route key instead of a
  // navigation.
  expect(moves).toEqual([])
  expect(params).toEqual([
    [{checkUploadPhoto: true}, 'editor'],
    [{checkUploadPhoto: false}, 'editor'],
  ])
})

test('an upload, a failed upload and the end of privacy each reload what they changed', async () => {
  const {answersTo} = start('Search', profile({photoPrivate: true}), one())
  expect(await answersTo(uploading, uploaded)).toEqual([getMyProfile(7), getMyPictures(7)])
  expect(await answersTo(uploading, uploadPicturesError('no answer'))).toEqual([getMyPictures(7)])
  expect(await answersTo(profile({photoPrivate: false}))).toEqual([getMyProfile(7), getMyPictures(7)])
})

test('photos that failed to load are requested once more, not endlessly', async () => {
  const {answersTo} = start('Search', getMyPicturesError('no answer'))
  expect(await answersTo(getMyProfileAttempt(true), profile({}))).toEqual([getMyPictures(7)])
  // The pictures are still in error, as nothing here answers the request, yet the same sequence
  // must not trigger another.
  expect(await answersTo(getMyProfileAttempt(true), profile({}))).toEqual([])
})

test('a private profile stays private without a photo, so that the next one is uploaded blurred', async () => {
  const hidden = profile({photoPrivate: true, mandatoryPhoto: true})
  // The list goes from one photo to none; a reaction that ended the privacy would show up as a
  // sent action.
  expect(await start('MyAccount', hidden, one()).answersTo(none())).toEqual([])
})
