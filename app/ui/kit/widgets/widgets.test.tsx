/*
 * Tests three widgets: the countdown of a promotion, on a fake clock, the number of rows a list
 * draws at first, and the rocket button during a boost. The countdown takes its start and its days
 * from the profile in the store.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {getMyProfile, getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {BodyText} from '../primitives/textStyles'
import {AnimatedRocket} from './AnimatedRocket'
import {CountDownTime} from './CountDownTime'
import {FlatList} from './FlatList'

describe('the countdown', () => {
  // The clock starts at 10:00:05 UTC, so the first second that passes brings it to 10:00:06.
  // Microtasks stay real.
  beforeEach(() => jest.useFakeTimers({now: new Date('2025-06-03T10:00:05Z'), doNotFake: ['queueMicrotask']}))
  afterEach(() => jest.useRealTimers())

  const pass = (time: number) => act(() => void jest.advanceTimersByTime(time))
  // Drops everything but digits and colons, so the test doesn't depend on labels or spacing.
  const shown = () => screen.getByRole('timer').textContent!.replace(/[^\d:]/g, '')
  function promotedFrom(androidPromoStarttime: string, androidPromoDisplayDay: number) {
    const profile = {id: 2001, androidPromoStarttime, androidPromoDisplayDay}
    return getMyProfileSuccess(profile as Parameters<typeof getMyProfileSuccess>[0])
  }
  const draw = (start: string, days: number) => renderWithStore(<CountDownTime />, promotedFrom(start, days))

  // The first promotion ends on 4 June at 10:00:00, which is 23:59:54 after 10:00:06 on 3 June.
  // The second has four days and four hours left and shows 100 hours, as days aren't split off.
  test.each([
    ['2025-06-01 10:00:00', 3, '23:59:54'],
    ['2025-06-02 14:00:06', 5, '100:00:00'],
    ['2025-06-02 10:09:11', 1, '00:09:05'],
  ])('from %s, for %i days, shows %s', (start, days, expected) => {
    draw(start, days)
    pass(1000)
    expect(shown()).toBe(expected)
  })

  // This promotion ends at exactly 10:00:06. The first second shows zero but sends nothing; the
  // next one asks for the profile, and five more don't ask again.
  test('loads the profile again once when the time is up', () => {
    const {sent} = draw('2025-06-02 10:00:06', 1)
    pass(1000)
    expect([shown(), sent]).toEqual(['00:00:00', []])
    pass(1000)
    pass(5000)
    expect([shown(), sent]).toEqual(['00:00:00', [getMyProfile(2001)]])
  })

  // Three seconds pass in all, so the clock stands at 10:00:08 and 23:59:52 is left.
  test('loads no profile before the member is known, and starts once it has arrived', () => {
    const {sent, store} = renderWithStore(<CountDownTime />)
    pass(1000)
    pass(1000)
    expect(sent).toEqual([])
    act(() => void store.dispatch(promotedFrom('2025-06-01 10:00:00', 3)))
    pass(1000)
    expect(shown()).toBe('23:59:52')
  })
})

// The list is first drawn empty, because the limit has to hold for rows that arrive in a later
// render too.
test('a list whose rows come late draws ten of them at first', () => {
  const list = (length: number) => (
    <FlatList data={Array.from({length}, (_, id) => ({id}))} renderItem={() => <BodyText testID="row" />} />
  )
  const {rerender} = renderWithStore(list(0))
  rerender(list(250))
  expect(screen.getAllByTestId('row')).toHaveLength(10)
})

// The first click proves that the button works; the second, during the boost, must not add to the
// count.
test('the rocket cannot be pressed while a boost runs', () => {
  const showBoost = jest.fn()
  const {rerender} = renderWithStore(<AnimatedRocket showBoost={showBoost} />)
  fireEvent.click(screen.getByRole('button'))
  rerender(<AnimatedRocket showBoost={showBoost} isBoost />)
  fireEvent.click(screen.getByRole('button'))
  expect(showBoost).toHaveBeenCalledTimes(1)
})
