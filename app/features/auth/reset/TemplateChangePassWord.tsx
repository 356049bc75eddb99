/*
 * Shows the two password fields, one common error above them and the submit button. It holds no
 * values itself: the fields write to the form PASSWORD_FORM, from which useShownError reads them
 * back, and the caller supplies the submit handler. The enter key leads from the first field to
 * the second and from there to the submit.
 */
import {useRef} from 'react'
import {StyleSheet, type TextInput, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {Field, Icon, InputBordered, type PlainInputProps, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {Card, MainButton, ShowErrorVerify} from '../codes/pieces'
import {ResetStep} from './ResetStep'
import {PASSWORD_FORM, validateChangePass} from './resetRules'
import {useShownError} from './useShownError'

interface TemplateChangePassWordProps {
  isLoading: boolean
  onSubmit: () => void
  /**
   * Called from the eye icon of either field, without saying which one.
   */
  onPressEye: () => void
  goBack: () => void
}

export function TemplateChangePassWord({isLoading, onSubmit, onPressEye, goBack}: TemplateChangePassWordProps) {
  const {getDico} = useDictionary()
  // The fields are checked in this order and the first error wins. Two different passwords give
  // both fields the same error, which is thus shown once.
  const error = useShownError(PASSWORD_FORM, validateChangePass, 'password', 'confirmPassword')
  const confirmation = useRef<TextInput>(null)

  // Builds one field; enterKey holds the text input props in which the two differ. For the second
  // field these include the ref, and a submit handler that is left out while a request is running,
  // so that the key cannot send it twice.
  const field = (name: string, label: string, placeholder: string, enterKey: PlainInputProps) => (
    <View style={styles.field}>
      <SmallText>{label}</SmallText>
      <Field
        name={name}
        component={InputBordered}
        type="password"
        autoComplete="new-password"
        placeholder={placeholder}
        accessibilityLabel="input-password"
        secureEye
        onCallBackSecureTextEntry={onPressEye}
        IconStart={<Icon name="IconLockMyProfile" width={16} height={16} color={STYLES.PASTEL_GREEN_2} />}
        textInputProps={enterKey}
      />
    </View>
  )

  return (
    <ResetStep title={getDico('new_password')} goBack={goBack}>
      <Card>
        <ShowErrorVerify error={error} />
        {field('password', getDico('new_password'), getDico('password_here'), {
          returnKeyType: 'next',
          submitBehavior: 'submit',
          // With submitBehavior 'submit' the first input is not blurred by the enter key, so the
          // focus can move straight on to the second.
          onSubmitEditing: () => confirmation.current?.focus(),
        })}
        {field('confirmPassword', getDico('re_enter_new_password'), getDico('confirm_password_here'), {
          ref: confirmation,
          returnKeyType: 'go',
          onSubmitEditing: isLoading ? undefined : onSubmit,
        })}
        <MainButton text={getDico('reset_my_password')} loading={isLoading} onPress={onSubmit} />
      </Card>
    </ResetStep>
  )
}

const styles = StyleSheet.create({field: {gap: SPACING.SPACE_8}})
