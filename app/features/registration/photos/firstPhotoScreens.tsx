import {Image} from 'expo-image'
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDictionary, useDisableHardwareBackPress, useIsNarrow} from '#/app/config/appHooks'
import {capitalize} from '#/app/config/appUtils'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {
  BodyText,
  BtnGreen,
  Glyph,
  HeadingText,
  ListRulePhotos,
  SPACING,
  STYLES,
  StepForm,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {PhotoStep} from './PhotoStep'
import {UploadOptionsModal} from './UploadOptionsModal'

const SAMPLE = require('#/assets/images/faces/woman-personas.png')

/** Asks for the first photo. Who would go on without one learns that photos can be blurred. */
export function AddPhoto({navigation}: ScreenProps<'AddPhoto'>) {
  const {getDico} = useDictionary()
  const [isPicking, setPicking] = useState(false)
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

function Sample({caption, blurRadius}: {caption: string; blurRadius?: number}) {
  const isNarrow = useIsNarrow()
  return (
    <View style={styles.sample}>
      <View style={[styles.frame, isNarrow && styles.smallFrame]}>
        <Image source={SAMPLE} blurRadius={blurRadius} accessibilityLabel="" style={StyleSheet.absoluteFill} />
      </View>
      <BodyText>{caption}</BodyText>
    </View>
  )
}

export function BlurPhotoDescription({navigation}: ScreenProps<'BlurPhotoDescription'>) {
  const {getDico} = useDictionary()
  const [isPicking, setPicking] = useState(false)
  const goBack = () => navigation.goBack()
  return (
    <PhotoStep title={getDico('option_blurred_effect')} text={getDico('description_blurred')} onBack={goBack}>
      <View style={styles.samples}>
        <Sample caption={getDico('normal_photo')} />
        <Sample caption={getDico('blurred')} blurRadius={6} />
      </View>
      <BtnGreen accessibilityLabel="upload-photo" onPress={() => setPicking(true)} style={styles.upload}>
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

const centred = {alignItems: 'center', justifyContent: 'center'} as const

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
  samples: {
    flexGrow: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: SPACING.SPACE_16,
    marginBottom: SPACING.SPACE_24,
  },
  sample: {alignItems: 'center', gap: SPACING.SPACE_8},
  frame: {width: 130, height: 130, borderRadius: 24, overflow: 'hidden'},
  smallFrame: {width: 96, height: 96},
  upload: {gap: SPACING.SPACE_8, borderColor: STYLES.PASTEL_GREEN_1, backgroundColor: STYLES.PASTEL_GREEN_1},
  back: {...centred, minHeight: 48, marginBottom: -SPACING.SPACE_24},
  rules: {marginHorizontal: '13.6%', paddingBottom: SPACING.SPACE_24},
})
