/*
 * Draws a row of touchable dots that mirrors a pager and steers it. The pager holds the state: its
 * page count sets how many dots there are and its index picks the active one. A press hands the
 * page number to its `goTo`, after which a changed index redraws the row.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {Touchable} from '../primitives/Touchable'
import type {Pager} from './usePager'

interface PageDotsProps {
  pager: Pager
  style?: StyleProp<ViewStyle>
  /** The style of the touch area around each dot. */
  roomStyle?: StyleProp<ViewStyle>
  activeStyle: StyleProp<ViewStyle>
  inactiveStyle: StyleProp<ViewStyle>
}

/** One dot for each page. A press on it leads there. */
export function PageDots({pager, style, roomStyle, activeStyle, inactiveStyle}: PageDotsProps) {
  // Page numbers start at 0: a count of 3 gives [0, 1, 2], and a count of 0 draws no dots.
  const pages = Array.from({length: pager.pages.count}, (_, page) => page)
  return (
    <View style={[styles.row, style]}>
      {pages.map(page => (
        <Touchable
          key={page}
          accessibilityLabel={`dot-${page}`}
          aria-current={page === pager.index}
          onPress={() => pager.goTo(page)}
          style={[styles.room, roomStyle]}
        >
          <View style={page === pager.index ? activeStyle : inactiveStyle} />
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  room: {paddingVertical: 10},
})
