/*
 * Draws the button that submits the login sheet and the login modal. Its fill depends on
 * `isSigningIn` alone, and the caller decides what a press does.
 */
import {StyleSheet} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {ButtonLoading, STYLES} from '#/app/ui/kit/uiKit'

/** The button below identifier and password. Grey during the sign-in. */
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
 * Sets border and background together, because a border in another colour would show as an outline
 * around the fill.
 */
const filled = (color: string) => ({backgroundColor: color, borderColor: color})

const styles = StyleSheet.create({ready: filled(STYLES.PASTEL_GREEN_20), waiting: filled(STYLES.GRAY_COLOR_3)})
