import {useRef, useState} from 'react'
import {buildPicture, getAppname, type TextKey, tryWithPermission, VALID_FILE_TYPES} from '#/app/helpers/appUtils'
import {useAfter, useDictionary, useDispatch, useSyncedRef} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {
  Icon,
  type IconName,
  LoadingMaterialIndicator,
  type ModalOption,
  STYLES,
  TopRoundBottomOptionsModal,
} from '#/app/ui/kit/uiKit'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {device} from '#/platform/device'
import {type PhotoPicker, photoPicker} from '#/platform/photos/photoPicker'

/** A toast shown at once would disappear together with the sheet. */
const TOAST_MS = 100
/** Longer than an iPhone's picker slides away. A sheet that closes under it stays, and receives every press unseen. */
const PICKER_MS = 700

interface UploadOptionsModalProps {
  isUploadOptionShow: boolean
  closeUploadOption: () => void
  previewPhoto: (photo: PictureUploadFile) => void
}

/** The sheet for taking a photo or choosing one from the library. */
export function UploadOptionsModal({isUploadOptionShow, closeUploadOption, previewPhoto}: UploadOptionsModalProps) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const after = useAfter()
  const isIos = device.os === 'ios'
  /** Until the photo is there, which takes seconds if it comes from iCloud. */
  const [chosen, setChosen] = useState<keyof PhotoPicker>()
  /** A busy phone may handle both presses of a double tap before it draws again. */
  const isAnswered = useRef(true)
  const isStillOpen = useSyncedRef(isUploadOptionShow)

  function refuse(reason: string) {
    closeUploadOption()
    after(TOAST_MS, () => dispatch(displayError(getDico(reason, {app_name: getAppname()}))))
  }

  async function pick(source: keyof PhotoPicker) {
    const result = await photoPicker[source]({purpose: 'sign-up', quality: isIos ? 0.8 : 0.7}).catch(() => undefined)
    // The member pressed "cancel" while the photo came from iCloud, and may be on another screen by now.
    if (!isStillOpen.current) return
    if (!result) return refuse('error_try_again')
    const [photo] = result.assets
    if (photo?.type && !VALID_FILE_TYPES.includes(photo.type)) return refuse('invalid_file_type')
    closeUploadOption()
    if (photo) previewPhoto(await buildPicture(photo))
  }

  const openCamera = () =>
    tryWithPermission(
      'camera',
      () => pick('openCamera'),
      () => refuse('camera_access_not_granted'),
    )
  const openLibrary = () =>
    isIos
      ? tryWithPermission(
          'photos',
          () => pick('openLibrary'),
          () => refuse('library_access_not_granted'),
        )
      : pick('openLibrary')

  const row = (source: keyof PhotoPicker, label: TextKey, icon: IconName, open: () => Promise<void>): ModalOption => ({
    label: getDico(label),
    iconComponent:
      source === chosen ? <LoadingMaterialIndicator size={20} color={STYLES.GRAY_TEXT} /> : <Icon name={icon} />,
    disabled: Boolean(chosen),
    onAction() {
      if (!isAnswered.current) return
      isAnswered.current = false
      setChosen(source)
      open().finally(() => {
        isAnswered.current = true
        setChosen(undefined)
      })
    },
  })

  return (
    <TopRoundBottomOptionsModal
      visible={useTurn(isUploadOptionShow)}
      onDismiss={() => (chosen ? after(PICKER_MS, closeUploadOption) : closeUploadOption())}
      options={[
        row('openCamera', 'take_picture', 'IconCameraV2', openCamera),
        row('openLibrary', 'choose_in_library', 'IconPictureV2', openLibrary),
      ]}
    />
  )
}
