/*
 * Checks what a reply quotes from its parent message, and which options a reaction sends when it
 * is added or taken back.
 */
import {getParentMessage, MessageDetail} from '#/core/model/conversation'
import {reactionTo} from './chatRules'

// Each pair holds the options and the expected quote: read_at turns from text into a number, and
// voice_uuid is quoted as voice.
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

test('repeating a reaction removes it, and sends what the list of conversations shows instead', () => {
  const older = new MessageDetail({type: 1, options: {uuid: 'a', feeling: 'joy'}})
  const newest = new MessageDetail({type: 1, body: 'Salam', options: {uuid: 'b'}})
  const messages = [new MessageDetail({type: 0}), newest, older]
  // The leading message of type 0 is skipped, so 'b' counts as the newest. It has no reaction yet,
  // so 'joy' is added.
  expect(reactionTo(newest, 'joy', messages)).toEqual({parent_uuid: 'b', feeling: 'joy', feeling_onlast: true})
  expect(reactionTo(older, 'joy', messages)).toEqual({
    parent_uuid: 'a',
    feeling: 'remove',
    feeling_onlast: false,
    back_options: {uuid: 'b', subject: 'Salam'},
  })
})
