/*
 * Asks for a phone number and hands it to the parent once it passes the checks. Form runs validate
 * on the values and the props, and handleSubmit then passes the number to onNumber. Progress of
 * the request comes back through the checkPhoneNumberVerify slice, which sets the button to
 * loading.
 */
import {StyleSheet, View} from 'react-native'
import {getAppname, type PhoneInputValue} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {Icon, SmallText, SPACING, STYLES, type usePhoneCountry} from '#/app/ui/kit/uiKit'
import {PhoneNumberField} from '../codes/PhoneNumberField'
import {validNumberOf} from '../codes/phoneRules'
import {Card, MainButton} from '../codes/pieces'
import {Headline} from './VerificationPage'

interface NumberValues {
  phoneNumber?: PhoneInputValue
}

interface PhoneNumberStepProps {
  /**
   * True when a number is being replaced, which changes the texts but not the checks.
   */
  isUpdate: boolean
  /** The current number of the account. */
  ownNumber?: string
  choice: ReturnType<typeof usePhoneCountry>
  onNumber: (number?: PhoneInputValue) => void
}

/**
 * Each message is a dictionary key, and an empty string stands for no error. The comparison uses
 * the result of validNumberOf, not the typed text: 0612345678 typed under +33 becomes
 * +33612345678, which can equal ownNumber, while 0612 ends earlier as phone_number_invalid.
 */
function validate({phoneNumber}: NumberValues, {ownNumber}: PhoneNumberStepProps) {
  if (!phoneNumber?.valueInput) return {phoneNumber: 'error_empty_phone_number'}
  const number = validNumberOf(phoneNumber)
  if (!number) return {phoneNumber: 'phone_number_invalid'}
  return {phoneNumber: number === ownNumber ? 'number_already_associated_with_your_account' : ''}
}

function NumberStep({isUpdate, choice, onNumber, handleSubmit, initialized}: PhoneNumberStepProps & FormInputs) {
  const {getDico} = useDictionary()
  const isSending = useAppSelector(state => state.checkPhoneNumberVerify.isFetching)
  return (
    <>
      <Headline
        picture={<Icon name="IconPhone" />}
        title={getDico(isUpdate ? 'modify_your_number' : 'verify_your_account')}
        text={getDico(isUpdate ? 'verify_code_will_be_sent_to_your_phone_number' : 'des_verify_your_account')}
      />
      <Card>
        {/* Rendered only once the form is filled, or the field would overwrite the last number with an empty one. */}
        {initialized && <PhoneNumberField choice={choice} />}
        <MainButton
          text={getDico('send_code')}
          loading={isSending}
          onPress={handleSubmit(({phoneNumber}: NumberValues) => onNumber(phoneNumber))}
        />
        <View style={styles.promise}>
          <Icon name="IconBlockWhite" fillColor={STYLES.GRAY_COLOR_2} />
          <SmallText style={styles.text}>
            {getDico('phone_number_will_be_hidden_on_profile_and_dont_share_to_third_party', {app_name: getAppname()})}
          </SmallText>
        </View>
      </Card>
    </>
  )
}

/**
 * Form gives validate the props as its second argument, which is how the check knows ownNumber.
 */
export const PhoneNumberStep = Form<PhoneNumberStepProps>({form: 'editPhoneNumberForm', validate})(NumberStep)

const styles = StyleSheet.create({
  promise: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12},
  text: {flex: 1},
})
