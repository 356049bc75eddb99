/*
 * Checks when a member has to wait before calling again, first with a clock that is moved on and
 * then with a table of conversations.
 */
import {MessageDetail} from '#/core/model/conversation'
import {onCheckDisabledAudioCall} from './recall'

const [ME, PARTNER] = [1, 2]
const call = (call_status: string, from: number, secondsAgo: number) =>
  new MessageDetail({from, options: {call_status, call_end_at: String(Date.now() / 1000 - secondsAgo) as never}})

test('a member whose clock is an hour late waits as long as everybody else', () => {
  // The negative age puts the end 3600 seconds ahead of this clock. The first check stores the
  // present as the end instead, so 300 seconds remain, and 301 seconds later none do.
  const calls = [call('missed', ME, -3600)]
  // Kept so that the mock can read the real time without calling itself.
  const {now} = Date
  const mustWait = () => onCheckDisabledAudioCall(calls, 'accepted', ME)
  expect(mustWait()).toBe(true)
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 301_000)
  expect(mustWait()).toBe(false)
  // Left in place, the mock would make a call of 100 seconds ago look 401 seconds old.
  clock.mockRestore()
})

// Messages are listed newest first: the search stops at the first missed or ended call.
test.each([
  ['an own missed call', [call('missed', ME, 100)], 'accepted', true],
  ['an own missed call five minutes ago', [call('missed', ME, 301)], 'accepted', false],
  ["the partner's missed call", [call('missed', PARTNER, 100)], 'accepted', false],
  ['a call that was taken since', [call('ended', PARTNER, 10), call('missed', ME, 100)], 'accepted', false],
  ['calls that are not agreed on', [call('missed', ME, 100)], 'none', false],
])('whether a new call has to wait after %s', (_, messages, status, mustWait) => {
  expect(onCheckDisabledAudioCall(messages, status, ME)).toBe(mustWait)
})
