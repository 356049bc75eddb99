import {StyleSheet} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {Image} from '../../kit/primitives/Image'

const SIZE = 24
/** Of height to width, as most flags have it. The others stand whole in the same frame. */
const RATIO = 2 / 3

/** A country's flag, as wide as `size`. */
export const Flag = ({url, size = SIZE}: {url?: string; size?: number}) =>
  url ? (
    <Image source={url} contentFit="contain" aria-hidden style={[styles.flag, {width: size, height: size * RATIO}]} />
  ) : null

const styles = StyleSheet.create({
  // The edge holds flags with white in them together.
  flag: {borderWidth: StyleSheet.hairlineWidth, borderColor: STYLES.GRAY_COLOR_6, borderRadius: 2},
})
