/*
 * Checks how the three sign-in buttons turn a provider's answer into store actions and calls to
 * the screen. Where the answer matters, a test sets it through the provider's controls, presses
 * the button and reads the actions in sent. The table test gives three answers in turn to one
 * mounted button, so its records grow from step to step.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {displayError} from '#/core/store/actions/notices'
import {checkGoogleApple, ESocialType} from '#/core/store/actions/session'
import {controls as apple} from '#/platform/signIn/appleSignIn'
import {controls as facebook} from '#/platform/signIn/facebookLogin'
import {controls as google} from '#/platform/signIn/googleSignIn'
import {AppleButtonSignin} from './AppleButtonSignin'
import {FacebookButtonSignin} from './FacebookButtonSignin'
import {GoogleButtonSignin} from './GoogleButtonSignin'

const {apple: appleType, facebook: facebookType} = ESocialType

// The payloads differ by button: Google sends isIos and no type, Apple just a token and a type,
// Facebook ios along with its type.
test.each([
  ['Google', GoogleButtonSignin, google, {token: 'me', android: true, register: true, isIos: false}],
  ['Apple', AppleButtonSignin, apple, {token: 'me', type: appleType}],
  [
    'Facebook',
    FacebookButtonSignin,
    facebook,
    {token: 'me', android: true, register: true, ios: false, type: facebookType},
  ],
] as const)(
  '%s sends the account to the service, or reports to the screen and the member that there is none',
  async (name, Button, account, payload) => {
    const onClickButton = jest.fn()
    const {sent} = renderWithStore(<Button register onClickButton={onClickButton} />)
    const press = () => fireEvent.click(screen.getByText(`Continuer avec ${name}`))

    account.cancels()
    press()
    await waitFor(() => expect(onClickButton).toHaveBeenLastCalledWith(false, ''))
    expect(sent).toEqual([])

    account.fails()
    press()
    await waitFor(() => expect(sent).toEqual([displayError(`La connexion avec ${name} a échoué. Veuillez réessayer.`)]))
    expect(onClickButton).toHaveBeenLastCalledWith(false, '')

    account.signsIn('me')
    press()
    // The first action is the error from the failed try, so slice(1) leaves what this sign-in
    // sent.
    await waitFor(() => expect(sent.slice(1)).toEqual([checkGoogleApple(payload, false)]))
    // Five calls: true and then false for the cancelled try, the same pair for the failed one, and
    // a single true for the sign-in, which no false follows.
    expect(onClickButton).toHaveBeenCalledTimes(5)
  },
)

test('with an invalid form the button does not ask the provider', () => {
  const onClickButton = jest.fn()
  // This onSubmit runs its callback without form values, and the button must then stop before it
  // reports a press.
  renderWithStore(<GoogleButtonSignin onSubmit={callback => () => callback()} onClickButton={onClickButton} />)
  fireEvent.click(screen.getByLabelText('login-google'))
  expect(onClickButton).not.toHaveBeenCalled()
})

test('a press waits for the network check, if the screen has one', async () => {
  const onCheckingVPN = jest.fn()
  const onClickButton = jest.fn()
  const {rerender} = renderWithStore(<GoogleButtonSignin {...{onCheckingVPN, onClickButton}} />)
  fireEvent.click(screen.getByLabelText('login-google'))
  expect([onCheckingVPN.mock.calls.length, onClickButton.mock.calls.length]).toEqual([1, 0])
  // There is no second click: the earlier press goes on once isCheckedVPN turns true.
  rerender(<GoogleButtonSignin {...{onCheckingVPN, onClickButton}} isCheckedVPN />)
  await waitFor(() => expect(onClickButton).toHaveBeenCalledWith(true, 'gmail'))
})

test('Facebook needs the public profile, and says so', async () => {
  facebook.signsIn('me')
  facebook.withholds(['public_profile'])
  const {sent} = renderWithStore(<FacebookButtonSignin />)
  fireEvent.click(screen.getByText('Continuer avec Facebook'))
  await waitFor(() => expect(sent[0]).toMatchObject({message: expect.stringContaining('Facebook')}))
  // Replaces the earlier refusal, so the public profile is granted again; a missing email does not
  // stop the sign-in.
  facebook.withholds(['email'])
  fireEvent.click(screen.getByText('Continuer avec Facebook'))
  await waitFor(() => expect(sent[1]).toMatchObject({dataParams: {token: 'me'}}))
})
