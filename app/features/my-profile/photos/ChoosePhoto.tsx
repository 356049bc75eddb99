/*
 * Draws the grid step entirely from the editor's state and hands each action straight back to it,
 * keeping no state of its own. The forced variant changes the colours, the heading and the footer,
 * while the grid and the blur switch stay the same components. The placeholder shares the content
 * style with the real grid, so the padding and gaps match when one replaces the other.
 */
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  ButtonLoading,
  CaptionText,
  Centered,
  ChoosePhotoAvatar,
  FadingScrollView,
  LoadingMaterialIndicator,
  Placeholder,
  RowSpace,
  Shimmer,
  SmallText,
  SPACING,
  STYLES,
  SwitchComponent,
  TwoButtonSubmit,
} from '#/app/ui/kit/uiKit'
import {MOST_SLOTS} from '#/app/ui/photos/photoSlots'
import {PhotoHeading} from './PhotoHeading'
import type {PhotoEditor} from './usePhotoEditor'

/**
 * The forced footer has a single validate button, so onDismiss is used just by the footer with two
 * buttons.
 */
interface ChoosePhotoProps {
  editor: PhotoEditor
  /** The service requires a first photo. */
  isStyleForcePhotoStep1: boolean
  /** Closes the editor without sending anything. */
  onDismiss: () => void
}

/** The grid of photos, with the switch that blurs them. */
export function ChoosePhoto({editor, isStyleForcePhotoStep1: isForced, onDismiss}: ChoosePhotoProps) {
  // Two kinds of waiting: isUploading disables the switch and puts the submit button in its
  // loading state, while isChanging covers the grid and disables the ordinary footer. Both cover
  // the grid, but its spinner is left out during an upload because the button already shows that
  // one.
  const {slots, isUploading, isChanging} = editor
  const {getDico} = useDictionary()
  const {bottom} = useSafeAreaInsets()
  // Zero or one slot gives the singular label, two or more the plural. The same text is the
  // visible label and the accessibility label of the switch.
  const blurLabel = getDico(slots.length > 1 ? 'blur_2_my_photo' : 'blur_1_my_photo')
  // The cover comes after the avatars and fills their container, so it lies on top of the grid and
  // not over the switch or the footer. The notice about the limit appears from MOST_SLOTS + 1
  // slots on; exactly MOST_SLOTS shows none.
  return (
    <>
      <FadingScrollView
        ground={isForced ? STYLES.GRAY_COLOR_1 : STYLES.GRAY_COLOR_5}
        contentContainerStyle={[styles.content, isForced && styles.forcedContent]}
      >
        <PhotoHeading
          isLarge={isForced}
          title={getDico(isForced ? 'you_must_add_a_photo' : 'add_picture_avatar')}
          text={slots.length ? getDico('add_pictures_des') : getDico('quality_photo', {number: 10})}
        />
        {slots.length > MOST_SLOTS && (
          <CaptionText textAlign="center">{getDico('only_display_x_photos', {count: MOST_SLOTS})}</CaptionText>
        )}
        <View>
          <ChoosePhotoAvatar
            slots={slots}
            statusBlurPhoto={editor.isBlur}
            isStyleForcePhotoStep1={isForced}
            onPicked={editor.preview}
            onMakeMain={editor.makeMain}
            onDelete={editor.remove}
          />
          {(isChanging || isUploading) && (
            <Centered testID="grid-cover" style={StyleSheet.absoluteFill}>
              {!isUploading && <LoadingMaterialIndicator size={32} color={STYLES.PASTEL_GREEN_2} />}
            </Centered>
          )}
        </View>
        <View style={[styles.blur, isForced && styles.card]}>
          <RowSpace>
            <BodyText fontFamily={STYLES.FONT_WORKSANS_SB}>{blurLabel}</BodyText>
            <SwitchComponent
              accessibilityLabel={blurLabel}
              value={editor.isBlur}
              onValueChange={editor.setBlur}
              disabled={isUploading}
              barHeight={26}
              circleSize={26}
              switchWidthMultiplier={1.8}
              backgroundActive={STYLES.PASTEL_GREEN_1}
              circleBorderActiveColor={STYLES.PASTEL_GREEN_1}
              renderActiveText={false}
              renderInActiveText={false}
            />
          </RowSpace>
          <SmallText color={STYLES.GRAY_COLOR_2}>{getDico('blur_my_photo_des')}</SmallText>
        </View>
      </FadingScrollView>
      {isForced ? (
        <View style={[styles.foot, {paddingBottom: bottom + SPACING.SPACE_24}]}>
          <ButtonLoading textButton={getDico('validate')} loading={isUploading} onPress={editor.validate} />
        </View>
      ) : (
        <TwoButtonSubmit
          hidden={!slots.length}
          loading={isUploading}
          disabled={isUploading || isChanging}
          onPressLeftButton={onDismiss}
          onPressRightButton={editor.validate}
        />
      )}
    </>
  )
}

/**
 * Draws MOST_SLOTS tiles, three to a row: three of 31% take 93% of the width and leave 7% for the
 * two gaps, while a fourth would need 124% and wraps. The index can serve as the key because the
 * tiles never change order.
 */
export const ChoosePhotoPlaceholder = () => (
  <Shimmer style={styles.content}>
    <Placeholder style={styles.signHolder} />
    <Placeholder style={styles.titleHolder} />
    <View style={styles.gridHolder}>
      {Array.from({length: MOST_SLOTS}, (_, place) => (
        <Placeholder key={String(place)} style={styles.slotHolder} />
      ))}
    </View>
  </Shimmer>
)

/**
 * forcedContent is applied after content, so it replaces the gap and the top padding and keeps the
 * padding of the other sides. foot has no bottom padding here because that depends on the safe
 * area, which is known only at render.
 */
const styles = StyleSheet.create({
  content: {gap: SPACING.SPACE_24, padding: SPACING.SPACE_24},
  forcedContent: {gap: SPACING.SPACE_18, paddingTop: 0},
  blur: {gap: SPACING.SPACE_8},
  card: {
    padding: SPACING.SPACE_16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  foot: {paddingTop: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_24},
  signHolder: {alignSelf: 'center', width: 64, height: 64, borderRadius: 16},
  titleHolder: {alignSelf: 'center', width: '80%', height: 64, borderRadius: 8},
  gridHolder: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: SPACING.SPACE_32},
  slotHolder: {width: '31%', aspectRatio: 1.1, borderRadius: 16},
})
