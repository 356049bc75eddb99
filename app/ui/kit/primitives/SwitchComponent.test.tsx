/*
 * Checks what a switch reports when its caller ignores a press, and when its knob has fallen
 * behind `value`.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {SwitchComponent} from './SwitchComponent'

const press = () => fireEvent.click(screen.getByRole('switch'))

test('a press reports the other value, and the knob waits for the caller', () => {
  const told: boolean[] = []
  render(<SwitchComponent value onValueChange={value => told.push(value)} />)
  press()
  press()
  expect(told).toEqual([false, false])
  expect(screen.getByRole('switch').getAttribute('aria-checked')).toBe('true')
})

test('after a change of `value` while it was disabled, the switch corrects its knob at the next press', async () => {
  jest.useFakeTimers()
  const told: boolean[] = []
  const drawn = (value: boolean, disabled: boolean, now: boolean) => (
    <SwitchComponent
      value={value}
      disabled={disabled}
      changeValueImmediately={now}
      onValueChange={next => told.push(next)}
    />
  )
  const {rerender} = render(drawn(false, true, true))
  // The switch is disabled before and after this change, so the knob stays at off while `value` is
  // true.
  rerender(drawn(true, true, true))
  press()
  expect(told).toEqual([])

  rerender(drawn(true, false, true))
  press()
  // The reported value is the opposite of `value`, not of the knob, which is already at off.
  expect(told).toEqual([false])

  rerender(drawn(true, false, false))
  press()
  expect(told).toEqual([false])
  // The report comes when the knob has arrived at on, so the animation must run to its end first.
  await act(async () => jest.advanceTimersByTime(3000))
  expect(told).toEqual([false, true])
  jest.useRealTimers()
})
