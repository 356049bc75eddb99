import {act, fireEvent, render, screen} from '@testing-library/react'
import {Touchable} from '../primitives/Touchable'
import {ScrollView} from './ScrollView'

/** Draws the row down by so much with the mouse, and lets go. */
function draw(distance: number) {
  const row = screen.getByLabelText('row')
  fireEvent.mouseDown(row, {clientY: 100, buttons: 1})
  fireEvent.mouseMove(row, {clientY: 100 + distance / 2, buttons: 1})
  fireEvent.mouseMove(row, {clientY: 100 + distance, buttons: 1})
  fireEvent.mouseUp(row, {clientY: 100 + distance})
  fireEvent.click(row)
  act(() => jest.runAllTimers())
}

test.each([
  [3, ['pressed']],
  [40, ['begin', 'end']],
  [140, ['begin', 'refresh', 'end']],
])('a list that is drawn down by %i at its top tells %j', (distance, expected) => {
  jest.useFakeTimers()
  const told: string[] = []
  const tell = (what: string) => () => void told.push(what)
  render(
    <ScrollView onRefresh={tell('refresh')} onScrollBeginDrag={tell('begin')} onScrollEndDrag={tell('end')}>
      <Touchable accessibilityLabel="row" onPress={tell('pressed')} />
    </ScrollView>,
  )
  draw(distance)
  expect(told).toEqual(expected)
  jest.useRealTimers()
})
