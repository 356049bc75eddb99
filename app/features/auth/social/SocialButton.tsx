import {useEffect, useEffectEvent} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {LogService, type Translate} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {Icon, LoadingMaterialIndicator, SPACING, STYLES, StyledText, Touchable} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {checkGoogleApple, type SocialSigninPayload} from '#/core/store/actions/session'
import {Cancelled} from '#/platform/signIn/cancelled'
import {Unavailable} from '#/platform/vendors/unavailable'

/** The names by which screens distinguish the buttons. */
export type Provider = 'gmail' | 'apple' | 'facebook'

export interface SocialButtonProps {
  /** The submit handler of a form that must be valid before the provider is asked. */
  onSubmit?: (callback: (values?: object) => void) => () => void
  /** The button is on a sign-up screen. */
  register?: boolean
  loading?: boolean
  /** The account is used to verify the signed-in member. */
  isVerify?: boolean
  label?: string
  customStyle?: StyleProp<ViewStyle>
  /** Called with true when the provider is asked, and with false if it returned no account. */
  onClickButton?: (isAsked: boolean, provider: Provider | '') => void
  /** When this becomes true, the sign-in starts as if the button had been pressed. */
  isCheckedVPN?: boolean
  /** If given, a press calls this instead of starting the sign-in. */
  onCheckingVPN?: () => void
}

interface Look {
  provider: Provider
  icon: 'IconGmail' | 'IconAppleSignup' | 'IconFacebookSignup'
  name: string
  isFilled?: boolean
  accessibilityLabel?: string
  /** The analytics event for a sign-up with the button. */
  event?: string
  /** Asks the provider for the account. Resolves to a text that explains the reason if there is none. */
  ask: () => Promise<SocialSigninPayload | string>
}

/**
 * A button that signs in with the account of a provider. Sends the provider's answer to the service, and shows
 * failures.
 */
export function SocialButton({
  provider,
  icon,
  name,
  isFilled,
  accessibilityLabel,
  event,
  ask,
  ...props
}: SocialButtonProps & Look) {
  const {onSubmit, register, loading = false, label, isCheckedVPN, onCheckingVPN, onClickButton} = props
  const dispatch = useDispatch()
  const {getDico}: {getDico: Translate} = useDictionary()
  const text = getDico(label ?? 'continue_with_special_service', {name})
  const ink = isFilled ? STYLES.WHITE : STYLES.PASTEL_GREEN_2

  function reasonFor(failure: unknown) {
    if (failure instanceof Cancelled) return ''
    if (failure instanceof Unavailable) return failure.message
    return getDico('an_error_occurred_while_logging_in_please_try_again', {value: name})
  }

  async function askProvider() {
    onClickButton?.(true, provider)
    const answer = await ask().catch(reasonFor)
    if (typeof answer === 'object') {
      dispatch(checkGoogleApple(answer, props.isVerify ?? false))
      return
    }
    onClickButton?.(false, '')
    if (answer) dispatch(displayError(answer))
  }

  function start() {
    if (!onSubmit) return askProvider()
    onSubmit(values => {
      if (!values) return
      if (register && event) LogService.sendLogAnalyticEvent(event)
      askProvider()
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
  // Shrinks for a long text.
  balance: {flex: 1, maxWidth: ICON},
})
