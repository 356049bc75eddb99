/*
 * Draws the photo grid and lets the member add, replace, reorder, delete, blur and send photos.
 * `usePhotoGrid` holds the photos and the upload, while this screen only remembers which slot was
 * pressed and which sheet is open. A press on a slot opens a sheet, a picked photo goes to
 * `PreviewPhoto` together with its slot, and it comes back to the hook through the route
 * parameters. Changes to the order or deletions go straight to `setPhotos`.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAfter, useDictionary, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {
  HeadingText,
  PictureItem,
  RowSpace,
  SmallText,
  SPACING,
  STYLES,
  SwitchComponent,
  TopRoundBottomOptionsModal,
} from '#/app/ui/kit/uiKit'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'
import {PhotoStep} from './PhotoStep'
import {holdsPhoto, ROWS_OF_SLOTS, withMainPhoto, withoutPhoto} from './photoSlots'
import {UploadOptionsModal} from './UploadOptionsModal'
import {usePhotoGrid} from './usePhotoGrid'

/**
 * Only a number for the text. Nothing here requires four photos.
 */
const ADVISED_PHOTOS = 4
/** The time that one sheet needs to close before the next opens. */
const SHEET_MS = 500

/** The grid of up to six photos, which are sent together. */
export function UploadPhotos(screen: ScreenProps<'UploadPhotos'>) {
  const {navigation} = screen
  const {getDico} = useDictionary()
  const after = useAfter()
  const {photos, setPhotos, isBlurOffered, isBlurred, setBlurred, isUploading, submit} = usePhotoGrid(screen)
  // Keeps its value after a sheet closes, because the preview and the delayed "edit" still need
  // it.
  const [slot, setSlot] = useState(0)
  // One state for both sheets, so that they are never asked to be visible together.
  const [sheet, setSheet] = useState<'source' | 'modify'>()
  const closeSheet = () => setSheet(undefined)
  useDisableHardwareBackPress()

  // A filled slot opens the actions for its photo, an empty one the choice of a source. "Edit"
  // passes 'source' itself, because its slot is filled and would otherwise open the same sheet
  // again. Nothing opens during an upload, so the photos being sent stay as they are.
  function press(pressed: number, opened: typeof sheet = photos[pressed] ? 'modify' : 'source') {
    if (isUploading) return
    setSlot(pressed)
    setSheet(opened)
  }

  function preview(data: PictureUploadFile) {
    // A photo that is already in the grid is dropped without a message, even if it was picked for
    // its own slot.
    if (!holdsPhoto(photos, data)) navigation.navigate('PreviewPhoto', {data, slot})
  }

  const option = (label: string, act?: () => void) => ({
    label: getDico(label),
    onAction() {
      // A closing sheet still accepts presses, and a second one would delete another photo.
      if (sheet !== 'modify') return
      // Closes first, since `act` may open the other sheet. "Edit" waits `SHEET_MS` for that, and
      // then goes on only if this screen still has the focus.
      closeSheet()
      act?.()
    },
  })

  // The plural title needs both conditions: three photos with the blur off still show
  // 'blur_my_photo'.
  const blurTitle = getDico(isBlurred && photos.length > 1 ? 'blur_2_my_photo' : 'blur_my_photo')
  // Going back is possible only while the grid is empty and nothing is being sent. The button
  // calls `submit` in both cases, which decides where an empty grid leads. Slot 0 already holds
  // the main photo, so its sheet has no 'put_main_photo'.
  return (
    <PhotoStep
      title={getDico('i_add_other_photos')}
      text={getDico('description_add_photos', {number: ADVISED_PHOTOS})}
      hasRules
      onBack={photos.length ? undefined : () => isUploading || navigation.goBack()}
      buttons={[
        {type: 'primary', title: photos.length ? 'validate' : 'continue', loading: isUploading, onPress: submit},
      ]}
    >
      {/* Above the slots: below them it could be out of sight when the member sends her photos. */}
      {isBlurOffered && (
        <View style={styles.blur}>
          <RowSpace>
            <HeadingText style={styles.blurTitle}>{blurTitle}</HeadingText>
            <SwitchComponent
              accessibilityLabel={blurTitle}
              value={isBlurred}
              onValueChange={setBlurred}
              renderActiveText={false}
              renderInActiveText={false}
              backgroundActive={STYLES.PASTEL_GREEN_1}
              circleBorderActiveColor={STYLES.PASTEL_GREEN_1}
              disabled={isUploading}
            />
          </RowSpace>
          <SmallText>{getDico('description_blur_feature')}</SmallText>
        </View>
      )}
      {ROWS_OF_SLOTS.map(row => (
        <View key={row[0]} style={styles.row}>
          {row.map(index => (
            <PictureItem
              key={index}
              index={index}
              thumbnail={photos[index]?.uri}
              isBlur={isBlurred}
              isLocalImage
              isFlexStyle
              onPress={() => press(index)}
            />
          ))}
        </View>
      ))}
      <TopRoundBottomOptionsModal
        visible={sheet === 'modify'}
        onDismiss={closeSheet}
        isBtnCancel={false}
        options={[
          ...(slot ? [option('put_main_photo', () => setPhotos(withMainPhoto(photos, slot)))] : []),
          option('edit_photo', () => after(SHEET_MS, () => navigation.isFocused() && press(slot, 'source'))),
          option('delete_picture', () => setPhotos(withoutPhoto(photos, slot))),
          {...option('cancel'), isRed: true},
        ]}
      />
      <UploadOptionsModal
        isUploadOptionShow={sheet === 'source'}
        closeUploadOption={closeSheet}
        previewPhoto={preview}
      />
    </PhotoStep>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: SPACING.SPACE_8, marginBottom: SPACING.SPACE_8},
  blur: {
    gap: SPACING.SPACE_8,
    marginBottom: SPACING.SPACE_16,
    padding: SPACING.SPACE_16,
    borderRadius: 20,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  blurTitle: {flex: 1},
})
