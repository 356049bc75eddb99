/*
 * Shows a picked photo below a title and the rules for it, and chooses how the image fills its
 * frame once its size is known. Keeping or leaving the photo is up to the header of the screen.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {heightPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, Image, SPACING, STYLES, TitleText} from '#/app/ui/kit/uiKit'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'

/**
 * Both the height of the frame and the limit above which a photo counts as tall.
 */
const HEIGHT = heightPercentageToDP(58)

/** A photo that was just picked, before it is added to the grid. */
export function FullscreenPhoto({photoFromDevice}: {photoFromDevice: PictureUploadFile}) {
  const {getDico} = useDictionary()
  // Until the image has loaded it is shown whole; a source higher than HEIGHT then switches to
  // filling the frame and moves down a little.
  const [isTall, setTall] = useState(false)
  // Below, every comma becomes a line break, then the first break gets its comma back: "a, b, c"
  // turns into "a\nb\nc" and then "a,\nb\nc". A string pattern in replace matches just once.
  const rules = getDico('your_face_must_be_clearly_visible_you_must_not_wear_sunglasses')
  return (
    <View>
      <View style={styles.texts}>
        <TitleText color={STYLES.WHITE}>{getDico('your_photos')}</TitleText>
        <BodyText color={STYLES.WHITE} textAlign="center">
          {rules.replace(/\s*,\s*/g, '\n').replace('\n', ',\n')}
        </BodyText>
      </View>
      <Image
        source={{uri: photoFromDevice.uri}}
        contentFit={isTall ? 'cover' : 'contain'}
        onLoad={({source}) => setTall(source.height > HEIGHT)}
        accessibilityLabel=""
        style={[styles.photo, isTall && styles.lowered]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  texts: {alignItems: 'center', gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_24},
  photo: {width: '100%', height: HEIGHT},
  lowered: {marginTop: heightPercentageToDP(5.5)},
})
