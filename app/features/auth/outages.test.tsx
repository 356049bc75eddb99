/*
 * Checks that a member is told about a breakdown of the service during sign-in, password reset,
 * verification or the loading of countries, and that the same action works afterwards. The tests
 * bring the app to a form while the service works, break one endpoint, act, look for the error and
 * act again. Steps that follow this pattern exactly are rows of `STEPS` and share one test. The
 * others have their own tests, because they count requests, type several codes or wait for a
 * countdown.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {typeCode, wrongCode} from '#/app/testing/codes'
import {BREAKDOWNS, breakDown, isToldInEachOutage, OUTAGES} from '#/app/testing/outages'
import {type App, openApp, type Start, until} from '#/app/testing/renderInApp'
import {press, pressLabel, see, shown, type} from '#/app/testing/screenOnTop'
import {openOAuthVerificationPopup, openVerifyPhonePopup} from '#/core/store/actions/myProfile'
import {controls as google} from '#/platform/signIn/googleSignIn'
import type {EndpointName} from '#/service'

const EMAIL = 'amina@velunora.test'
const NUMBER = '+33612345678'
const COUNTRIES = 'GET /api/v4/atlas/countries'
const GATE = 'POST /api/gate/{{login}}.json'
const SOCIAL = 'POST /api/v4/authentication/{{type}}'

async function typeAddress(app: App) {
  await app.navigate('ForgotPassword')
  await type('input-email', EMAIL)
}

async function typeNumber(app: App) {
  app.dispatch(openVerifyPhonePopup(true))
  await screen.findByText('+33')
  await type('input-phone', NUMBER)
}

async function sendCode() {
  await press('send_code')
  await see('my_code')
}

/**
 * The earlier steps run for real, because the code must be the one that the service issued for
 * this address. The password and its confirmation share a label, so the loop fills both with the
 * same value.
 */
async function typeNewPassword(app: App) {
  await typeAddress(app)
  await sendCode()
  await typeCode(app.service.codeFor(EMAIL))
  for (const field of await screen.findAllByLabelText('input-password')) {
    fireEvent.change(field, {target: {value: 'jasmin12'}})
  }
}

const isSignedIn = (app: App) => until(() => app.state.sharedInfo.uuid)

/**
 * Shared by two steps, because one press leads to both requests: first the check of the account,
 * and then the sign-in.
 */
const withGoogle = {
  reach: (app: App) => app.navigate('Login'),
  send: () => pressLabel('login-google'),
  done: isSignedIn,
}

/**
 * `reach` runs once, before anything is broken. `send` is the action that fails and is then
 * repeated, so it must work again from the same screen. `done` waits for something that only a
 * success brings.
 */
interface Step {
  to: EndpointName
  start?: Start
  reach(app: App): Promise<unknown>
  send(): Promise<unknown>
  done(app: App): Promise<unknown>
  /** Any answer of the service without errors counts as success. */
  takesAnyRecord?: boolean
}

const STEPS: Record<string, Step> = {
  'the check of a Google account': {to: SOCIAL, ...withGoogle},
  'the sign-in with a Google account': {to: 'GET /api/deeplink/{{userid}}/{{puk}}.json', ...withGoogle},
  'the request for a reset code': {
    to: 'POST /api/v4/verify/email/request',
    reach: typeAddress,
    send: () => press('send_code'),
    done: () => see('my_code'),
  },
  'a new password': {
    to: 'POST /api/v4/reset-password',
    takesAnyRecord: true,
    reach: typeNewPassword,
    send: () => press('reset_my_password'),
    done: () => see('change_pass_success'),
  },
  'the request for a code to a new number': {
    to: 'POST /api/v4/verify/request',
    start: {as: 'amina'},
    reach: typeNumber,
    send: () => press('send_code'),
    done: () => see('my_code'),
  },
  'the verification of an account': {
    to: SOCIAL,
    start: {as: 'amina'},
    async reach(app) {
      app.dispatch(openOAuthVerificationPopup())
      await press('verify')
    },
    send: () => pressLabel('login-google'),
    done: () => see('account_verified_success'),
  },
}

// `void` drops the result, because Jest accepts only a promise or undefined from a hook.
beforeEach(() => void google.signsIn(EMAIL))

// Removes the spy on `setInterval` even when its test fails.
afterEach(() => void jest.restoreAllMocks())

test.each(Object.entries(STEPS))('a failure of %s is reported, and the next attempt works', async (_name, step) => {
  const app = await openApp(step.start)
  await step.reach(app)
  // For a step that takes any record, an outage with a `body` or `drop` is left out: its answer
  // would pass as a success, and no error would appear.
  const outages = OUTAGES.filter(([, {body, drop}]) => !((body || drop) && step.takesAnyRecord))
  await isToldInEachOutage(app, [step.to], step.send, outages)
  // `reach` isn't called again, so this also shows that the form survived the failures.
  await step.send()
  await step.done(app)
})

test('a failed sign-in does not blame the password, and the next attempt works', async () => {
  const app = await openApp({at: ['Login']})
  await pressLabel('login-email')
  await type('input-username', EMAIL)
  await type('input-password', 'velunora')
  for (const [, fault] of OUTAGES) {
    // Counted before the press. From the second round on, the error of the previous round may
    // still be on the screen, so only a higher count proves that this press sent a request.
    const asked = app.service.requestsTo(GATE).length
    breakDown(app.service, [GATE], fault)
    await pressLabel('login')
    await until(() => app.service.requestsTo(GATE).length > asked)
    await app.atRest()
    await see('error_invalid_response_object')
    app.service.recover()
  }
  // Nothing is typed again: the address and password must still be in the form.
  await pressLabel('login')
  await isSignedIn(app)
})

// This shows that they aren't counted: there are more outages than the three attempts that a member has.
test('a reset code can be typed again after each outage, because a check without a result isn’t counted as an attempt', async () => {
  const app = await openApp()
  await typeAddress(app)
  await sendCode()
  const code = app.service.codeFor(EMAIL)
  let tries = 0
  // The codes are wrong on purpose, with a new number for each attempt, so only the code typed at
  // the end can lead on.
  await isToldInEachOutage(app, ['POST /api/v4/verify/email/check'], () => typeCode(wrongCode(code, ++tries)))
  await typeCode(code)
  await see('reset_my_password')
})

test('the code for a new number can be typed again after each outage', async () => {
  const app = await openApp({as: 'amina'})
  await typeNumber(app)
  await sendCode()
  const code = app.service.codeFor(NUMBER)
  // The list is run twice, so each breakdown is met again after the others. `nth` starts at 0, and
  // the wrong codes are numbered from 1.
  for (const [nth, fault] of [...BREAKDOWNS, ...BREAKDOWNS].entries()) {
    breakDown(app.service, ['POST /api/v4/verify/check'], fault)
    await typeCode(wrongCode(code, nth + 1))
    await see('error_invalid_response_object')
    await app.atRest()
    app.service.recover()
  }
  await typeCode(code)
  await see('your_number_change_successfully')
})

// Each row holds the endpoint, the account, the way to the form and the link for the request that
// succeeds. By email both links are `resend`, while a phone number is offered a call the second
// time.
test.each([
  ['POST /api/v4/verify/email/next', undefined, typeAddress, 'resend'],
  ['POST /api/v4/verify/next', 'amina', typeNumber, 'make_a_phone_call'],
] as const)(
  'a failure of %s to send a new code is reported, and a third code is not requested',
  async (to, as, reach, second) => {
    const app = await openApp({as})
    await reach(app)
    // Only the countdown is sped up, not the time limits of requests.
    const intervals = jest.spyOn(globalThis, 'setInterval')
    await sendCode()
    async function askAgain(link: string) {
      await until(() => {
        // Runs the newest one-second interval by hand, one tick for each look, until the link
        // appears. The newest one is needed, because an earlier countdown may be over.
        const tick = intervals.mock.calls.findLast(([, ms]) => ms === 1000)?.[0]
        if (!shown(link).length) act(() => tick?.())
        return shown(link)[0]
      })
      await press(link)
    }
    // One outage is enough, and more would add requests to the count below.
    await isToldInEachOutage(app, [to], () => askAgain('resend'), OUTAGES.slice(0, 1))
    await askAgain(second)
    // Index 0 is the request that failed, so index 1 is the one that must succeed before the link
    // is tried again.
    await until(() => app.service.requestsTo(to)[1]?.status === 200)
    await askAgain(second)
    await see('can_send_new_code')
    // One failed and one successful request: the last press only showed the message.
    expect(app.service.requestsTo(to)).toHaveLength(2)
  },
)

test('countries that failed to load can be requested again where a country is chosen', async () => {
  const app = await openApp({
    at: ['ForgotPassword', {loginType: 'PHONE_NUMBER'}],
    // Set before the app opens, so that the first load of the countries fails too.
    prepare: service => service.failAlways(COUNTRIES, {status: 500}),
  })
  await pressLabel('country-code')
  for (const [, fault] of OUTAGES) {
    await app.atRest()
    const asked = app.service.requestsTo(COUNTRIES).length
    // Ends the previous failure, which in the first round is the one from `prepare`, before the
    // next one is set.
    app.service.recover()
    breakDown(app.service, [COUNTRIES], fault)
    await press('re_check')
    await until(() => app.service.requestsTo(COUNTRIES).length > asked)
  }
  await app.atRest()
  app.service.recover()
  await press('re_check')
  fireEvent.click(await screen.findByText('Algérie'))
  await until(() => shown('choose_your_country').length === 0)
  // The dialling code of Algeria shows that the choice reached the form.
  expect(screen.getByText('+213')).toBeTruthy()
})
