import {memo, type ReactNode, type RefObject, useRef, useState} from 'react'
import {type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {display} from '#/platform/display'
import {ModalLayer} from '../modals/ModalLayer'
import {measureOnScreen} from '../primitives/measureOnScreen'
import {Touchable} from '../primitives/Touchable'
import {type PopupPosition, placePopup} from './placement'

export interface PopupMenuProps {
  /** What is pressed to open it. */
  trigger: ReactNode
  triggerStyle?: StyleProp<ViewStyle>
  /** Of the trigger, which is mostly an icon. */
  accessibilityLabel?: string
  position?: PopupPosition
  open?: boolean
  onOpen?: () => void
  onDismiss?: () => void
  /** The popup has gone: the moment to open a dialog that one of its options leads to. */
  onModalHide?: () => void
  backdropOpacity?: number
  children?: ReactNode
}

/** A popup that hangs on the button that opens it. The caller keeps `open`. */
export const PopupMenu = memo(function PopupMenu(props: PopupMenuProps) {
  const {open = false, onDismiss, position = 'center', backdropOpacity = 0} = props
  const anchor = useRef<View>(null)
  return (
    <>
      <Touchable
        ref={anchor}
        accessibilityLabel={props.accessibilityLabel}
        aria-expanded={open}
        hitSlop={12}
        onPress={props.onOpen}
        style={props.triggerStyle}
      >
        {props.trigger}
      </Touchable>
      <ModalLayer
        visible={open}
        onDismiss={onDismiss}
        onBackdropPress={onDismiss}
        onModalHide={props.onModalHide}
        animationIn="fadeIn"
        animationOut="fadeOut"
        backdropOpacity={backdropOpacity}
      >
        <Placed anchor={anchor} position={position}>
          {props.children}
        </Placed>
      </ModalLayer>
    </>
  )
})

/** Drawn unseen at first, since its place depends on its size. It then stays there for as long as it is open. */
function Placed(props: {anchor: RefObject<View | null>; position: PopupPosition; children: ReactNode}) {
  const [place, setPlace] = useState<ViewStyle>()
  function findPlace({nativeEvent: {layout}}: LayoutChangeEvent) {
    if (place) return
    measureOnScreen(props.anchor.current, anchor =>
      setPlace(placePopup(props.position, anchor, layout, display.window())),
    )
  }
  return (
    <View onLayout={findPlace} style={[styles.popup, place ?? styles.unseen]}>
      {props.children}
    </View>
  )
}

const styles = StyleSheet.create({
  popup: {position: 'absolute', maxWidth: '90%', alignItems: 'center'},
  unseen: {top: -9999, left: 0},
})
