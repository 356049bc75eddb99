/*
 * Shows a percentage and a face in a coloured pill, both chosen by a single threshold.
 */
import {StyleSheet} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {RowSpace} from '../primitives/styledPrimitives'
import {StyledText} from '../primitives/textStyles'

const GOOD = {emoji: '😃', backgroundColor: STYLES.PASTEL_GREEN_1}
const POOR = {emoji: '😥', backgroundColor: STYLES.ORANGE_COLOR_1}

/** How well two members match. */
export function GroupPersentageMatchProfile({percentage = 0}: {percentage?: number}) {
  // Exactly 50 already counts as good, and 49 is poor. Without a percentage the pill shows 0% as
  // poor. The figure isn't rounded, so callers should pass it as it is to appear.
  const {emoji, backgroundColor} = percentage >= 50 ? GOOD : POOR
  const figure = `${percentage}%`
  return (
    <RowSpace style={[styles.pill, {backgroundColor}]}>
      <StyledText size={14} fontWeight="500">
        {figure}
      </StyledText>
      <StyledText size={14}>{emoji}</StyledText>
    </RowSpace>
  )
}

const styles = StyleSheet.create({
  pill: {
    gap: SPACING.SPACE_4,
    paddingLeft: SPACING.SPACE_8,
    paddingRight: SPACING.SPACE_4,
    paddingVertical: 2,
    borderRadius: 1000,
  },
})
