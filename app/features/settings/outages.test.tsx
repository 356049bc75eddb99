/*
 * Cuts the settings' requests in the ways listed in `OUTAGES` and checks that the member is told
 * and can try again. `CHANGES` describes how a change is reached and made, `LOADS` how a page that
 * loads data is opened, and a test runs through each of the two tables. Two more tests follow the
 * e-mail screen and a visitor's contact form. One app lives through all outages of a test, so an
 * attempt starts from the state that the failed one before it left.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {allowCutLine, OUTAGES} from '#/app/testing/outages'
import {type App, openApp, type Start, until} from '#/app/testing/renderInApp'
import {allOf, isDisabled, labelled, press, pressLabel, see, shown} from '#/app/testing/screenOnTop'
import {DisplayMessageTypes} from '#/core/store/actions/notices'
import {controls as store} from '#/platform/payments/storeBilling'
import type {EndpointName, Service} from '#/service'

const {SHOW_ERROR_MESSAGE, SHOW_SUCCESS_MESSAGE} = DisplayMessageTypes
const DAY = 86_400_000

/**
 * Takes the last match, because a page underneath may still hold a field with the same
 * placeholder. Testing Library reduces white space on the page to plain spaces but leaves the
 * wanted string alone, so a no-break space in a dictionary text has to be replaced here.
 */
async function fill(placeholder: string, value: string) {
  const fields = await screen.findAllByPlaceholderText(placeholder.replace(/\s/g, ' '))
  fireEvent.change(fields.at(-1)!, {target: {value}})
}

/**
 * Goes in sequence, since a later key may be on something that an earlier press opens.
 */
async function pressAll(...keys: string[]) {
  for (const key of keys) await press(key)
}

/**
 * The pass began 5 days ago and renews in 9, which is clear of both its first day and the days
 * around the renewal, where the stop rules differ.
 */
function withCardPass(leaving?: {code: string; asked: number; confirmed: number}): Start {
  const subscription = {plan: 213, kind: 'stripe', started: Date.now() - 5 * DAY, renews: Date.now() + 9 * DAY, leaving}
  return {prepare: (service: Service) => Object.assign(service.member('karim'), {subscription})}
}

/**
 * Without an earlier sale in the store, the app would only say that no pass is linked to the
 * account.
 */
async function restore() {
  store.soldEarlier('213')
  await press('restore_my_account')
}

/**
 * `reach` runs once, `make` once for each outage. Whatever a failed attempt closes must therefore
 * be opened again in `make`.
 */
interface Change {
  to: EndpointName
  /** Where the app would find out that the change was made. Default: the member's profile. */
  lookedUpAt?: EndpointName
  /**
   * Spread over the test's own defaults, so it can replace the member who is signed in.
   */
  start?: Start
  /** Opens the place where the change is made. */
  reach?(app: App): Promise<unknown>
  make(): Promise<unknown>
}

const CHANGES: Record<string, Change> = {
  'a new address': {
    to: 'POST /api/v4/account/email',
    async reach() {
      await press('email')
      await fill(getDico('password'), 'velunora')
      await fill(getDico('address_email'), 'karim@example.org')
    },
    make: () => press('save'),
  },
  'a new password': {
    to: 'POST /api/v4/account/password',
    async make() {
      await press('password')
      await fill(getDico('current_password'), 'velunora')
      await fill(getDico('new_password'), 'Jasmin_2026')
      await press('validate')
      // The dialog also closes after a failed attempt. The next round opens it again and must not
      // meet the old one.
      await until(() => !shown('change_your_password').length)
    },
  },
  'a language': {
    to: 'PUT /api/v4/preferences',
    start: {brand: 'quorisant'},
    reach: () => press('language'),
    async make() {
      fireEvent.click(await screen.findByText('Español'))
      // The choice has to reach the radio button before it is validated, or the former language
      // could be sent.
      await until(() =>
        allOf('radio')
          .find(row => row.getAttribute('aria-checked') === 'true')
          ?.textContent?.includes('Español'),
      )
      await press('validate')
    },
  },
  'a unit': {
    to: 'PUT /api/v4/profile/{{uuid}}',
    start: {brand: 'quorisant'},
    reach: () => press('show_distance_in'),
    make: async () => fireEvent.click(await screen.findByText('Miles (Mi)')),
  },
  'an unblocking': {
    to: 'DELETE /api/v4/users/bans',
    async reach() {
      await press('blacklist')
      await pressLabel(getDico('unblock_this_person'))
    },
    make: () => press('delete'),
  },
  'an age filter': {
    to: 'POST /api/v3/ageFilter',
    lookedUpAt: 'GET /api/v3/ageFilter',
    reach: () => press('who_can_contact_me'),
    async make() {
      await pressAll('age_filter', 'send')
      await until(() => !shown('send').length)
    },
  },
  'a notification switch': {
    to: 'PUT /api/v4/preferences',
    lookedUpAt: 'GET /api/v4/preferences',
    reach: app => app.navigate('SettingNotification'),
    // There is no switch until the preferences have loaded, hence the wait.
    make: async () => fireEvent.click(await until(() => allOf('switch')[0])),
  },
  'the end of a pass': {
    to: 'POST /api/v4/account/unsub',
    lookedUpAt: 'GET /api/v4/account/all',
    start: withCardPass(),
    reach: () => press('my_account'),
    async make() {
      await pressAll('my_pass', 'cancel_my_subscription')
      // The word is part of the placeholder and is also what has to be typed.
      await fill(getDico('write_delete_account', {word: getDico('unsubscribe')}), getDico('unsubscribe'))
      await press('i_unsub')
      await until(() => !shown('i_unsub').length)
    },
  },
  'the withdrawal of a cancellation': {
    to: 'POST /api/v4/account/cancel-unsub',
    lookedUpAt: 'GET /api/v4/account/all',
    start: withCardPass({code: 'c', asked: Date.now(), confirmed: Date.now()}),
    reach: () => press('my_account'),
    async make() {
      await pressAll('my_pass', 'cancel_request_cancel_subscription')
      // The next round starts from the account's rows, so the pass page has to be gone first.
      await until(() => !shown('pass_expiration_date').length)
    },
  },
  'a restore on Android': {
    to: 'POST /api/v3/googlePayCheck',
    start: {as: 'youssef'},
    reach: () => press('my_account'),
    make: restore,
  },
  'a restore on iOS': {
    to: 'POST /api/restore.json',
    start: {as: 'youssef', os: 'ios'},
    reach: () => press('my_account'),
    make: restore,
  },
  'a suspension': {
    to: 'POST /api/v4/account/suspend',
    async reach() {
      await pressAll('my_account', 'suspend_my_account')
      // The row and the button that confirms share a label. Waiting for the explanation makes sure
      // that `make` finds the button.
      await see('by_suspension_your_account')
    },
    make: () => press('suspend_my_account'),
  },
  'a deletion': {
    to: 'DELETE /api/v4/account/unregister',
    async reach() {
      await pressAll('my_account', 'delete_my_account')
      // As with the suspension, the next press is on the same label, so the confirmation has to be
      // there first.
      await see('all_data_will_delete')
    },
    async make() {
      await press('delete_my_account')
      await fill(getDico('write_delete_account', {word: getDico('delete')}), getDico('delete'))
      await press('delete')
      await until(() => !shown('delete').length)
    },
  },
  'a message to the customer service': {
    to: 'POST /api/v4/tickets',
    async reach() {
      await pressAll('customer_service', 'label_choose_option_contact_service')
      fireEvent.click(await screen.findByText('Autre chose'))
      await fill(getDico('write_a_message_here'), 'Au secours')
    },
    async make() {
      // In the first round the form is still open from `reach`; after a failed attempt it has
      // closed.
      if (!shown('send').length) await press('customer_service')
      // The text is not typed again: finding it shows that the failed attempt kept it.
      await screen.findByDisplayValue('Au secours')
      await press('send')
      // The button loses its text shortly before the form closes.
      await until(() => !screen.queryByDisplayValue('Au secours'))
    },
  },
}

/** How the member opens each row, and a text that it shows once it has loaded. */
const LOADS: [name: string, from: EndpointName, open: (app: App) => Promise<unknown>, words: string | RegExp][] = [
  ['the blocked members', 'GET /api/v4/users/bans', () => press('blacklist'), 'Nadia'],
  ['the pass', 'GET /api/v4/account/all', () => pressAll('my_account', 'my_pass'), /^Renouvellement le/],
  ['the age filter', 'GET /api/v3/ageFilter', () => pressAll('who_can_contact_me', 'age_filter'), 'Envoyer'],
  ['the notifications', 'GET /api/v4/preferences', app => app.navigate('SettingNotification'), 'Notifications push'],
  ['the subjects', 'GET /api/v4/tickets/categories', () => press('customer_service'), 'Choisissez dans la liste'],
]

beforeEach(allowCutLine)

// `void` drops the result, because Jest accepts only a promise or nothing from a hook.
afterEach(() => void store.forgets())

test.each(Object.entries(CHANGES))(
  'a failure of %s is reported, and the change can be repeated',
  async (_name, change) => {
    const app = await openApp({as: 'karim', at: ['Settings'], ...change.start})
    await change.reach?.(app)
    for (const [name, fault] of OUTAGES) {
      await app.atRest()
      // Marks where this round starts in the list of actions, so that a message from an earlier
      // outage isn't counted.
      const before = app.actions.length
      const toasts = () =>
        app.actions.slice(before).filter(({type}) => type === SHOW_ERROR_MESSAGE || type === SHOW_SUCCESS_MESSAGE)
      app.service.failNext(change.to, fault)
      // When the line is cut, the app can look up whether the change was made after all. That
      // request fails too, so the app can't learn the outcome and has to report an error.
      if (fault.drop) app.service.failAlways(change.lookedUpAt ?? 'GET /api/v4/profile/{{uuid}}', {status: 500})
      await change.make()
      // Replaces the plain timeout with an error that names the outage.
      await until(() => toasts().length).catch(() => Promise.reject(new Error(`Nothing is said after ${name}`)))
      // A success message that came after the error would be missed without this wait.
      await app.atRest()
      // The set lets the same error appear twice but fails if a success is among the messages. The
      // name is compared only to show up in Jest's report.
      expect([name, new Set(toasts().map(({type}) => type))]).toEqual([name, new Set([SHOW_ERROR_MESSAGE])])
    }
    // No outage may have signed the member out, not even during a suspension or a deletion.
    expect(app.state.sharedInfo.uuid).toBeTruthy()
  },
)

test.each(LOADS)('a failed load of %s is reported, and can be repeated', async (_name, from, open, words) => {
  const app = await openApp({
    as: 'karim',
    at: ['Settings'],
    prepare: service => service.failAlways(from, {status: 500}),
  })
  await open(app)
  for (const [, fault] of OUTAGES) {
    await see('re_check')
    await app.atRest()
    app.service.recover()
    app.service.failAlways(from, fault)
    // The retry button may still be the old one just after the press. Only a higher number of
    // requests proves that a new attempt was made, and only then does its reappearance mean a new
    // failure.
    const asked = app.service.requestsTo(from).length
    await press('re_check')
    await until(() => app.service.requestsTo(from).length > asked)
    await app.atRest()
    await see('re_check')
    expect(screen.queryByText(words)).toBeNull()
  }
  // The last press meets a working service, so the same button must now lead to the content.
  app.service.recover()
  await press('re_check')
  await screen.findByText(words)
})

test('the e-mail screen reports that the member’s profile failed to load, and a retry shows the address', async () => {
  const app = await openApp({
    as: 'karim',
    prepare: service => service.failAlways('GET /api/v4/profile/{{uuid}}', {status: 500}),
  })
  // The load has to have failed before the screen opens, so that the screen meets an old error and
  // not a load under way.
  await until(() => app.state.monprofil.error)
  await app.navigate('ChangeEmail')
  await see('re_check')
  await app.atRest()
  app.service.recover()
  await press('re_check')
  await screen.findByText('karim@velunora.test')
})

test('a visitor’s message is kept while the subjects load late and after each failure, and is finally sent', async () => {
  const app = await openApp()
  // Holds the subjects back while the visitor types, so that their arrival could overwrite the
  // fields.
  const subjects = app.service.hold('GET /api/v4/tickets/categories')
  await app.navigate('Contact')
  await fill(getDico('full_name'), 'Inès Amrani')
  await fill(getDico('email'), 'ines@example.org')
  await fill(getDico('write_your_comment'), 'Au secours')
  subjects.release()
  await until(() => app.state.form.Contact?.values.category)
  // The fields are filled once, before the loop. Each further press can only send what the form
  // has kept.
  for (const [, fault] of OUTAGES) {
    const before = app.actions.length
    app.service.failNext('POST /api/v4/tickets', fault)
    await press('send')
    await until(() => app.actions.slice(before).some(({type}) => type === SHOW_ERROR_MESSAGE))
    // The next press has to wait until the form is no longer busy.
    await until(() => allOf('progressbar').length === 0)
  }
  const held = app.service.hold('POST /api/v4/tickets')
  await press('send')
  await held.arrived
  // A second press would send a second ticket.
  expect(isDisabled(await labelled(getDico('send')))).toBe(true)
  held.release()
  // Only the start is compared, as the ticket's text may go on after the message.
  expect((await until(() => app.service.world.tickets[0])).text).toMatch(/^Au secours/)
})
