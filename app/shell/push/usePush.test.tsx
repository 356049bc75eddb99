/*
 * Sends pushes to an app that is open or in the background, and counts the restarts on a fake
 * clock. A reload must wait ten seconds and happen once, even if the app leaves the foreground and
 * returns afterwards.
 */
import {act} from '@testing-library/react'
import {handleBackgroundMessage} from '#/app/boot/backgroundMessages'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {appControl} from '#/platform/appControl'
import {controls as appState} from '#/platform/appState'
import {push, controls as pushes} from '#/platform/vendors/push'
import {useReturnToForeground} from '../start/useReturnToForeground'
import {usePush} from './usePush'

const restart = jest.spyOn(appControl, 'restart').mockImplementation()
/**
 * The asynchronous variant also lets promises settle between timers, and `act` applies the state
 * updates that follow.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

function Host() {
  usePush()
  useReturnToForeground(() => {})
  return null
}

beforeEach(() => {
  jest.useFakeTimers({doNotFake: ['queueMicrotask']})
  // The spy is shared by all rows, so calls from one row would otherwise count in the next.
  restart.mockClear()
  push.setBackgroundHandler(handleBackgroundMessage)
})
afterEach(() => jest.useRealTimers())

test.each([
  ['reload_app', 'active', 1],
  ['reload_app', 'background', 1],
  ['reset_profile', 'active', 0],
] as const)('the push "%s" to an app that is %s restarts it %i times', async (notif_type, state, restarts) => {
  renderWithStore(<Host />)
  act(() => appState.becomes(state))
  await act(() => pushes.arrives({data: {notif_type}}))
  act(() => appState.becomes('active'))
  await pass(10_000)
  expect(restart).not.toHaveBeenCalled()
  await pass(1000)
  expect(restart).toHaveBeenCalledTimes(restarts)

  // A second return to the foreground must not bring the handled reload back.
  act(() => appState.becomes('background'))
  act(() => appState.becomes('active'))
  await pass(20_000)
  expect(restart).toHaveBeenCalledTimes(restarts)
})
