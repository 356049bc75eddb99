/*
 * Supplies two pieces for account forms: a captioned input with a password and an email variant,
 * and a notice with a link to customer service that stands in for the inputs. Neither keeps state
 * of its own. The input is tied to its form through `name`, and the notice tells its parent
 * through `onLeave` that the page should close.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {BodyText, Field, Icon, InlineLink, InputTextUnderline, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {openContactServicePopup} from '#/core/store/actions/myProfile'
import {AFTER_DIALOG_MS} from '../SettingsPage'

interface AccountFieldProps {
  name: string
  /**
   * Stands above the input and so stays readable while the member types, whereas the placeholder
   * gives way to the text.
   */
  caption: string
  placeholder: string
  type: 'password' | 'email'
}

export function AccountField({name, caption, placeholder, type}: AccountFieldProps) {
  // Decides all that differs between the variants: a password gets `secureEye` and the lock icon,
  // an address gets the email keyboard and the check icon.
  const isPassword = type === 'password'
  return (
    <View style={styles.field}>
      <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>{caption}</SmallText>
      <Field
        name={name}
        component={InputTextUnderline}
        type={type}
        placeholder={placeholder}
        keyboardType={isPassword ? undefined : 'email-address'}
        secureEye={isPassword}
        isDislayCheckIcon={!isPassword}
        isDark
        newDesign
        bordered
        isNewEye
        isCheckLeftComponent
        hideForgotPass
        showErrorSpecial
        containerStyle={styles.pill}
        leftComponent={({isError}) => (
          <Icon
            name={isPassword ? 'IconLockSubscription' : 'IconChangeEmail'}
            color={isError ? STYLES.ERROR_COLOR_1 : STYLES.PASTEL_GREEN_3}
          />
        )}
      />
    </View>
  )
}

/** Replaces the form for an account that was created through Apple, Google or Facebook. */
export function ManagedByProvider({provider, onLeave}: {provider: string; onLeave: () => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()

  function write() {
    // Leaves first and asks for the popup after the delay, so that the page has time to go before
    // the popup comes.
    onLeave()
    // A plain timer, because this page is unmounted before it ends.
    setTimeout(() => dispatch(openContactServicePopup()), AFTER_DIALOG_MS)
  }

  return (
    <View style={styles.field}>
      <BodyText textAlign="center">{getDico('power_by_third_party', {name: capitalize(provider)})}</BodyText>
      <BodyText textAlign="center" color={STYLES.PASTEL_GREEN_1} fontFamily={STYLES.FONT_WORKSANS_SB}>
        <InlineLink onPress={write}>{getDico('contact_customer_service')}</InlineLink>
      </BodyText>
    </View>
  )
}

/**
 * The radius of 24 is half the height of 48, which gives the input fully round ends.
 */
const styles = StyleSheet.create({field: {gap: SPACING.SPACE_8}, pill: {height: 48, borderRadius: 24}})
