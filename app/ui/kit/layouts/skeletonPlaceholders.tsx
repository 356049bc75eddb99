import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {Row, RowSpace} from '../primitives/styledPrimitives'
import {Placeholder, Shimmer, SKELETON_GRAY} from './Shimmer'

export {Gradient, Placeholder, Shimmer} from './Shimmer'

interface BoxProps extends ViewStyle {
  /** Below 1 it is a share of the window's width. */
  size?: number
  /** For a placeholder outside a `Shimmer`: it gets one of its own. */
  withContainer?: boolean
}

/** The placeholder of a picture. It is square unless it has a height. */
export function Box({size = 0.2, height, withContainer, ...style}: BoxProps) {
  const window = useWindowDimensions()
  const width = size < 1 ? size * window.width : size
  const box = <Placeholder style={[styles.box, {width, height: height || width}, style]} />
  return withContainer ? <Shimmer>{box}</Shimmer> : box
}

/** The placeholder of a line of text. Its props are its style. */
export const Line = (style: ViewStyle) => <Placeholder style={[styles.line, style]} />

/** The placeholder of a button. Its props are its style. */
export const ButtonHolder = (style: ViewStyle) => <Placeholder style={[styles.button, style]} />

export const RowHolder = ({children, style}: {children?: ReactNode; style?: StyleProp<ViewStyle>}) => (
  <Row style={[styles.row, style]}>{children}</Row>
)

const upTo = (count: number) => Array.from({length: count}, (_, place) => place)

/** The placeholder of a list of names with their values. */
export const SimpleRowsHolder = () => (
  <Shimmer>
    {upTo(8).map(row => (
      <RowHolder key={row} style={styles.simpleRow}>
        <Line />
        <Line />
      </RowHolder>
    ))}
  </Shimmer>
)

const gray = {backgroundColor: STYLES.GRAY_COLOR_1}
const grayBand = {colors: [STYLES.GRAY_COLOR_1, SKELETON_GRAY, STYLES.GRAY_COLOR_1]} as const

/** The placeholder of a section of the profile editor. */
export const EditMyAccountPlaceHolder = () => (
  <Shimmer duration={1000} band={grayBand}>
    <RowSpace style={styles.pills}>
      <ButtonHolder {...gray} width="20%" height={30} borderRadius={16} />
      <ButtonHolder {...gray} width="20%" height={30} borderRadius={1000} />
    </RowSpace>
    <View style={styles.card}>
      {upTo(4).map(row => (
        <Row key={row} style={[styles.answer, row < 3 && styles.divided]}>
          <Box {...gray} size={25} height={20} borderRadius={4} marginRight={20} />
          <View style={styles.bars}>
            <Line {...gray} width="40%" height={22} marginTop={0} borderRadius={4} />
            <Line {...gray} width="90%" height={22} marginTop={SPACING.SPACE_8} borderRadius={4} />
          </View>
        </Row>
      ))}
    </View>
  </Shimmer>
)

const styles = StyleSheet.create({
  box: {borderRadius: 10, marginRight: 25},
  line: {width: '30%', height: 12, marginTop: 10},
  button: {width: '30%', height: 50, borderRadius: 8, paddingHorizontal: 26, borderColor: SKELETON_GRAY},
  row: {width: '100%', paddingHorizontal: 15, paddingVertical: 16},
  simpleRow: {justifyContent: 'space-between', borderBottomWidth: 1, borderBottomColor: SKELETON_GRAY},
  pills: {marginTop: SPACING.SPACE_32, marginBottom: SPACING.SPACE_8},
  card: {borderWidth: 1, borderColor: STYLES.PASTEL_GREEN_5, borderRadius: 16, backgroundColor: STYLES.WHITE},
  answer: {padding: SPACING.SPACE_16},
  divided: {borderBottomWidth: 1, borderBottomColor: STYLES.PASTEL_GREEN_5},
  bars: {flex: 1},
})
