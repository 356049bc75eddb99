/*
 * Drives the prompts through the whole app: the tests put names into the queue or open a route
 * with parameters, then watch the dialogs and the `modal` slice. That slice is at rest when
 * `active` is empty and `queue` has no entries. The last table calls `isEvolveDue` directly, with
 * prepared storage.
 */
import {screen, within} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openApp, until} from '#/app/testing/renderInApp'
import {addModalQueue} from '#/core/store/actions/notices'
import {controls as backButton} from '#/platform/backButton'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {controls as messages} from '#/platform/vendors/inAppMessages'
import {isEvolveDue} from './evolve'

test('a prompt waits for the photo screen and in-app messages; the button of a message empties the queue', async () => {
  const app = await openApp({as: 'amina', at: ['BlurPhoto']})
  // This flag is set when the prompt really opens, so it can still be false while the queue
  // already names the prompt as active.
  const isShown = () => app.state.showMessage.limitVisitProfil
  app.dispatch(addModalQueue('limitVisitProfile'))
  app.dispatch(addModalQueue('evolve'))
  await until(() => app.state.modal.active)
  await app.atRest()
  expect(isShown()).toBe(false)
  // The message opens before the photo screen is left. In the other order there would be a moment
  // with nothing to hold the prompt back.
  messages.shows()
  await app.navigate('Demandes')
  await app.atRest()
  expect(isShown()).toBe(false)
  messages.closes()
  await until(isShown)
  await screen.findByRole('dialog')

  // The click has to drop "evolve" as well, which is still waiting behind the open prompt.
  messages.isClicked()
  await until(() => !screen.queryByRole('dialog'))
  expect([isShown(), app.state.modal]).toEqual([false, {active: '', queue: []}])
})

// A plain string is a dictionary key and goes through `getDico`; a pattern is matched against the
// text itself.
test.each([
  ['welcome', /vous vous engagez/],
  ['evolve', 'optimize_your_profile'],
  ['freeInvitation', 'discover_the_profiles'],
  ['highlightInvitation', /Salma|Dounia|invitations/],
  ['lastFreeInvitation', 'last_free_invitation'],
  ['limitVisitProfile', 'you_reach_limit_visit_profile_today'],
] as const)('the prompt %s comes up, and gives its turn back', async (kind, words) => {
  const app = await openApp({as: 'youssef', at: ['Discovery']})
  await app.atRest()
  app.dispatch(addModalQueue(kind))
  // The search stays inside the dialog, so the same words on the screen below can't satisfy it.
  await until(() => document.querySelector<HTMLElement>('[aria-modal]')).then(dialog =>
    within(dialog).findAllByText(typeof words === 'string' ? getDico(words) : words),
  )
  backButton.press()
  await until(() => !app.state.modal.active)
})

test('a returning member is greeted once, and the greeting closes when they leave the main screens', async () => {
  const app = await openApp({as: 'amina', at: ['Discovery']})
  const greeting = () => screen.queryByText(getDico('your_account_reactivated'))
  NavigationService.resetNavigate('Main', {comebackFrom: 'suspended'})
  await until(greeting)
  await app.navigate('Contact')
  await until(() => !greeting() && !app.state.modal.active)
  // `MainPrompts` empties `comebackFrom` when it shows the greeting. If the parameter were still
  // set, this return would queue the greeting again.
  await app.navigate('Discovery')
  await app.atRest()
  expect(app.state.modal).toEqual({active: '', queue: []})
})

const ELSEWHERE = {showEvolve: 'true'}
/**
 * The key ends in the uuid of the member, so it has to agree with the 7 used in the test below.
 */
const ON_ACCOUNT = {show_evolve_first_my_profile_7: 'show_evolve_first_my_profile_7'}
const answered = {
  readyMarry: 1,
  body: 1,
  job: 1,
  smoke: 1,
  hobbies: [1],
  languages: [1],
  characterTraits: [1],
  interests: [1],
}

// The last column holds what is due elsewhere, then on the account screen. A new member gets
// [false, true], since the age of the account counts only elsewhere.
test.each([
  ['never asked', {}, {}, [true, true]],
  ['asked elsewhere', {}, ELSEWHERE, [false, true]],
  ['asked on the account', {}, ON_ACCOUNT, [true, false]],
  ['new', {dateCreate: new Date().toISOString()}, {}, [false, true]],
  ['encouraged before', {encourageModalShow: true}, {}, [false, false]],
  ['with all answers', {myProfilInfo: answered}, {}, [false, false]],
])('where the prompt for missing answers is due, for a member %s', async (_, more, stored, due) => {
  // Markers left by the case before would make a prompt look already shown.
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
  for (const [key, text] of Object.entries(stored)) await keyValueStore.setItem(key, text as string)
  // The empty `hobbies` leave one answer missing. `more` comes last, so the row with all answers
  // replaces the whole `myProfilInfo`.
  const member = {
    uuid: 7,
    dateCreate: '2020-01-01 10:00:00',
    myProfilInfo: {...answered, hobbies: []},
    ...more,
  } as never
  expect([await isEvolveDue(member, false), await isEvolveDue(member, true)]).toEqual(due)
})
