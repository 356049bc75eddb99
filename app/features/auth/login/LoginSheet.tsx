/*
 * Asks for identifier and password in a bottom sheet that is open while `type` is set. The parent
 * owns the type, the fault and the sign-in, while the form values and the phone country live here
 * and are handed over at a submit. When the sheet opens, the form is filled in from the last
 * sign-in unless it already holds values worth keeping. A fault from the parent comes back in two
 * places: `validate` turns it into an error of its field, and `LoginError` shows it below the
 * button.
 */
import {useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {
  BottomModal,
  HeadingText,
  Link,
  ScrollView,
  SmallText,
  SPACING,
  STYLES,
  usePhoneCountry,
} from '#/app/ui/kit/uiKit'
import type {Country} from '#/core/model/reference'
import {LoginButton} from './LoginButton'
import {LoginError} from './LoginError'
import {LoginFields} from './LoginFields'
import {type LastSignIn, valuesFrom} from './lastSignIn'
import {errorsOf, type LoginFault, type LoginType, type LoginValues} from './loginRules'

interface LoginSheetProps {
  /** Without a type the sheet is closed. */
  type?: LoginType
  /**
   * Compared by identity, so the parent should pass the same object as long as the data is the
   * same.
   */
  last?: LastSignIn
  fault?: LoginFault
  isSigningIn: boolean
  /**
   * Receives the country as well, because the typed number is in the national format and can't be
   * converted without it.
   */
  onSubmit: (values: LoginValues, country?: Country) => void
  onDismiss: () => void
  onForgotPassword: (country?: Country) => void
  onRegister: () => void
}

/** The sheet with identifier and password over the login screen. */
function LoginForm(props: LoginSheetProps & FormInputs) {
  const {type, last, fault, isSigningIn, onSubmit, handleSubmit, initialize} = props
  const {getDico} = useDictionary()
  const {country, here, select} = usePhoneCountry(last?.phone_number?.countryCode)

  // Remembered so that typed values are kept when the member follows a link and returns.
  const filled = useRef<{type: LoginType; last?: LastSignIn}>(undefined)
  // An effect event, so it sees the newest `last` without making the effect depend on it. A new
  // `last` alone never overwrites an open form; it counts the next time the sheet opens.
  const fill = useEffectEvent(() => {
    // Closing through a link leaves `filled` in place, so reopening with the same type and `last`
    // ends here and keeps the typed values. If the type goes from 'EMAIL' to 'PHONE_NUMBER', the
    // form is filled in anew.
    if (!type || (type === filled.current?.type && last === filled.current.last)) return
    initialize({...valuesFrom(last, type)})
    filled.current = {type, last}
  })
  useEffect(() => {
    if (type) fill()
  }, [type])

  function dismiss() {
    // A dismissal by the member drops what was typed: the next opening finds nothing remembered
    // and fills in the form again.
    filled.current = undefined
    props.onDismiss()
  }

  const submit = handleSubmit<LoginValues>(values => onSubmit(values, country))
  return (
    <BottomModal visible={Boolean(type)} onDismiss={dismiss} showClose avoidKeyboard>
      <HeadingText role="heading" style={styles.title}>
        {capitalize(getDico('login_title'))}
      </HeadingText>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.content}>
        <View style={styles.form}>
          {type && (
            <LoginFields type={type} country={country} here={here} onSelectedCountry={select} onSubmit={submit} />
          )}
          <LoginButton isSigningIn={isSigningIn} onPress={submit} />
        </View>
        <LoginError form="LoginForm" fault={fault} />
        <View style={styles.links}>
          <Link
            text={getDico('forgot_password')}
            color={STYLES.PASTEL_GREEN_2}
            textDecorationLine="underline"
            onPress={() => props.onForgotPassword(country)}
          />
          <View style={styles.register}>
            <SmallText>{getDico('you_dont_have_an_account')}</SmallText>
            <Link
              text={getDico('register_for_free')}
              color={STYLES.PASTEL_GREEN_23}
              font={STYLES.FONT_WORKSANS_SB}
              textStyle={styles.link}
              onPress={props.onRegister}
            />
          </View>
        </View>
      </ScrollView>
    </BottomModal>
  )
}

/**
 * The name is the key in the store under which `LoginError` looks up the values, so both must be
 * the same.
 */
export const LoginSheet = Form<LoginSheetProps>({
  form: 'LoginForm',
  // Gives an error as long as the field still has the value that was rejected. A fault without a
  // field gives none here, and `LoginError` alone shows it.
  validate: (values, {fault}) => errorsOf(values, fault),
})(LoginForm)

const styles = StyleSheet.create({
  // In line with the close button.
  title: {marginTop: -22, marginRight: SPACING.SPACE_32},
  // Larger than the content by the touch area around the links. Otherwise the sheet could be scrolled by that much.
  scroll: {flexGrow: 0, flexShrink: 1, margin: -SPACING.SPACE_12, marginTop: SPACING.SPACE_16},
  content: {padding: SPACING.SPACE_12, paddingTop: SPACING.SPACE_4},
  form: {gap: SPACING.SPACE_16},
  links: {alignItems: 'center', gap: SPACING.SPACE_16},
  link: {lineHeight: 20},
  register: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: SPACING.SPACE_4},
})
