/*
 * Offers the social buttons and a password form in a full-screen modal. When it opens, the last
 * sign-in is read from storage to fill in the form and to choose the phone country. A submit is
 * first checked by `faultOf`, and the values go to `signIn` if no error is found. Errors from both
 * steps are dispatched to the store rather than kept here. Ways out to another screen pass through
 * `leave`, which closes the modal first.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {ANALYTIC_EVENTS, getAppname, LogService} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {HELP_CENTRE, type Navigation, openLinkInappbrowser} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {
  DisplayMessageModal,
  FullScreenModal,
  HelpHeader,
  Link,
  ScrollView,
  SmallText,
  SPACING,
  STYLES,
  TitleText,
  Touchable,
  usePhoneCountry,
} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {AppleButtonSignin} from '../social/AppleButtonSignin'
import {FacebookButtonSignin} from '../social/FacebookButtonSignin'
import {GoogleButtonSignin} from '../social/GoogleButtonSignin'
import {LoginButton} from './LoginButton'
import {LoginFields} from './LoginFields'
import {readLastSignIn, valuesFrom} from './lastSignIn'
import {faultOf, type LoginType, type LoginValues} from './loginRules'
import {useLogin} from './useLogin'

interface LoginModalProps {
  visible: boolean
  closeLoginModal: () => void
  /**
   * Handed in by the screen that shows the modal, and used for the links as well as by `useLogin`.
   */
  navigation: Navigation
}

const LINK = {color: STYLES.PASTEL_GREEN_23}
/**
 * The tabs in the order in which they are shown. `text` is a dictionary key and `label` a fixed
 * name for the accessibility label. `as const` keeps `type` narrow enough to be passed to
 * `change`.
 */
const TYPES = [
  {type: 'EMAIL', text: 'email', label: 'change-type-email'},
  {type: 'PHONE_NUMBER', text: 'telephone_number', label: 'login-type-phone'},
] as const

/** The sign-in as a modal, for screens to which the member returns afterwards. */
function LoginModalForm({visible, closeLoginModal, navigation, ...form}: LoginModalProps & FormInputs) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const [type, setType] = useState<LoginType>('EMAIL')
  // Undefined until the storage has been read, and also after a sign-in by e-mail address, because
  // no number is kept then.
  const [storedCountry, setStoredCountry] = useState<string>()
  const {country, here, select} = usePhoneCountry(storedCountry)
  const {signIn, isSigningIn, buttonOf} = useLogin({
    navigation,
    leave: open => leave(open),
    // The message is shown by the `DisplayMessageModal` inside this modal, so it isn't covered by
    // it.
    showError: error => dispatch(displayError(error)),
  })

  // Taken out of `form` so that the effect can depend on this function alone. `form` is a new
  // object at each render, and as a dependency it would make the effect read the storage and fill
  // in the form again and again.
  const {initialize} = form
  useEffect(() => {
    readLastSignIn().then(last => {
      if (!last) return
      setStoredCountry(last.phone_number?.countryCode)
      // The modal starts with the e-mail tab, so only an e-mail sign-in is filled in. After a
      // sign-in by phone number `username` is '', `valuesFrom` returns {}, and the password stays
      // empty too.
      initialize({...valuesFrom(last, 'EMAIL')})
    })
  }, [initialize])

  // Closes before it navigates, so that the next screen doesn't open beneath the modal. There is
  // no delay between the two, unlike in the login screen.
  function leave(open: () => void) {
    closeLoginModal()
    open()
  }

  function change(next: LoginType) {
    // A press on the chosen tab must not discard what has been typed. A real change resets the
    // form, because an error or a password entered for one identifier may not fit the other.
    if (next === type) return
    setType(next)
    form.reset()
  }

  const title = `${getDico('i_have_account')} ${getAppname()}`
  // Shared by the button and the enter key of the password. `country` is passed separately because
  // it is state of this component and not a value of the form. A fault ends the submit before the
  // service is asked.
  const submit = form.handleSubmit<LoginValues>(values => {
    const fault = faultOf(type, values, country)
    if (fault) dispatch(displayError(fault.error))
    else signIn(type, values, country)
  })

  function resetPassword() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_FORGOT_PASSWORD_FROM_LOGIN)
    // Passes on the chosen tab and country, so the next screen receives the kind of identifier the
    // member was using.
    leave(() => navigation.navigate('ForgotPassword', {loginType: type, selectedCountryPhone: country}))
  }

  return (
    <FullScreenModal visible={visible} onDismiss={closeLoginModal} avoidKeyboard>
      <HelpHeader goBack={closeLoginModal}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <TitleText size={24} lineHeight={32} textAlign="center">
            {title}
          </TitleText>
          <View style={styles.group}>
            <GoogleButtonSignin {...buttonOf('gmail')} />
            <FacebookButtonSignin {...buttonOf('facebook')} />
            <AppleButtonSignin {...buttonOf('apple')} />
          </View>
          <View style={styles.group}>
            <View role="tablist" style={styles.types}>
              {TYPES.map(({type: own, text, label}) => (
                <Touchable
                  key={own}
                  role="tab"
                  aria-selected={own === type}
                  accessibilityLabel={label}
                  onPress={() => change(own)}
                  style={[styles.type, own === type && styles.chosen]}
                >
                  <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>{getDico(text)}</SmallText>
                </Touchable>
              ))}
            </View>
            <LoginFields
              type={type}
              country={country}
              here={here}
              onSelectedCountry={select}
              onSubmit={submit}
              placeholders={[getDico('your_email_here'), getDico('your_password')]}
            />
            <LoginButton isSigningIn={isSigningIn} onPress={submit} />
          </View>
          <View style={styles.links}>
            <Link {...LINK} text={getDico('forgot_password')} textDecorationLine="underline" onPress={resetPassword} />
            <View style={styles.line}>
              <Link
                {...LINK}
                text={getDico('contact_us')}
                onPress={() => leave(() => navigation.navigate('Contact'))}
              />
              <SmallText>{getDico('or')}</SmallText>
              <Link {...LINK} text={getDico('help')} onPress={() => openLinkInappbrowser(HELP_CENTRE)} />
            </View>
            <View style={styles.line}>
              <SmallText>{getDico('no_account_desc')}</SmallText>
              <Link
                {...LINK}
                text={getDico('register_now')}
                onPress={() => leave(() => navigation.navigate('EntityForm'))}
              />
            </View>
          </View>
        </ScrollView>
      </HelpHeader>
      <DisplayMessageModal onlyIOS={false} />
    </FullScreenModal>
  )
}

/**
 * The name is the key of the values in the store. It differs from the 'LoginForm' of the sheet, so
 * the two forms don't share what is typed.
 */
export const LoginModal = Form({form: 'LoginModal'})(LoginModalForm)

const styles = StyleSheet.create({
  page: {gap: SPACING.SPACE_32, padding: SPACING.SPACE_24},
  group: {gap: SPACING.SPACE_16},
  types: {flexDirection: 'row', padding: SPACING.SPACE_4, borderRadius: 1000, backgroundColor: STYLES.PASTEL_GREEN_5},
  type: {flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 1000},
  chosen: {backgroundColor: STYLES.WHITE},
  links: {alignItems: 'center', gap: SPACING.SPACE_16},
  line: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
})
