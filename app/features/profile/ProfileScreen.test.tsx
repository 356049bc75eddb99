/*
 * Runs the app against a simulated service and checks what a visitor of a profile sees, where the
 * buttons lead, and which requests are sent. Most tests go through `visit`, which signs a member
 * in, waits for the app to settle and opens another member's profile. Some render ProfileDetail
 * alone, to give it a profile that the service doesn't have to deliver. Answers are held or made
 * to fail to fix the order of events, and changes by the other member are made directly in the
 * service's world.
 */
import {fireEvent, screen, within} from '@testing-library/react'
import {unsentTextFor} from '#/app/helpers/appUtils'
import {drawDown} from '#/app/testing/drawDown'
import {type App, openApp, renderInApp, until} from '#/app/testing/renderInApp'
import {pressFirst, pressLabel, pressText} from '#/app/testing/screenOnTop'
import {hanging} from '#/core/effects/watching'
import {Utilisateur} from '#/core/model/member'
import {addReceivedRevert, blockPerson, revertProfile} from '#/core/store/actions/blocking'
import {controls as backButton} from '#/platform/backButton'
import type {Service} from '#/service'
import {emptyLists} from '#/service/testing'
import type {LiveMember} from '#/service/world/state'
import {ProfileDetail} from './ProfileDetail'

// The wait of the love button has its own test.
jest.mock('#/app/config/appConstants', () => ({...jest.requireActual('#/app/config/appConstants'), LOVE_DELAY: 0}))

const PROFILE = 'GET /api/v4/profile/{{uuid}}'
/**
 * Ids of members in the service's world, for places that need a number. Elsewhere members are
 * looked up by their key, such as 'karim'.
 */
const [AMINA, KARIM, MEHDI] = [2001, 3001, 3004]

/**
 * Waits for the blocks instead of only checking for them. They are absent while a profile loads,
 * also during a reload, so this marks the end of either.
 */
const isLoaded = () => screen.findAllByLabelText('info-block')

/** Opens the profile of `whom` as the member `as`, whose record is changed first. */
async function visit(as: string, whom: string, changes: Partial<LiveMember> = {}) {
  const app = await openApp({
    as,
    prepare(service) {
      emptyLists(service)
      // Applied before the app asks for anything, so that its first answers already contain the
      // changes.
      Object.assign(service.member(as), changes)
    },
  })
  // The viewer's own profile has to be there first, since what the buttons do depends on the
  // viewer too.
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.atRest()
  await app.navigate('Profile', {uuid: app.service.member(whom).id})
  await isLoaded()
  return app
}

test('the data from the list is shown at once, and the rest when it has loaded', async () => {
  const app = await openApp({as: 'amina', prepare: emptyLists})
  // Holding the answer keeps the profile in its loading state, in which only the guest data is
  // known. The age of 34 is therefore shown, but no button for the conversation, because the bars
  // wait for the end of loading.
  const held = app.service.hold(PROFILE)
  await app.navigate('Profile', {uuid: String(KARIM), guest: {uuid: KARIM, name: 'Karim', age: 34}})
  expect((await screen.findByLabelText('age')).textContent).toBe('34 ans')
  expect(screen.queryByLabelText('discuss')).toBeNull()
  held.release()
  await screen.findAllByText('Discuter avec Karim')
})

test('the languages appear as soon as the service’s list says which ones they are', async () => {
  let list!: ReturnType<Service['hold']>
  const app = await openApp({
    as: 'amina',
    prepare(service) {
      emptyLists(service)
      // Has to be held before the app starts, or the list might already have been delivered. The
      // variable is declared outside because the release comes much later.
      list = service.hold('GET /api/v4/geonames/languages')
    },
  })
  await app.navigate('Profile', {uuid: KARIM})
  await isLoaded()
  expect(screen.queryByText('Langues et origines')).toBeNull()
  list.release()
  await screen.findByText('Je parle : Arabe tunisien, Français, Anglais')
})

test('a profile that no longer exists leads to the discovery tab', async () => {
  const app = await openApp({as: 'amina', prepare: emptyLists})
  // Set after the start, so that only requests from here on fail, beginning with that for Karim's
  // profile.
  app.service.failAlways(PROFILE, {status: 404})
  await app.navigate('Profile', {uuid: KARIM})
  await screen.findByText('Ce profil n’est plus actif')
  await until(() => app.route() === 'Discovery')
})

test('a reload that fails keeps the profile, and is told only to a member who has asked for it', async () => {
  const app = await visit('amina', 'karim')
  app.service.failAlways(PROFILE, {status: 500})
  // Causes a reload that the member hasn't asked for.
  app.dispatch(blockPerson(KARIM))
  // First the blocks must vanish, which shows that the reload has begun. Without this step,
  // `isLoaded` would succeed at once with the old content, and the check below would prove
  // nothing.
  await until(() => !screen.queryAllByLabelText('info-block').length)
  await isLoaded()
  const failure = /Une erreur est survenue/
  expect([app.route(), screen.queryByText(failure)]).toEqual(['Profile', null])
  // The same failure, but now after a pull by the member, so the message has to appear.
  drawDown(screen.getByTestId('profile-scroll'), 140)
  await screen.findByText(failure)
})

// The columns are the viewer, the visited member, the button, the changes to the viewer, and the
// route. In the two rows without free invitations, Youssef is led to the plans, but to the
// verification of his face if that is still missing: it comes before the offer.
test.each<[string, string, string, Partial<LiveMember>, string]>([
  ['karim', 'amina', 'discuss', {}, 'Chat'],
  ['youssef', 'salma', 'discuss', {}, 'ChoosePlanSubscription'],
  ['sarah', 'karim', 'discuss', {}, 'Chat'],
  ['youssef', 'fatima', 'love', {invitationsLeft: 0}, 'ChoosePlanSubscription'],
  ['youssef', 'fatima', 'love', {invitationsLeft: 0, faceVerified: false}, 'VerificationLiveness'],
  ['youssef', 'fatima', 'super-invitation', {superInvitations: 1}, 'SendSuperInvitation'],
])('%s opens the profile of %s, presses %s with %j, and gets to %s', async (as, whom, button, changes, route) => {
  const app = await visit(as, whom, changes)
  // The action bar exists twice, in the content and floating, so a label can match two buttons.
  await pressFirst(button)
  await until(() => app.route() === route)
})

// Fatima's 0 shows that the number of free invitations doesn't hold a woman back.
test.each([
  ['youssef', 'fatima', 3],
  ['fatima', 'karim', 0],
])('%s may write to %s with %i free invitations', async (as, whom, invitationsLeft) => {
  await visit(as, whom, {invitationsLeft})
  await pressFirst('love')
  await screen.findByText(/vous plaît/)
})

// The last two columns are the way out of the notice and the route after it. Only "discuss" leaves
// the profile: to the chat for Karim, to the plans for Youssef.
test.each([
  ['karim', 'love', 'djamila', 'discuss', 'Chat'],
  ['youssef', 'love', 'fatima', 'discuss', 'ChoosePlanSubscription'],
  ['karim', 'super-invitation', 'djamila', 'discuss', 'Chat'],
  ['karim', 'love', 'djamila', 'close', 'Profile'],
  ['karim', 'super-invitation', 'djamila', 'back', 'Profile'],
])(
  '%s is writing his %s when %s invites him: it isn’t sent, and after "%s" he is at %s, and his words wait for him',
  async (as, button, whom, way, next) => {
    // He has enough invitations of both kinds, so that either button opens the message field.
    const app = await visit(as, whom, {superInvitations: 1, invitationsLeft: 3})
    const {id, name} = app.service.member(whom)
    await pressFirst(button)
    fireEvent.change(await screen.findByLabelText('invitation-message'), {target: {value: 'Salam'}})
    // Her invitation reaches him over the real-time connection, so it must not be sent before that
    // is open.
    await until(() => app.state.signin.isConnectedInRealTime)
    app.service.world.contacts.invite({from: id, to: app.service.member(as).id})
    const notice = await screen.findByText('Vous pouvez discuter dès maintenant.')
    if (way === 'discuss') await pressText(`Discuter avec ${name}`)
    else if (way === 'back') await pressLabel('back')
    else fireEvent.click(within(notice.parentElement!.parentElement!).getByLabelText('close'))
    // The route alone isn't enough: in the rows that end at 'Profile' it is right from the start,
    // so the notice must have gone as well.
    await until(() => app.route() === next && !notice.isConnected)
    expect(unsentTextFor(app.state, id)).toBe('Salam')
    // Unchanged numbers show that neither kind of invitation was used up.
    expect(app.service.member(as)).toMatchObject({superInvitations: 1, invitationsLeft: 3})
  },
)

test.each([
  ['love', 'POST /api/v4/invitation/classic'],
  ['super-invitation', 'POST /api/v4/invitation/super'],
] as const)('%s: words that she accepts before he gets the answer don’t count as unsent', async (button, endpoint) => {
  const app = await visit('karim', 'djamila', {superInvitations: 1})
  const {id} = app.service.member('djamila')
  await pressFirst(button)
  fireEvent.change(await screen.findByLabelText('invitation-message'), {target: {value: 'Salam'}})
  await until(() => app.state.signin.isConnectedInRealTime)
  // Keeps his request without an answer while she already accepts.
  const answer = app.service.hold(endpoint, {isOld: true})
  await pressLabel('send')
  // The service must have received the invitation before she can accept it.
  await answer.arrived
  const {contacts} = app.service.world
  contacts.answer(contacts.between(KARIM, id)!, 'accepted')
  // The conversation has to arrive while the answer is still held. Releasing earlier would test
  // the usual order instead.
  await until(() => app.state.messages.data.some(({user}) => Number(user.uuid) === id))
  answer.release()
  // Each row uses only one of these requests. Waiting for both lets the same line serve the two.
  await until(() => !app.state.requestedContact.isFetching && !app.state.sendSuperInvitation.isFetching)
  await app.atRest()
  expect(screen.queryByText('Vous pouvez discuter dès maintenant.')).toBeNull()
  expect(unsentTextFor(app.state, id)).toBe('')
})

test('a man may write while the number of his free invitations is unknown', async () => {
  const app = await openApp({
    as: 'youssef',
    prepare(service) {
      emptyLists(service)
      // Without the statistics the app never learns how many invitations are left, and this must
      // not block him.
      service.failAlways('GET /api/v4/account/statistic', {status: 500})
    },
  })
  await until(() => app.state.monprofil.monprofil.uuid)
  await app.navigate('Profile', {uuid: app.service.member('fatima').id})
  await isLoaded()
  await pressFirst('love')
  await screen.findByText(/vous plaît/)
})

test('a paying member can open the conversation even if their own profile failed to load', async () => {
  const profile = new Utilisateur({uuid: AMINA, myMessageButton: {action: 3}})
  // Here the failing endpoint concerns only Karim's own profile, as the visited one is passed in
  // as a prop.
  const app = await renderInApp(<ProfileDetail uuid={AMINA} profile={profile} />, {
    as: 'karim',
    prepare: service => service.failAlways(PROFILE, {status: 500}),
  })
  // Pressing before the failure has arrived would test a profile that is still loading.
  await until(() => app.state.monprofil.error)
  await pressFirst('discuss')
  expect(app.wentTo).toMatchObject([['Chat', {uuid: AMINA}]])
})

// With 0 super invitations the purchase is offered although the address is unconfirmed. With 1 the
// confirmation comes first.
test.each([
  [0, 'SHOW_BUY_SUPER_INVITATION_MODAL'],
  [1, 'OPEN_OAUTH_VERIFICATION_POPUP'],
])('with %i super invitations and an unconfirmed address, the star leads to %s', async (superInvitations, type) => {
  const profile = new Utilisateur({uuid: AMINA, myMessageButton: {action: 1}})
  const app = await renderInApp(<ProfileDetail uuid={AMINA} profile={profile} />, {
    as: 'youssef',
    stored: {canShowSuperInvitation: 'true'},
    prepare: service => Object.assign(service.member('youssef'), {superInvitations, mustVerify: 'email'}),
  })
  await pressFirst('super-invitation')
  // Only the last action counts, since others are dispatched while the app starts.
  expect(app.actions.at(-1)?.type).toBe(type)
})

test('after accepting an invitation, the answer bar is replaced by the button for the conversation', async () => {
  // Amina already has an invitation from Youssef in the service's world, so the answer bar is
  // there at once.
  await visit('amina', 'youssef')
  await pressText('Accepter')
  await pressText('Répondre plus tard')
  await screen.findAllByText('Discuter avec Youssef')
  expect(screen.queryByText('Accepter')).toBeNull()
})

test('the button for the conversation appears as soon as she accepts', async () => {
  const app = await visit('karim', 'fatima')
  const {contacts} = app.service.world
  await app.online()
  await pressFirst('love')
  await pressText('Envoyer sans message')
  // Makes sure that the invitation has been sent, so that the last one in the world is his.
  await screen.findAllByLabelText('invitation-sent')
  contacts.answer(contacts.invitations.at(-1)!, 'accepted')
  await screen.findAllByText('Discuter avec Fatima')
})

test('she can answer an invitation that arrives while she is reading his profile, and its dot disappears', async () => {
  const app = await visit('fatima', 'karim')
  await app.online()
  app.service.world.contacts.invite({from: 'karim', to: 'fatima'})
  // The dot must have appeared first. Otherwise the 0 at the end could mean that it was never set.
  await until(() => app.state.statistic.statistic?.contactRequest)
  await pressText('Accepter')
  await pressText('Répondre plus tard')
  await screen.findAllByText('Discuter avec Karim')
  await app.atRest()
  expect(app.state.statistic.statistic?.contactRequest).toBe(0)
})

test('the card about a new invitation leads a woman to her invitations, also without membership', async () => {
  const app = await visit('fatima', 'youssef', {membership: 'none'})
  await app.online()
  // The invitation comes from Karim while Youssef's profile is open, so it is announced by a card
  // and not by the answer bar of this profile.
  app.service.world.contacts.invite({from: 'karim', to: 'fatima'})
  await screen.findByText(/Karim vous a envoyé une invitation/)
  await pressText('Voir l’invitation')
  await until(() => app.route() === 'Demandes')
})

test('a refusal is sent, and closes the page', async () => {
  const app = await visit('amina', 'youssef')
  await pressText('Refuser')
  await until(() => app.route() !== 'Profile')
  const {address} = await until(() => app.service.requestsTo('PUT /api/v4/invitation/state/{{id}}/{{status}}')[0])
  // The address ends with the status, and 2 is what pressing "Refuser" sends.
  expect(address).toMatch(/\/2\?/)
})

test('deleting the connection closes the page, also if another one is deleted while this one hangs', async () => {
  // Lowered for this test only, and restored at its end.
  const patience = jest.replaceProperty(hanging, 'after', 20)
  const app = await visit('amina', 'karim')
  const held = app.service.hold('POST /api/v4/profile/revert/{{uuid}}')
  await pressFirst('menu')
  await pressText('Supprimer ce contact')
  await pressText('Oui, supprimer le contact')
  await held.arrived
  // Another connection is deleted while the request about Karim is held. The page must not mistake
  // this for its own deletion, so it is still open until the answer is released.
  app.dispatch(revertProfile(MEHDI))
  await until(() => app.state.shutOut.length)
  expect(app.route()).toBe('Profile')
  held.release()
  await until(() => app.route() !== 'Profile')
  patience.restore()
})

// Each row is a way in which Karim can leave while the report about him is being written.
test.each([
  ['deletes the connection', (app: App) => app.dispatch(addReceivedRevert([KARIM]))],
  ['closes the account', (app: App) => Object.assign(app.service.member('karim'), {closed: 'deleted'})],
])('a member who %s does not escape the report about him, and his profile closes after it', async (_, leave) => {
  const app = await visit('amina', 'karim')
  await pressFirst('menu')
  await pressText('Signaler ce membre')
  await pressText('Insultes')
  leave(app)
  await pressFirst('submit')
  // Five times 12 characters make a text of 60.
  fireEvent.change(await screen.findByLabelText('textarea'), {target: {value: 'Il insulte. '.repeat(5)}})
  await pressFirst('submit-report')
  // The report must have gone through before the page closes, hence two waits in this order.
  await until(() => app.state.reportedUser.data?.params.to === KARIM)
  await until(() => app.route() !== 'Profile')
  expect(app.state.receivedRevert.uuids).toEqual([])
})

test('an answer can be reported, but only connected members can react to it', async () => {
  const app = await visit('youssef', 'amina')
  const [card] = await screen.findAllByTestId('answer-card')
  // Youssef and Amina aren't connected, and reactions require an accepted contact. The menu for
  // reporting is there all the same.
  expect(within(card!).queryByLabelText('reaction')).toBeNull()
  fireEvent.click(within(card!).getByLabelText('answer-menu'))
  await pressText('Signaler ce contenu')
  const {body} = await until(() => app.service.requestsTo('POST /api/v4/profile/report/content')[0])
  expect(body).toBe(`user_id=${AMINA}&question_id=${app.service.member('amina').says![0]!.question}`)
})

test('opened reactions can be closed without reacting', async () => {
  const app = await visit('amina', 'karim')
  await pressFirst('reaction')
  await screen.findByLabelText('reaction-like')
  // Stands for the phone's back button, which should close the reactions and not choose one.
  backButton.press()
  await until(() => !screen.queryByLabelText('reaction-like'))
  expect(app.service.requestsTo('POST /api/v4/reaction/{{uuid}}/{{type}}')).toEqual([])
})

test('a notice says that a member is outside the age filter', async () => {
  // Karim, 34 in the list data of the first test, is outside a filter from 18 to 20.
  await visit('amina', 'karim', {ageFilter: {enable: true, from: 18, to: 20}})
  await screen.findByText(/Vos filtres empêchent ce membre/)
})
