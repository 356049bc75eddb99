/*
 * Pins down when the newest message counts as already shown by the list of conversations. Only a
 * difference that can be established gives false; a missing conversation or missing options give
 * true.
 */
import {compareLastMessage} from './conversation'

/**
 * The subject is a shortened text: `Bonjour Ami...` has to match the body `Bonjour Amina`. The
 * partner's `uuid` is a text here, while the tests pass the number 7.
 */
const thread = {subject: 'Bonjour Ami...', user: {uuid: '7'}, options: {uuid: 'a'}}
const message = {body: 'Bonjour Amina', from: 1, options: {uuid: 'a'}}

// In the rows with `from: 7` the partner is the sender. Their differing text alone still gives
// true, but with `feeling_onlast` it gives false.
test.each([
  ['the same message', [thread], message, true],
  ['another one', [thread], {...message, options: {uuid: 'b'}}, false],
  ['a GIF on one side only', [thread], {...message, options: {giphy: 'x'}}, true],
  ['another text', [thread], {...message, body: 'Salut'}, false],
  ['another text of the partner', [thread], {...message, from: 7, body: 'Salut'}, true],
  ['a reaction of the partner', [thread], {...message, from: 7, body: 'Salut', options: {feeling_onlast: true}}, false],
  ['no conversation with the partner', [{...thread, user: {uuid: 8}}], message, true],
  ['a conversation without options', [{...thread, options: undefined}], message, true],
  ['no conversations', [], message, true],
])('%s', (_, threads, newest, current) => {
  expect(compareLastMessage(threads, newest, 7)).toBe(current)
})
