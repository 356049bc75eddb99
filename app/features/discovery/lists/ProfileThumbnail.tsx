/*
 * Draws a member's photo, or the capitalised first letter of the name on a green ground if there
 * is no photo.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {BaseText, Image, STYLES} from '#/app/ui/kit/uiKit'

interface ProfileThumbnailProps {
  uri?: string
  /** Its first letter replaces a missing photo. */
  name?: string
  letterSize?: number
}

/** Fills the tile that contains it. */
export function ProfileThumbnail({uri, name = '', letterSize = 36}: ProfileThumbnailProps) {
  if (uri)
    return (
      <Image
        source={{uri}}
        recyclingKey={uri}
        contentFit="cover"
        accessibilityLabel=""
        style={StyleSheet.absoluteFill}
      />
    )
  // Destructuring takes the first whole character, so an emoji made of two code units isn't cut in
  // half. An empty name gives an empty letter and leaves the plain ground.
  const [letter = ''] = name
  return (
    <View style={styles.ground}>
      <BaseText style={[styles.letter, {fontSize: letterSize}]}>{capitalize(letter)}</BaseText>
    </View>
  )
}

const styles = StyleSheet.create({
  ground: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.PASTEL_GREEN_1,
  },
  letter: {fontFamily: STYLES.FONT_RECIFEDISPLAY_B, color: STYLES.WHITE, opacity: 0.48},
})
