import {useCallback, useRef} from 'react'
import {selectHasNoPhotos, selectLacksRequiredPhoto} from '#/app/config/selectors'
import {useAppStore} from '#/app/hooks/store'
import {hasEnded, useSliceChange} from '#/app/hooks/useSliceChange'
import {NavigationService} from '#/app/navigation/NavigationService'
import {isMainScreen, routesOf} from '#/app/navigation/routeTypes'
import {clearUploadPictures, getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import type {RootState} from '#/core/store/rootReducer'

type OwnProfile = RootState['monprofil']

/** These two screens lead to the photos themselves. */
const BEFORE_THE_PHOTOS = ['Congratulation', 'AddPhoto']

/** The legal pages also open during the sign-up, but aren't steps of it. */
const isSignUpStep = (screen: string) =>
  !BEFORE_THE_PHOTOS.includes(screen) &&
  routesOf('RegisterInfo').some(([name, {navigators}]) => name === screen && navigators.length === 1)

function askInSignUp(state: RootState) {
  if (selectHasNoPhotos(state) && isSignUpStep(NavigationService.getCurrentScreen())) {
    NavigationService.navigate('UploadPhotos', {uploadPhotoHighOrder: true})
  }
}

/** While `checkUploadPhoto` is set, the photo editor requires a first photo. */
const forceOpenEditor = (checkUploadPhoto: boolean) =>
  NavigationService.setParams({checkUploadPhoto}, NavigationService.getRouteKeyActiveScreen())

type Change = {isFetching: boolean; error?: unknown}
const hasSucceeded = (now: Change, before: Change) =>
  before.isFetching && !now.isFetching && !now.error && !before.error

/** Reloads the member's own photos and profile after every action that changes them. */
function useFreshPhotos() {
  const store = useAppStore()
  const retriedFor = useRef<unknown>(undefined)

  function reload(withProfile: boolean) {
    const uuid = Number(store.getState().sharedInfo.uuid)
    if (!uuid) return
    if (withProfile) store.dispatch(getMyProfile(uuid))
    store.dispatch(getMyPictures(uuid))
  }

  useSliceChange('deletedPicture', () => reload(true), hasSucceeded)
  useSliceChange('setDefaultProfilPicture', () => reload(true), hasSucceeded)

  useSliceChange('monprofil', (now, before) => {
    const {sharedInfo, uploadProfilPicture} = store.getState()
    const uuid = Number(sharedInfo.uuid)
    if (!uuid) {
      retriedFor.current = undefined
      return
    }

    // An upload that was reported as failed may still have stored photos.
    if (now.photosStatus === 'outdated' && before.photosStatus !== 'outdated') return reload(!uploadProfilPicture.error)
    if (before.monprofil.photoPrivate && now.monprofil.uuid && !now.monprofil.photoPrivate) return reload(true)

    // If the start of a session failed to load something, it is requested once more.
    const isMissing = !now.monprofil.uuid || now.photosStatus === 'unknown'
    if (hasEnded(now, before) && !now.isFetchingMedias && isMissing && retriedFor.current !== uuid) {
      retriedFor.current = uuid
      reload(!now.monprofil.uuid)
    }
  })
}

const haveLoaded = (now: OwnProfile, before: OwnProfile) => now.photos !== before.photos

/**
 * Makes sure that a member has a photo if the service requires one. Returns the function that screens call in place of
 * an action that needs a photo.
 */
export function usePhotoRequirement() {
  const store = useAppStore()
  useFreshPhotos()

  useSliceChange(
    'monprofil',
    (now, before) => {
      const state = store.getState()
      const screen = NavigationService.getCurrentScreen()
      // During the sign-up, the photo screen itself reports a failed upload, and must keep the member's choice to blur.
      if (!state.uploadProfilPicture.error) askInSignUp(state)
      if (now.monprofil.mandatoryPhoto && now.photos.length && !before.photos.length) {
        if (screen !== 'BlurPhoto' && state.uploadProfilPicture.isFetching) store.dispatch(clearUploadPictures())
        if (NavigationService.getRouteKeyActiveScreen()) forceOpenEditor(false)
      }
    },
    haveLoaded,
  )

  return useCallback(() => {
    const state = store.getState()
    const screen = NavigationService.getCurrentScreen()
    if (!isMainScreen(screen)) return askInSignUp(state)
    if (!selectLacksRequiredPhoto(state)) return
    store.dispatch(clearUploadPictures())
    if (screen === 'BlurPhoto') forceOpenEditor(true)
    else NavigationService.navigate('BlurPhoto', {checkUploadPhoto: true})
  }, [store])
}
