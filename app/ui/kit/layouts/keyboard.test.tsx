/*
 * Shows a simulated keyboard to nested rooms and reads the bottom paddings around two elements, to
 * see how often its height is reserved.
 */
import {act, render, screen} from '@testing-library/react'
import {controls as keyboard} from '#/platform/keyboard'
import {KeyboardRoom} from './KeyboardRoom'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('only the outermost `KeyboardRoom` makes space for the keyboard, unless it is off or under a dialog', async () => {
  render(
    <KeyboardRoom>
      <KeyboardRoom>
        <i data-testid="inside" />
        <KeyboardRoom isLayer isOn={false}>
          <KeyboardRoom>
            <i data-testid="dialog" />
          </KeyboardRoom>
        </KeyboardRoom>
      </KeyboardRoom>
    </KeyboardRoom>,
  )
  await act(async () => keyboard.shows(300))
  await act(() => jest.advanceTimersByTimeAsync(1000))
  // Lists the paddings from the element outwards, with 0 where none is set.
  const roomsAround = (element: HTMLElement | null): number[] =>
    element ? [Number.parseInt(element.style.paddingBottom || '0', 10), ...roomsAround(element.parentElement)] : []
  expect(roomsAround(screen.getByTestId('inside')).filter(Boolean)).toEqual([300])
  // The layer that is off adds nothing, but the room inside it counts as outermost again, so 300
  // occurs there and in the outer room.
  expect(roomsAround(screen.getByTestId('dialog')).filter(Boolean)).toEqual([300, 300])
  await act(async () => keyboard.hides())
})
