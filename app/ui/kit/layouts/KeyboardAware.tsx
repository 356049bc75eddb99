import {type ReactNode, type RefObject, useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {display} from '#/platform/display'
import {keyboard} from '#/platform/keyboard'
import {ScrollView, type ScrollViewHandle, type ScrollViewProps} from '../widgets/ScrollView'
import {measureFocusedField} from './focusedField'
import {useKeyboardHeight} from './useKeyboardHeight'

interface KeyboardAwareProps {
  isKeyboardAware?: boolean
  isNotScrollBody?: boolean
  propsKeyboardAware?: ScrollViewProps
  propsScrollView?: ScrollViewProps
  children?: ReactNode
}

/** Above the keyboard, for what belongs to the field. */
const ROOM = 120

/** The keyboard lies over the window, on Android too, where the app is drawn from edge to edge. */
function useFieldInSight(scroll: RefObject<ScrollViewHandle | null>, offset: RefObject<number>) {
  useEffect(() => {
    return keyboard.onShow(({end}) =>
      measureFocusedField(({top, height}) => {
        const hidden = top + height + ROOM - (display.window().height - end.height)
        if (hidden > 0) scroll.current?.scrollTo({y: offset.current + hidden, animated: true})
      }),
    )
  }, [scroll, offset])
}

function KeyboardAwareScroll({contentContainerStyle, children, ...props}: ScrollViewProps) {
  const scroll = useRef<ScrollViewHandle>(null)
  const offset = useRef(0)
  const covered = useKeyboardHeight()
  useFieldInSight(scroll, offset)
  return (
    <ScrollView
      ref={scroll}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={event => {
        offset.current = event.nativeEvent.contentOffset.y
      }}
      style={styles.fill}
      contentContainerStyle={[styles.grow, {paddingBottom: covered && covered + ROOM}, contentContainerStyle]}
      {...props}
    >
      {children}
    </ScrollView>
  )
}

/** The body of a form: it scrolls and keeps clear of the keyboard, it only scrolls, or it does neither. */
export function KeyboardAware(props: KeyboardAwareProps) {
  const {isKeyboardAware, isNotScrollBody, propsKeyboardAware, propsScrollView, children} = props
  const plain = (
    <ScrollView keyboardShouldPersistTaps="handled" {...propsScrollView}>
      {children}
    </ScrollView>
  )
  if (isKeyboardAware) return <KeyboardAwareScroll {...propsKeyboardAware}>{plain}</KeyboardAwareScroll>
  return isNotScrollBody ? <View style={styles.fill}>{children}</View> : plain
}

const styles = StyleSheet.create({fill: {flex: 1}, grow: {flexGrow: 1}})
