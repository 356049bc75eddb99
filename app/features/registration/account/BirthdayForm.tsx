import {useState} from 'react'
import {notOlderEnough, tooOld} from '#/app/helpers/appUtils'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {BirthdayField} from '#/app/ui/kit/uiKit'
import {useAnswer} from '../signupForm'
import {SignUpStep} from './SignUpStep'

/** Asks for the date of birth, and then to confirm the resulting age, because neither can be changed later. */
export function BirthdayForm({navigation}: ScreenProps<'BirthdayForm'>) {
  const birthday = useAnswer('birthday')
  const [confirmingAge, setConfirmingAge] = useState(false)

  function submit() {
    if (confirmingAge) navigation.navigate('OriginForm')
    setConfirmingAge(!confirmingAge)
  }

  return (
    <SignUpStep
      // Another page, with a button of its own: a double tap must not confirm the age.
      key={confirmingAge ? 'age' : 'date'}
      step="BirthdayForm"
      title="my_age_title"
      scrolls
      onBack={confirmingAge ? () => setConfirmingAge(false) : undefined}
      button={{onPress: submit, disabled: notOlderEnough(birthday.value) || tooOld(birthday.value)}}
    >
      <BirthdayField input={birthday} isShowAge={confirmingAge} />
    </SignUpStep>
  )
}
