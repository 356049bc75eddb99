import {act, fireEvent, render, screen} from '@testing-library/react'
import {ButtonLoading} from './ButtonLoading'
import {DoubleClickButton} from './DoubleClickButton'
import {TwoButtonSubmit} from './TwoButtonSubmit'

let resized: ResizeObserverCallback
globalThis.ResizeObserver = class {
  constructor(tell: ResizeObserverCallback) {
    resized = tell
  }
  observe() {}
  unobserve() {}
  disconnect() {}
}

/** jsdom has no layout, so this gives the button a size and reports it. */
async function layOut(width: number, height: number) {
  const target = screen.getByRole('button')
  // Configurable, because layOut runs several times on the same element and must be able to define
  // the sizes again.
  const size = {offsetWidth: {value: width, configurable: true}, offsetHeight: {value: height, configurable: true}}
  Object.defineProperties(target, size)
  await act(async () => {
    resized([{target} as unknown as ResizeObserverEntry], {} as ResizeObserver)
    await new Promise(resolve => setTimeout(resolve, 5))
  })
}

test('a loading button keeps the size that its label gave it, and cannot be pressed', async () => {
  const press = jest.fn()
  const button = (loading: boolean) => <ButtonLoading textButton="" loading={loading} onPress={press} />
  const {rerender} = render(button(false))
  await layOut(212, 48)
  // A width of zero must not replace the stored 212 by 48.
  await layOut(0, 48)
  fireEvent.click(screen.getByText('Continuer'))
  expect(press).toHaveBeenCalledTimes(1)

  rerender(button(true))
  // The smaller size of the spinner is reported while loading and must be ignored too.
  await layOut(90, 48)
  const loading = screen.getByRole('button', {name: 'Continuer'})
  fireEvent.click(loading)
  expect(press).toHaveBeenCalledTimes(1)
  // The empty opacity shows that loading alone does not dim the button.
  expect([loading.style.width, loading.style.opacity]).toEqual(['212px', ''])
})

test('a hidden pair of buttons keeps its space and cannot be pressed', () => {
  const press = jest.fn()
  const pair = (hidden: boolean) => (
    <TwoButtonSubmit hidden={hidden} textLeft="" textRight="" onPressLeftButton={press} onPressRightButton={press} />
  )
  const {container, rerender} = render(pair(false))
  const pressBoth = () => Array.from(container.querySelectorAll('button'), button => fireEvent.click(button))
  // Both texts are empty: the left one falls back to the dictionary, the right one stays empty.
  expect(container.textContent).toBe('Annuler')
  pressBoth()
  rerender(pair(true))
  pressBoth()
  // Both presses come from the visible pair; the hidden pair adds none.
  expect(press).toHaveBeenCalledTimes(2)
})

test.each([
  ['399 ms apart', [0, 399], 1],
  ['400 ms apart', [0, 400], 0],
  ['three within 400 ms', [0, 100, 399], 2],
])('the double tap area with taps %s', (_name, moments, fired) => {
  jest.useFakeTimers()
  const press = jest.fn()
  render(<DoubleClickButton accessibilityLabel="secretBtn" onPress={press} />)
  let now = 0
  for (const moment of moments) {
    // The moments count from the start, so the clock moves by the difference: 0, 100 and 299 ms in
    // the last row.
    act(() => jest.advanceTimersByTime(moment - now))
    now = moment
    const area = screen.getByLabelText('secretBtn')
    fireEvent.mouseDown(area, {buttons: 1})
    fireEvent.mouseUp(area)
  }
  expect(press).toHaveBeenCalledTimes(fired)
  jest.useRealTimers()
})
