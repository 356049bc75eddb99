/*
 * Offers the change of password as a dialog, and also as a route that shows the same dialog
 * permanently open. The dialog holds the form, or a notice for members who signed up through a
 * provider. Submitting passes both passwords to an action and closes the dialog through `onSent`.
 */
import {capitalize, sentence} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {FullScreenModal} from '#/app/ui/kit/uiKit'
import {submitChangePassword} from '#/core/store/actions/passwords'
import {Card, type DialogProps, PageButton, SettingsPage} from '../SettingsPage'
import {AccountField, ManagedByProvider} from './accountFields'
import {validatePasswords} from './accountRules'

function Passwords({handleSubmit, reset, onSent}: FormInputs & {onSent: () => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const mayEdit = useAppSelector(state => state.monprofil.monprofil.editPassword)
  // Uses one text for both the caption, which gets a colon, and the placeholder.
  const named = (key: string) => ({caption: sentence(getDico(key), ':'), placeholder: getDico(key)})

  // `onSent` means that the request was handed over, not that it succeeded: the dialog closes
  // without waiting for the outcome. The values are taken out of the form beforehand, so `reset`
  // can't empty what is being sent.
  const submit = handleSubmit<{passwd: string; new_data: string}>(({passwd, new_data}) => {
    dispatch(submitChangePassword({passwd, new_data}))
    reset()
    onSent()
  })

  return (
    <Card>
      <AccountField name="passwd" type="password" {...named('current_password')} />
      <AccountField name="new_data" type="password" {...named('new_password')} />
      <PageButton title={capitalize(getDico('validate'))} disabled={!mayEdit} onPress={submit} />
    </Card>
  )
}

/**
 * Created once, outside the components. Wrapping during a render would give a new component type
 * each time, and React would remount the form and lose what was typed.
 */
const PasswordForm = Form({form: 'ChangePassForm', validate: validatePasswords})(Passwords)

/** The form is mounted inside the dialog, so that typed passwords are discarded when it closes. */
export function ChangePassword({visible, onDismiss}: DialogProps) {
  const {getDico} = useDictionary()
  // If set, there is no password form at all, so nothing can be submitted.
  const signupBy = useAppSelector(state => state.monprofil.monprofil.signupBy)
  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss} animateFrom="left">
      <SettingsPage icon="IconLockMyProfile" title={getDico('change_your_password')} onBack={onDismiss}>
        {signupBy ? <ManagedByProvider provider={signupBy} onLeave={onDismiss} /> : <PasswordForm onSent={onDismiss} />}
      </SettingsPage>
    </FullScreenModal>
  )
}

/**
 * `visible` stays true here. Closing goes back, and the dialog disappears together with its route.
 */
export const ChangePasswordScreen = ({navigation}: ScreenProps<'ChangePassword'>) => (
  <ChangePassword visible onDismiss={() => navigation.goBack()} />
)
