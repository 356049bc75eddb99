/*
 * Covers a refused photo with the list of unaccepted kinds and lets the member add another photo.
 * The button opens a sheet; a choice there is only noted in a ref while the sheet closes, and the
 * picker starts once the sheet has gone. The resulting photo goes to `onUploadPictures`, and the
 * caller reports progress back through `uploadingPhoto`.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch} from 'react-redux'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {LoadingMaterialIndicator} from '#/app/ui/kit/buttons/LoadingMaterialIndicator'
import {BottomOptionsModal} from '#/app/ui/kit/modals/BottomOptionsModal'
import {BtnPink, Centered} from '#/app/ui/kit/primitives/styledPrimitives'
import {BodyText, BtnTextWhite, SmallText} from '#/app/ui/kit/primitives/textStyles'
import {ScrollView} from '#/app/ui/kit/widgets/ScrollView'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {ANY_ACCESS, type PhotoSource, takePhoto} from './takePhoto'

/**
 * Dictionary keys, shown in this order. The list is the same for each refused photo and doesn't
 * say which kind applied to this one.
 */
const REFUSED_KINDS = [
  'photo_does_not_represent_you',
  'photo_with_sunglasses',
  'photo_with_phone_number_email_username',
  'photo_not_flamed_blurred_dark_small',
  'photo_with_group_people_or_children',
  'photo_shirtless',
  'photo_with_the_sensitivity_of_other_members',
]

/**
 * `GalleryActions` extends these props, so they reach the overlay through the gallery's pages.
 */
export interface RefusedPhotoOverlayProps {
  uploadingPhoto?: boolean
  onUploadPictures?: (photo: PictureUploadFile) => void
}

/** Covers a photo that moderation refused. It lists what is never accepted, and has a button to add another photo. */
export function RefusedPhotoOverlay({uploadingPhoto, onUploadPictures}: RefusedPhotoOverlayProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const [isPopupOpen, setPopupOpen] = useState(false)
  // A ref, since nothing on screen depends on it and `pickChosen` must read the latest choice when
  // the sheet has hidden.
  const chosen = useRef<PhotoSource>(undefined)

  // Returns the handler for one option. It must not start the picker itself, because the sheet is
  // still on screen at that moment.
  const choose = (source: PhotoSource) => () => {
    chosen.current = source
    setPopupOpen(false)
  }

  // Runs each time the sheet has hidden, so also when it was dismissed without a choice. The
  // source is then undefined and nothing happens.
  async function pickChosen() {
    const source = chosen.current
    // Cleared before the wait. Otherwise a member who once chose the camera, and later opened the
    // sheet and dismissed it, would get the camera again.
    chosen.current = undefined
    if (!source) return
    const photo = await takePhoto(source, {
      pause: 250,
      cameraAnswers: ANY_ACCESS,
      getDico,
      displayError: message => dispatch(displayError(message)),
    })
    // Without a photo from the picker, nothing is uploaded.
    if (photo) onUploadPictures?.(photo)
  }

  return (
    <View style={styles.card}>
      <ScrollView contentContainerStyle={styles.kinds}>
        <BodyText role="heading" fontFamily={STYLES.FONT_WORKSANS_SB}>
          {getDico('to_allow_photo_condition_message')}
        </BodyText>
        {REFUSED_KINDS.map(key => (
          <SmallText key={key}>{getDico(key)}</SmallText>
        ))}
      </ScrollView>
      {uploadingPhoto && (
        <Centered>
          <LoadingMaterialIndicator size={50} color={STYLES.PASTEL_GREEN_1} />
        </Centered>
      )}
      <BtnPink onPress={() => setPopupOpen(true)}>
        <BtnTextWhite>{getDico('add_picture')}</BtnTextWhite>
      </BtnPink>
      <BottomOptionsModal
        visible={isPopupOpen}
        getDico={getDico}
        options={[
          {label: getDico('take_picture'), onAction: choose('camera')},
          {label: getDico('choose_in_library'), onAction: choose('library')},
        ]}
        onDismiss={() => setPopupOpen(false)}
        onModalHide={pickChosen}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: 30,
    right: 10,
    bottom: 30,
    left: 10,
    gap: SPACING.SPACE_16,
    padding: SPACING.SPACE_24,
    borderRadius: 8,
    backgroundColor: STYLES.WHITE,
  },
  kinds: {gap: SPACING.SPACE_12},
})
