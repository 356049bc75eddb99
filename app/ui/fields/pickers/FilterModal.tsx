import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {ModalLayer, type ModalLayerProps} from '../../kit/modals/ModalLayer'
import {Back} from '../../kit/primitives/Back'

interface FilterModalProps
  extends Pick<
    ModalLayerProps,
    'visible' | 'onDismiss' | 'onModalHide' | 'avoidKeyboard' | 'animationIn' | 'animationOut' | 'children'
  > {
  containerStyle?: StyleProp<ViewStyle>
  /** Replaces the back arrow. */
  renderCustomCloseButton?: ReactNode
  /** For content that has a back arrow of its own. */
  isHiddenBack?: boolean
  /** Drawn over the content, such as a toast. */
  renderOtherChildren?: () => ReactNode
}

/** The page of a picker. It slides in from the side and covers the screen. */
export function FilterModal(props: FilterModalProps) {
  const {children, containerStyle, renderCustomCloseButton, isHiddenBack, renderOtherChildren, ...layer} = props
  const {animationIn = 'slideInRight', animationOut = 'slideOutRight'} = props
  const {top} = useSafeAreaInsets()
  return (
    <ModalLayer {...layer} animationIn={animationIn} animationOut={animationOut} backdropOpacity={0.2}>
      <View style={[styles.page, containerStyle]}>
        {renderCustomCloseButton ??
          (!isHiddenBack && (
            <View style={[styles.back, {top: top + SPACING.SPACE_16}]}>
              <Back onPress={props.onDismiss} />
            </View>
          ))}
        <View style={styles.content}>{children}</View>
        {renderOtherChildren?.()}
      </View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.WHITE},
  content: {flex: 1},
  back: {position: 'absolute', left: 19, zIndex: 1},
})
