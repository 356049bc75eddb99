import {memo, type ReactNode, type RefObject, useRef, useState} from 'react'
import {type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {display} from '#/platform/display'
import {ModalLayer} from '../modals/ModalLayer'
import {measureOnScreen} from '../primitives/measureOnScreen'
import {Touchable} from '../primitives/Touchable'
import {type PopupPosition, placePopup} from './placement'

export interface PopupMenuProps {
  /** The content of the button that opens the popup. */
  trigger: ReactNode
  triggerStyle?: StyleProp<ViewStyle>
  /** Names the button, which is mostly an icon. */
  accessibilityLabel?: string
  position?: PopupPosition
  open?: boolean
  onOpen?: () => void
  onDismiss?: () => void
  /** Called when the popup has gone. A dialog that an option leads to can open only then. */
  onModalHide?: () => void
  backdropOpacity?: number
  children?: ReactNode
}

/** A popup beside the button that opens it. The caller holds `open`. */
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

/** First drawn invisibly, since its position depends on its size. The position then stays the same until it closes. */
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
