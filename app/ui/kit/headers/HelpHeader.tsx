/*
 * Frames a screen with a status bar, a header of three parts and the children below. The left side
 * holds a back button if `goBack` is given, and the right side holds either the close button or
 * the help button, never both. It keeps no state: presses go to the caller's callbacks, and the
 * help button runs its own sheet.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {getDico} from '#/app/i18n/getDico'
import {Icon} from '#/app/ui/icons/Icon'
import {checkAppQuorisant} from '#/core/config/brand'
import {CustomStatusBar} from '../primitives/CustomStatusBar'
import {Glyph} from '../primitives/Glyph'
import {Touchable} from '../primitives/Touchable'
import {IconHelpModal} from './IconHelpModal'

interface HelpHeaderProps {
  children?: ReactNode
  styleContainer?: StyleProp<ViewStyle>
  /** Replaces the brand's name. */
  elementCenter?: ReactNode
  /**
   * Without it the left side stays empty but keeps its width, so the centre doesn't move.
   */
  goBack?: () => void
  /**
   * Takes the place of the help button even if `isHelpIcon` is set.
   */
  closeAction?: () => void
  /** Shows the help button, unless there is a `closeAction`. */
  isHelpIcon?: boolean
  /**
   * Handed on to the help button, so it has no effect while that is hidden.
   */
  onOpenHelpLink?: () => void
}

/** A whole screen with the brand's name at the top, for moments in which the app can't be used. */
export function HelpHeader(props: HelpHeaderProps) {
  const {children, styleContainer, elementCenter, goBack, closeAction, isHelpIcon, onOpenHelpLink} = props
  const {bottom} = useSafeAreaInsets()
  // `styleContainer` follows the bottom inset, so a `paddingBottom` in it replaces the inset
  // instead of adding to it. The close button has the same label as the help button,
  // "help-button", and only its hint tells them apart.
  return (
    <CustomStatusBar backgroundColor={STYLES.WHITE} barStyle="dark-content">
      <View style={[styles.screen, {paddingBottom: bottom}, styleContainer]}>
        <View style={styles.header}>
          <View style={styles.side}>
            {goBack && (
              <Touchable onPress={goBack} hitSlop={15} accessibilityLabel="back-button" style={styles.button}>
                <Icon name="IconBackMyAccount" color={STYLES.PASTEL_GREEN_2} />
              </Touchable>
            )}
          </View>
          {elementCenter ?? <Icon name={checkAppQuorisant() ? 'IconTextQuorisant' : 'IconTextVelunora'} />}
          <View style={styles.side}>
            {isHelpIcon && !closeAction && <IconHelpModal onOpenHelpLink={onOpenHelpLink} />}
            {closeAction && (
              <Touchable
                onPress={closeAction}
                hitSlop={15}
                accessibilityLabel="help-button"
                accessibilityHint={getDico('close')}
                style={styles.button}
              >
                <Glyph name="close" size={22} color={STYLES.PASTEL_GREEN_2} />
              </Touchable>
            )}
          </View>
        </View>
        {children}
      </View>
    </CustomStatusBar>
  )
}

/**
 * Both sides measure 40 by 40, full or empty, which keeps the middle centred. The buttons fill
 * them by `flex: 1`.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_6},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SPACING.SPACE_16,
    paddingTop: SPACING.SPACE_8,
    paddingBottom: SPACING.SPACE_16,
    borderBottomLeftRadius: SPACING.SPACE_32,
    borderBottomRightRadius: SPACING.SPACE_32,
    backgroundColor: STYLES.WHITE,
  },
  side: {width: 40, height: 40},
  button: {flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 20},
})
