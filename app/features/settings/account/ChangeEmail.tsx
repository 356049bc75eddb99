/*
 * Lets a member replace the e-mail address after entering the password. The wrapped form validates
 * the input, `save` sends it, and the outcome decides whether the page closes or the screen for an
 * address already in use opens. Members who signed up through a provider get a notice in place of
 * the form. Opening the page also clears the result of an earlier change and, if a verification is
 * pending, reloads the profile.
 */
import {useEffect, useRef} from 'react'
import {capitalize} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {CaptionText, Centered, Name, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import {OwnProfileFailure} from '#/app/ui/member/OwnProfileFailure'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {clearUpdateProfileAsPerField, updateProfileAsPerField} from '#/core/store/actions/settings'
import {Card, PageButton, SettingsPage} from '../SettingsPage'
import {AccountField, ManagedByProvider} from './accountFields'
import {validateNewEmail} from './accountRules'

/**
 * Reloads the profile while the address isn't verified, because the member may have opened the link in the e-mail
 * since.
 */
function useVerifiedAddress() {
  const dispatch = useDispatch()
  // Gives the uuid while a verification is pending and a falsy value otherwise. Because it is a
  // plain value, the effect below runs once per pending member and not after every reload: a
  // profile that is still unverified yields the same uuid again, so this doesn't become polling.
  const waiting = useAppSelector(
    ({sharedInfo}) => !sharedInfo.emailOk && sharedInfo.requestedValidateEmail && sharedInfo.uuid,
  )
  useEffect(() => {
    if (waiting) dispatch(getMyProfile(Number(waiting)))
  }, [dispatch, waiting])
}

function ChangeEmailScreen({navigation, handleSubmit}: ScreenProps<'ChangeEmail'> & FormInputs) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {email: current, editEmail, signupBy} = useAppSelector(state => state.monprofil.monprofil)
  const isSending = useAppSelector(state => state.updatedEmail.isFetching)
  // Remembers the submitted address until the reply arrives, because the outcome handler gets only
  // the reply. A ref is enough, as nothing rendered depends on it.
  const asked = useRef('')
  const goBack = () => navigation.goBack()
  useVerifiedAddress()
  // `void` makes the effect return undefined; otherwise React would take the result of `dispatch`
  // for a cleanup.
  useEffect(() => void dispatch(clearUpdateProfileAsPerField()), [dispatch])

  // A successful request doesn't mean that the address was changed. With the reason "existed" the
  // member is taken to `EmailDuplicated` along with the address; any other success closes the
  // page.
  const send = useRequestOutcome('updatedEmail', {
    onSuccess: ({data}) =>
      data?.CONTENT?.reason === 'existed' ? navigation.navigate('EmailDuplicated', {email: asked.current}) : goBack(),
  })
  const save = handleSubmit<{email: string; passwd: string}>(({email, passwd}) => {
    // Set before sending, so that it is in place whenever the outcome comes. The form's field is
    // called `passwd`, but the action expects `password`.
    asked.current = email
    send(updateProfileAsPerField({email, password: passwd}))
  })

  return (
    <SettingsPage icon="IconEmailMyAccount" title={getDico('change_address_email')} onBack={goBack}>
      <OwnProfileFailure />
      <Card>
        <Centered>
          <SmallText textAlign="center">{getDico('your_current_email')}</SmallText>
          <Name>{current}</Name>
        </Centered>
      </Card>
      {signupBy ? (
        <ManagedByProvider provider={signupBy} onLeave={goBack} />
      ) : (
        <Card>
          <AccountField
            name="passwd"
            type="password"
            caption={getDico('enter_your_password_to_change_your_email_address')}
            placeholder={getDico('password')}
          />
          <AccountField
            name="email"
            type="email"
            caption={getDico('your_new_email_addres')}
            placeholder={getDico('address_email')}
          />
          <PageButton title={capitalize(getDico('save'))} loading={isSending} disabled={!editEmail} onPress={save} />
          <CaptionText textAlign="center" color={STYLES.GRAY_TEXT}>
            {getDico('verify_email_will_be_sent_please_click')}
          </CaptionText>
        </Card>
      )}
    </SettingsPage>
  )
}

/**
 * The screen gets `handleSubmit` from this wrapper. The names of the fields above must match the
 * keys that `save` reads.
 */
export const ChangeEmail = Form({form: 'ChangeEmailForm', validate: validateNewEmail})(ChangeEmailScreen)
