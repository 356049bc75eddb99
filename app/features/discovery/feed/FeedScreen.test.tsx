/*
 * Runs the feed inside the whole app against a simulated service, and checks which member is
 * shown, which requests are sent and which prompts appear. `openFeed` brings the app to a resting
 * state with a first member on the screen. A test then presses buttons, dispatches actions or
 * changes the service's data, and waits with `until` for the result. A reply that is held or made
 * to fail has to be set up before the step that sends its request.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {ListUserService} from '#/app/config/ListUserService'
import {drawDown} from '#/app/testing/drawDown'
import {type App, allowTrouble, openApp, type Start, until} from '#/app/testing/renderInApp'
import {pressFirst, pressText} from '#/app/testing/screenOnTop'
import {deviceStorage} from '#/core/config/deviceStorage'
import {DiscoveryCriteria} from '#/core/model/discovery'
import {Utilisateur} from '#/core/model/member'
import {addReceivedRevert, blockPerson, removeBlocklist} from '#/core/store/actions/blocking'
import {getDiscoveryGetUsers, removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {sendSuperInvitation} from '#/core/store/actions/invitations'
import {getMyProfileSuccess} from '#/core/store/actions/myProfile'
import {addModalQueueSearchScreen, displayError} from '#/core/store/actions/notices'
import {clearPreloadProfile, getProfil, preloadProfileSuccess, reportProfil} from '#/core/store/actions/profiles'
import {validateIapProductAttempt, validateIapProductSuccess} from '#/core/store/actions/purchases'
import type {Hold} from '#/service/http/faults'
import {firstPage} from '../memberLists'

// The wait before an invitation is sent has its own test.
jest.mock('#/app/config/appConstants', () => ({...jest.requireActual('#/app/config/appConstants'), LOVE_DELAY: 0}))

const PROFILE = 'GET /api/v4/profile/{{uuid}}'
const LISTS = ['recommend', 'online', 'reverse-match', 'just-registered'] as const

/**
 * Undefined while no profile is on the screen. The query throws if several elements match, so it
 * relies on a single name being there.
 */
const shownName = () => screen.queryByLabelText('name')?.textContent
/**
 * Compares names, not numbers, so members who follow each other in a test need different names.
 */
const untilShown = (member?: Utilisateur) => until(() => shownName() === member!.name)
/**
 * Waits until there is a skip button, and takes the first if the screen has more than one.
 */
const skip = async () => fireEvent.click((await screen.findAllByLabelText('skip'))[0]!)

// The place in the lists is kept by `ListUserService` and not by the app of one test, so it would
// otherwise carry over to the next test.
afterEach(() => ListUserService.reset())

/**
 * The name alone isn't enough to wait for: the own profile must be there too, because `changeMe`
 * builds on it. `members` is read once, so `app.members[2]` still means the third recommended
 * member after the store has received another list.
 */
async function openFeed(as: string, start?: Start) {
  const app = await openApp({as, ...start})
  await until(() => shownName() && app.state.monprofil.monprofil.uuid)
  await app.atRest()
  // Changes the own profile in the store and leaves the service's member as it was. A field given
  // as undefined overrides the present value.
  const changeMe = (fields: object) =>
    app.dispatch(getMyProfileSuccess(new Utilisateur({...app.state.monprofil.monprofil, ...fields})))
  return Object.assign(app, {members: app.state.recommendUsers.data, changeMe})
}

/**
 * With `as const` the type stays one of the four exact addresses instead of any string.
 */
const listOf = (list: (typeof LISTS)[number]) => `GET /api/v4/users/${list}` as const

test('the feed starts while later lists are still loading, and requests its first member once', async () => {
  let held: Hold[] = []
  const app = await openApp({
    as: 'karim',
    prepare(service) {
      // `slice(1)` holds every list but the recommended one. They are released only after the
      // first member is shown, so a feed that waited for them would never get that far.
      held = LISTS.slice(1).map(list => service.hold(listOf(list)))
    },
  })
  const first = await until(() => app.state.recommendUsers.data[0])
  await untilShown(first)
  for (const {release} of held) release()
  await app.atRest()
  // Counted after the late lists have arrived, so a second request caused by their arrival would
  // be noticed.
  for (const endpoint of [PROFILE, 'GET /api/v4/photos/{{uuid}}'] as const) {
    expect(app.service.requestsTo(endpoint).filter(({address}) => address.includes(`/${first.uuid}`))).toHaveLength(1)
  }
})

test('the feed waits for a list that is still loading, and skips an empty one', async () => {
  let online: Hold | undefined
  const app = await openApp({
    as: 'karim',
    prepare(service) {
      service.failAlways(listOf('recommend'), {body: {CONTENT: {USERS: []}}})
      online = service.hold(listOf('online'))
    },
  })
  await online!.arrived
  // By now a later list has members while the online list is still held. The feed must show nobody
  // yet, or the later list would have jumped ahead.
  await until(() => app.state.recentRegisteredUsers.data.length)
  expect(shownName()).toBeUndefined()
  online!.release()
  await untilShown(await until(() => app.state.nearOnlineUsers.data[0]))
})

test('the next member is preloaded, so showing them only reports the visit to the service', async () => {
  const app = await openFeed('karim')
  const next = app.members[1]!
  await skip()
  await untilShown(next)
  await app.atRest()
  const about = (endpoint: typeof PROFILE | 'PUT /api/v4/visit/{{uuid}}') =>
    app.service.requestsTo(endpoint).filter(({address}) => address.includes(`/${next.uuid}`))
  await until(() => about('PUT /api/v4/visit/{{uuid}}').length)
  // The one profile request is the preload. Showing the member adds only the visit.
  expect([about(PROFILE).length, about('PUT /api/v4/visit/{{uuid}}').length]).toEqual([1, 1])
  // The preload has moved on in the meantime, from the second member to the third.
  expect(app.state.preloadProfile.data?.uuid).toBe(app.members[2]!.uuid)
})

test.each([
  [800, 1],
  [900, 2],
])('a member who was preloaded %i seconds ago has been requested %i times when shown', async (age, times) => {
  const app = await openFeed('karim')
  const next = await until(() => app.state.preloadProfile.data)
  // Puts the preloaded member back with an older load time, in whole seconds: at a clock of 10,000
  // and an age of 900 it is 9100. The two cases show that a profile is still used after 800
  // seconds and requested again after 900.
  app.dispatch(preloadProfileSuccess(Object.assign(next, {lastFetchedTime: Math.floor(Date.now() / 1000) - age})))
  await skip()
  await untilShown(next)
  await app.atRest()
  expect(app.service.requestsTo(PROFILE).filter(({address}) => address.includes(`/${next.uuid}`))).toHaveLength(times)
})

test('the back button works while the next member is still loading, and a double press costs one credit', async () => {
  const app = await openFeed('karim', {prepare: service => Object.assign(service.member('karim'), {backs: 5})})
  const [first, second] = app.members
  // Without this the second member would be shown from the preload, and there would be no loading
  // to go back from.
  app.dispatch(clearPreloadProfile())
  const held = app.service.hold(PROFILE)
  await skip()
  await held.arrived
  const back = await screen.findByLabelText('back-profile')
  // Both clicks are in one `act`, so the second comes before React has rendered the result of the
  // first.
  act(() => {
    back.click()
    back.click()
  })
  await untilShown(first)
  held.release()
  // One credit of the five is gone. The service's own count is compared at the end, after a
  // further skip, because a second charge could arrive late.
  await until(() => app.state.monprofil.monprofil.backProfileRemain === 4)
  await skip()
  await untilShown(second)
  await app.atRest()
  expect(app.service.member('karim').backs).toBe(4)
})

test('the sheet of the first invitation names the invited member, even though the feed has moved on', async () => {
  // Empties the list of invitations, so that the one sent here is the first.
  const app = await openFeed('karim', {prepare: ({world}) => world.contacts.invitations.splice(0)})
  const [invited, next] = app.members
  fireEvent.click((await screen.findAllByLabelText('love'))[0]!)
  fireEvent.click(await screen.findByText('Envoyer sans message'))
  // The feed has to move on before the sheet opens. Only then does the name in the sheet tell the
  // invited member from the shown one.
  await untilShown(next)
  await until(() => app.state.searchScreenModal.active === 'firstInvitation')
  await screen.findByText(new RegExp(invited!.name!))
})

test('a pull reloads the shown member without counting a visit, and reports a failure', async () => {
  const app = await openFeed('karim')
  const shown = app.service.member(app.members[0]!.uuid!)
  // The text changes only in the service, so it can reach the screen only through a reload.
  shown.words = 'Du nouveau'
  drawDown(screen.getByLabelText('name'))
  await screen.findByText(/Du nouveau/)
  // The last request for this member is the one from the pull. The word 'preload' in its address
  // sets it apart from a visit.
  expect(app.service.requestsTo(PROFILE).findLast(({address}) => address.includes(`/${shown.id}`))?.address).toContain(
    'preload',
  )

  await app.atRest()
  app.service.failNext(PROFILE, {status: 500})
  drawDown(screen.getByLabelText('name'))
  await screen.findByText(/réessayer/)
  // The failed reload leaves the text of the earlier one on the screen.
  await screen.findByText(/Du nouveau/)
})

test('a profile stays complete after a failed reload, and one that never loaded can be skipped', async () => {
  allowTrouble(/500/)
  const app = await openFeed('karim')
  app.service.failAlways(PROFILE, {status: 500})
  app.dispatch(getProfil({uuid: app.members[0]!.uuid!, preload: true}))
  await app.atRest()
  await screen.findByText('À propos de moi')

  // These are the second to the fourth member. The second may have been preloaded before the
  // failures began, but the profiles of the other two can't have loaded.
  for (const member of app.members.slice(1, 4)) {
    await skip()
    await untilShown(member)
  }
})

test('after news about the shown member’s photos the page has the present ones', async () => {
  const app = await openFeed('karim')
  await app.online()
  const addresses = () => screen.getAllByTestId('framed-photo').map(frame => frame.querySelector('img')?.src)
  const before = addresses()
  expect(before.join()).not.toContain('/blurred/')
  const uuid = app.members[0]!.uuid!
  app.service.member(uuid).photosPrivate = true
  // The notice says only that the photos have changed, so the page has to request them again to
  // get the blurred addresses.
  const tell = () => app.service.world.notices.tell({to: 'karim', from: uuid, type: 'profile_photo_changed'})
  tell()
  await until(() => addresses().every(address => address?.includes('/blurred/')))

  await app.atRest()
  const lost = app.service.hold('GET /api/v4/photos/{{uuid}}', {status: 500})
  tell()
  // Waiting for the request proves that the notice led to a reload, so the check below is really
  // made after a failed one.
  await lost.arrived
  lost.release()
  await app.atRest()
  // The number of photos is the same as at the start: a failed reload doesn't empty the page.
  expect(addresses()).toHaveLength(before.length)
})

test('when the shown member hides, the next one is shown', async () => {
  const app = await openFeed('karim')
  const [hider, next] = app.members
  app.dispatch(removeUserFromDiscovery(hider!.uuid!))
  app.dispatch(addReceivedRevert([hider!.uuid!]))
  await untilShown(next)
  // The hidden member was the only one before the present one, so there is nobody left to go back
  // to.
  expect(screen.queryByLabelText('back-profile')).toBeNull()
})

/**
 * Looks at the visits recorded by the service, not at the app's state. The visitor is always
 * 'amina', so it suits only tests that run as her.
 */
const isVisited = ({service}: App, member: number) =>
  service.member(member).visits.some(visit => visit.member === service.member('amina').id)

test('a blocked or reported member is neither shown nor reachable in the feed, and receives no visit', async () => {
  const app = await openFeed('amina', {prepare: ({world}) => world.contacts.invitations.splice(0)})
  const [first, second, third] = app.members.map(({uuid}) => uuid!)
  const report = (to: number) => reportProfil({to, type: 1, blacklist: 1, description: 'Il insiste. '.repeat(5)})
  await skip()
  await untilShown(app.members[1])
  await screen.findByLabelText('back-profile')
  await app.answersTo(blockPerson(first!))
  // The blocked member was the only one to go back to, so the button has to disappear.
  await until(() => !screen.queryByLabelText('back-profile'))
  // The third member is next in line at this moment. Reporting him must not move the feed away
  // from the second.
  await app.answersTo(report(third!))
  expect(shownName()).toBe(app.members[1]!.name)

  // Her visits for the day are used up.
  await app.storage.setItem('profileScore', '0.1')
  await app.storage.setItem('lastLogin24', String(Date.now()))
  // Spreading the string gives ten entries, '0' to '9'.
  await app.storage.setItem('visitedProfiles', JSON.stringify([...'0123456789']))
  await app.answersTo(report(second!))
  // The third member is passed over because he was reported before. The feed moves on although no
  // visits are left: the limit stops a skip, but not the move after a report.
  await untilShown(app.members[3])
  await app.atRest()
  expect(isVisited(app, third!)).toBe(false)
})

test('a member blocked on another tab disappears from the feed, and the next one is visited only when the feed is shown again', async () => {
  const app = await openFeed('amina')
  const [shown, next] = app.members
  await app.navigate('Demandes')
  await app.answersTo(blockPerson(shown!.uuid!))
  await until(() => !shownName())
  // The next member mustn't be visited while the feed is hidden behind the other tab.
  expect(isVisited(app, next!.uuid!)).toBe(false)
  await app.navigate('Search')
  await untilShown(next)
})

test.each([
  ['the recommended members', []],
  ['a search', [getDiscoveryGetUsers(new DiscoveryCriteria(), true)]],
])('an unblocked member is next again in %s, and the members before them aren’t shown again', async (_, searches) => {
  const app = await openFeed('amina')
  for (const search of searches) await app.answersTo(search)
  // Without a search the feed goes through the recommended members, with one through the results
  // of the search.
  const [first, second, third] = searches.length ? app.state.discovery.profils : app.members
  await untilShown(first)
  await skip()
  await untilShown(second)
  await app.answersTo(blockPerson(third!.uuid!))
  await app.answersTo(removeBlocklist({profil: third!, time: new Date()}))
  // Neither blocking nor unblocking the next member may move the feed away from the present one.
  expect(shownName()).toBe(second!.name)
  await skip()
  await untilShown(third)
})

test('a closed account is skipped without a message, unless it was opened from a link', async () => {
  const app = await openFeed('karim')
  // The gaps in the pattern leave out the first and the fifth member, so `linked` is the sixth.
  const [, second, third, fourth, , linked] = app.members
  for (const member of [second, third]) app.service.member(member!.uuid!).closed = 'deleted'
  // The second member was preloaded while the account was still open, and would be shown from
  // there.
  app.dispatch(clearPreloadProfile())
  await skip()
  await untilShown(fourth)
  // `displayError` is called only for the type of its action. One skip has passed two closed
  // accounts, and neither may have caused an error message.
  expect(app.actions.filter(({type}) => type === displayError('').type)).toEqual([])

  app.service.member(linked!.uuid!).closed = 'deleted'
  await app.navigate('Search', {uuid: linked!.uuid})
  await screen.findByText('Ce profil n’est plus actif')
  // After the message the feed shows somebody again instead of staying empty.
  await until(shownName)
})

test('a man who deletes the connection doesn’t close the report that she is writing about him in the feed', async () => {
  const app = await openFeed('amina')
  const [shown, next] = app.members
  await pressFirst('menu')
  await pressText('Signaler ce membre')
  await pressText('Insultes')
  await pressFirst('submit')
  fireEvent.change(await screen.findByLabelText('textarea'), {target: {value: 'Il insulte. '.repeat(5)}})
  app.service.world.contacts.hide(app.service.member(shown!.uuid!), app.service.member('amina'))
  // The app has learned by now that he has hidden himself. The form must still be there, so that
  // the report can be submitted.
  await until(() => app.state.shutOut.length)
  await app.atRest()
  await pressFirst('submit-report')
  await until(() => app.state.reportedUser.data?.params.to === shown!.uuid)
  // The feed moves on only after the report has been sent to him.
  await untilShown(next)
})

test('a member whose face is not verified, or who has reached the day’s limit of profiles, can’t skip', async () => {
  const app = await openFeed('karim')
  await app.storage.setItem('profileScore', '0.1')
  await app.storage.setItem('lastLogin24', String(Date.now()))
  await app.storage.setItem('visitedProfiles', JSON.stringify([...'0123456789']))
  await skip()
  await until(() => app.state.modal.active === 'limitVisitProfile')

  // The day's limit is still reached here, so this also shows that the missing face verification
  // is looked at first.
  app.changeMe({faceVerified: undefined})
  await skip()
  await until(() => app.route() === 'VerificationLiveness')
  expect(shownName()).toBe(app.members[0]!.name)
})

test('a search says once that its members no longer match, and says when it has no results', async () => {
  const app = await openFeed('karim')
  // Both results are marked as not matching, so the second would bring up the sheet again if it
  // weren't limited to once per search.
  const USERS = [2010, 2011].map(id => ({uuid: id, name: app.service.member(id).name, matchCriterias: false}))
  app.service.failNext('GET /api/v4/users/poolnolimit', {status: 200, body: {CONTENT: {USERS}}})
  app.dispatch(getDiscoveryGetUsers(new DiscoveryCriteria(), true))
  await screen.findByText(/ne correspondent pas tout à fait/)
  fireEvent.click(screen.getByText('Continuer'))
  await until(() => !app.state.searchScreenModal.active)
  await skip()
  await until(() => shownName() === USERS[1]!.name)
  await app.atRest()

  // Prompts are shown in order, so a second one about the match would appear before this one.
  app.changeMe({superInvitationRemain: 0})
  await screen.findByText('Obtenir des super invitations')

  // The characters & and = have a meaning of their own in the query of an address.
  app.dispatch(getDiscoveryGetUsers(new DiscoveryCriteria({search: {login: 'a&b=c'}}), true))
  await screen.findByText('Aucun résultat')
  // A search without results leaves the member on the screen who was there before it.
  expect(shownName()).toBe(USERS[1]!.name)

  // The list that was shown before the first search continues.
  await skip()
  await untilShown(app.members[1])
})

test('after the last result of a search the feed says so, and continues with other members', async () => {
  const app = await openFeed('karim')
  const found = {uuid: 2010, name: app.service.member(2010).name}
  const SEARCH = 'GET /api/v4/users/poolnolimit'
  // The two replies are used in this order: a page with one member, then an empty page that ends
  // the search.
  app.service.failNext(SEARCH, {status: 200, body: {CONTENT: {USERS: [found]}}})
  app.service.failNext(SEARCH, {status: 200, body: {CONTENT: {USERS: []}}})
  app.dispatch(getDiscoveryGetUsers(new DiscoveryCriteria({search: {age: [30, 35]}}), true))
  await until(() => shownName() === found.name)
  await app.atRest()
  await skip()
  await screen.findByText(/Vous avez vu tous les résultats/)
  // `decodeURI` turns an encoded bracket back into ], so the pattern can find `maxAge]=35` and
  // take out 35. Two equal values show that the second page was requested with the same criteria
  // as the first.
  const criteria = app.service.requestsTo(SEARCH).map(({address}) => decodeURI(address).match(/maxAge\]=(\d+)/)?.[1])
  expect(criteria).toEqual(['35', '35'])
  await untilShown(app.members[0])
})

test('the tooltip for the star gives way to the next prompt if the profile has no star', async () => {
  const app = await openFeed('karim')
  app.dispatch(addModalQueueSearchScreen('superInvitationTooltip'))
  app.dispatch(addModalQueueSearchScreen('backRemainWarning'))
  // Nothing is pressed here: the first prompt has to end by itself for the second to become
  // active.
  await until(() => app.state.searchScreenModal.active === 'backRemainWarning')
})

test('a purchase of super invitations shows the new count, and doesn’t report one as sent', async () => {
  const app = await openFeed('karim')
  // The new count alone brings up the sheet. No invitation was sent, so the message about a sent
  // one must not appear.
  app.changeMe({superInvitationRemain: 8})
  await screen.findByText('Il vous reste')
  expect(screen.queryByText('Super invitation envoyée')).toBeNull()
})

test('a super invitation sent from a profile page is reported there, and not again in the feed', async () => {
  // These two prompts count as seen, so they don't open in the feed at the start.
  const seen = {appTourDisplayed: 'true', superInvitationDisplayed: 'true'}
  const prepare: Start['prepare'] = service => {
    service.world.contacts.invitations.splice(0)
    service.member('karim').superInvitations = 3
  }
  const app = await openFeed('karim', {hasPrompts: true, stored: seen, prepare})
  const profile = app.members[4]!
  await app.navigate('Profile', {uuid: profile.uuid})
  app.dispatch(sendSuperInvitation({message: 'Bonjour', profile}))
  await screen.findByText('Super invitation envoyée')
  fireEvent.click(screen.getAllByLabelText('close').at(-1)!)
  // The tour is the last prompt in the order, so it shows that no other was due.
  await deviceStorage.removeItem('appTourDisplayed')
  await app.navigate('Search')
  await until(() => app.state.searchScreenModal.active)
  // A report of the invitation that was still waiting would come before the tour and be active
  // here instead.
  expect(app.state.searchScreenModal.active).toBe('appTour')
})

test('a list continues after a page whose members are all in the recommended list too', async () => {
  const app = await openFeed('karim')
  const recommended = app.members.map(({uuid}) => ({uuid}))
  const [first, last] = app.service.world.members.filter(
    ({id}) => id < 3000 && !recommended.some(({uuid}) => uuid === id),
  )
  // The 19 passed members take the places 0 to 18 and `first` takes 19, so the first page,
  // `all.slice(0, 20)`, ends exactly with `first`.
  const passed = Array.from({length: 19}, (_, place) => ({uuid: 9000 + place}))
  const all = [...passed, {uuid: first!.id}, ...recommended, {uuid: last!.id}]
  // The pages start 10 apart but hold up to 20 members, so they overlap. The one from 10 repeats
  // nine passed members and `first`, and continues with recommended ones.
  for (const start of [0, 10, 20]) {
    app.service.failNext('GET /api/v4/users/reverse-match', {body: {CONTENT: {USERS: all.slice(start, start + 20)}}})
  }
  await app.answersTo(firstPage('REVERSE_MATCH'))
  // Places the feed on the last member of the loaded page, so that the skip needs the following
  // pages. The recommended members are passed over, and `last` is the next one left.
  ListUserService.setNavigateInfo({index: 19, uuid: first!.id, list: 'REVERSE_MATCH'})
  await skip()
  await until(() => ListUserService.getNavigateInfo().uuid === last!.id)
})

test('a promotion closes once its own product is bought', async () => {
  const app = await openFeed('youssef')
  await app.navigate('Search', {incognitoPromo: true, canBack: true})
  await screen.findByText('Mode Incognito')
  // The check at the start of each round also covers the purchase before it: in the second round
  // the boost has been bought, and the promotion must still hide the feed.
  for (const productType of ['boost', 'incognito'] as const) {
    await app.atRest()
    expect(shownName()).toBeUndefined()
    app.dispatch(validateIapProductAttempt())
    app.dispatch(validateIapProductSuccess({productType} as never))
  }
  await untilShown(app.members[1])
})

test('if all lists have failed, they can be requested again', async () => {
  allowTrouble(/500/)
  const app = await openApp({
    as: 'amina',
    prepare(service) {
      for (const list of LISTS) service.failAlways(`GET /api/v4/users/${list}`, {status: 500})
    },
  })
  const retry = await screen.findByText('Réessayer')
  // This has to come before the click, or the new requests would fail as well.
  app.service.recover()
  fireEvent.click(retry)
  await until(shownName)
})

test('incognito is still shown as on after switching it off has failed', async () => {
  const app = await openFeed('amina', {
    prepare(service) {
      // 86,400,000 milliseconds are 24 hours, so incognito doesn't run out during the test.
      service.member('amina').incognito = {use: 1, enabled: true, until: Date.now() + 86_400_000}
      service.failNext('PUT /api/v4/profile/{{uuid}}', {error: 'Pas maintenant'})
    },
  })
  fireEvent.click(screen.getAllByLabelText('Mode Incognito')[0]!)
  fireEvent.click(await screen.findByLabelText('incognito-switch'))
  await screen.findByText('Pas maintenant')
  await app.atRest()
  // The sheet is opened a second time, so the switch shows the state that was kept after the
  // failure.
  fireEvent.click(screen.getAllByLabelText('Mode Incognito')[0]!)
  expect((await screen.findByLabelText('incognito-switch')).getAttribute('aria-checked')).toBe('true')
})

test('a search that ends behind another screen visits its first member only when the feed is back', async () => {
  const app = await openFeed('karim')
  await skip()
  await untilShown(app.members[1])
  await app.atRest()
  await app.navigate('Messages')
  app.dispatch(getDiscoveryGetUsers(new DiscoveryCriteria({size: 10}), true))
  const found = await until(() => app.state.discovery.profils[0])
  await app.atRest()
  // Requests that only preload a member are left out, because they are no visits and may be sent
  // while the feed is hidden.
  const visits = () =>
    app.service
      .requestsTo(PROFILE)
      .filter(({address}) => address.includes('source=SEARCH') && !address.includes('preload'))
  // The search has ended and the app is at rest, but Messages is still in front.
  expect(visits()).toEqual([])
  await app.navigate('Search')
  await until(() => visits().length)
  expect(visits()[0]?.address).toContain(`/${found.uuid}`)
})
