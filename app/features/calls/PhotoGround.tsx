import {Image} from 'expo-image'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/ui/kit/uiKit'

/** The partner's photo behind a whole screen, blurred, and dark enough for white words. */
export const PhotoGround = ({photo, blur}: {photo?: string; blur: number}) => (
  <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.ground]}>
    {Boolean(photo) && (
      <>
        <Image source={photo} blurRadius={blur} contentFit="cover" accessibilityLabel="" style={styles.photo} />
        <View style={[StyleSheet.absoluteFill, styles.shade]} />
      </>
    )}
  </View>
)

const styles = StyleSheet.create({
  ground: {overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_2},
  // A blurred picture fades at its edges.
  photo: {position: 'absolute', inset: -40},
  shade: {backgroundColor: 'rgba(15, 28, 32, 0.62)'},
})
