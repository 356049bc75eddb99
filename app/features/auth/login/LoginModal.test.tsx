/*
 * Drives the modal in a rendered app, first with an empty form and then with a member's phone
 * number. `close` is a mock, so the modal stays open between the steps.
 */
import {useNavigation} from '@react-navigation/native'
import {screen} from '@testing-library/react'
import type {Navigation} from '#/app/navigation/appNavigation'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {pressLabel, see, type} from '#/app/testing/screenOnTop'
import {LoginModal} from './LoginModal'

const close = jest.fn()

/**
 * A component of its own, because `useNavigation` is a hook and needs the navigation around it.
 */
const Host = () => <LoginModal visible closeLoginModal={close} navigation={useNavigation<Navigation>()} />

test('the login modal reports an error in a toast, and closes after a sign-in by phone number', async () => {
  const app = await renderInApp(<Host />)
  await pressLabel('login')
  await see('error_email_can_not_be_empty')
  expect(close).not.toHaveBeenCalled()

  await pressLabel('login-type-phone')
  // Without a loaded country the number would count as invalid.
  await screen.findByText('+33')
  await type('input-phone', app.service.member('karim').phone)
  await type('input-password', 'velunora')
  await pressLabel('login')
  await until(() => close.mock.calls.length)
  expect(Number(app.state.sharedInfo.uuid)).toBe(app.service.member('karim').id)
})
