import {MessageDetail} from '#/core/model/conversation'
import {getParentMessage, onCheckDisabledAudioCall, reactionTo} from './chatRules'

const [ME, PARTNER] = [1, 2]
const call = (call_status: string, from: number, secondsAgo: number) =>
  new MessageDetail({from, options: {call_status, call_end_at: String(Date.now() / 1000 - secondsAgo) as never}})

test.each([
  ['an own missed call', [call('missed', ME, 100)], 'accepted', true],
  ['the same, five minutes on', [call('missed', ME, 301)], 'accepted', false],
  ["the partner's missed call", [call('missed', PARTNER, 100)], 'accepted', false],
  ['a call that was taken since', [call('ended', PARTNER, 10), call('missed', ME, 100)], 'accepted', false],
  ['calls that are not agreed on', [call('missed', ME, 100)], 'none', false],
])('after %s, must a new call wait?', (_, messages, status, mustWait) => {
  expect(onCheckDisabledAudioCall(messages, status, ME)).toBe(mustWait)
})

test.each([
  [
    {giphy: 'tea', giphyImages: {}},
    {giphy: 'tea', giphyImages: {}},
  ],
  [
    {ephemeral: '7', read_at: '1700'},
    {ephemeral: '7', read_at: 1700},
  ],
  [
    {voice_uuid: '8', voice_length: '00:07'},
    {voice: '8', voice_length: '00:07'},
  ],
])('a reply to %j quotes it', (options, quoted) => {
  const message = new MessageDetail({body: '', options: {uuid: 'a', ...options}})
  expect(getParentMessage(message)).toEqual({uuid: 'a', body: '', ...quoted})
})

test('the same reaction again takes it back, and tells what the list of conversations shows then', () => {
  const older = new MessageDetail({type: 1, options: {uuid: 'a', feeling: 'joy'}})
  const newest = new MessageDetail({type: 1, body: 'Salam', options: {uuid: 'b'}})
  const messages = [new MessageDetail({type: 0}), newest, older]
  expect(reactionTo(newest, 'joy', messages)).toEqual({parent_uuid: 'b', feeling: 'joy', feeling_onlast: true})
  expect(reactionTo(older, 'joy', messages)).toEqual({
    parent_uuid: 'a',
    feeling: 'remove',
    feeling_onlast: false,
    back_options: {uuid: 'b', subject: 'Salam'},
  })
})
