/*
 * Runs the countdown with a fake clock, once for each login type, through three waits and three
 * presses. It checks that the third press requests nothing and gives a notice instead.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {renderInApp} from '#/app/testing/renderInApp'
import {displayError} from '#/core/store/actions/notices'
import {CountDownSendMessage} from './CountDownSendMessage'

afterEach(() => void jest.useRealTimers())

test.each([
  ['PHONE_NUMBER', 'make_a_phone_call'],
  ['EMAIL', 'resend'],
] as const)('a new code is offered after a minute, twice (%s)', async (typeSend, second) => {
  // The fake clock also moves on with real time, because the `findBy` queries wait by polling.
  jest.useFakeTimers({advanceTimers: true})
  const resend = jest.fn()
  const app = await renderInApp(<CountDownSendMessage typeSend={typeSend} onPressResend={resend} />)

  for (const link of ['resend', second, second] as const) {
    expect(screen.getByText(/\? \d+s$/)).toBeTruthy()
    expect(screen.queryByRole('button')).toBeNull()
    act(() => void jest.advanceTimersByTime(60_000))
    await screen.findByText(/le code \?$/)
    fireEvent.click(screen.getByText(getDico(link)))
  }
  expect(resend).toHaveBeenCalledTimes(2)
  expect(app.actions).toContainEqual(displayError('can_send_new_code'))
  // The refused press starts no new countdown, so the link is still there.
  expect(screen.getByText(getDico(second))).toBeTruthy()
})
