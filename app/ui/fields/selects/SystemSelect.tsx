/*
 * Stretches a transparent picker over the row's content, so that a tap on the row lands on the
 * system's control. Picks go from there straight to `onPick`; the only state here is the focus.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {SystemPicker} from './SystemPicker'
import type {SelectProps} from './select'

/** The system's list lies invisible over the row, and opens at a tap. */
export function SystemSelect({style, children, ...picker}: SelectProps) {
  // Colours the row's border, since the focused picker itself can't be seen.
  const [isFocused, setFocused] = useState(false)
  return (
    <View style={[style, isFocused && styles.focused]}>
      {children}
      <SystemPicker
        {...picker}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.unseen}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  unseen: {...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0},
  focused: {borderColor: STYLES.PASTEL_GREEN_1},
})
