/*
 * Wraps a header's content in a rounded, shadowed frame that grows with the safe area.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {getBoxShadow, STYLES} from '#/app/config/theme'
import {BAR} from '#/app/helpers/look/screenSize'

const SIDE = 26

/** The white frame of the headers, which also fills the space under the status bar. */
export function BaseHeader({children, style}: {children?: ReactNode; style?: StyleProp<ViewStyle>}) {
  const {top, left, right} = useSafeAreaInsets()
  // The minimum height includes the padding, so `top` is added to both: with a `top` of 47 the
  // content still has `BAR.height` left. `style` is applied after this and can override it.
  const room = {paddingTop: top, minHeight: BAR.height + top, paddingLeft: SIDE + left, paddingRight: SIDE + right}
  return (
    <View accessibilityLabel="header" style={[styles.header, room, style]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    zIndex: 1,
    justifyContent: 'center',
    borderBottomLeftRadius: BAR.corner,
    borderBottomRightRadius: BAR.corner,
    backgroundColor: STYLES.WHITE,
    ...getBoxShadow(STYLES.SHADOW_COLOR_1, 0, 4),
    shadowOpacity: 0.06,
    shadowRadius: 12,
  },
})
