import {act, render, screen} from '@testing-library/react'
import {poseAs} from '#/platform/device'
import {controls as keyboard} from '#/platform/keyboard'
import {KeyboardAvoidingCoverInput} from './KeyboardAvoidingCoverInput'
import {KeyboardAvoidingFullScreen} from './KeyboardAvoidingFullScreen'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** How far a focused field is lifted by a keyboard of 300 in a window of 768. */
async function lift(Avoider: typeof KeyboardAvoidingCoverInput | typeof KeyboardAvoidingFullScreen, bottom?: number) {
  const {container, unmount} = render(<Avoider>{() => <input aria-label="field" />}</Avoider>)
  const field = screen.getByLabelText('field')
  if (bottom) {
    field.getBoundingClientRect = () => ({top: bottom - 40, height: 40}) as DOMRect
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
  ['ios', KeyboardAvoidingCoverInput, 498, -38],
  ['ios', KeyboardAvoidingCoverInput, 400, 0],
  ['ios', KeyboardAvoidingCoverInput, undefined, -300],
  ['android', KeyboardAvoidingCoverInput, 498, 0],
  ['android', KeyboardAvoidingFullScreen, 498, -105],
  ['android', KeyboardAvoidingFullScreen, undefined, 0],
  ['ios', KeyboardAvoidingFullScreen, 498, 0],
] as const)('%s: %p lifts a field that ends at %s by %i', async (os, Avoider, bottom, expected) => {
  poseAs({os})
  expect(await lift(Avoider, bottom)).toBe(expected)
})
