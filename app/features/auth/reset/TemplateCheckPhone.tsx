/*
 * Draws the first step of the reset, with either an e-mail field or a phone field, and a link that
 * switches between them. The parent owns the choice of form and the submit, while the values and
 * their errors come from the form REQUEST_FORM. Both variants share the error line, the send
 * button and the layout, and only their texts and field differ.
 */
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {Field, FieldError, Icon, InputBordered, SmallText, STYLES, usePhoneCountry} from '#/app/ui/kit/uiKit'
import type {Country} from '#/core/model/reference'
import {PhoneNumberField} from '../codes/PhoneNumberField'
import {Card, MainButton, TextLink} from '../codes/pieces'
import {ResetStep} from './ResetStep'
import {REQUEST_FORM, validatePhone} from './resetRules'
import {useShownError} from './useShownError'

interface TemplateCheckPhoneProps {
  isEmail: boolean
  /**
   * Only its id is used, to preselect the country of the phone form.
   */
  firstCountry?: Country
  isLoading: boolean
  /**
   * Runs from the send button and, in the e-mail form, also from the keyboard's send key. That key
   * has no handler while isLoading is true.
   */
  onSubmit: () => void
  /** Switches between the e-mail form and the phone form. */
  onSwitch: () => void
  goBack: () => void
}

export function TemplateCheckPhone({isEmail, firstCountry, isLoading, onSubmit, ...props}: TemplateCheckPhoneProps) {
  const {getDico} = useDictionary()
  // Called for the e-mail form too, as React needs the same hooks in the same order on each
  // render.
  const choice = usePhoneCountry(firstCountry?.id)
  // The validator reports on both fields at once, so an e-mail form without a number also has the
  // error error_empty_phone_number. Naming just the visible field keeps that one off the screen.
  // The message appears below the field in both forms, which is why PhoneNumberField is told not
  // to show its own.
  const error = useShownError(REQUEST_FORM, validatePhone, isEmail ? 'email' : 'phoneNumber')
  // Colours the text and the placeholder of the e-mail field; undefined hands the choice back to
  // the input.
  const errorInk = error ? STYLES.ERROR_COLOR_1 : undefined

  return (
    <ResetStep
      title={getDico('forgot_password')}
      subtitle={getDico(isEmail ? 'fogot_password_description' : 'phone_fogot_password_description')}
      goBack={props.goBack}
    >
      <Card>
        {isEmail ? (
          <Field
            name="email"
            component={InputBordered}
            type="email"
            placeholder="nour@example.com"
            accessibilityLabel="input-email"
            IconStart={<Icon name="IconEmailMyAccount" width={16} height={16} color={STYLES.PASTEL_GREEN_2} />}
            borderColorError={STYLES.ERROR_COLOR_BORDER}
            textColor={errorInk}
            customPlaceholderColor={errorInk}
            containerStyle={Boolean(error) && styles.faulty}
            textInputProps={{returnKeyType: 'send', onSubmitEditing: isLoading ? undefined : onSubmit}}
          />
        ) : (
          <PhoneNumberField choice={choice} showError={false} />
        )}
        {error ? (
          <FieldError text={error} accessibilityLabel="error-content-forgot-password" containerStyle={styles.error} />
        ) : null}
        <MainButton
          text={getDico('send_code')}
          accessibilityLabel="btn-send-code"
          loading={isLoading}
          onPress={onSubmit}
        />
        {/* Each form has its own link: a double tap must not lead back. */}
        <View key={isEmail ? 'email' : 'phone'}>
          <SmallText textAlign="center">
            {getDico(isEmail ? 'dont_have_access_to_your_email' : 'dont_have_access_to_your_phone')}
          </SmallText>
          <TextLink text={getDico('try_another_way')} accessibilityLabel="try-another-way" onPress={props.onSwitch} />
        </View>
      </Card>
    </ResetStep>
  )
}

const styles = StyleSheet.create({
  faulty: {backgroundColor: STYLES.PINK_COLOR_6},
  error: {marginTop: 0, backgroundColor: STYLES.TRANSPARENT},
})
