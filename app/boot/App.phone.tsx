import {render, screen} from '@testing-library/react-native'
import {until} from '#/core/testing/until'
import {appControl} from '#/platform/appControl'
import {appState} from '#/platform/appState'
import {App} from './App'

// The rest of the app would go on loading after the test.
jest.mock('./firstPicture', () => ({
  ...jest.requireActual<object>('./firstPicture'),
  loadShell: () => new Promise(() => {}),
}))

test('a new window over the script of an earlier one shows nothing, and begins with a new script', async () => {
  const startAnew = jest.spyOn(appControl, 'startAnew').mockImplementation(() => {})
  render(<App />)
  await screen.findByLabelText('login-button')
  screen.unmount()

  jest.spyOn(appState, 'current').mockReturnValue('background')
  const onChange = jest.spyOn(appState, 'onChange')
  render(<App />)
  expect(screen.toJSON()).toBeNull()
  // Until the window is in front, the system can't start a script for it.
  const hear = await until(() => onChange.mock.lastCall?.[0])
  expect(startAnew).not.toHaveBeenCalled()
  hear('active')
  await until(() => startAnew.mock.calls.length)
  expect(screen.toJSON()).toBeNull()
})
