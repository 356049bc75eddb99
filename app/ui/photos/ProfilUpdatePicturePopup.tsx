import {useRef} from 'react'
import {useDispatch} from 'react-redux'
import {useOutsideService} from '#/app/hooks/useOutsideService'
import {useSyncedRef} from '#/app/hooks/useSyncedRef'
import type {TextKey} from '#/app/i18n/translations'
import {useDictionary} from '#/app/i18n/useDictionary'
import type {ModalOption} from '#/app/ui/kit/modals/options'
import {TopRoundBottomOptionsModal} from '#/app/ui/kit/modals/TopRoundBottomOptionsModal'
import type {Picture} from '#/core/model/member'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {type PhotoSource, takePhoto} from './takePhoto'

interface ProfilUpdatePicturePopupProps {
  open: boolean
  onHidePopup: () => void
  /** With photos, the sheet also has an option that opens the gallery. */
  photos?: readonly Picture[]
  firstRefusedPictureIndex?: number
  onShowGallery?: (index: number) => void
  /** Replaces the sheet's own options. */
  option?: ModalOption[] | null
  /** The photos that were picked and not uploaded yet. The same file isn't returned twice. */
  data?: readonly PictureUploadFile[]
  onUploadPictures?: (photo: PictureUploadFile) => void
  backdropOpacity?: number
}

/** The sheet with which members add a photo of their own. It uploads nothing. */
export function ProfilUpdatePicturePopup(props: ProfilUpdatePicturePopupProps) {
  const {photos = [], onShowGallery, onHidePopup} = props
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {setStateStatusSomeServices} = useOutsideService()
  const latest = useSyncedRef(props)
  // An iPhone can't open a picker while a sheet is still closing.
  const onceHidden = useRef<() => void>(undefined)

  async function pick(source: PhotoSource) {
    setStateStatusSomeServices(true)
    const photo = await takePhoto(source, {
      pause: 300,
      cameraAnswers: ['granted'],
      getDico,
      displayError: message => dispatch(displayError(message)),
    })
    if (!photo) return
    const hash = source === 'library' ? photo.hash : ''
    const {data, onUploadPictures} = latest.current
    if (!hash || !data?.some(known => known.hash === hash)) onUploadPictures?.({...photo, hash})
  }

  const row = (key: TextKey, run: () => void): ModalOption => ({
    label: getDico(key),
    onAction() {
      onceHidden.current = run
      onHidePopup()
    },
  })
  const options = [row('take_picture', () => pick('camera')), row('choose_in_library', () => pick('library'))]
  if (photos.length) options.push(row('modify_profile_picture', () => onShowGallery?.(0)))
  if (photos.some(({state}) => state === 'DELETED')) {
    options.push(row('see_last_refused_photos', () => onShowGallery?.(props.firstRefusedPictureIndex ?? 0)))
  }

  return (
    <TopRoundBottomOptionsModal
      visible={props.open}
      options={props.option ?? options}
      isFlexStartItemHasIcon
      backdropOpacity={props.backdropOpacity}
      onDismiss={onHidePopup}
      onModalHide={() => {
        const run = onceHidden.current
        onceHidden.current = undefined
        run?.()
      }}
    />
  )
}
