import {StyleSheet} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {Image} from '../../kit/primitives/Image'

const SIZE = 24
/** Height to width, as in most flags. Flags of another shape are shown whole in the same frame. */
const RATIO = 2 / 3

/** A country's flag, as wide as `size`. */
export const Flag = ({url, size = SIZE}: {url?: string; size?: number}) =>
  url ? (
    <Image source={url} contentFit="contain" aria-hidden style={[styles.flag, {width: size, height: size * RATIO}]} />
  ) : null

const styles = StyleSheet.create({
  // The border shows where a flag with white edges ends.
  flag: {borderWidth: StyleSheet.hairlineWidth, borderColor: STYLES.GRAY_COLOR_6, borderRadius: 2},
})
