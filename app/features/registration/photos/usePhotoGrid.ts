import {useEffect, useState} from 'react'
import {useAppSelector, useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {blurFlag} from '#/app/ui/photos/photoSlots'
import {uploadPictures} from '#/core/store/actions/myProfile'
import {useFailureNotice} from '../useFailureNotice'
import {type Photos, uploadMapOf, withPhoto} from './photoSlots'

/** The state of the photo grid: the picked photos, whether to blur them, and the upload. */
export function usePhotoGrid({navigation, route}: ScreenProps<'UploadPhotos'>) {
  const {fromAddPhoto, uploadPhotoHighOrder} = route.params ?? {}
  const store = useAppStore()
  const notice = useFailureNotice()
  const isUploading = useAppSelector(state => state.uploadProfilPicture.isFetching)
  const [photos, setPhotos] = useState<Photos>([])
  const [isBlurOffered, setBlurOffered] = useState(false)
  const isPrivate = useAppSelector(state => Boolean(state.monprofil.monprofil.photoPrivate))
  // Kept when the grid is emptied: photos may already have arrived, and the next upload must not unblur them.
  const [wish, setBlurred] = useState<boolean>()
  const isBlurred = wish ?? isPrivate
  const [placed, setPlaced] = useState<typeof fromAddPhoto>()
  const hasPhotosOnService = () => store.getState().monprofil.photos.length > 0

  if (fromAddPhoto && fromAddPhoto !== placed) {
    setPlaced(fromAddPhoto)
    setPhotos(withPhoto(photos, fromAddPhoto.slot ?? 0, fromAddPhoto.data))
    if (fromAddPhoto.showBlur) setBlurOffered(true)
  }
  if (isPrivate && !isBlurOffered) setBlurOffered(true)

  // If the service has no photo of the member after all, the grid is emptied.
  useEffect(() => {
    const {monprofil, uploadProfilPicture: upload} = store.getState()
    if (!uploadPhotoHighOrder || monprofil.photos.length || upload.isFetching || upload.error) return
    navigation.setParams({uploadPhotoHighOrder: false})
    setPhotos([])
  }, [store, navigation, uploadPhotoHighOrder])

  const send = useRequestOutcome('uploadProfilPicture', {
    onSuccess: () => navigation.navigate('WelcomeScreen'),
    onFailure() {
      notice.tellUnlessTold()
      if (!hasPhotosOnService()) setPhotos([])
    },
  })

  function submit() {
    // An upload may have arrived even if its answer was lost.
    if (!photos.length) return navigation.navigate(hasPhotosOnService() ? 'WelcomeScreen' : 'BlurPhotoDescription')
    notice.begin()
    send(uploadPictures(uploadMapOf(photos), blurFlag(isBlurred, wish)))
  }

  return {photos, setPhotos, isBlurOffered, isBlurred, setBlurred, isUploading, submit}
}
