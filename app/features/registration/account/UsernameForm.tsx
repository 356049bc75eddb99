/*
 * Asks for the name and lets the member continue only with one that the service has accepted. A
 * submit goes through the local checks first and sends a request only for a name that passes them
 * and isn't the last accepted one. The outcome either moves on or leaves the member on the step.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {isUsernameValid, KeyBoardDismiss} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Hint, InputBordered} from '#/app/ui/kit/uiKit'
import {displayError} from '#/core/store/actions/notices'
import {checkUsername, clearRegistrationState} from '#/core/store/actions/signUp'
import {useAnswer} from '../signupForm'
import {SignUpStep} from './SignUpStep'

/** The last accepted name, which isn't checked again. */
let lastAcceptedName = ''

export function UsernameForm({navigation}: ScreenProps<'AddFirstnameSpecial'>) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const name = useAnswer('signUpLogin')
  // Holds the name that was sent, and also serves as the busy flag. The field stays editable
  // during the request, so the two names can differ when the answer arrives.
  const [checkingName, setCheckingName] = useState('')

  function moveOn() {
    KeyBoardDismiss()
    navigation.navigate('BirthdayForm')
  }

  const send = useRequestOutcome('checkUsername', {
    onSuccess() {
      lastAcceptedName = checkingName
      setCheckingName('')
      dispatch(clearRegistrationState())
      // A name changed during the request has not been checked yet.
      if (name.value === checkingName) moveOn()
    },
    // Ends the busy state only. The last accepted name stays valid, because the refusal concerns
    // another one.
    onFailure: () => setCheckingName(''),
  })

  // Blank input, then forbidden characters, then the accepted name: "Inès" is refused without a
  // request, and "Ines" moves on at once if it was the last accepted name.
  function submit() {
    // The keyboard's "next" key also calls submit, so the button's loading state alone wouldn't
    // stop a second request.
    if (checkingName) return
    if (!name.value.trim()) dispatch(displayError('error_firstname_can_not_be_empty'))
    else if (!isUsernameValid(name.value)) dispatch(displayError('pseudo_can_not_include_special_character'))
    else if (name.value === lastAcceptedName) moveOn()
    else {
      setCheckingName(name.value)
      send(checkUsername(name.value))
    }
  }

  return (
    <SignUpStep
      step="AddFirstnameSpecial"
      title="my_name_is"
      scrolls
      button={{onPress: submit, disabled: !name.value, loading: Boolean(checkingName)}}
    >
      <InputBordered
        input={name}
        accessibilityLabel="input-username"
        placeholder={getDico('add_your_first_name')}
        autoComplete="given-name"
        isClearable
        containerStyle={styles.round}
        textInputProps={{autoCorrect: false, returnKeyType: 'next', onSubmitEditing: submit}}
      />
      <Hint>{getDico('description_username')}</Hint>
    </SignUpStep>
  )
}

const styles = StyleSheet.create({round: {borderRadius: 1000}})
