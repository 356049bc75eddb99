/*
 * Runs the last sign-up step inside the opened app, with a simulated service and a simulated
 * Google account. atLastStep puts complete answers in the form and opens the step, so a test only
 * has to set a fault or a member's state and press the Google button. The tests then compare the
 * route, the form and the number of members, which shows whether an attempt created an account,
 * kept the answers or recognised a known member.
 */
import {fireEvent, screen} from '@testing-library/react'
import {signOut} from '#/app/navigation/signOut'
import {allowCutLine} from '#/app/testing/outages'
import {openApp, until} from '#/app/testing/renderInApp'
import {allOf, isDisabled, labelled, pressLabel, see} from '#/app/testing/screenOnTop'
import {fillForm} from '#/core/store/actions/forms'
import {getSigninError} from '#/core/store/actions/session'
import {controls as google} from '#/platform/signIn/googleSignIn'

/**
 * The three requests of a sign-up, in the order in which an attempt sends them. A fault on a later
 * one means that the earlier ones have already taken effect.
 */
const CHECK = 'POST /api/v4/authentication/{{type}}'
const CREATION = 'POST /api/pool/.json'
const SIGN_IN = 'GET /api/deeplink/{{userid}}/{{puk}}.json'

const ANSWERS = {entity: 2, signUpLogin: 'Nour', birthday: '1994-03-03', origin: [999], city: 1}
const CONSENTS = {signUpAcceptPolicy: true, signUpAcceptUse: true}

/**
 * The answers must be in the form before the navigation, because the step returns to EntityForm on
 * focus when one of them is missing.
 */
async function atLastStep(email = 'nour@example.org', consents: object = CONSENTS) {
  google.signsIn(email)
  const app = await openApp({at: ['EntityForm']})
  app.dispatch(fillForm('signup', {...ANSWERS, ...consents}))
  await app.navigate('GoogleApplePage')
  return app
}

test('nothing is sent until both consents are given, and a message names the missing one', async () => {
  const app = await atLastStep(undefined, {})
  await pressLabel('login-google')
  await see('cgu_required')
  // Ticking the first box is enough to change the message: after a refusal the form is validated
  // again on each change, without another press.
  fireEvent.click(allOf('checkbox')[0]!)
  await see('convention_privacy_required')
  expect(app.service.requestsTo(CHECK)).toEqual([])
})

// In the cases with a lost creation answer or a failed sign-in, the account already exists at the
// second press. The total must still grow by exactly one, and the person must still be welcomed as
// new.
test.each([
  [CHECK, {error: 'Not today'}, 'Not today'],
  [CHECK, {body: {success: true}}, 'error_try_again'],
  [CREATION, {error: 'Not today'}, 'Not today'],
  [CREATION, {body: {CONTENT: {duplicate_user: {id: 1}}}}, 'this_email_is_already_in_use_by_another_account'],
  [CREATION, {drop: 'answer'}, 'error_invalid_response_object'],
  [SIGN_IN, {error: 'Not today'}, 'Not today'],
] as const)(
  'after %s has failed with %j, the reason is shown, and the next press creates one new member',
  async (endpoint, fault, reason) => {
    allowCutLine()
    const app = await atLastStep()
    const members = app.service.world.members.length
    app.service.failNext(endpoint, fault)
    await pressLabel('login-google')
    await see(reason)
    // A press during a running attempt is ignored, so the second press has to wait until the first
    // attempt has ended.
    await until(async () => !isDisabled(await labelled('back-button')))

    await pressLabel('login-google')
    await until(() => app.route() === 'Congratulation')
    expect(app.service.world.members).toHaveLength(members + 1)
    expect(app.state.form.signup).toBeUndefined()
  },
)

// The refusal is dispatched while no attempt is running, so the step must not react to it.
test('an earlier refusal because of fraud doesn’t prevent a sign-up', async () => {
  google.signsIn('nour@example.org')
  const app = await openApp({at: ['EntityForm']})
  app.dispatch(getSigninError('', true))
  app.dispatch(fillForm('signup', {...ANSWERS, ...CONSENTS}))
  await app.navigate('GoogleApplePage')
  await pressLabel('login-google')
  await until(() => app.route() === 'Congratulation')
})

test('a returning member refused because of fraud is not signed in, and going back leads to the first question', async () => {
  const {NavigationService} = await import('#/app/navigation/NavigationService')
  const app = await atLastStep('amina@velunora.test')
  app.service.failNext(SIGN_IN, {body: {CONTENT: {fraud: true}}})
  await pressLabel('login-google')
  await until(() => app.route() === 'VPN')
  expect(app.state.form.signup).toBeUndefined()
  // Going back focuses the step again. Its answers were discarded with the refusal, hence the jump
  // to EntityForm.
  NavigationService.goBack()
  await until(() => app.route() === 'EntityForm')
})

test.each([
  ['', 'Vous avez déjà un compte Velunora !'],
  ['suspended', 'Votre compte est de nouveau actif'],
] as const)(
  'a member who has an account with the state "%s" is greeted, and no second account is created',
  async (closed, greeting) => {
    const app = await atLastStep('amina@velunora.test')
    app.service.member('amina').closed = closed
    await pressLabel('login-google')
    await screen.findByText(greeting)
    expect(app.service.requestsTo(CREATION)).toEqual([])
  },
)

test('in a browser, each sign-up with Google creates a separate account, which can be signed in to later', async () => {
  const app = await atLastStep('')
  const members = app.service.world.members.length
  for (const made of [1, 2]) {
    if (made === 2) {
      await signOut(app.dispatch)
      await until(() => app.route() === 'Home')
      app.dispatch(fillForm('signup', {...ANSWERS, ...CONSENTS}))
      await app.navigate('GoogleApplePage')
    }
    await pressLabel('login-google')
    await until(() => app.route() === 'Congratulation')
    expect(app.service.world.members).toHaveLength(members + made)
  }
  // Belongs to the account made last. The later sign-in has to find this one again, not the first.
  const {uuid} = app.state.sharedInfo
  await signOut(app.dispatch)
  await app.navigate('Login')
  await pressLabel('login-google')
  await until(() => app.state.sharedInfo.uuid === uuid)
})
