/*
 * Runs the settings in the whole app against a simulated service and checks what a member sees,
 * which route is on top and what the service has stored. Most tests start with openApp, where
 * prepare can change a member or hold back an answer before the app loads. Texts are found by
 * dictionary key, so a changed translation needs no change in those lookups. Since screens and
 * answers arrive asynchronously, the steps wait with until or see before they go on.
 */
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {NavigationService} from '#/app/navigation/NavigationService'
import {openApp, until} from '#/app/testing/renderInApp'
import {allOf, isDisabled, labelled, press, pressLabel, see, shown} from '#/app/testing/screenOnTop'
import type {LiveMember, Service} from '#/service'

/**
 * Builds a prepare callback that changes the service's own member object, so the first profile the
 * app loads already has the new values.
 */
const changing = (handle: string, change: Partial<LiveMember>) => (service: Service) =>
  Object.assign(service.member(handle), change)

test.each([
  ['change-email', 'change_address_email'],
  ['change-password', 'change_your_password'],
  ['blacklist', 'unblock_this_person'],
  ['contact-service', 'get_screenshot'],
])('a link to "%s" opens it, also when the same link is followed twice', async (hash, key) => {
  // A form may show the key as text or carry it only as an accessible label, so either one counts
  // as open.
  const isOpen = () => shown(key).length || screen.queryAllByLabelText(getDico(key)).length
  const app = await openApp({as: 'karim', at: ['Settings', {hash}]})
  await until(isOpen)
  await pressLabel('back')
  await until(() => !isOpen() && app.route() === 'Settings')
  // The hash is equal but the params object is new, and that alone has to open the form again.
  await app.navigate('Settings', {hash})
  await until(isOpen)
})

test('no row moves when the own profile arrives late', async () => {
  // Keeps the handles of the held requests so that the test decides when the profile arrives.
  const held: ReturnType<Service['hold']>[] = []
  const app = await openApp({
    as: 'amina',
    prepare(service) {
      // The feed loads a profile too.
      for (let profile = 0; profile < 3; profile += 1) held.push(service.hold('GET /api/v4/profile/{{uuid}}'))
    },
  })
  await app.navigate('Settings')
  await see('blacklist')
  const rows = () => allOf('button').length
  const before = rows()
  // Proves that the loading state was really reached: the password row is already there but can't
  // be pressed. Without this, equal counts could come from a profile that had loaded early.
  expect(isDisabled(shown('password')[0])).toBe(true)
  for (const {release} of held) release()
  await until(() => app.state.monprofil.monprofil.uuid && !isDisabled(shown('password')[0]))
  expect(rows()).toBe(before)
})

test('the password dialog can also be opened as a route, and closing it returns to the screen beneath', async () => {
  const app = await openApp({as: 'karim', at: ['Settings']})
  await app.navigate('ChangePassword')
  await see('change_your_password')
  await pressLabel('back')
  await until(() => app.route() === 'Settings' && !shown('change_your_password').length)
})

test.each(['row', 'route'])('from the list of its %s, a blocked member’s profile opens', async way => {
  const app = await openApp({as: 'karim', at: ['Settings']})
  await (way === 'row' ? press('blacklist') : app.navigate('Blacklist'))
  fireEvent.click(await screen.findByText('Nadia'))
  await until(() => app.route() === 'Profile')
  // The slash and the question mark enclose the id, so that 12 would match neither 112 nor 123.
  const asked = `/profile/${app.service.member('nadia').id}?`
  await until(() => app.service.requestsTo('GET /api/v4/profile/{{uuid}}').some(({address}) => address.includes(asked)))
  // The menu button may exist before it is usable, and a press on it while disabled would do
  // nothing.
  await until(async () => !isDisabled(await labelled('menu')))
  await pressLabel('menu')
  await see('unblock_this_person')
})

test.each([
  ['+33612345678', 'modify'],
  ['', 'add_phone_number'],
])('with the number "%s" the phone row opens the verification by the link %s', async (phone, link) => {
  const app = await openApp({as: 'amina', at: ['Settings'], prepare: changing('amina', {phone})})
  await press('phone_number')
  await press(link)
  if (!phone) await press('verify')
  await labelled('input-phone')
  // An existing number makes this an update; the empty string gives false, the value sent by the
  // link for adding a number.
  expect(app.state.verifyPhonePopup).toMatchObject({open: true, isUpdate: Boolean(phone)})
})

test.each([
  ['apple', 'email', 'Apple'],
  ['google', 'password', 'Google'],
  ['facebook', 'email', 'Facebook'],
])(
  'an account created through %s has no form under "%s", but a link to the customer service',
  async (by, row, name) => {
    const app = await openApp({as: 'amina', at: ['Settings'], prepare: changing('amina', {signupBy: by})})
    await press(row)
    // Testing Library collapses whitespace in the text of the page but not in the string it is
    // given, so the dictionary text is normalised the same way here.
    await screen.findByText(getDico('power_by_third_party', {name}).replace(/\s+/g, ' ').trim())
    expect(screen.queryByPlaceholderText(/mot de passe/i)).toBeNull()
    await press('contact_customer_service')
    await see('get_screenshot')
    expect(app.route()).toBe('Settings')
  },
)

test('a member can hide the profile from the international edition, and show it again', async () => {
  const app = await openApp({as: 'amina', at: ['Settings']})
  await press('who_can_contact_me')
  const showing = (isOn: boolean) =>
    until(() => allOf('switch').find(one => one.getAttribute('aria-checked') === `${isOn}`))
  // Starts by hiding, so the switch must first be found on. It is looked up anew at each step
  // because a loading indicator replaces it during the save.
  for (const wanted of [false, true]) {
    fireEvent.click(await showing(!wanted))
    await showing(wanted)
    expect(app.service.member('amina').shownOnBothBrands).toBe(wanted)
  }
})

test.each([
  ['has a photo', {}, 0],
  ['has none', {photos: []}, 1],
])('a man who %s is advised to add one only if he needs it', async (_, change, count) => {
  const app = await openApp({as: 'karim', at: ['Settings'], prepare: changing('karim', change)})
  await app.atRest()
  await press('who_can_contact_me')
  await press('photo_filtre')
  // The first line of the dictionary text is the reason and the second the advice. Waiting for the
  // reason first makes a count of 0 meaningful, since the dialog is then known to be there.
  const [reason, advice] = getDico('photo_filtre_description_entity_man').split('\n')
  await screen.findByText(text => text.startsWith(reason!))
  expect(screen.queryAllByText(text => text.includes(advice!))).toHaveLength(count)
})

test('a woman can turn the photo filter on and off', async () => {
  const app = await openApp({as: 'amina', at: ['Settings']})
  await press('who_can_contact_me')
  await press('photo_filtre')
  for (const wanted of [true, false]) {
    // The expanded group behind the dialog can contain a switch too, so only the last one counts.
    // Wrapping it in an array lets find return undefined until its state fits, which keeps until
    // waiting.
    const inDialog = (isOn: boolean) =>
      until(() => [allOf('switch').at(-1)].find(one => one?.getAttribute('aria-checked') === `${isOn}`))
    fireEvent.click(await inDialog(!wanted))
    await inDialog(wanted)
    await until(() => app.service.member('amina').preferences.only_pict === wanted)
  }
})

test.each([
  ['sarah', 'velunora', 'android', 'DataPrivacy', 'ChoosePlanSubscription'],
  ['sarah', 'quorisant', 'ios', 'Privacy', 'ChoosePlanSubscription'],
  ['youssef', 'velunora', 'ios', 'DataPrivacy', 'ChoosePlanSubscription'],
  ['youssef', 'quorisant', 'android', 'Privacy', 'ChoosePlanSubscription'],
] as const)('for %s on %s and %s the rows open their screens', async (as, brand, os, privacy, plans) => {
  const app = await openApp({as, brand, os, at: ['Settings']})
  // The pass row lies inside this group and exists only while the group is expanded.
  await press('my_account')
  await app.atRest()
  expect(shown('language').length + shown('show_distance_in').length).toBe(brand === 'quorisant' ? 2 : 0)
  const rows = {
    email: 'ChangeEmail',
    cgu_menu_title: 'CGU',
    privacy_policy: privacy,
    legal_notice: 'LegalNotice',
    my_pass: plans,
  }
  // Each round returns to the settings before the next press, so the group opened above is still
  // expanded when the pass row's turn comes.
  for (const [row, route] of Object.entries(rows)) {
    await press(row)
    await until(() => app.route() === route)
    NavigationService.goBack()
    await until(() => app.route() === 'Settings')
  }
})
