/*
 * Pulls a list down by three distances and checks which callbacks fire, and in which order.
 */
import {act, render, screen} from '@testing-library/react'
import {drawDown} from '#/app/testing/drawDown'
import {Touchable} from '../primitives/Touchable'
import {ScrollView} from './ScrollView'

// 3 stays within `SLACK`, so it is still a press. 40 is stretched to 33 at most, below the 64 that
// refresh; 140 passes it.
test.each([
  [3, ['pressed']],
  [40, ['begin', 'end']],
  [140, ['begin', 'refresh', 'end']],
])('a list that is pulled down by %i at its top reports %j', (distance, expected) => {
  jest.useFakeTimers()
  const told: string[] = []
  const tell = (what: string) => () => void told.push(what)
  render(
    <ScrollView onRefresh={tell('refresh')} onScrollBeginDrag={tell('begin')} onScrollEndDrag={tell('end')}>
      <Touchable accessibilityLabel="row" onPress={tell('pressed')} />
    </ScrollView>,
  )
  drawDown(screen.getByLabelText('row'), distance)
  // Runs the timers that a drag leaves behind, so that a late report would show up in `told`.
  act(() => jest.runAllTimers())
  expect(told).toEqual(expected)
  jest.useRealTimers()
})
