/*
 * Draws the submit button of a sign-in form, with its colour and loading state both taken from one
 * flag. The caller owns that flag and the press handler.
 */
import {StyleSheet} from 'react-native'
import {capitalize} from '#/app/config/helpers/text/texts'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {ButtonLoading} from '#/app/ui/kit/buttons/ButtonLoading'

/** Under an identifier and a password. Grey while the service is being asked. */
export function LoginButton({isSigningIn, onPress}: {isSigningIn: boolean; onPress: () => void}) {
  const {getDico} = useDictionary()
  return (
    <ButtonLoading
      accessibilityLabel="login"
      textButton={capitalize(getDico('i_log_in'))}
      textTransform="none"
      loading={isSigningIn}
      onPress={onPress}
      colorText={STYLES.GRAY_COLOR_17}
      style={isSigningIn ? styles.waiting : styles.ready}
    />
  )
}

/**
 * Border and background get the same colour, so the border doesn't stand out in either state.
 */
const filled = (color: string) => ({backgroundColor: color, borderColor: color})

const styles = StyleSheet.create({ready: filled(STYLES.PASTEL_GREEN_20), waiting: filled(STYLES.GRAY_COLOR_3)})
