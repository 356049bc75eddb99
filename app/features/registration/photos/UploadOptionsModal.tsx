import {buildPicture, getAppname, tryWithPermission, VALID_FILE_TYPES} from '#/app/helpers/appUtils'
import {useAfter, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {Icon, TopRoundBottomOptionsModal} from '#/app/ui/kit/uiKit'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {device} from '#/platform/device'
import {type PhotoPicker, photoPicker} from '#/platform/photos/photoPicker'

/** A toast shown at once would disappear together with the sheet. */
const TOAST_MS = 100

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

  function refuse(reason: string) {
    closeUploadOption()
    after(TOAST_MS, () => dispatch(displayError(getDico(reason, {app_name: getAppname()}))))
  }

  async function pick(source: keyof PhotoPicker) {
    const result = await photoPicker[source]({purpose: 'sign-up', quality: isIos ? 0.8 : 0.7}).catch(() => undefined)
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

  return (
    <TopRoundBottomOptionsModal
      visible={useTurn(isUploadOptionShow)}
      onDismiss={closeUploadOption}
      options={[
        {label: getDico('take_picture'), iconComponent: <Icon name="IconCameraV2" />, onAction: openCamera},
        {label: getDico('choose_in_library'), iconComponent: <Icon name="IconPictureV2" />, onAction: openLibrary},
      ]}
    />
  )
}
