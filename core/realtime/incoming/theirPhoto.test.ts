/*
 * Checks that a face which is hidden again leaves the store of the phone that was showing it,
 * whichever way the phone comes to learn of it. `withHisFace` fills the lists and proves that the
 * face is there, then each case hides it in its own way. The shared test waits for it to vanish
 * and looks again once the phone is at rest.
 */
import {DiscoveryCriteria} from '#/core/model/discovery'
import {getDiscoveryGetUsers} from '#/core/store/actions/discovery'
import {getMessageDetail, getMessages} from '#/core/store/actions/messages'
import {getNotifications} from '#/core/store/actions/notifications'
import {getSigninXmpp} from '#/core/store/actions/session'
import {signedIn} from '#/core/testing/phone'
import {until} from '#/core/testing/until'
import {signIn} from '#/service/testing'

const [AMINA, KARIM, THREAD] = [2001, 3001, 500_001]
const FACE = '/photos/karim-1'
const lists = [
  getMessages(),
  getNotifications(),
  getDiscoveryGetUsers(new DiscoveryCriteria({search: {login: 'Karim'}})),
]

/** A phone on which Amina sees Karim's face in every list, since he has revealed it to her. */
async function withHisFace() {
  const phone = await signedIn('amina')
  const {realTime, world} = phone.service
  const thread = world.conversations.between(AMINA, KARIM)!
  phone.service.member(KARIM).photosPrivate = true
  thread.revealed = [KARIM]
  world.notices.tell({to: AMINA, from: KARIM, type: 'smile', subType: 'love'})
  phone.dispatch(getSigninXmpp())
  const device = await until(() => realTime.devicesOf(AMINA).find(({isAvailable}) => isAvailable))
  for (const load of lists) await phone.answersTo(load)
  const isShown = () => {
    const {messages, notifications, discovery, cache} = phone.state
    const listed = [messages.data.map(({user}) => user), notifications.data.map(({from}) => from), discovery.profils]
    const known = [...listed.flat(), cache.precacheMessageDetail[KARIM]?.you]
    // One match is enough for true. Waiting for false therefore means that the three lists and the
    // cached conversation have all lost the face.
    return known.some(member => [member?.thumbnail, member?.primaryPhoto?.url].some(url => url?.includes(FACE)))
  }
  // Without this check, a case would pass even if the face had never been loaded.
  expect(isShown()).toBe(true)
  const karim = await signIn(phone.service, 'karim')
  const hide = () => karim.post(`/api/v4/reveal-photo/${AMINA}`, {form: {state: 'off'}})
  return Object.assign(phone, {thread, device, isShown, hide})
}

type Phone = Awaited<ReturnType<typeof withHisFace>>

const withoutPicture =
  (sender?: number) =>
  ({thread, service}: Phone) => {
    // Changes the service's data directly instead of going through `hide`, so that the news sent
    // next is the one written here, with no picture in it. Without a `sender`, it comes from the
    // service's own address.
    thread.revealed = []
    const news = {type: 'reveal_photo', body: 'pseudo_blurred_his_photo', options: {reveal_photo: 'off'}}
    service.tell(AMINA, {...news, id_from: KARIM, id_to: AMINA, id_thread: THREAD}, sender)
  }

test.each<[string, (phone: Phone) => unknown]>([
  [
    'their conversation was open before',
    async ({answersTo, hide}) => {
      await answersTo(getMessageDetail(THREAD, KARIM))
      await hide()
    },
  ],
  [
    'the notifications are loading',
    async ({dispatch, service, hide}) => {
      // The request starts before the face is hidden and its reply is released afterwards, so an
      // outdated list arrives last and must not bring the face back.
      const late = service.hold('GET /api/v4/notification', {isOld: true})
      dispatch(getNotifications())
      await late.arrived
      await hide()
      late.release()
    },
  ],
  [
    'only her tablet hears of it',
    ({thread, device, service}) => {
      // Nothing is told to this phone. The data changes, and then its line is cut.
      thread.revealed = []
      service.cutLine(AMINA)
      service.realTime.disconnect(device)
    },
  ],
  ['the news of it has no picture', withoutPicture(KARIM)],
  ['that news comes from the service’s own address', withoutPicture()],
])('a face that he hides again is in none of her lists, also if %s', async (_, hideFrom) => {
  const phone = await withHisFace()
  await hideFrom(phone)
  await until(() => !phone.isShown())
  // The face may be gone for a moment and return with a late reply, so the result counts only
  // after the remaining work has ended.
  await phone.atRest()
  expect(phone.isShown()).toBe(false)
})
