/*
 * Runs short real animations and checks where values end and whether `then` is called. The last
 * test replaces the system's setting for reduced motion, and the hook after each test restores it.
 */
import {render, screen, waitFor} from '@testing-library/react'
import Animated, {makeMutable, useAnimatedStyle} from 'react-native-reanimated'
import {moveTo, useMovingValue} from './motion'
import * as reducedMotion from './reducedMotion'

afterEach(() => jest.restoreAllMocks())

function Fading({opacity}: {opacity: number}) {
  const seen = useMovingValue(opacity, {duration: 20})
  return <Animated.View testID="box" style={useAnimatedStyle(() => ({opacity: seen.get()}))} />
}

test('a view follows its moving value', async () => {
  const {rerender} = render(<Fading opacity={1} />)
  rerender(<Fading opacity={0.5} />)
  await waitFor(() => expect(screen.getByTestId('box').style.opacity).toBe('0.5'))
})

// The second movement interrupts the first, whose callback then gets `finished` as false and calls
// nothing.
test('only a movement that arrives calls `then`', async () => {
  const value = makeMutable(0)
  const arrived: string[] = []
  moveTo(value, 1, {duration: 20}, () => arrived.push('interrupted'))
  moveTo(value, 2, {duration: 40}, () => arrived.push('last'))
  await waitFor(() => expect(arrived).toEqual(['last']))
  expect(value.get()).toBe(2)
})

test('with reduced motion a movement jumps to its end, while a fade still plays', () => {
  jest.spyOn(reducedMotion, 'isMotionReduced').mockReturnValue(true)
  const [place, opacity] = [makeMutable(0), makeMutable(0)]
  // A minute is far longer than the test, so a value that is already at 100 must have jumped.
  moveTo(place, 100, {duration: 60_000})
  moveTo(opacity, 1, {duration: 60_000, always: true})
  expect(place.get()).toBe(100)
  expect(opacity.get()).toBeLessThan(1)
  // Setting the value directly ends the fade, which would otherwise go on after the test.
  opacity.set(0)
})
