/*
 * Checks the settings' pure rules at their limits: when a pass can be stopped, which form entries
 * are refused and how texts are shortened. Times are passed in as arguments, so no clock has to be
 * replaced.
 */
import {getConfigs} from '#/app/config/environment'
import {settings} from '#/platform/settings'
import {validateNewEmail, validatePasswords} from './account/accountRules'
import {recordOf, validateEnvironment, valuesOf} from './gates/environmentForm'
import {shortEmail, shortVersion} from './menu/menuRules'
import {isOnFirstDay, isUnconfirmed, mayStop} from './subscription/stopRules'
import {validateVisitorTicket} from './support/ticket'

/**
 * A date and time without a zone is read as local time, so the cases hold wherever the tests run.
 */
const at = (localTime: string) => new Date(localTime).getTime()

// Stopping is barred on the day before the renewal and on the day itself. Both midnights at the
// edges are still allowed; one second past the first is not.
test.each([
  ['2027-03-09T00:00:00', true],
  ['2027-03-09T00:00:01', false],
  ['2027-03-10T23:59:59', false],
  ['2027-03-11T00:00:00', true],
])('at %s a pass that renews on the 10th can be stopped: %s', (now, may) => {
  expect(mayStop({dateRebill: '2027-03-10'}, at(now))).toBe(may)
})

// An unconfirmed request waits for less than 24 hours: after 23:59 it still does, after exactly
// 24:00 it doesn't. A confirmed one has stopped waiting even after one hour. The service's dates
// carry no zone and count as UTC.
test.each([
  ['2027-03-02T09:59:00Z', undefined, true],
  ['2027-03-02T10:00:00Z', undefined, false],
  ['2027-03-01T11:00:00Z', '2027-03-01 10:30:00', false],
])('at %s a cancellation of 1 March at 10:00 UTC, confirmed at %s, waits for its link: %s', (now, confirmed, waits) => {
  const pass = {unsubscribeDateAsk: '2027-03-01 10:00:00', unsubscribeDateConfirm: confirmed}
  expect(isUnconfirmed(pass, Date.parse(now))).toBe(waits)
})

// The lock runs from one hour after the start, inclusive, to 24 hours, exclusive: 30 minutes is
// too early, 60 is locked.
test.each([
  ['2027-03-01T10:30:00Z', false],
  ['2027-03-01T11:00:00Z', true],
  ['2027-03-02T09:59:00Z', true],
  ['2027-03-02T10:00:00Z', false],
])('at %s a pass that started on 1 March at 10:00 UTC is locked by the experiment: %s', (now, isLocked) => {
  expect(isOnFirstDay({date_start: '2027-03-01 10:00:00'}, Date.parse(now))).toBe(isLocked)
})

// The second case breaks two rules, and the space is reported before the accent.
test.each([
  ['', 'error_new_password_can_not_be_empty'],
  ['é t', 'error_space_password'],
  ['été', 'error_password_not_contain_special_chars'],
  ['a_1-!', ''],
])('the new password "%s" has the error "%s"', (new_data, fault) => {
  // The current password may be a single space, since the rules for a new one don't apply to it.
  expect(validatePasswords({passwd: ' ', new_data})).toEqual({passwd: '', new_data: fault})
})

test('invalid addresses and names are refused', () => {
  expect(validateNewEmail({passwd: 'x', email: 'a @b.fr'}).email).toBe('error_email_is_not_valid')
  // Accents, hyphens and apostrophes pass, digits don't. A name of spaces only counts as missing,
  // not as invalid.
  const faults = ['María García-Ruiz', "O'Connor", 'R2', ' '].map(login => validateVisitorTicket({login}).login)
  expect(faults).toEqual(['', '', 'name_not_valid', 'name_is_required'])
})

test('texts that are too long for the menu are shortened', () => {
  // The domain with its @ has 12 characters: 18 + 12 = 30 is kept whole, 19 + 12 = 31 is cut to
  // 19.
  expect([18, 19].map(length => shortEmail(`${'a'.repeat(length)}@example.org`)?.length)).toEqual([30, 19])
  expect(['5.12.3', '5.12.3.1'].map(shortVersion)).toEqual(['5.12.3', '5.12.3'])
})

// `apiv4` may be empty, `apiv2` may not. A server address needs its scheme, a chat domain must not
// have one, and a port ends at 65535.
test.each([
  [{}, []],
  [{apiv4: ''}, []],
  [{apiv2: '', apiv4: 'example.org'}, ['apiv2', 'apiv4']],
  [{prosody_port: '52a', prosody_domain: 'wss://chat'}, ['prosody_domain', 'prosody_port']],
  [{prosody_port: '70000'}, ['prosody_port']],
])('an environment with the change %j has errors in the fields %j', (change, fields) => {
  const faults = validateEnvironment({...valuesOf(getConfigs('dev')), ...change})
  // The fields come in the validator's order, not in that of the change, as the fourth case shows.
  expect(Object.entries(faults).flatMap(([field, fault]) => (fault ? [field] : []))).toEqual(fields)
})

test('a build for the stores refuses servers other than the app’s own', () => {
  jest.replaceProperty(settings, 'isStoreBuild', true)
  const faultsIn = (change: object) =>
    Object.entries(validateEnvironment({...valuesOf(getConfigs('stage')), ...change})).filter(([, fault]) => fault)
  // The empty `apiv4` that passes in other builds is refused here.
  const strange = {apiv2: 'https://evil.example', apiv4: '', prosody_domain: 'evil.example', prosody_protocol: 'ws'}
  expect(faultsIn({})).toEqual([])
  expect(faultsIn(strange).map(([field]) => field)).toEqual(Object.keys(strange))
  jest.restoreAllMocks()
})

test('an environment is unchanged after filling and reading the form', () => {
  const {Configs, ...record} = getConfigs('stage')
  // The form doesn't carry `uniqueId`, so that value is lost on the way. `toEqual` treats an
  // undefined property like an absent one.
  expect(recordOf(valuesOf({...record, Configs}))).toEqual({...record, Configs: {...Configs, uniqueId: undefined}})
})
