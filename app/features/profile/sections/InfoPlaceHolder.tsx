import {StyleSheet} from 'react-native'
import {Placeholder, Row, Shimmer, SPACING, STYLES} from '#/app/ui/kit/uiKit'

/**
 * The widths also serve as keys, so they must differ within a row, as must the first ones of the
 * rows. Each row adds up to 80%, which leaves space for the gaps.
 */
const ROWS = [
  ['20%', '35%', '25%'],
  ['25%', '20%', '35%'],
] as const
const BAND = {width: 160, colors: [STYLES.GRAY_COLOR_1, STYLES.GRAY_COLOR_4, STYLES.GRAY_COLOR_1]} as const

/** Shown in place of the sections while a profile loads. */
export const InfoPlaceHolder = () => (
  <Shimmer duration={1000} band={BAND} style={styles.block}>
    <Placeholder style={[styles.shape, styles.title]} />
    {ROWS.map(widths => (
      <Row key={widths[0]} style={styles.row}>
        {widths.map(width => (
          <Placeholder key={width} style={[styles.shape, {width, height: 32}]} />
        ))}
      </Row>
    ))}
  </Shimmer>
)

const styles = StyleSheet.create({
  block: {gap: SPACING.SPACE_16},
  row: {flexWrap: 'wrap', gap: SPACING.SPACE_8},
  shape: {borderRadius: 16, backgroundColor: STYLES.GRAY_COLOR_1},
  title: {width: '30%', height: 16},
})
