/*
 * Renders a filled button with an icon in front of its label. The caller can swap the icon, hide
 * it or restyle the parts, since custom styles come after the defaults. While loading, the spinner
 * replaces icon and label together and the button is disabled.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, type ViewStyle} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {heightPercentageToDP, responsiveFontWidth, widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {Icon} from '#/app/ui/icons/Icon'
import {Touchable} from '../primitives/Touchable'
import {BaseText} from '../primitives/textStyles'
import {LoadingMaterialIndicator} from './LoadingMaterialIndicator'

interface ButtonIconProps {
  label?: string
  /**
   * Shown unless this is false. It hides a custom icon as well as the default one.
   */
  showIcon?: boolean
  onPress?: () => void
  isLoading?: boolean
  disable?: boolean
  /**
   * Null and undefined both bring back the default icon, so passing null does not remove it. Use
   * showIcon for that.
   */
  customIcon?: ReactNode
  customWrapStyle?: StyleProp<ViewStyle>
  customTitleStyle?: StyleProp<TextStyle>
  loadingColor?: string
  accessible?: boolean
  /**
   * Falls back to the label when null or undefined; an empty string is kept as it is.
   */
  accessibilityLabel?: string
}

/**
 * Computed once, when the module loads, so the icon keeps this size if the window changes.
 */
const ICON = widthPercentageToDP(6)

export function ButtonIcon(props: ButtonIconProps) {
  const {label, showIcon = true, isLoading, loadingColor = STYLES.WHITE} = props
  const icon = props.customIcon ?? <Icon name="IconSendEmail" width={ICON} height={ICON} />
  return (
    <Touchable
      onPress={props.onPress}
      disabled={isLoading || props.disable}
      aria-busy={Boolean(isLoading)}
      accessible={props.accessible}
      accessibilityLabel={props.accessibilityLabel ?? label}
      style={[styles.button, props.customWrapStyle]}
    >
      {isLoading ? (
        <LoadingMaterialIndicator color={loadingColor} />
      ) : (
        <>
          {showIcon && icon}
          <BaseText style={[styles.label, props.customTitleStyle]}>{label}</BaseText>
        </>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: heightPercentageToDP(2),
    borderRadius: widthPercentageToDP(2),
    backgroundColor: STYLES.PASTEL_GREEN_1,
  },
  label: {
    marginHorizontal: widthPercentageToDP(2.5),
    fontFamily: STYLES.FONT_AVENIR_DB,
    fontSize: responsiveFontWidth(4.9),
    color: STYLES.WHITE,
    textTransform: 'uppercase',
  },
})
