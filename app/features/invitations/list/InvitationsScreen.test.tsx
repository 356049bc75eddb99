/*
 * Drives the invitations screen in the whole app against a simulated service, once as a woman who
 * answers and once as a man who writes. The tests act through labels and visible French texts,
 * then check the screen, the route, the requests or the service's own data. Several of them hold
 * or fail requests to reach states that otherwise pass too quickly to see.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {openApp, until} from '#/app/testing/renderInApp'
import {getContactRequests} from '#/core/store/actions/invitations'
import {getStatistic} from '#/core/store/actions/notifications'

const LIST = 'GET /api/v4/invitation/list'
const ANSWER = 'PUT /api/v4/invitation/state/{{id}}/{{status}}'

/**
 * The label is on the pressable background, which lies beside the buttons and not around them. The
 * search therefore starts from its parent, the card.
 */
const rowOf = async (name: string) => within((await screen.findByLabelText(name)).parentElement!)
const isGone = (name: string) => until(() => !screen.queryByLabelText(name))

test('she accepts without writing yet, and answers the next row while that runs', async () => {
  const app = await openApp({as: 'amina', at: ['Demandes']})
  // Keeps the answer from completing, so that the presses below happen while the acceptance is
  // still running.
  const held = app.service.hold(ANSWER)
  fireEvent.click((await rowOf('Réda')).getByLabelText('accept'))
  fireEvent.click(await screen.findByText('Répondre plus tard'))
  await held.arrived
  // Two of these three presses must be ignored: Réda is already being accepted, and Youssef's
  // second press repeats the first. That leaves one acceptance and one refusal, the two requests
  // expected below.
  for (const name of ['Réda', 'Youssef', 'Youssef']) {
    fireEvent.click((await rowOf(name)).getByLabelText('refuse'))
  }
  held.release()
  await isGone('Réda')
  await isGone('Youssef')
  await app.atRest()
  expect(app.service.requestsTo(ANSWER)).toHaveLength(2)
  expect(app.route()).toBe('Demandes')
})

test('she blocks one sender and reports another', async () => {
  const app = await openApp({as: 'amina', at: ['Demandes']})
  fireEvent.click((await rowOf('Réda')).getByLabelText('option'))
  fireEvent.click(await screen.findByText('Bloquer'))
  await isGone('Réda')
  await app.atRest()

  fireEvent.click((await rowOf('Youssef')).getByLabelText('option'))
  fireEvent.click(await screen.findByText('Signaler'))
  fireEvent.click((await screen.findAllByRole('radio'))[0]!)
  fireEvent.click(screen.getByLabelText('submit'))
  fireEvent.change(await screen.findByLabelText('textarea'), {target: {value: 'Il demande de l’argent. '.repeat(3)}})
  // He deletes the connection, which must not prevent the report.
  app.service.world.contacts.hide(app.service.member('youssef'), app.service.member('amina'))
  // His row disappears while the report is still being written, and the form must survive that.
  await isGone('Youssef')
  fireEvent.click(screen.getByLabelText('submit-report'))
  await until(() => app.service.member('amina').blocked.some(({member}) => member === 3002))
})

test('the dot disappears after the last answer, and the empty list leads to the refusals', async () => {
  await openApp({
    as: 'amina',
    at: ['Demandes'],
    // Refuses all invitations but the first, so one press on refuse empties the list. The search
    // for that button would also fail if more than one were left.
    prepare({world}) {
      for (const invitation of world.contacts.listOf(world.member('amina')).slice(1)) invitation.status = 'refused'
    },
  })
  await screen.findByLabelText('contact-request-dot')
  fireEvent.click(await screen.findByLabelText('refuse'))
  await screen.findByText('Vous n’avez pas encore reçu d’invitation')
  expect(screen.queryByLabelText('contact-request-dot')).toBeNull()
  fireEvent.click(screen.getByText('5 derniers refus'))
  expect(await screen.findAllByTestId('invitation')).toHaveLength(5)
})

test('a failed load is not shown as an empty list: the dot stays, and so do loaded rows', async () => {
  const app = await openApp({as: 'amina'})
  await app.atRest()
  // Set only after the app has come to rest, so that it hits the load caused by opening the
  // screen.
  app.service.failAlways(LIST, {status: 500})
  await app.navigate('Demandes')
  const retry = await screen.findByText('Réessayer')
  // This button belongs to the empty list, so its absence shows that the failure wasn't taken for
  // one.
  expect(screen.queryByText('Découvrir des profils')).toBeNull()
  screen.getByLabelText('contact-request-dot')

  app.service.recover()
  fireEvent.click(retry)
  await screen.findByLabelText('Réda')
  // The second failure comes with rows already loaded: the retry must appear and Réda must stay.
  app.service.failAlways(LIST, {status: 500})
  app.dispatch(getContactRequests(0, 2))
  await screen.findByText('Réessayer')
  screen.getByLabelText('Réda')
})

test('without a membership no part of a message is on her page', async () => {
  const app = await openApp({as: 'sarah', at: ['Demandes']})
  await screen.findAllByText('Lire le message')
  const messages = app.state.contactRequests.data!.flatMap(({message}) => message || [])
  // Without this check the loop below would also pass with no messages at all.
  expect(messages).not.toEqual([])
  for (const message of messages) expect(document.body.innerHTML).not.toContain(message.slice(0, 20))
})

test.each([
  ['karim', /^Chat$/],
  ['youssef', /Subscription$/],
])('%s presses the button that opens a conversation, and gets to %s', async (as, route) => {
  const app = await openApp({as, at: ['Demandes']})
  const [write] = await screen.findAllByText('Discuter')
  // The banner waits for the number of invitations, so its absence proves something only after the
  // requests are done.
  await app.atRest()
  expect(Boolean(screen.queryByText(/Invitations gratuites/))).toBe(as === 'youssef')
  fireEvent.click(write!)
  await until(() => route.test(app.route() ?? ''))
})

test('a man sees how many invitations he has left, but only once the number is known', async () => {
  const app = await openApp({
    as: 'youssef',
    at: ['Demandes'],
    // The number comes from this request, so its failure leaves the count unknown while the list
    // itself still loads.
    prepare: service => service.failAlways('GET /api/v4/account/statistic', {status: 500}),
  })
  await screen.findAllByText('Discuter')
  await app.atRest()
  expect(screen.queryByText(/Invitations gratuites/)).toBeNull()
  app.service.recover()
  app.dispatch(getStatistic(true, 2))
  // `\s` also matches the non-breaking space of French punctuation. The `$` keeps a count of 1
  // from matching 12.
  await screen.findByText(new RegExp(`Invitations gratuites\\s: ${app.service.member('youssef').invitationsLeft}$`))
})

test('he filters the list by received invitations', async () => {
  await openApp({
    as: 'karim',
    at: ['Demandes'],
    prepare({world}) {
      const {id} = world.member('karim')
      // Picks a woman without a conversation with him, then has her accept his invitation. This
      // ensures a row tagged as accepted, which the filter has to remove.
      const woman = world.members.find(({sex, id: hers}) => sex === 'woman' && !world.conversations.between(id, hers))!
      world.contacts.answer(world.contacts.invite({from: id, to: woman.id}), 'accepted')
    },
  })
  await screen.findAllByText('Acceptée')
  fireEvent.click(screen.getByLabelText('filter-btn'))
  fireEvent.click(await screen.findByText('Invitations reçues'))
  await until(() => !screen.queryAllByText('Acceptée').length)
  // Received rows must remain, or an emptied list would pass as well.
  screen.getAllByText('Reçue')
})
