/*
 * Tests the first contact from the rules for its text up to the notices that follow it, against a
 * simulated service whose answers can be held or made to fail. `openSheet` starts the app with
 * `Host` around the sheet and waits for the statistic; `send` then types and presses. Some tests
 * skip the sheet and call `sendFirstContact` directly, because they compare the outcomes of
 * overlapping requests. The order of `hold`, `arrived`, `failNext` and `release` decides which
 * request gets which answer.
 */
import {fireEvent, screen} from '@testing-library/react'
import {useState} from 'react'
import {deviceType} from '#/app/helpers/appUtils'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {hanging} from '#/core/effects/watching'
import {Utilisateur} from '#/core/model/member'
import {requestContact} from '#/core/store/actions/invitations'
import {getStatistic} from '#/core/store/actions/notifications'
import {SendInvitationModal} from './SendInvitationModal'
import {sendFirstContact} from './sendFirstContact'
import {hasContactDetails, invitationsLeft} from './sendingRules'

const INVITE = 'POST /api/v4/invitation/classic'
const LIKE = 'POST /api/v4/reaction/{{uuid}}/{{type}}'

/** Behaves like the feed: once it has moved on, the sheet is unmounted. */
function Host({isFemale, told}: {isFemale: boolean; told: string[]}) {
  const [visible, setVisible] = useState(true)
  const [hasMovedOn, setMovedOn] = useState(false)
  // Unmounts the sheet for good. Callbacks that come later can still be seen, because `told` lives
  // outside the component.
  if (hasMovedOn) return null
  return (
    <SendInvitationModal
      visible={visible}
      onDismiss={() => setVisible(false)}
      profile={new Utilisateur(isFemale ? {uuid: 3002, name: 'Youssef'} : {uuid: 2002, name: 'Sarah'})}
      isFemale={isFemale}
      onNext={() => {
        told.push('next')
        setMovedOn(true)
      }}
      showFirstInvitation={name => told.push(`first to ${name}`)}
    />
  )
}

/** Neither of the two has a membership or has ever sent an invitation, and he has one left. */
async function openSheet(as: 'youssef' | 'sarah') {
  const told: string[] = []
  const app = await renderInApp(<Host isFemale={as === 'sarah'} told={told} />, {
    as,
    prepare({world}) {
      // Emptied in place, so whatever already refers to this array sees the change too.
      world.contacts.invitations.length = 0
      world.member('youssef').invitationsLeft = 1
    },
  })
  app.dispatch(getStatistic(true, deviceType))
  // The tests read the number of invitations left, so the first statistic has to be complete
  // before they start.
  await until(() => app.state.statistic.statistic && !app.state.statistic.isFetching)
  // Searches all actions so far on every call, so it can be handed to `until` as it is. Not every
  // action has a `name`, hence the check with `in`.
  const isLastTold = () => app.actions.some(action => 'name' in action && action.name === 'lastFreeInvitation')
  return {app, told, isLastTold}
}

async function send(text: string) {
  fireEvent.change(await screen.findByLabelText('invitation-message'), {target: {value: text}})
  fireEvent.click(screen.getByLabelText('send'))
}

// The negative rows are near misses. "12/12/1990, 34" has ten digits, as many as the phone number
// in the first row, so counting digits isn't enough. "night", "religion" and "origine" contain
// "ig", and "instant" and "installer" contain "insta", so a short name must not match inside a
// word.
test.each([
  ['0612345678', true],
  ['1234567', false],
  ['06 12 34 56 78', true],
  ['+33.6.12.34.56.78', true],
  ['Né le 12/12/1990, 34 ans', false],
  ['Mon Snap', true],
  ['FB', true],
  ['a@b', true],
  ['👻', true],
  ['Mon insta: amina_75', true],
  ['ig_amina', true],
  ['Cherche-moi sur INSTAGRAM', true],
  ['good night', false],
  ['La religion compte beaucoup pour moi', false],
  ['D’origine algérienne, un instant pour m’installer', false],
  ['Salam, ça va ?', false],
])('"%s" contains contact details: %s', (text, expected) => {
  expect(hasContactDetails(text)).toBe(expected)
})

test('his message is first held back, then fails, then is sent, and the notices follow in order', async () => {
  const {app, told, isLastTold} = await openSheet('youssef')
  await send('Appelle le 0612345678')
  fireEvent.click(await screen.findByText('Je modifie ce message'))
  // Holding the message back happens before any request, so the service has seen nothing.
  expect(app.service.requestsTo(INVITE)).toEqual([])

  app.service.failNext(INVITE, {error: 'Pas maintenant'})
  await send('  Salam  ')
  await screen.findAllByText('Pas maintenant')
  // After the failure the button has to be usable again before the next click. The text isn't
  // typed a second time, so this also shows that the sheet has kept it.
  await until(() => screen.getByLabelText('send').getAttribute('aria-disabled') !== 'true')
  fireEvent.click(screen.getByLabelText('send'))
  await screen.findByText(/Votre message a été envoyé à Sarah/)
  // The spaces around the typed text are gone, and the failed attempt has left no invitation
  // behind.
  expect(app.service.world.contacts.invitations).toMatchObject([{to: 2002, message: 'Salam'}])

  await until(() => invitationsLeft(app.state) === 0)
  fireEvent.click(screen.getByText('Voir le profil suivant'))
  await until(isLastTold)
  // The feed moves on before the notice about the first invitation is asked for.
  expect(told).toEqual(['next', 'first to Sarah'])
})

test('the notices after an invitation without a message appear even if its answer arrives after the feed has moved on', async () => {
  const {app, told, isLastTold} = await openSheet('youssef')
  const held = app.service.hold(INVITE)
  fireEvent.click(await screen.findByText('Envoyer sans message'))
  // The feed has moved on while the answer is still held, so `Host` has removed the sheet before
  // the release.
  await until(() => told.length)
  held.release()
  await until(isLastTold)
  expect(told).toEqual(['next', 'first to Sarah'])
  await until(() => invitationsLeft(app.state) === 0)
})

test('only the first invitation of all is reported as the first, however the service writes that', async () => {
  const {app} = await openSheet('youssef')
  const reported: unknown[] = []
  // '0' and 'false' are non-empty strings and therefore truthy, so a plain truth test would report
  // them as first.
  for (const first_time of [true, 1, '1', false, 0, '0', 'false', undefined]) {
    app.service.failNext(INVITE, {body: {success: {data: {first_time}}}})
    // Awaited one by one, so that each scripted answer goes to its own request. A failed sending
    // would give undefined and not false.
    reported.push((await sendFirstContact(app.store, requestContact(2002, '')))?.isFirst)
  }
  expect(reported).toEqual([true, true, true, false, false, false, false, false])
})

test('an invitation that fails right after another one has succeeded isn’t reported as sent', async () => {
  const {app} = await openSheet('youssef')
  // Two are left, so the second invitation can't be refused for want of one.
  app.service.member('youssef').invitationsLeft = 2
  const held = app.service.hold(INVITE)
  const first = sendFirstContact(app.store, requestContact(2002, ''))
  await held.arrived
  // Set only after the first request has arrived, so that the failure falls on the second.
  app.service.failNext(INVITE, {error: 'Pas maintenant'})
  const second = sendFirstContact(app.store, requestContact(2003, ''))
  held.release()
  // Undefined means not sent. The second must not take over the success that the first has just
  // stored.
  expect([await first, await second]).toEqual([{isFirst: true}, undefined])
})

test('each invitation is reported with its own outcome, though the second one has passed the first', async () => {
  // Shortens the wait for a request that hangs, because the second invitation has to get past the
  // held first one.
  const patience = jest.replaceProperty(hanging, 'after', 20)
  const {app} = await openSheet('youssef')
  app.service.member('youssef').invitationsLeft = 2
  const held = app.service.hold(INVITE)
  const first = sendFirstContact(app.store, requestContact(2002, ''))
  await held.arrived
  app.service.failNext(INVITE, {error: 'Pas maintenant'})
  // This has to finish before the release below. If the second waited for the first without limit,
  // the test would stop here.
  expect(await sendFirstContact(app.store, requestContact(2003, ''))).toBeUndefined()
  held.release()
  expect(await first).toEqual({isFirst: true})
  patience.restore()
})

test('while a like to one man hangs, another one can be liked on the same screen', async () => {
  const patience = jest.replaceProperty(hanging, 'after', 20)
  const sheet = (uuid: number, name: string) => (
    <SendInvitationModal visible isFemale onDismiss={() => {}} profile={new Utilisateur({uuid, name})} />
  )
  const app = await renderInApp(sheet(3002, 'Youssef'), {as: 'sarah'})
  const held = app.service.hold(LIKE)
  await send('Salam')
  await held.arrived
  // Hides the sheet and takes the profile away before the next man appears, without unmounting it,
  // so leftover state would show.
  app.rerender(<SendInvitationModal visible={false} isFemale onDismiss={() => {}} />)
  app.rerender(sheet(3016, 'Lukas'))
  await screen.findByText(/Lukas/)
  await send('Bonjour')
  // The second like reaches the service while the first is still unanswered.
  await until(() => app.service.requestsTo(LIKE).length === 2)
  held.release()
  // The late answer to the first like must not put the other man's name in the notice.
  await screen.findByText(/envoyé à Lukas/)
  await app.atRest()
  patience.restore()
})

test('an invitation that is refused because none is left shows in the number of invitations', async () => {
  const {app} = await openSheet('youssef')
  expect(invitationsLeft(app.state)).toBe(1)
  // Only the service knows about this; the app still counts one, so the sheet lets him send and
  // the refusal has to correct the number.
  app.service.member('youssef').invitationsLeft = 0
  await send('Salam')
  await until(() => invitationsLeft(app.state) === 0)
})

test('the sheet can be closed without sending anything', async () => {
  const {app, told} = await openSheet('youssef')
  fireEvent.click(await screen.findByLabelText('close'))
  await until(() => !screen.queryByLabelText('invitation-message'))
  // Waits until nothing is running, otherwise a request that starts late would escape the check
  // below.
  await app.atRest()
  expect(app.service.requestsTo(INVITE)).toEqual([])
  expect(told).toEqual([])
})

test('her like can be sent again after a failure, but not twice', async () => {
  const {app} = await openSheet('sarah')
  app.service.failNext(LIKE, {error: 'Pas maintenant'})
  await send('Salam')
  await screen.findAllByText('Pas maintenant')
  await until(() => screen.getByLabelText('send').getAttribute('aria-disabled') !== 'true')
  await send('Salam')
  // A second press right after the first. It must be ignored, whether the like is still on its way
  // or already sent.
  fireEvent.click(screen.getByLabelText('send'))
  await screen.findByText(/Votre message a été envoyé à Youssef/)
  await app.atRest()
  // One request that failed and one that succeeded; the extra press would make it three.
  expect(app.service.requestsTo(LIKE)).toHaveLength(2)
})
