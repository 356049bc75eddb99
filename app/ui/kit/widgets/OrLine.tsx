/*
 * Draws a row of two thin lines with the words between them.
 */
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {SmallText} from '../primitives/textStyles'

/** A line with a few words in its middle, between two groups of buttons. */
export function OrLine({text, isOnDark}: {text: string; isOnDark?: boolean}) {
  // The dark colour comes second to override the grey one, and a false entry is ignored.
  const line = [styles.line, isOnDark && styles.onDark]
  return (
    <View style={styles.row}>
      <View style={line} />
      <SmallText color={isOnDark ? STYLES.WHITE : STYLES.PASTEL_GREEN_2}>{text}</SmallText>
      <View style={line} />
    </View>
  )
}

/**
 * Both lines have `flex: 1` and share the remaining width equally, which keeps the words centred.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_16},
  line: {flex: 1, height: 1, backgroundColor: STYLES.BORDER_GRAY},
  onDark: {backgroundColor: STYLES.PASTEL_GREEN_30},
})
