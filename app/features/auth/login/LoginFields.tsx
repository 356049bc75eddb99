/*
 * Lets the member enter an e-mail address or phone number, followed by a password. The inputs
 * belong to the form around them and are tied to it by `name`, so these names must stay equal to
 * the keys of `LoginValues`. The enter key leads from the e-mail field to the password, and from
 * there to `onSubmit`.
 */
import {useRef} from 'react'
import type {TextInput} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {Field, Icon, InputBordered, InputPhone, type PlainInputProps, STYLES} from '#/app/ui/kit/uiKit'
import type {Country} from '#/core/model/reference'
import type {LoginType} from './loginRules'

interface LoginFieldsProps {
  type: LoginType
  /**
   * Held by the parent, which also needs it to check and convert the number. It is not used for an
   * e-mail address.
   */
  country?: Country
  /** The country where the member seems to be. */
  here?: Country
  onSelectedCountry: (country: Country) => void
  /** Called for the enter key of the last field. */
  onSubmit: () => void
  /**
   * Replaces the dictionary texts for both fields at once. The phone field gets no placeholder
   * from here.
   */
  placeholders?: readonly [email: string, password: string]
}

/** The fields for identifier and password, for forms with `LoginValues`. */
export function LoginFields({type, country, here, onSelectedCountry, onSubmit, placeholders}: LoginFieldsProps) {
  const {getDico} = useDictionary()
  const password = useRef<TextInput>(null)
  const [emailText, passwordText] = placeholders ?? [getDico('email'), getDico('password_title')]

  // With `submitBehavior: 'submit'` the e-mail field keeps its focus until the password takes it,
  // so the keyboard doesn't close in between.
  const toNext: PlainInputProps = {
    returnKeyType: 'next',
    submitBehavior: 'submit',
    onSubmitEditing: () => password.current?.focus(),
  }
  // Carries the ref to which `toNext` moves the focus.
  const last: PlainInputProps = {ref: password, returnKeyType: 'go', onSubmitEditing: onSubmit}

  return (
    <>
      {type === 'EMAIL' ? (
        <Field
          name="username"
          component={InputBordered}
          type="email"
          autoComplete="username"
          placeholder={emailText}
          accessibilityLabel="input-username"
          IconStart={<Icon name="IconEmailMyAccount" width={16} height={16} color={STYLES.PASTEL_GREEN_2} />}
          textInputProps={toNext}
        />
      ) : (
        <Field
          name="phone_number"
          component={InputPhone}
          countryCode={country?.id}
          areaCode={country?.phonePrefix}
          flag_url={country?.flag_url}
          onSelectedCountry={onSelectedCountry}
          highlightCountry={here}
          accessibilityLabel="input-phone-number"
          errorStyle={{display: 'none'}}
        />
      )}
      <Field
        name="password"
        component={InputBordered}
        type="password"
        placeholder={passwordText}
        accessibilityLabel="input-password"
        secureEye
        isFilledSecret
        IconStart={<Icon name="IconLockMyProfile" width={16} height={16} color={STYLES.PASTEL_GREEN_2} />}
        textInputProps={last}
      />
    </>
  )
}
