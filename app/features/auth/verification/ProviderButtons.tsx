/*
 * Lays out the provider buttons for the platform, with Apple and the dividing line on iOS alone,
 * and gives them shared props. A press goes up through onPress and comes back down as pressed,
 * which decides where the spinner shows.
 */
import {StyleSheet, View} from 'react-native'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {OrLine, SPACING} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {AppleButtonSignin} from '../social/AppleButtonSignin'
import {FacebookButtonSignin} from '../social/FacebookButtonSignin'
import {GoogleButtonSignin} from '../social/GoogleButtonSignin'
import type {Provider, SocialButtonProps} from '../social/SocialButton'

interface ProviderButtonsProps {
  /** The provider whose button was pressed last. */
  pressed: Provider | ''
  onPress: (provider: Provider) => void
}

/** The buttons of the providers with which a member can verify the account. */
export function ProviderButtons({pressed, onPress}: ProviderButtonsProps) {
  const {getDico} = useDictionary()
  // One flag covers all three providers, so it is paired with pressed; alone it would set every
  // button to loading.
  const isChecking = useAppSelector(state => state.checkGoogleApple.isFetching)
  const isIos = device.os === 'ios'

  const buttonOf = (own: Provider): SocialButtonProps => ({
    isVerify: true,
    loading: isChecking && pressed === own,
    // Buttons also call this with false after a cancelled or failed try, which is not a press to
    // report.
    onClickButton: isAsked => isAsked && onPress(own),
    customStyle: styles.button,
  })

  return (
    <View style={styles.buttons}>
      {isIos && <AppleButtonSignin {...buttonOf('apple')} />}
      <GoogleButtonSignin {...buttonOf('gmail')} label={getDico('continue_with_special_service', {name: 'Gmail'})} />
      {isIos && <OrLine text={getDico('or_continue_with')} />}
      <FacebookButtonSignin {...buttonOf('facebook')} />
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: {gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_16},
  button: {minHeight: 48},
})
