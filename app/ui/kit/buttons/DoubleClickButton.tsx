/*
 * Turns two quick taps on a fixed area into one onPress. The View claims the touch as responder,
 * and each release runs tap, which compares the time with the one kept in a ref, so tapping causes
 * no render.
 */
import {type ReactNode, useRef} from 'react'
import {StyleSheet, View} from 'react-native'

interface DoubleClickButtonProps {
  onPress?: () => void
  children?: ReactNode
  accessibilityLabel?: string
}

const PAIR = 400

/** An invisible area in the upper right corner that reacts only to a double tap. */
export function DoubleClickButton({onPress, children, accessibilityLabel}: DoubleClickButtonProps) {
  const first = useRef(0)

  // A firing tap does not replace the stored time. Taps at 0, 100 and 399 ms therefore fire twice,
  // both measured from 0. A tap 400 ms or more later starts a new pair.
  function tap() {
    const now = Date.now()
    if (first.current && now - first.current < PAIR) return onPress?.()
    first.current = now
  }

  return (
    <View
      accessible
      role="group"
      accessibilityLabel={accessibilityLabel}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderRelease={tap}
      style={styles.area}
    >
      {children}
    </View>
  )
}

const styles = StyleSheet.create({area: {position: 'absolute', top: 40, right: 10, zIndex: 1, width: 50, height: 50}})
