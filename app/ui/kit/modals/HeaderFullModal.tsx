/*
 * Wraps its children in a scroll view or a plain view and shows them in a `FullScreenModal`, with
 * the sideways animation by default. It forwards no separate back-button handler, so that button
 * calls `onDismiss`.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {ScrollView} from '../widgets/ScrollView'
import {FullScreenModal, type FullScreenModalProps} from './FullScreenModal'

interface HeaderFullModalProps
  extends Pick<
    FullScreenModalProps,
    'visible' | 'onDismiss' | 'onModalHide' | 'avoidKeyboard' | 'animateFrom' | 'style' | 'children'
  > {
  /**
   * An ordinary flag, not a hook. When set, `containerStyle` styles the scrolled content rather
   * than a fixed view.
   */
  useScrollView?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** A page that slides in from the side, over the screen that opened it. */
export function HeaderFullModal(props: HeaderFullModalProps) {
  const {children, useScrollView, containerStyle, animateFrom = 'left', ...modal} = props
  return (
    <FullScreenModal {...modal} animateFrom={animateFrom}>
      {useScrollView ? (
        <ScrollView contentContainerStyle={containerStyle}>{children}</ScrollView>
      ) : (
        <View style={containerStyle}>{children}</View>
      )}
    </FullScreenModal>
  )
}
