/*
 * Lays a white bar over the top of its parent and shows or hides it by position alone. The
 * children stay mounted while the bar is hidden, so they keep their state.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {getBoxShadow, getTopSpacing, STYLES} from '#/app/config/theme'

interface StickyHeaderContainerProps {
  /** The screen has scrolled far enough to show the bar. */
  isSticky?: boolean
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /**
   * Used as it is below the children, but passed through `getTopSpacing` above them.
   */
  vertical?: number
  horizontal?: number
}

/**
 * Moves the bar above the top edge; a bar taller than 150 would still show its lower part.
 */
const OUT_OF_SIGHT = -150

export function StickyHeaderContainer(props: StickyHeaderContainerProps) {
  const {isSticky, children, style, vertical = 10, horizontal = 24} = props
  const room = {paddingTop: getTopSpacing(vertical), paddingBottom: vertical, paddingHorizontal: horizontal}
  return (
    <View aria-hidden={!isSticky} style={[styles.bar, room, {top: isSticky ? 0 : OUT_OF_SIGHT}, style]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    backgroundColor: STYLES.WHITE,
    ...getBoxShadow(),
  },
})
