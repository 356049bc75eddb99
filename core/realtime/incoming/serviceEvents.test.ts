/*
 * Checks how a man's phone files the conversation that comes with a woman's answer to his
 * invitation. Each case signs him in, sends one event through the service's realtime line and
 * reads the resulting thread from the store.
 */
import {getSigninXmpp} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'

const THREAD = 900_001

// '0' is a non-empty string and therefore truthy, so it counts as words just as 'Coucou' does.
// Only false and 0 leave the conversation read.
test.each([
  ['Coucou', false],
  ['0', false],
  [true, false],
  [1, false],
  [false, true],
  [0, true],
])('a woman’s answer with the first words %j opens a conversation that is read: %s', async (woman_message, isRead) => {
  const phone = await signedIn('karim')
  const {service, member} = phone
  await phone.storage.setItem('entity', '1')
  phone.dispatch(getSigninXmpp())
  await until(() => service.realTime.devicesOf(member.id).some(({isAvailable}) => isAvailable))
  // With `requested_contact` at 'accepted', a repeated invitation text doesn't count, so
  // `woman_message` alone decides the result.
  service.realTime.event(member.id, {
    type: 'contact_request',
    sub_type: 'receipted',
    requested_contact: 'accepted',
    body: 'xmpp_description_1_invitation',
    ...service.world.introduce(service.member('djamila').id, member.id),
    contact_request_id: 5,
    id_thread: THREAD,
    woman_message,
  })
  const thread = await until(() => phone.state.messages.data.find(({id}) => id === THREAD))
  expect(Boolean(thread.isRead)).toBe(isRead)
})
