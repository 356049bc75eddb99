import {useEffect, useEffectEvent} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useDictionary} from '#/app/config/appHooks'
import {LogService, type Translate} from '#/app/config/appUtils'
import {Icon, LoadingMaterialIndicator, SPACING, STYLES, StyledText, Touchable} from '#/app/ui/kit/uiKit'

/** The tags by which screens tell the buttons apart. */
export type Provider = 'gmail' | 'apple' | 'facebook'

export interface SocialButtonProps {
  /** The submit handler of a form that must be right before the provider is asked. */
  onSubmit?: (callback: (values?: object) => void) => () => void
  /** The button stands on a sign-up screen. */
  register?: boolean
  loading?: boolean
  /** The account is to confirm who the signed-in member is. */
  isVerify?: boolean
  label?: string
  customStyle?: StyleProp<ViewStyle>
  /** Called with true when the provider is asked, and with false when it gave no account. */
  onClickButton?: (isAsked: boolean, provider: Provider | '') => void
  /** When it becomes true, the sign-in starts as if the button was pressed. */
  isCheckedVPN?: boolean
  /** Called by a press in place of the start. */
  onCheckingVPN?: () => void
}

interface Look {
  icon: 'IconGmail' | 'IconAppleSignup' | 'IconFacebookSignup'
  name: string
  isFilled?: boolean
  accessibilityLabel?: string
  /** Counted when somebody signs up by the button. */
  event?: string
  /** Asks the provider and hands its answer to the service. */
  ask: () => void
}

/** A button that signs in with an account elsewhere. */
export function SocialButton({
  icon,
  name,
  isFilled,
  accessibilityLabel,
  event,
  ask,
  ...props
}: SocialButtonProps & Look) {
  const {onSubmit, register, loading = false, label, isCheckedVPN, onCheckingVPN} = props
  const {getDico}: {getDico: Translate} = useDictionary()
  const text = getDico(label ?? 'continue_with_special_service', {name})
  const ink = isFilled ? STYLES.WHITE : STYLES.PASTEL_GREEN_2

  function start() {
    if (!onSubmit) return ask()
    onSubmit(values => {
      if (!values) return
      if (register && event) LogService.sendLogAnalyticEvent(event)
      ask()
    })()
  }

  const startChecked = useEffectEvent(start)
  useEffect(() => {
    if (isCheckedVPN) startChecked()
  }, [isCheckedVPN])

  return (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityLabel && text}
      aria-busy={loading}
      disabled={loading}
      hitSlop={{top: 2, bottom: 2}}
      onPress={onCheckingVPN ?? start}
      style={[styles.button, isFilled && styles.filled, props.customStyle]}
    >
      {loading ? (
        <View style={styles.spinner}>
          <LoadingMaterialIndicator size={24} color={ink} />
        </View>
      ) : (
        <>
          <Icon name={icon} width={ICON} height={ICON} fill={icon === 'IconAppleSignup' ? ink : undefined} />
          <StyledText
            size={14}
            lineHeight={20}
            fontFamily={STYLES.FONT_WORKSANS_SB}
            color={ink}
            textAlign="center"
            style={styles.text}
          >
            {text}
          </StyledText>
          <View style={styles.balance} />
        </>
      )}
    </Touchable>
  )
}

const ICON = 23

const styles = StyleSheet.create({
  button: {
    width: '100%',
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_24,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_2,
    borderRadius: 1000,
    backgroundColor: STYLES.WHITE,
  },
  filled: {backgroundColor: STYLES.BLUE_COLOR_6},
  spinner: {flex: 1, alignItems: 'center'},
  text: {flexShrink: 1},
  // Gives way to a long text.
  balance: {flex: 1, maxWidth: ICON},
})
