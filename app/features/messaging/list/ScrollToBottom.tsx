/*
 * Draws a round button floating near the lower right corner of its container, or nothing while the
 * caller's flag is off.
 */
import {StyleSheet} from 'react-native'
import {Glyph, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {circle} from './bubbleStyles'

/** The button that scrolls back to the newest message. */
export function ScrollToBottom(props: {isScrollDownBtnShow: boolean; scrollToBottom: () => void}) {
  // Returning null removes the button altogether, so it takes no presses while hidden. The caller
  // does the scrolling itself.
  if (!props.isScrollDownBtnShow) return null
  return (
    <Touchable onPress={props.scrollToBottom} accessibilityLabel="scroll-to-bottom" style={styles.button}>
      <Glyph name="chevron-down" color={STYLES.PRIMARY_COLOR} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    ...circle(40),
    position: 'absolute',
    right: 30,
    bottom: 80,
    borderWidth: 1,
    borderColor: STYLES.BORDER_GRAY,
    backgroundColor: '#efefef',
  },
})
