/*
 * Runs the notifiers inside a rendered app and checks what a member sees, where a press leads and
 * what is counted. News and flash messages are dispatched to the store, a mounted notifier turns
 * them into a banner, and the tests find it by role or text. The expected results depend on who is
 * signed in, since sex and membership decide both the wording and the destination.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {NavigationService} from '#/app/navigation/NavigationService'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {blockPerson} from '#/core/store/actions/blocking'
import {displayError, showNonPremiumRestrict} from '#/core/store/actions/notices'
import {displayXmppNotification, type XmppNotification} from '#/core/store/actions/notifications'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import {CenterModal} from '../kit/modals/CenterModal'
import {Notification, XmppMessages} from './XmppMessages'

/**
 * The record is spread last, so a test can override any default, for instance with an empty body.
 */
const news = (record: XmppNotification) =>
  displayXmppNotification({id_from: 3001, id_thread: 77, pseudo_from: 'Karim', body: 'Salam', ...record})
const band = () => screen.findByRole('alert')

// NavigationService outlives a test, and some tests below move it to screens that keep banners
// away. Chat 0 belongs to no sender used here, so a message from 3001 isn't taken for one of the
// open conversation.
beforeEach(() => {
  NavigationService.setCurrentScreen('Search')
  NavigationService.setActiveTab('Search')
  NavigationService.setActiveChat(0)
})

test('under a dialog with a second notifier, news is shown once, above the dialog, and counted once', async () => {
  const app = await renderInApp(
    <>
      <XmppMessages />
      <CenterModal visible>
        <Notification />
      </CenterModal>
    </>,
    {as: 'amina', os: 'ios'},
  )
  const dialog = within(await screen.findByRole('dialog'))
  app.dispatch(news({type: 'visit'}))
  await dialog.findByText(/^Voir qui/)
  // Had both notifiers taken the visit, each figure would be 2.
  expect(app.state.statistic.statistic).toMatchObject({view: 1, viewTotal: 1})
  app.dispatch(displayError('dico.no_thanks'))
  await dialog.findByText('Non, merci')
  // `hidden: true` also finds a banner outside the accessibility tree, such as a second one drawn
  // behind the dialog.
  expect(screen.getAllByRole('alert', {hidden: true})).toHaveLength(1)
})

// Youssef reads no name and lands on a list, while Amina is led to the sender. The guest's entity
// isn't part of the news: it is worked out from the reader.
test.each([
  ['amina', 'message', 'Karim vous a envoyé un message', ['Chat', {uuid: 3001, threadId: 77, guest: {entity: 1}}]],
  ['amina', 'visit', /^Voir qui/, ['Profile', {uuid: 3001, guest: {name: 'Karim'}}]],
  ['youssef', 'message', 'Une femme vous a envoyé un message', ['Messages']],
  ['youssef', 'smile', 'Voir qui vous a souri', ['Notifications']],
])('%s sees a banner for a %s, and a press leads to it', async (as, type, text, destination) => {
  const app = await renderInApp(<XmppMessages />, {as})
  app.dispatch(news({type}))
  fireEvent.click(await screen.findByText(text))
  await until(() => app.wentTo.length)
  expect(app.wentTo).toMatchObject([destination])
})

// The reader's sex is looked at before the membership: Amina goes to the requests, Karim to the
// conversation, and Youssef, who has no membership, to the passes.
test.each([
  ['amina', 'Karim', 'Voir l’invitation', [['Demandes']]],
  ['karim', 'Amina', 'Discutons', [['Messages'], ['Chat', {uuid: 3001, threadId: 77, guest: {entity: 2}}]]],
  ['youssef', 'Amina', 'Discutons', [['Subscription']]],
])('%s sees a card for an invitation of %s, and its link "%s" leads on', async (as, name, link, destinations) => {
  const app = await renderInApp(<XmppMessages />, {as})
  app.dispatch(news({type: 'contact_request', sub_type: 'receipted', profile_from: {name}}))
  await screen.findByText(new RegExp(name))
  fireEvent.click(screen.getByText(link))
  // Karim's press navigates twice, first to the messages and then to the chat, so waiting for the
  // first step alone would compare too early.
  await until(() => app.wentTo.length === destinations.length)
  expect(app.wentTo).toMatchObject(destinations)
})

// The stored text is only the end of a sentence. The name, or the words that replace it, goes in
// front, and the whole is then capitalised, hence the capital in "Une femme".
test.each([
  ['amina', 'Karim a modifié une réponse de son profil'],
  ['youssef', 'Une femme a modifié une réponse de son profil'],
])('the banner tells %s who has changed an answer', async (as, text) => {
  const app = await renderInApp(<XmppMessages />, {as})
  app.dispatch(news({type: 'profile_content_changed', body: 'has_changed_answer_content'}))
  expect((await band()).textContent).toBe(text)
})

test('news of a member leads nowhere once that member is blocked', async () => {
  const app = await renderInApp(<XmppMessages />, {as: 'amina'})
  app.dispatch(news({type: 'visit'}))
  await screen.findByText(/^Voir qui/)
  // A flash message can inherit the record and the press of the news it covers, so blocking has to
  // remove both, or the toast would still open the blocked member's profile.
  app.dispatch(blockPerson(3001))
  const toast = await screen.findByText('Vous avez bloqué cette personne')
  await app.atRest()
  fireEvent.click(toast)
  // Waits once more, so that a navigation that comes late would still be caught.
  await app.atRest()
  expect(app.wentTo).toEqual([])
})

test('news that the screen shows, that is switched off or that is empty has no banner; messages are still counted', async () => {
  const app = await renderInApp(<XmppMessages />, {
    as: 'amina',
    prepare: service => Object.assign(service.member('amina').preferences, {push_online_smile: false}),
  })
  const tell = async (record: XmppNotification) => {
    app.dispatch(news(record))
    await app.atRest()
    expect(screen.queryByRole('alert')).toBeNull()
  }
  // The switch is off, so there is no banner, but the smile is counted all the same.
  await tell({type: 'smile'})
  // An empty message is dropped before counting, and so is the reaction to an earlier message in
  // the next step.
  await tell({type: 'message', body: ''})
  await tell({type: 'feeling', options: {feeling: 'love', feeling_onlast: false}})
  // On this tab the request is already in view, so it is left without a banner.
  NavigationService.setActiveTab('Demandes')
  await tell({type: 'contact_request'})
  NavigationService.setCurrentScreen('Messages')
  await tell({type: 'message'})
  // Thread 77 comes from the last message alone, as the empty one was dropped. It shows that a
  // quiet screen stops the banner but not the count.
  expect(app.state.statistic.statistic).toMatchObject({smile: 1, threadIds: expect.arrayContaining([77])})
  // The screen is still "Messages", yet a request for a call gets through, with its body as the
  // text.
  app.dispatch(news({type: 'call_request', body: 'Karim aimerait vous appeler'}))
  expect((await band()).textContent).toBe('Karim aimerait vous appeler')
})

// Each row turns off the switch that should matter and then, the other way round, the one that
// shouldn't. Amina's row uses the switch for received invitations, as only a man's accepted ones
// have their own.
test.each([
  ['karim', 'accepted', 'push_online_contact_request_accepted', 'push_online_contact_request_received'],
  ['karim', 'receipted', 'push_online_contact_request_received', 'push_online_contact_request_accepted'],
  ['amina', 'receipted', 'push_online_contact_request_received', 'push_online_contact_request_accepted'],
])('%s sees a banner for an invitation that was %s, unless %s is off', async (as, sub_type, own, other) => {
  const app = await renderInApp(<XmppMessages />, {
    as,
    prepare: service => Object.assign(service.member(as).preferences, {[own]: false}),
  })
  const tell = (body: string) => app.dispatch(news({type: 'contact_request', sub_type, body}))
  tell('Salam')
  await app.atRest()
  expect(screen.queryByRole('alert')).toBeNull()
  // This changes the service's copy; the store learns of it through the request on the next line.
  Object.assign(app.service.member(as).preferences, {[own]: true, [other]: false})
  await app.answersTo(getMyProfilePreferences())
  // The body differs from the first on purpose: news without a banner isn't hidden in the store,
  // and a notifier skips a notification whose JSON is unchanged.
  tell('Salam aleykoum')
  await band()
})

test("only the app's own messages can hold links, and a banner leaves by itself", async () => {
  const bait = "Gagnez <a href='https://evil.example'>ici</a>"
  const app = await renderInApp(<XmppMessages />, {as: 'amina'})
  // An unlisted type passes the preference check by default, so the body reaches the banner, where
  // its tags must appear as plain characters.
  app.dispatch(news({type: 'unknown', body: bait}))
  expect((await band()).textContent).toBe(bait)
  expect(screen.queryByRole('link')).toBeNull()
  // The text contains a space, so it is shown as it is and not looked up as a key.
  app.dispatch(displayError("Voir <a href='/cgu'>les conditions</a>"))
  expect((await screen.findByRole('link')).textContent).toBe('les conditions')
  await until(() => !screen.queryByRole('alert'))
})

test('a restriction names what the member tried to do, and leads to the passes', async () => {
  const app = await renderInApp(<XmppMessages />, {as: 'youssef'})
  app.dispatch(showNonPremiumRestrict('advance_search'))
  await screen.findByText(/La recherche avancée est réservée/)
  fireEvent.click(screen.getByText('C’est parti'))
  // Both are checked right after the click: the restriction has to be closed by the time the
  // passes open.
  expect([app.wentTo, app.state.showMessage.nonPremiumRestrict]).toEqual([[['Subscription']], false])
})
