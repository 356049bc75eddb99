import {act, render, screen} from '@testing-library/react'
import {poseAs} from '#/platform/device'
import {display} from '#/platform/display'
import {controls as keyboard} from '#/platform/keyboard'
import {KeyboardAvoidingCoverInput} from './KeyboardAvoidingCoverInput'
import {KeyboardAvoidingFullScreen} from './KeyboardAvoidingFullScreen'
import {KeyboardRoom} from './KeyboardRoom'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** How far a focused field is lifted by a keyboard of 300. `above`: how far the field ends above the window's lower edge. */
async function lift(Avoider: typeof KeyboardAvoidingCoverInput | typeof KeyboardAvoidingFullScreen, above?: number) {
  const {container, unmount} = render(<Avoider>{() => <input aria-label="field" />}</Avoider>)
  const field = screen.getByLabelText('field')
  if (above) {
    field.getBoundingClientRect = () => ({top: display.window().height - above - 40, height: 40}) as DOMRect
    field.focus()
  }
  await act(async () => keyboard.shows(300))
  await act(() => jest.advanceTimersByTimeAsync(1000))
  const moved = (container.firstElementChild as HTMLElement).style.transform
  await act(async () => keyboard.hides())
  unmount()
  return Math.round(Number(moved.match(/-?[\d.]+/)?.[0] ?? 0))
}

test.each([
  ['ios', KeyboardAvoidingCoverInput, 270, -38],
  ['ios', KeyboardAvoidingCoverInput, 368, 0],
  ['ios', KeyboardAvoidingCoverInput, undefined, -300],
  ['android', KeyboardAvoidingCoverInput, 270, 0],
  ['android', KeyboardAvoidingFullScreen, 270, -105],
  ['android', KeyboardAvoidingFullScreen, undefined, 0],
  ['ios', KeyboardAvoidingFullScreen, 270, 0],
] as const)('%s: %p lifts a field that ends %s above the edge by %i', async (os, Avoider, above, expected) => {
  poseAs({os})
  expect(await lift(Avoider, above)).toBe(expected)
})

test('the outermost makes the room, unless it is off or lies under a dialog', async () => {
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
  const roomsAround = (element: HTMLElement | null): number[] =>
    element ? [Number.parseInt(element.style.paddingBottom || '0', 10), ...roomsAround(element.parentElement)] : []
  expect(roomsAround(screen.getByTestId('inside')).filter(Boolean)).toEqual([300])
  expect(roomsAround(screen.getByTestId('dialog')).filter(Boolean)).toEqual([300, 300])
  await act(async () => keyboard.hides())
})
