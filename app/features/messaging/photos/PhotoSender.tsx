/*
 * Leads a photo from the choice of its source through the picker and the preview to `onSendPhoto`.
 * The shared `overlays` decide which step is visible, so the source sheet and the preview can't
 * both be shown. An option first closes the sheet, then asks for the permission if one is needed,
 * then opens the picker. A valid file is put into the `photoPreview` overlay, from which the
 * preview takes its address.
 */
import {useState} from 'react'
import {dataPhoto, getAppname, type TextKey, tryWithPermission} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {BottomOptionsModal} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import type {Id} from '#/core/store/collections'
import {device} from '#/platform/device'
import {photoPicker} from '#/platform/photos/photoPicker'
import {crashReporter} from '#/platform/vendors/crashReporter'
import type {Overlays} from '../chat/useOverlays'
import type {Sending} from '../chat/useSending'
import {PreviewPictureModal} from './PreviewPictureModal'

interface PhotoSenderProps {
  /**
   * Goes only into the picker's purpose text. `onSendPhoto` isn't told the partner.
   */
  partner?: Id
  overlays: Overlays
  onSendPhoto: Sending['onSendPhoto']
}

/** Lets the member choose between camera and photo library, and sends the photo. */
export function PhotoSender({partner, overlays, onSendPhoto}: PhotoSenderProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {shown, show, close, closeThen, onModalHide} = overlays
  const photo = shown?.name === 'photoPreview' ? shown.photo : undefined
  const isPreviewed = useTurn(Boolean(photo))
  /** Until the photo is there, which takes seconds if it comes from iCloud. */
  const [isPicking, setPicking] = useState(false)

  // A picker that fails is recorded and then treated like one that returns nothing: no asset, no
  // preview and no message. Only a file that `dataPhoto` rejects gives the member an error.
  async function pick(open: typeof photoPicker.openCamera) {
    const picked = await open({purpose: `conversation ${partner}`, quality: device.os === 'ios' ? 0.8 : 0.7}).catch(
      () => void crashReporter.record('No photo can be picked'),
    )
    const [asset] = picked?.assets ?? []
    if (!asset) return
    dataPhoto(
      asset,
      () => dispatch(displayError('pick_ephemeral_invalid_image_file_type')),
      file => show({name: 'photoPreview', photo: file}),
    )
  }

  // Returns a function, so the notice is dispatched when the permission is refused and not while
  // the options are built.
  const refusal = (key: 'camera_access_not_granted' | 'library_access_not_granted') => () =>
    dispatch(displayError(getDico(key, {app_name: getAppname()})))

  const takePicture = () =>
    tryWithPermission('camera', () => pick(photoPicker.openCamera), refusal('camera_access_not_granted'))

  function openPhotoGallery() {
    const open = () => pick(photoPicker.openLibrary)
    // Android's picker returns only the chosen photo, and needs no permission.
    return device.os === 'ios' ? tryWithPermission('photos', open, refusal('library_access_not_granted')) : open()
  }

  const option = (key: TextKey, start: () => Promise<void>) => ({
    label: getDico(key),
    disabled: isPicking,
    // The work waits in `closeThen`, which needs `onModalHide` from the sheet below. Both options
    // stay disabled from the start of the work until its promise settles. `finally` enables them
    // after a failure too.
    onAction: () =>
      closeThen(() => {
        setPicking(true)
        start().finally(() => setPicking(false))
      }),
  })

  return (
    <>
      <BottomOptionsModal
        visible={shown?.name === 'photoSource'}
        options={[option('take_picture', takePicture), option('choose_in_library', openPhotoGallery)]}
        getDico={getDico}
        onDismiss={close}
        onModalHide={onModalHide}
      />
      <PreviewPictureModal
        uri={isPreviewed ? photo?.uri : undefined}
        onDismiss={close}
        onSendPhoto={delay => {
          // `photo` belongs to this render, so it is still there after `close` has emptied the
          // overlay.
          close()
          if (photo) onSendPhoto(photo, delay)
        }}
      />
    </>
  )
}
