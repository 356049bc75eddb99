/*
 * Tests the carousels and the swiped tabs through what a member can see and press: labels, roles
 * and the heading of the current page. Time is simulated, so autoplay is checked to the
 * millisecond by moving the clock between two readings. The helpers below press, wait and read;
 * each test combines them with small data whose ids are single letters.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import type {ComponentProps} from 'react'
import {NavigationService} from '#/app/navigation/NavigationService'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {BodyText} from '../primitives/textStyles'
import {AutoPlayCarousel} from './AutoPlayCarousel'
import {CarouselSlider} from './CarouselSlider'
import {TabsView} from './TabsView'

// `queueMicrotask` stays real, so work queued with it runs without moving the clock.
beforeEach(() => jest.useFakeTimers({doNotFake: ['queueMicrotask']}))
afterEach(() => jest.useRealTimers())

/**
 * `act` applies the state changes that the timers cause before the next line reads the screen.
 */
const pass = (time: number) => act(() => void jest.advanceTimersByTime(time))
const press = (label: string) => fireEvent.click(screen.getByLabelText(label))
/**
 * `getByRole` skips what is `aria-hidden`, as `Slides` makes all pages but the current one, and
 * throws if more than one heading is left.
 */
const current = () => screen.getByRole('heading').textContent
const isOff = (label: string) => screen.getByLabelText(label).getAttribute('aria-disabled') === 'true'

/**
 * Makes one photo of each letter. Only 'b' is refused, which is why one mark at most is expected
 * below.
 */
const photos = (ids: string) => [...ids].map(id => ({id, state: id === 'b' ? 'DELETED' : ''}))
type Photo = ReturnType<typeof photos>[number]
const slide = ({item}: {item: Photo}) => <BodyText role="heading">{item.id}</BodyText>
const slider = (ids: string, props?: Partial<ComponentProps<typeof CarouselSlider<Photo>>>) => (
  <CarouselSlider data={photos(ids)} renderItem={slide} nav dot {...props} />
)

// Indices start at 0, so 4 is the last slide. A threshold of 2 disables the next button one slide
// sooner, on 3.
test.each([
  [0, 1, [true, false]],
  [3, 1, [false, false]],
  [4, 1, [false, true]],
  [3, 2, [false, true]],
])('on slide %i of five, with a threshold of %i, previous and next are disabled: %j', (index, threshold, expected) => {
  renderWithStore(slider('abcde', {index, disableNextThreshold: threshold}))
  expect([isOff('previous-slide'), isOff('next-slide')]).toEqual(expected)
})

// The first press needs the next button on slide 0 although that slide is listed: the buttons are
// expected to be gone once the carousel has come back to it.
test('the controls are hidden on slides that are listed in `hideNavIndex`, and for a single slide', () => {
  const {rerender} = renderWithStore(slider('abc', {hideNavIndex: [0]}))
  press('next-slide')
  press('previous-slide')
  expect(screen.queryByLabelText('next-slide')).toBeNull()
  press('dot-2')
  expect([current(), isOff('previous-slide')]).toEqual(['c', false])
  rerender(slider('a'))
  expect([current(), screen.queryByLabelText('next-slide')]).toEqual(['a', null])
})

// `photos` builds new objects at each call, so the second row shows that equal content in a new
// array keeps the slide. New data starts over at 'x' with index 0, but stays on the third slide,
// 'z', with index 1.
test.each([
  ['other data', 'xyz', 0, 'x'],
  ['the same data', 'abc', 0, 'c'],
  ['other data and an index', 'xyz', 1, 'z'],
])('a carousel on its third slide receives %s', (_name, ids, index, expected) => {
  const props = {index, isChangedDataWhenRunSlide: true}
  const {rerender} = renderWithStore(slider('abc', props))
  press('dot-2')
  rerender(slider(ids, props))
  expect(current()).toBe(expected)
})

test.each([
  [true, 1],
  [false, 0],
])('in the own photos (%s), %i thumbnail is marked as refused', (isMyProfil, marks) => {
  renderWithStore(slider('abc', {asyncNav: true, isMyProfil}))
  expect(screen.queryAllByLabelText('refused')).toHaveLength(marks)
})

test('autoplay waits for its delay, restarts after the last slide, and shows a chosen slide for its whole time', () => {
  renderWithStore(slider('abc', {autoplay: true}))
  const after = (time: number) => {
    pass(time)
    return current()
  }
  // The clock runs on from step to step: the first turn comes at 4000, the next at 7000 and 10000,
  // and at 12999 the first slide still stands.
  expect([3999, 1, 3000, 3000, 2999].map(after)).toEqual(['a', 'b', 'c', 'a', 'a'])
  press('dot-2')
  // The choice starts the wait anew, with the full 4000 of the first turn.
  expect([3999, 1].map(after)).toEqual(['c', 'a'])
})

test('a loop continues after its last slide, and stops while it has the keyboard focus', () => {
  renderWithStore(<AutoPlayCarousel data={photos('ab')} renderItem={slide} width={300} autoPlay loop />)
  const seen = [1, 2, 3].map(() => {
    pass(2000)
    return current()
  })
  expect(seen).toEqual(['b', 'a', 'b'])
  // The event bubbles up from the heading. `SwipeArea` takes any keyup inside it as keyboard focus
  // and holds the pager.
  fireEvent.keyUp(screen.getByRole('heading'), {key: 'Tab'})
  pass(2000)
  expect(current()).toBe('b')
})

test('swiped tabs report each page, whether the member or the caller chose it', () => {
  const told: number[] = []
  const tabs = (index: number) => (
    <TabsView
      routes={[{name: 'One'}, {name: 'Two'}, {name: 'Three'}]}
      index={index}
      setIndex={page => told.push(page)}
      renderScene={({route}) => <BodyText role="heading">{route.name}</BodyText>}
    />
  )
  const {rerender} = renderWithStore(tabs(0))
  fireEvent.click(screen.getByRole('tab', {name: 'Three'}))
  // The caller echoes the page it was told, which must not be reported again. The next line asks
  // for another page, which must be: hence [2, 1].
  rerender(tabs(2))
  rerender(tabs(1))
  expect([told, current(), NavigationService.getCurrentScreen()]).toEqual([[2, 1], 'Two', 'Two'])
})
