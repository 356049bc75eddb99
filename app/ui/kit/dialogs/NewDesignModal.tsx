import {memo} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {STYLES} from '#/app/config/theme'
import {KeyboardAware} from '../layouts/KeyboardAware'
import {CenterModal, type CenterModalProps} from '../modals/CenterModal'
import {DialogPanel, type DialogPanelProps} from './DialogPanel'

type LayerProps = Pick<
  CenterModalProps,
  | 'visible'
  | 'onModalShow'
  | 'onModalHide'
  | 'coverScreen'
  | 'backdropColor'
  | 'backdropOpacity'
  | 'isCustomKeyboard'
  | 'customHeightFocusInput'
  | 'animationIn'
  | 'animationOut'
>

interface NewDesignModalProps extends LayerProps, DialogPanelProps {
  /** With either of them the keyboard doesn't cover the fields: a card moves up, a full screen scrolls to the field. */
  useAvoidingView?: boolean
  useAvoidingViewChildrent?: boolean
  /** Added to the keyboard's height, by which a card moves up. Negative values move it less. */
  verticalKeyboardOffset?: number
  /** For full screens. */
  scrollEnabled?: boolean
  scrollStyle?: StyleProp<ViewStyle>
  innerStyle?: StyleProp<ViewStyle>
}

const avoidsKeyboard = (props: NewDesignModalProps) => props.useAvoidingView || props.useAvoidingViewChildrent

/** A dialog with a header, icons and headings to choose from, as a card or as a full screen. */
export const NewDesignModal = memo(function NewDesignModal(props: NewDesignModalProps) {
  const {fullScreen, verticalKeyboardOffset = -75} = props
  return (
    <CenterModal
      {...props}
      listInModal
      isKeyboardAvoidingView={!fullScreen && avoidsKeyboard(props)}
      keyboardVerticalOffset={verticalKeyboardOffset}
    >
      {fullScreen ? (
        <Page {...props} />
      ) : (
        <View style={[styles.card, props.innerStyle]}>
          <DialogPanel {...props} />
        </View>
      )}
    </CenterModal>
  )
})

function Page(props: NewDesignModalProps) {
  const {top, bottom} = useSafeAreaInsets()
  const hasFixedHead = Boolean(props.isFixedTopHeader && props.hideCloseBtn && props.headIcon)
  // A header leaves space for the status bar itself.
  const room = {paddingTop: props.hideCloseBtn && !hasFixedHead ? top : 0, paddingBottom: bottom}
  const body = (
    <KeyboardAware
      isKeyboardAware={avoidsKeyboard(props)}
      propsScrollView={{
        scrollEnabled: hasFixedHead || Boolean(props.scrollEnabled),
        showsVerticalScrollIndicator: false,
        style: props.scrollStyle,
        contentContainerStyle: [styles.grows, room, !hasFixedHead && props.innerStyle],
      }}
    >
      <DialogPanel {...props} />
    </KeyboardAware>
  )
  if (!hasFixedHead) return body
  return (
    <View style={[styles.fills, props.innerStyle]}>
      {props.headIcon}
      {body}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {width: '100%', flexShrink: 1, justifyContent: 'center', borderRadius: 15, backgroundColor: STYLES.WHITE},
  grows: {flexGrow: 1},
  fills: {flex: 1},
})
