/*
 * Draws a header whose heading stays centred whatever stands beside it, because the back button
 * and the options are positioned absolutely and take no room in the row. The space at the top
 * depends on the device and is worked out once, when the module loads; the row and both sides
 * share it, so they start at the same height.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {getBoxShadow, PADDING_TOP, STYLES} from '#/app/config/theme'
import {device} from '#/platform/device'
import {Back} from '../primitives/Back'
import type {GlyphName} from '../primitives/Glyph'
import {BaseText, ModalTitle} from '../primitives/textStyles'

interface SubScreenHeaderProps {
  heading?: string
  subHeading?: string
  onBack?: () => void
  backIcon?: GlyphName
  /** Shown at the right. */
  options?: ReactNode
  /**
   * Undefined and 0 both leave the height to the content, with the minimum of 45 from the styles.
   */
  height?: number
  shadow?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * The platform is tested first, so `hasNotch` is called on iOS only.
 */
const hasNotch = device.os === 'ios' && device.hasNotch()
const TOP = hasNotch ? PADDING_TOP.IOS_IPX : device.os === 'ios' ? PADDING_TOP.IOS : PADDING_TOP.ANDROID

/** A plain header: the heading in the middle, back at the left, the options at the right. */
export function SubScreenHeader(props: SubScreenHeaderProps) {
  // In the style list below, `faint` has to follow `getBoxShadow()` for its opacity of 0.2 to win,
  // and the caller's `style` comes last, so it can override everything before it.
  const {heading, subHeading, onBack, backIcon = 'chevron-left', options, height, shadow = true, style} = props
  return (
    <View style={[styles.header, height ? {height} : null, shadow && getBoxShadow(), styles.faint, style]}>
      <View style={styles.centre}>
        <ModalTitle role="heading" style={styles.heading}>
          {heading}
        </ModalTitle>
        {subHeading && <BaseText style={styles.subHeading}>{subHeading}</BaseText>}
      </View>
      {onBack && (
        <View style={[styles.side, styles.left]}>
          <Back onPress={onBack} iconName={backIcon} color={STYLES.PRIMARY_COLOR} />
        </View>
      )}
      {options && <View style={[styles.side, styles.right]}>{options}</View>}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    minHeight: 45,
    paddingTop: TOP,
    paddingBottom: hasNotch ? 10 : 5,
    backgroundColor: STYLES.WHITE,
  },
  faint: {shadowOpacity: 0.2},
  centre: {alignItems: 'center'},
  heading: {color: STYLES.PRIMARY_COLOR},
  subHeading: {fontFamily: STYLES.FONT_WORKSANS_R, fontSize: 12, lineHeight: 15, color: STYLES.GREEN},
  side: {position: 'absolute', top: TOP, bottom: 0, justifyContent: 'center'},
  left: {left: 15},
  right: {right: 15},
})
