/*
 * Shows the screens that come before the photo grid: the request for a first photo, the
 * explanation of blurring and the photo rules. The first two each own an `isPicking` state that
 * opens `UploadOptionsModal`, and both hand the picked photo to `PreviewPhoto`. They differ in
 * `showBlur`, which only the explanation of blurring sends along and which later makes the grid
 * offer its switch. Neither passes a slot, so the grid takes the photo for slot 0.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, selectIsMan} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDisableHardwareBackPress, useIsNarrow} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {
  BodyText,
  BtnGreen,
  Glyph,
  HeadingText,
  Image,
  ListRulePhotos,
  SmallText,
  SPACING,
  STYLES,
  StepForm,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {PhotoStep} from './PhotoStep'
import {UploadOptionsModal} from './UploadOptionsModal'

/**
 * Each path is written out in full because the bundler resolves `require` when it builds the app
 * and cannot follow a computed path.
 */
const SAMPLES = {
  man: require('#/assets/images/faces/man-personas.png'),
  woman: require('#/assets/images/faces/woman-personas.png'),
}

/** Asks for the first photo. A member who continues without one is told that photos can be blurred. */
export function AddPhoto({navigation}: ScreenProps<'AddPhoto'>) {
  const {getDico} = useDictionary()
  const [isPicking, setPicking] = useState(false)
  // This screen also gives `PhotoStep` no `onBack`. The ways on are the tile and the button.
  useDisableHardwareBackPress()
  return (
    <PhotoStep
      title={getDico('i_add_my_best_photo')}
      text={getDico('photos_are_required')}
      hasRules
      buttons={[{type: 'primary', title: 'continue', onPress: () => navigation.navigate('BlurPhotoDescription')}]}
    >
      <Touchable onPress={() => setPicking(true)} style={styles.tile}>
        <Glyph name="pluscircleo" size={48} color={STYLES.PASTEL_GREEN_1} />
        <HeadingText>{getDico('add')}</HeadingText>
      </Touchable>
      <UploadOptionsModal
        isUploadOptionShow={isPicking}
        closeUploadOption={() => setPicking(false)}
        previewPhoto={data => navigation.navigate('PreviewPhoto', {data})}
      />
    </PhotoStep>
  )
}

/** An example of blurring. The two halves are one picture, because two pictures would look like a choice. */
function BlurExample() {
  const {getDico} = useDictionary()
  const isMan = useAppSelector(selectIsMan)
  // The side of one square half. Together they are 192 wide on a narrow screen and 260 otherwise.
  const side = useIsNarrow() ? 96 : 130
  // `blurRadius` decides two things: how the picture is drawn, and which corners are rounded. The
  // half without it is the left one, so it must be placed first for the outer corners to be the
  // round ones.
  const half = (caption: string, blurRadius?: number) => (
    <View style={{width: side}}>
      <View style={[styles.half, blurRadius ? styles.right : styles.left, {height: side}]}>
        <Image
          source={isMan ? SAMPLES.man : SAMPLES.woman}
          blurRadius={blurRadius}
          accessibilityLabel=""
          style={StyleSheet.absoluteFill}
        />
      </View>
      <SmallText textAlign="center" color={STYLES.GRAY_COLOR_2} style={styles.caption}>
        {caption}
      </SmallText>
    </View>
  )
  // The arrow is centred on the pictures without their captions: with a side of 130 its top is
  // (130 - 32) / 2 = 49, with 96 it is 32. It has no `left`, because `justifyContent` of the row
  // also centres an absolute child.
  return (
    <View pointerEvents="none" style={styles.example}>
      {half(getDico('normal_photo'))}
      {half(getDico('blurred'), 6)}
      <View style={[styles.arrow, {top: (side - ARROW) / 2}]}>
        <Glyph name="chevron-right" size={20} />
      </View>
    </View>
  )
}

/**
 * Explains blurring and offers a second chance to pick a photo. The sheet closes itself before it
 * calls `previewPhoto`, so `isPicking` is already being reset when the preview opens.
 */
export function BlurPhotoDescription({navigation}: ScreenProps<'BlurPhotoDescription'>) {
  const {getDico} = useDictionary()
  const [isPicking, setPicking] = useState(false)
  // Shared by the header and the text button at the bottom, so both lead to the same place.
  const goBack = () => navigation.goBack()
  return (
    <PhotoStep title={getDico('option_blurred_effect')} text={getDico('description_blurred')} onBack={goBack}>
      <BlurExample />
      <BtnGreen small accessibilityLabel="upload-photo" onPress={() => setPicking(true)} style={styles.upload}>
        <Glyph name="pluscircleo" size={22} color={STYLES.WHITE} />
        <HeadingText color={STYLES.WHITE}>{getDico('upload_a_photo')}</HeadingText>
      </BtnGreen>
      <Touchable accessibilityLabel="back" onPress={goBack} style={styles.back}>
        <BodyText fontFamily={STYLES.FONT_WORKSANS_M}>{capitalize(getDico('back'))}</BodyText>
      </Touchable>
      <UploadOptionsModal
        isUploadOptionShow={isPicking}
        closeUploadOption={() => setPicking(false)}
        previewPhoto={data => navigation.navigate('PreviewPhoto', {data, showBlur: true})}
      />
    </PhotoStep>
  )
}

export function UploadPhotoRules({navigation}: ScreenProps<'UploadPhotoRules'>) {
  const {getDico} = useDictionary()
  return (
    <StepForm goBack={() => navigation.goBack()} title={getDico('your_pictures')} subtitle={getDico('rule_your_photo')}>
      <ListRulePhotos style={styles.rules} />
    </StepForm>
  )
}

/**
 * Declared below `BlurExample`, which works because the component reads it only when it is drawn,
 * after the whole module has run.
 */
const ARROW = 32
/**
 * `as const` keeps the literal types. As plain strings the values would not fit the style types
 * once they are spread below.
 */
const centred = {alignItems: 'center', justifyContent: 'center'} as const

/**
 * `half` needs `overflow: 'hidden'`, because the image fills it completely and would otherwise
 * cover the rounded corners. The radius of `arrow` is half its width, 16, which makes it a circle.
 */
const styles = StyleSheet.create({
  tile: {
    ...centred,
    alignSelf: 'center',
    width: 200,
    height: 250,
    gap: SPACING.SPACE_12,
    marginTop: SPACING.SPACE_8,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: STYLES.PASTEL_GREEN_15,
    borderRadius: 24,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  example: {flexGrow: 1, flexDirection: 'row', justifyContent: 'center', marginBottom: SPACING.SPACE_24},
  half: {overflow: 'hidden'},
  left: {borderTopLeftRadius: 24, borderBottomLeftRadius: 24},
  right: {borderTopRightRadius: 24, borderBottomRightRadius: 24},
  caption: {marginTop: SPACING.SPACE_8},
  arrow: {
    ...centred,
    position: 'absolute',
    width: ARROW,
    height: ARROW,
    borderRadius: ARROW / 2,
    backgroundColor: STYLES.WHITE,
  },
  upload: {gap: SPACING.SPACE_8, borderColor: STYLES.PASTEL_GREEN_1, backgroundColor: STYLES.PASTEL_GREEN_1},
  back: {...centred, minHeight: 48, marginBottom: -SPACING.SPACE_24},
  rules: {marginHorizontal: '13.6%', paddingBottom: SPACING.SPACE_24},
})
