/*
 * Checks that a late answer of the service to a message of the member doesn't push newer words out
 * of the list of conversations. Each test holds a request to the sending endpoint, lets something
 * newer reach the list, releases the request and compares the listed text and the unread count.
 * The helper talkingWith brings the phone online with list and conversation loaded.
 */
import {pauses} from '#/core/config/pauses'
import {
  getMessageDetail,
  getMessages,
  resetMessageDetailCache,
  sendMessage,
  sendMessageXmpp,
} from '#/core/store/actions/messages'
import {getSigninXmpp} from '#/core/store/actions/session'
import {sameId} from '#/core/store/collections'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'

const [AMINA, KARIM, RACHID, THREAD] = [2001, 3001, 3011, 500001]
const SENDING = 'POST /api/thread/{{threadId}}/{{uuid}}.json'

beforeEach(() => {
  pauses.retry = 10
})

/** A phone on which Amina is online, and has opened the conversation with that partner. */
async function talkingWith(partner: number, thread: number) {
  const phone = await signedIn('amina')
  const {conversations} = phone.service.world
  phone.dispatch(getSigninXmpp())
  await until(() => phone.service.realTime.devicesOf(AMINA).some(({isAvailable}) => isAvailable))
  // The list has to be loaded first, since showInThreads adds nothing to one that never was. Until
  // then her words would also go over HTTP, to the endpoint that the tests hold.
  await phone.answersTo(getMessages())
  await phone.answersTo(getMessageDetail(thread, partner))
  return Object.assign(phone, {
    async allSent() {
      await until(() => !phone.state.unsentMessages.length)
      await phone.atRest()
    },
    // Dated two seconds ahead, so that his words are clearly later than hers: with an empty cache,
    // isOvertaken compares just these times.
    answer: (body: string) => conversations.say({from: partner, to: AMINA, body, at: Date.now() + 2000}),
    /** The last message in the list of conversations, and how many are unread. */
    listed() {
      const row = phone.state.messages.data.find(({user}) => sameId(user.uuid, partner))
      return row && [row.subject, row.unreadMessage]
    },
  })
}

const photo = {uri: 'data:image/jpeg;base64,AAAA', name: 'photo.jpg', type: 'image/jpeg'}

describe('an answer of the service that comes late leaves in the list', () => {
  test('what she has written while her photo was uploading', async () => {
    const phone = await talkingWith(KARIM, THREAD)
    const upload = phone.service.hold(SENDING)
    phone.dispatch(sendMessage(THREAD, KARIM, '', {ephemeral: photo, ephemeral_delay: 5}))
    await upload.arrived
    phone.dispatch(sendMessageXmpp(THREAD, KARIM, 'C’est moi', {}))
    await until(() => phone.listed()?.[0] === 'C’est moi')
    upload.release()
    await phone.allSent()
    expect(phone.listed()).toEqual(['C’est moi', 0])
  })

  test('what he has written since, which she hasn’t read', async () => {
    const phone = await talkingWith(KARIM, THREAD)
    const upload = phone.service.hold(SENDING)
    phone.dispatch(sendMessage(THREAD, KARIM, '', {ephemeral: photo, ephemeral_delay: 5}))
    await upload.arrived
    // As each new connection does, once she has left the conversation.
    phone.dispatch(resetMessageDetailCache())
    phone.answer('Tu dors ?')
    await until(() => phone.listed()?.[1])
    upload.release()
    await phone.allSent()
    // Had the late answer counted as the latest, showInThreads would have replaced his words and
    // set the unread count to 0.
    expect(phone.listed()).toEqual(['Tu dors ?', 1])
  })

  test('his quick answer to her first words', async () => {
    const phone = await talkingWith(RACHID, 0)
    const answer = phone.service.hold(SENDING, {isOld: true})
    // Conversation 0 makes mayGoOverLine false, so these words go over HTTP, where they can be
    // held.
    phone.dispatch(sendMessageXmpp(0, RACHID, 'Bonjour', {}))
    await answer.arrived
    phone.answer('Coucou')
    await until(() => phone.listed())
    answer.release()
    await phone.allSent()
    expect(phone.listed()).toEqual(['Coucou', 1])
  })
})
