/*
 * Asks for confirmation before logging out and shows which sign-in method and identity the member
 * will need next time. The connectBy value of the own profile picks an entry from WAYS, which
 * supplies the reminder text, the optional provider name and the icon. The button only calls
 * onLogout, so ending the session is left to the caller.
 */
import {StyleSheet, View} from 'react-native'
import {internationalNumber, type TextKey} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, CenterInfoModal, HeadingText, Icon, type IconName, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {DialogProps} from '../SettingsPage'

/**
 * The keys are values of connectBy. The type includes undefined so that a lookup has to be
 * checked: with an unlisted value the dialog still works, with its button but without a reminder.
 */
const WAYS: Record<string, {reminder: TextKey; name?: TextKey; icon: IconName} | undefined> = {
  email: {reminder: 'description_logout_3_login', name: 'email', icon: 'IconEmailMyAccount'},
  phone: {reminder: 'description_logout_4_login', icon: 'IconPhoneMyAccount'},
  apple: {reminder: 'description_logout_2_login', icon: 'IconAppleSignup'},
  google: {reminder: 'description_logout_1_login', name: 'gmail', icon: 'IconGmail'},
  facebook: {reminder: 'description_logout_1_login', name: 'title_facebook', icon: 'IconFacebookSignup'},
}

const FACEBOOK_BLUE = '#1877F2'

/** Reminds the member how to sign in again. */
export function ConfirmLogout({onLogout, ...dialog}: DialogProps & {onLogout: () => void; disabled: boolean}) {
  const {getDico} = useDictionary()
  const {connectBy = '', email, fbNickname, phoneNumber} = useAppSelector(state => state.monprofil.monprofil)
  const way = WAYS[connectBy]
  const isFacebook = connectBy === 'facebook'
  // With 'facebook' the chip shows the nickname and with 'phone' the formatted number; 'email',
  // 'apple' and 'google' all fall through to the e-mail address.
  const identity = isFacebook ? fbNickname : connectBy === 'phone' ? internationalNumber(phoneNumber) : email
  return (
    <CenterInfoModal {...dialog} btnText="logout" onPress={onLogout}>
      {way && (
        <>
          <HeadingText size={20} lineHeight={28} fontFamily={STYLES.FONT_WORKSANS_M} textAlign="center">
            {getDico(way.reminder, {nameAuthenticate: way.name && getDico(way.name)})}
          </HeadingText>
          <View style={[styles.chip, isFacebook && styles.facebook]}>
            <Icon name={way.icon} isLogout width={23} height={23} />
            <BodyText color={isFacebook ? STYLES.WHITE : STYLES.PASTEL_GREEN_2} style={styles.identity}>
              {identity}
            </BodyText>
          </View>
        </>
      )}
    </CenterInfoModal>
  )
}

/**
 * flexShrink on the identity lets a long address give way beside the icon instead of running out
 * of the chip.
 */
const styles = StyleSheet.create({
  chip: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_12,
    marginTop: SPACING.SPACE_24,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_12,
    borderWidth: 1,
    borderRadius: 28,
    borderColor: STYLES.BORDER_COLOR_2,
  },
  facebook: {borderColor: FACEBOOK_BLUE, backgroundColor: FACEBOOK_BLUE},
  identity: {flexShrink: 1},
})
