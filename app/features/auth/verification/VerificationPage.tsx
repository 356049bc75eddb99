import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {BodyText, FullScreenModal, Icon, KeyboardAware, SPACING, STYLES, TitleText, Touchable} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'

interface VerificationPageProps {
  visible: boolean
  /** Also called when a banner or push message opens a screen, which would be hidden behind the popup. */
  onClose: () => void
  /** Called for the arrow and the back key, instead of `onClose`. */
  onBack?: () => void
  hasArrow?: boolean
  children: ReactNode
}

/** The full screen on which a member verifies the account. */
export function VerificationPage(props: VerificationPageProps) {
  const {visible, onClose, onBack = onClose, hasArrow = true, children} = props
  const {top, bottom} = useSafeAreaInsets()
  return (
    <FullScreenModal visible={visible} onDismiss={onClose} onBackButtonPress={onBack} style={styles.page}>
      <View style={[styles.top, {paddingTop: top || SPACING.SPACE_16}, device.os === 'ios' && styles.band]}>
        <View style={styles.room}>
          {hasArrow && (
            <Touchable
              // A double tap on the arrow that leads back to an earlier step must not close the page too.
              series={onBack === onClose ? 'close verification' : 'step back'}
              onPress={onBack}
              accessibilityLabel="icon-back"
              style={styles.arrow}
            >
              <Icon name="IconBackMyAccount" color={STYLES.PASTEL_GREEN_2} />
            </Touchable>
          )}
        </View>
      </View>
      <KeyboardAware isKeyboardAware>
        <View style={[styles.body, {paddingBottom: bottom + SPACING.SPACE_24}]}>{children}</View>
      </KeyboardAware>
    </FullScreenModal>
  )
}

/** The picture, title and text at the top of each step. */
export const Headline = ({picture, title, text}: {picture: ReactNode; title: string; text?: string}) => (
  <View style={styles.headline}>
    <View style={styles.picture}>{picture}</View>
    <TitleText size={24} lineHeight={32} textAlign="center">
      {title}
    </TitleText>
    {text ? <BodyText textAlign="center">{text}</BodyText> : null}
  </View>
)

const styles = StyleSheet.create({
  page: {backgroundColor: STYLES.GRAY_COLOR_5},
  top: {paddingHorizontal: SPACING.SPACE_16},
  band: {
    paddingBottom: SPACING.SPACE_12,
    borderBottomLeftRadius: 32,
    borderBottomRightRadius: 32,
    backgroundColor: STYLES.WHITE,
  },
  room: {height: 48},
  arrow: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  body: {gap: SPACING.SPACE_24, paddingTop: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_16},
  headline: {alignItems: 'center', gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_16},
  picture: {marginBottom: SPACING.SPACE_16},
})
