/*
 * Checks the order and timing of the one shared banner by sending it messages and moving a fake
 * clock, with nothing rendered. The table reads back which texts follow one another, and the later
 * tests call the methods that drop news or cut an error short. All of them work on the same
 * module-level state, so it has to be emptied after each test.
 */
import {type Banner, banner} from './banner'

const PACE = {wayIn: 500, shownFor: 4000, wayOut: 500}
const texts = {type: 'info', isFlash: false} as const
const flash = {...texts, isFlash: true}

const error: Banner = {...flash, type: 'error', text: 'error'}
const success: Banner = {...flash, type: 'success', text: 'success'}
const visit: Banner = {...texts, text: 'visit', record: {type: 'visit'}}
const invitation: Banner = {...texts, text: 'invitation', record: {type: 'contact_request'}, isPopup: true}

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  // Clearing comes first, while the clock is still fake, because the pending timeout belongs to
  // that clock.
  banner.clear()
  jest.useRealTimers()
})

/** The texts that the banner shows, one after the other. */
function readThrough() {
  const seen: (string | undefined)[] = []
  while (banner.current()) {
    seen.push(banner.current()?.text)
    // The stay ends at 4000 ms and the slide out at 4500 ms, so by now the waiting banner is in
    // place, or the loop ends.
    jest.advanceTimersByTime(PACE.shownFor + PACE.wayOut)
  }
  return seen
}

test.each<[string, Banner[], string[]]>([
  ['an error is read before the success that comes with it', [error, success], ['error', 'success']],
  ['an error is read before news', [error, visit], ['error', 'visit']],
  ['an error is shown at once', [success, error], ['error']],
  ['the invitation comes back after an error', [invitation, error], ['error', 'invitation']],
  ['a success waits for the invitation', [invitation, success], ['invitation', 'success']],
])('%s', (_, coming, shown) => {
  for (const each of coming) banner.show(each, PACE)
  expect(readThrough()).toEqual(shown)
})

test('after a flash message, news of a member who has left is not shown', () => {
  banner.show(error, PACE)
  banner.show(visit, PACE)
  banner.forgetNews()
  expect(readThrough()).toEqual(['error'])
})

test('a flash message that covers such news stays, and leads nowhere', () => {
  // The later spread wins for text, type and flash flag, but the visit's record remains.
  banner.show({...visit, ...error, onPress: () => {}}, PACE)
  banner.forgetNews()
  expect(banner.current()).toMatchObject({text: 'error', record: undefined, onPress: undefined})
})

test('an error goes once it was read and a later try has succeeded; an earlier try changes nothing', () => {
  const failedAt = Date.now()
  banner.show(error, PACE)
  banner.show(success, PACE)
  banner.makeUpFor(failedAt, failedAt - 1)
  // Past the 1500 ms of reading time but short of 4000 ms: had the earlier try counted, the error
  // would be gone.
  jest.advanceTimersByTime(2000)
  expect(banner.current()?.text).toBe('error')
  banner.makeUpFor(failedAt, Date.now())
  // The reading time ended 500 ms ago, so the wait is cut to 0 and only the slide out remains.
  jest.advanceTimersByTime(PACE.wayOut)
  expect(banner.current()?.text).toBe('success')
})
