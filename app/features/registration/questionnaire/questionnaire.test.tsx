/*
 * Drives the questionnaire through the opened app and checks two things: which route follows an
 * answer, and which request bodies reach the service. Each test starts with `atQuestion`, which
 * signs in a member and jumps to one question, and then presses buttons as the member would. Saved
 * answers are compared as decoded form bodies, where `me[...]` is the member and `you[...]` the
 * partner. Waiting for the next route before reading `sent()` matters, since saving is
 * asynchronous.
 */
import {fireEvent, screen} from '@testing-library/react'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openApp, type Start, until} from '#/app/testing/renderInApp'
import {allOf, isDisabled, press, pressLabel, see, shown, type} from '#/app/testing/screenOnTop'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {XmppNotificationActionsTypes} from '#/core/store/actions/notifications'

/**
 * Both the filter for sent requests and the simulated failure use this key, so they refer to the
 * same call.
 */
const SAVE = 'PUT /api/v4/profile/{{uuid}}'

/**
 * Opens the app at the given question. The steps must keep their order: the profile is loaded, the
 * registration stack has settled on its first screen, and only then is the question opened on top.
 */
async function atQuestion(
  route:
    | 'MaritalForm'
    | 'EnfantsForm'
    | 'FeelPartnerHasChildren'
    | 'TallForm'
    | 'DegreeForm'
    | 'ReligiousPracticeForm'
    | 'PracticeSalatForm'
    | 'Summary',
  start: Start = {},
) {
  // `start` is spread last, so `{as: 'karim'}` replaces amina.
  const app = await openApp({as: 'amina', ...start})
  await until(() => app.state.monprofil.monprofil.uuid)
  NavigationService.resetNavigate('RegisterInfo')
  await until(() => app.route() === 'Congratulation')
  await app.navigate(route)
  // Reads the requests anew on each call, so it includes those made since the last one. Decoding
  // turns `me%5BhasChild%5D=0` into `me[hasChild]=0`.
  const sent = () => app.service.requestsTo(SAVE).map(({body}) => decodeURIComponent(body))
  return Object.assign(app, {sent, arrivesAt: (next: string) => until(() => app.route() === next)})
}

/**
 * `place` counts from 0. Until that many controls are rendered the lookup gives undefined, and
 * `until` keeps waiting.
 */
const tick = async (role: string, place: number) => fireEvent.click(await until(() => allOf(role)[place]))

test('no banner about an invitation is shown during the questionnaire', async () => {
  const app = await atQuestion('EnfantsForm', {as: 'fatima'})
  await app.online()
  app.service.world.contacts.invite({from: 'karim', to: 'fatima'})
  // Without this wait the test would also pass if the invitation simply hadn't arrived yet.
  await until(() => app.actions.some(({type}) => type === XmppNotificationActionsTypes.DISPLAY_XMPP_NOTIFICATION))
  await app.atRest()
  expect(allOf('alert')).toEqual([])
})

test('"no children" is saved as an answer, and skips the question about their age', async () => {
  const app = await atQuestion('EnfantsForm')
  await press('children_no')
  await press('continue')
  await app.arrivesAt('FeelPartnerHasChildren')
  // The answer 0 is falsy, but it has to be sent like any other.
  expect(app.sent()).toEqual(['me[hasChild]=0'])
})

test.each([
  ['amina', 'Si mon futur mari a des enfants, je serai', 'J’aimerais avoir des enfants avec mon futur mari'],
  ['karim', 'Si ma future femme a des enfants, je serai', 'J’aimerais avoir des enfants avec ma future femme'],
])('%s is asked "%s", and then "%s"', async (as, partner, own) => {
  await atQuestion('FeelPartnerHasChildren', {as})
  await screen.findByText(partner)
  await tick('radio', 0)
  await press('continue')
  await screen.findByText(own)
})

test('the next question opens only once the answer is saved, and declining a question skips those that depend on it', async () => {
  const app = await atQuestion('MaritalForm')
  // Fails one request only, so the second press of the same button succeeds. Both attempts appear
  // in `sent()`, which is why the value 99 is expected twice.
  app.service.failNext(SAVE, {error: 'Not today'})
  await press('keep_it_for_myself')
  await screen.findByText('Not today')
  expect(app.route()).toBe('MaritalForm')
  await press('keep_it_for_myself')
  await app.arrivesAt('FeelPartnerHasChildren')
  expect(app.sent()).toEqual(['me[marital]=99', 'me[marital]=99'])
})

test('one practice is sent as a single value, two as a list, and prayer leads to its own question', async () => {
  const app = await atQuestion('ReligiousPracticeForm')
  await tick('checkbox', 0)
  await press('continue')
  await app.arrivesAt('PartnerPracticeSalatForm')
  await pressLabel('icon-back')
  await app.arrivesAt('ReligiousPracticeForm')
  // The first practice is still ticked after going back, because the form keeps its answers.
  // Adding the fourth therefore sends 1 and 4.
  await tick('checkbox', 3)
  await press('continue')
  await app.arrivesAt('PracticeSalatForm')
  expect(app.sent()).toEqual(['me[religious_practice]=1', 'me[religious_practice][0]=1&me[religious_practice][1]=4'])
})

test('declining the question about the partner’s prayer doesn’t change the member’s own answer', async () => {
  const app = await atQuestion('PracticeSalatForm')
  await tick('radio', 0)
  await press('continue')
  await app.arrivesAt('PartnerPracticeSalatForm')
  // Taken before the partner's question is declined, so that an overwritten answer would show up
  // in the comparison below.
  const own = app.state.form.signup?.values.practiceSalat
  await press('keep_it_for_myself')
  await app.arrivesAt('PilgrimageForm')
  expect(app.sent()).toEqual([`me[practiceSalat]=${own}`, 'you[practiceSalat]=99'])
  expect(app.state.form.signup?.values).toMatchObject({practiceSalat: own, partner_practice_salat: 99})
})

test('a declined height sends nothing, and one that is saved can no longer be declined', async () => {
  // A member with a saved height wouldn't be offered the button that declines, so the height is
  // removed first.
  const app = await atQuestion('TallForm', {prepare: service => delete service.member('amina').me.tall})
  await press('keep_it_for_myself')
  await app.arrivesAt('DegreeForm')
  expect(app.sent()).toEqual([])
  await pressLabel('icon-back')
  await app.arrivesAt('TallForm')
  // The slider isn't moved: continuing with its default is enough to have a height saved.
  await press('continue')
  await app.arrivesAt('DegreeForm')
  await pressLabel('icon-back')
  await app.arrivesAt('TallForm')
  // Once this button is there the step is rendered, so the missing second button isn't just late.
  await see('continue')
  expect(shown('keep_it_for_myself')).toEqual([])
})

test('a presentation needs 60 to 500 characters, without spaces at its ends', async () => {
  const app = await atQuestion('Summary')
  // The cases surround both limits. 70 spaces count as 0 once trimmed, 59 letters between spaces
  // stay 59, and 30 accented letters become 60 when normalised.
  for (const [text, isRefused] of [
    ['a'.repeat(60), false],
    [' '.repeat(70), true],
    ['a'.repeat(500), false],
    [` ${'a'.repeat(59)} `, true],
    ['é'.repeat(30), false],
    ['a'.repeat(501), true],
  ] as const) {
    await type('input-summary', text)
    // The counter isn't trimmed, so it reads 70/60 for the spaces. Waiting for it also makes sure
    // that the new text has been rendered before the button is checked.
    await see(`${text.normalize('NFKD').length}/60`)
    expect(isDisabled(shown('continue')[0])).toBe(isRefused)
  }
  // The field still holds 501 characters here, which shows that skipping ignores the text.
  await press('description_additional_10_profile_details')
  await app.arrivesAt('SuccessSummary')
  expect(app.sent()).toEqual([])
})

test('after a maintenance the question is still open', async () => {
  const app = await atQuestion('EnfantsForm')
  await press('children_no')
  // Only the next load of the profile fails, so the refresh on the maintenance page gets through.
  app.service.failNext('GET /api/v4/profile/{{uuid}}', {status: 503})
  app.dispatch(getMyProfile(app.service.member('amina').id))
  await app.arrivesAt('Maintenance')
  await press('refresh_maintenance')
  await app.arrivesAt('EnfantsForm')
  // Nothing is selected again: the choice made before the maintenance is the one that is sent.
  await press('continue')
  await app.arrivesAt('FeelPartnerHasChildren')
  expect(app.sent()).toEqual(['me[hasChild]=0'])
})
