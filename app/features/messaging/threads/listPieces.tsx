/*
 * Holds the pieces and measures that the team's row and the conversation rows have in common. The
 * skeleton is built from the same `rowStyles` and `PICTURE` as the real rows, so replacing one by
 * the other doesn't shift the list. A change to either therefore affects loaded and loading rows
 * alike.
 */
import {StyleSheet, View} from 'react-native'
import {Box, BtnTextWhite, CaptionText, Icon, Line, Row, Shimmer, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

export const PICTURE = 48
/**
 * The highest number written out: 5 shows "5", while 6 and above show "5+".
 */
const MOST_COUNTED = 5
/**
 * The values matter only as keys; their number sets how many skeletons fill the list.
 */
const SKELETON_ROWS = [0, 1, 2, 3, 4, 5, 6, 7]

/** Only the super invitations have `onHelp`. Their title keeps its case. */
export const SectionTitle = ({title, onHelp}: {title: string; onHelp?: () => void}) => (
  <Row style={styles.section}>
    <CaptionText role="heading" style={[styles.title, !onHelp && styles.capitals]}>
      {title}
    </CaptionText>
    {onHelp && (
      <Touchable accessibilityLabel="super-invitation-help" hitSlop={20} onPress={onHelp}>
        <Icon name="IconCircleQuestionProfile" width={16} height={16} color={STYLES.PASTEL_GREEN_2} />
      </Touchable>
    )}
  </Row>
)

/**
 * For 0 or less the result is `false`, which React renders as nothing, so callers can pass a count
 * without checking it.
 */
export const UnreadCounter = ({count}: {count: number}) =>
  count > 0 && (
    <View accessibilityLabel="unread-message-counter" style={styles.counter}>
      <BtnTextWhite size={11}>{count > MOST_COUNTED ? `${MOST_COUNTED}+` : count}</BtnTextWhite>
    </View>
  )

/** As high as the row that it stands for. */
export const SkeletonRow = () => (
  <View testID="skeleton-row" style={rowStyles.row}>
    <Box size={PICTURE} marginRight={0} borderRadius={8} />
    <View style={rowStyles.fill}>
      <Line width="40%" height={12} marginTop={0} />
      <Line width="70%" height={10} />
    </View>
  </View>
)

export const MessagesPlaceholder = () => (
  <Shimmer>
    {SKELETON_ROWS.map(row => (
      <SkeletonRow key={row} />
    ))}
  </Shimmer>
)

/** A row with a picture beside two lines of text. */
export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    paddingVertical: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_24,
  },
  fill: {flex: 1},
  line: {minHeight: 24, gap: 6},
  shrinking: {flexShrink: 1},
  time: {marginLeft: 'auto', flexShrink: 0, opacity: 0.7},
  unread: {fontFamily: STYLES.FONT_WORKSANS_SB},
})

/**
 * The counter's least width equals its height and its radius is half of that, so a single digit
 * sits in a circle and "5+" can widen it into a pill.
 */
const styles = StyleSheet.create({
  section: {gap: SPACING.SPACE_8, paddingTop: SPACING.SPACE_16, paddingBottom: 6, paddingHorizontal: SPACING.SPACE_24},
  title: {fontFamily: STYLES.FONT_WORKSANS_SB},
  capitals: {textTransform: 'uppercase', letterSpacing: 0.6, opacity: 0.6},
  counter: {
    minWidth: 20,
    height: 20,
    paddingHorizontal: 5,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.PASTEL_GREEN_2,
  },
})
