import {useEffect, useEffectEvent, useState} from 'react'
import {useAppSelector, useAppStore, useRequestOutcome, useSliceChange} from '#/app/hooks/appHooks'
import type {Picture} from '#/core/model/member'
import {
  clearUploadPictures,
  deletePicture,
  getMyPictures,
  getMyProfile,
  resetDeletePictureState,
  resetSetDefaultPictureState,
  setDefaultPicture,
} from '#/core/store/actions/myProfile'

/** Loads the current profile and photos before anything can be edited. */
export function useFirstLoad() {
  const store = useAppStore()
  const [isProfileKnown, setProfileKnown] = useState(() => {
    const {monprofil, uploadProfilPicture: upload} = store.getState()
    // An upload in the store means that its result isn't confirmed by the profile yet.
    return Boolean(monprofil.monprofil.uuid) && !upload.data && !upload.error && !upload.isFetching
  })
  const [wasReady, setReady] = useState(false)
  const {photosStatus, isFetching, isFetchingMedias} = useAppSelector(state => state.monprofil)
  const isReady = wasReady || (isProfileKnown && photosStatus === 'known')
  if (isReady && !wasReady) setReady(true)

  useSliceChange(
    'monprofil',
    () => setProfileKnown(true),
    (now, before) => before.isFetching && now.monprofil !== before.monprofil && now.photosStatus !== 'uploading',
  )

  const [wasAsked, setAsked] = useState(false)
  function load() {
    const uuid = Number(store.getState().sharedInfo.uuid)
    store.dispatch(getMyProfile(uuid))
    store.dispatch(getMyPictures(uuid))
    setAsked(true)
  }
  useEffect(() => {
    if (isReady) store.dispatch(clearUploadPictures())
  }, [store, isReady])
  // Even if all is known: another phone may have blurred the photos since, or one may have been refused.
  const begin = useEffectEvent(load)
  useEffect(() => begin(), [])

  const isLoading = !wasAsked || isFetching || isFetchingMedias || photosStatus === 'uploading'
  return {isReady, hasFailed: !isReady && !isLoading, retry: load}
}

/** The photos that are saved by the service. A confirmed change is shown at once, before the list is reloaded. */
export function useStoredPhotos(onMainChanged: () => void) {
  const store = useAppStore()
  const [photos, setPhotos] = useState(() => store.getState().monprofil.photos)
  const [changing, setChanging] = useState<Picture>()
  useSliceChange(
    'monprofil',
    now => setPhotos(now.photos),
    (now, before) => now.photos !== before.photos,
  )

  const others = (list: Picture[]) => list.filter(({id}) => id !== changing?.id)
  const sendDeletion = useRequestOutcome('deletedPicture', {
    onSuccess() {
      setPhotos(others)
      setChanging(undefined)
    },
    onFailure() {
      store.dispatch(resetDeletePictureState())
      setChanging(undefined)
    },
  })
  const sendMain = useRequestOutcome('setDefaultProfilPicture', {
    onSuccess() {
      if (changing) setPhotos(list => [changing, ...others(list)])
      setChanging(undefined)
      onMainChanged()
    },
    onFailure() {
      store.dispatch(resetSetDefaultPictureState())
      setChanging(undefined)
    },
  })

  return {
    photos,
    isChanging: Boolean(changing),
    remove(photo: Picture) {
      setChanging(photo)
      sendDeletion(deletePicture(photo.id))
    },
    makeMain(photo: Picture) {
      setChanging(photo)
      sendMain(setDefaultPicture(photo.id))
    },
  }
}
