/*
 * Checks on fake timers that the web page opens after the explanation card has gone. The mocked
 * browser records the modal flag at the moment it is opened.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {modalFlag} from '#/app/navigation/modalFlag'
import type {ScreenProps} from '#/app/navigation/routeTypes'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Utilisateur} from '#/core/model/member'
import {getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {inAppBrowser} from '#/platform/web/inAppBrowser'
import {ChangeFirstname} from './ChangeFirstname'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())
/**
 * 2000 ms is well beyond the card's closing time of 500 ms; the async variant also lets promises
 * settle between timers.
 */
const letTimePass = () => act(() => jest.advanceTimersByTimeAsync(2000))

test('the help centre opens once the card that leads to it has closed', async () => {
  // Stays undefined if the browser never opens, so the final check for `false` proves both the
  // opening and its order.
  let isCardOpen: boolean | undefined
  jest.spyOn(inAppBrowser, 'open').mockImplementation(async () => {
    isCardOpen = modalFlag.get()
  })
  renderWithStore(
    <ChangeFirstname {...({} as ScreenProps<'ChangeFirstname'>)} />,
    getMyProfileSuccess(new Utilisateur({uuid: 7, name: 'Amina'})),
  )
  fireEvent.click(screen.getByText(/déjà changé/))
  await letTimePass()
  expect(modalFlag.get()).toBe(true)
  fireEvent.click(screen.getByText('Aide'))
  await letTimePass()
  expect(isCardOpen).toBe(false)
})
