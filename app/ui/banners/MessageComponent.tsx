/*
 * Draws a band whose colour follows the message type and whose content the caller supplies, and
 * holds the look that the invitation's card shares. The band grows by the safe-area inset, so its
 * colour fills the top edge while the content stays below the inset.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {Touchable} from '../kit/primitives/Touchable'
import type {FlashMessageType} from './banner'

const COLOURS = {success: STYLES.PASTEL_GREEN_1, error: STYLES.ERROR_COLOR_1, info: STYLES.PASTEL_GREEN_2}
const HEIGHT = 64

interface MessageComponentProps {
  type: FlashMessageType
  onPress?: () => void
  children?: ReactNode
}

/** The coloured band at the top edge of the screen. */
export function MessageComponent({type, onPress, children}: MessageComponentProps) {
  const {top} = useSafeAreaInsets()
  // With an inset of 47 the band is at least 64 + 47 = 111 high, and longer content makes it
  // higher.
  const style = [
    styles.band,
    {backgroundColor: COLOURS[type], minHeight: HEIGHT + top, paddingTop: top + SPACING.SPACE_16},
  ]
  if (!onPress) return <View style={style}>{children}</View>
  return (
    <Touchable activeOpacity={0.95} onPress={onPress} style={style}>
      {children}
    </Touchable>
  )
}

/** What the band and the invitation's card have in common. */
export const hangingFromTop = {
  borderBottomLeftRadius: 24,
  borderBottomRightRadius: 24,
  boxShadow: '0 6px 20px rgba(25, 45, 51, 0.2)',
} as const

/**
 * The spread runs when the module loads, so `hangingFromTop` has to be defined above this.
 */
const styles = StyleSheet.create({
  band: {
    ...hangingFromTop,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_24,
    paddingBottom: SPACING.SPACE_16,
  },
})
