/*
 * Chooses one of three bodies for the same children. `isKeyboardAware` is tested first and wins
 * over `isNotScrollBody`.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {ScrollView, type ScrollViewProps} from '../widgets/ScrollView'
import {KeyboardRoom} from './KeyboardRoom'

interface KeyboardAwareProps {
  isKeyboardAware?: boolean
  isNotScrollBody?: boolean
  propsKeyboardAware?: ScrollViewProps
  propsScrollView?: ScrollViewProps
  children?: ReactNode
}

/** The body of a form. It scrolls and makes room for the keyboard, only scrolls, or does neither. */
export function KeyboardAware(props: KeyboardAwareProps) {
  const {isKeyboardAware, isNotScrollBody, propsKeyboardAware, propsScrollView, children} = props
  // The caller's props are spread last, so they can replace `keyboardShouldPersistTaps`. Its value
  // 'handled' lets a button in the form take a tap while the keyboard is open.
  const plain = (
    <ScrollView keyboardShouldPersistTaps="handled" {...propsScrollView}>
      {children}
    </ScrollView>
  )
  // The plain scroll view is nested here, so `propsScrollView` still applies to the inner one and
  // `propsKeyboardAware` to the outer.
  if (isKeyboardAware) {
    return (
      <KeyboardRoom>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={styles.fill}
          contentContainerStyle={styles.grow}
          {...propsKeyboardAware}
        >
          {plain}
        </ScrollView>
      </KeyboardRoom>
    )
  }
  return isNotScrollBody ? <View style={styles.fill}>{children}</View> : plain
}

/**
 * `grow` lets short content fill the visible height, while longer content can still scroll.
 */
const styles = StyleSheet.create({fill: {flex: 1}, grow: {flexGrow: 1}})
