/*
 * Checks that Enter and the space bar each press a focused choice exactly once.
 */
import {fireEvent, render, screen} from '@testing-library/react'
import {Touchable} from './Touchable'

test.each(['Enter', ' '])('the key "%s" presses a choice that has the focus', key => {
  const press = jest.fn()
  render(<Touchable role="radio" accessibilityLabel="choice" onPress={() => press()} />)
  const choice = screen.getByRole('radio')
  choice.focus()
  fireEvent.keyDown(choice, {key})
  // The space bar acts when it is released, so the key must also go up.
  fireEvent.keyUp(choice, {key})
  expect(press).toHaveBeenCalledTimes(1)
})
