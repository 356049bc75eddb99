/*
 * Puts a component that throws in place of a screen, a tab and an overlay, and checks that the
 * rest of the app keeps working. All tests share the flag `isBroken`: they start with a failure,
 * then switch it off and look for "Drawn" after a press or a visit.
 */
import {fireEvent, screen} from '@testing-library/react'
import {Text} from 'react-native'
import {getDico} from '#/app/i18n/getDico'
import {allowTrouble, openApp, until} from '#/app/testing/renderInApp'
import {controls as crashReporter} from '#/platform/vendors/crashReporter'
import * as notices from '../dialogs/UpdateNotice'
import {appScreens} from './allRoutes'

let isBroken = true

/**
 * Reads the flag while drawing, so a change of the flag shows only at the next attempt.
 */
function Fragile() {
  if (isBroken) throw new Error('An odd answer')
  return <Text>Drawn</Text>
}

const press = async (label: string) => fireEvent.click(await screen.findByLabelText(label))

beforeEach(() => {
  isBroken = true
  crashReporter.reports.length = 0
  allowTrouble(/An odd answer/)
})

test('a screen that fails says so and can be left, and is tried again at a press and at the next visit', async () => {
  // Must come before `openApp`, since the navigator takes `load` from the route when it draws.
  jest.spyOn(appScreens.Settings, 'load').mockReturnValue(Fragile)
  const app = await openApp({as: 'amina', at: ['Settings']})
  await screen.findByText(getDico('error_try_again'))
  expect(crashReporter.reports.map(({name}) => name)).toEqual(['Not drawn: An odd answer'])

  await press('back-button')
  expect(app.route()).toBe('Search')
  await app.navigate('Settings')
  await screen.findByText(getDico('error_try_again'))

  isBroken = false
  await press(getDico('re_check'))
  await screen.findByText('Drawn')
})

test('a tab that fails leaves the tab bar, and is tried again when the member comes back', async () => {
  jest.spyOn(appScreens.MyAccount, 'load').mockReturnValue(Fragile)
  await openApp({as: 'amina', at: ['MyAccount']})
  await screen.findByText(getDico('error_try_again'))
  // A tab has nothing to go back to, so its failed page shows no back button.
  expect(screen.queryByLabelText('back-button')).toBeNull()

  await press('tab-discovery')
  isBroken = false
  // The repaired tab isn't drawn while the member is elsewhere. Coming back is what tries it
  // again.
  expect(screen.queryByText('Drawn')).toBeNull()
  await press('tab-my-account')
  await screen.findByText('Drawn')
})

test('an overlay that fails is left out, until the member goes to another screen', async () => {
  jest.spyOn(notices, 'UpdateNotice').mockImplementation(Fragile)
  const app = await openApp({as: 'amina', at: ['MyAccount']})
  // An overlay fails without a message on the screen, so the test waits for the report instead.
  await until(() => crashReporter.reports.length)
  isBroken = false
  await press('tab-discovery')
  await screen.findByText('Drawn')
  expect(app.route()).toBe('Discovery')
})
