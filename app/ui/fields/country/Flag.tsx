import {Image} from 'expo-image'
import {StyleSheet} from 'react-native'
import {STYLES} from '#/app/config/theme'

/** A country's round flag, as the service has it. */
export const Flag = ({url, size = SIZE}: {url?: string; size?: number}) =>
  url ? (
    <Image source={url} contentFit="contain" aria-hidden style={[styles.flag, {width: size, height: size}]} />
  ) : null

const SIZE = 24

const styles = StyleSheet.create({
  // The edge holds flags with white in them together.
  flag: {borderWidth: 1, borderColor: STYLES.BORDER_GRAY, borderRadius: SIZE / 2},
})
