/*
 * Plays the phone's part against the app's services and checks what the app gets to hear.
 * Importing a service also puts its controls on the global `device`, which the tests drive from
 * the second one on, while the imported objects stand for the app's side. The phone's description
 * is imported as `phone`, because its own name would hide that global.
 */
import {appState} from './appState'
import {backButton} from './backButton'
import {device as phone, poseAs} from './device'
import {permissions} from './permissions'
import {facebookLogin} from './signIn/facebookLogin'
import {googleSignIn} from './signIn/googleSignIn'
import {inAppMessages} from './vendors/inAppMessages'
import {push} from './vendors/push'

test('a phone can pose as another, and be itself again', () => {
  poseAs({os: 'ios', brand: 'quorisant', languages: ['nl']})
  expect([phone.os, phone.systemName, phone.appName()]).toEqual(['ios', 'iOS', 'Quorisant'])
  expect(phone.locales()).toEqual([{languageCode: 'nl', languageTag: 'nl', countryCode: 'NL'}])

  // An empty pose drops the earlier one whole, so no brand or language is left over for the tests
  // below.
  poseAs({})
  expect([phone.os, phone.systemName, phone.appName()]).toEqual(['android', 'Android', 'Velunora'])
})

test('a push reaches the screen while there is one, else the background handler', async () => {
  const seen: string[] = []
  push.setBackgroundHandler(async message => {
    seen.push(`background ${message.data?.tag}`)
  })
  const stop = push.onForegroundMessage(message => seen.push(`screen ${message.data?.tag}`))

  await device.push.arrives({data: {tag: 'visit'}})
  device.appState.becomes('background')
  await device.push.arrives({data: {tag: 'message'}})
  device.appState.becomes('active')
  // The app is active again but nobody listens, so the last push reaches neither handler: "like"
  // must not turn up in `seen`.
  stop()
  await device.push.arrives({data: {tag: 'like'}})

  expect(seen).toEqual(['screen visit', 'background message'])
  expect(appState.current()).toBe('active')
})

test('the push that started the app is named at every question', async () => {
  device.push.startsApp({data: {deeplink: 'Inbox'}})
  expect(await push.getInitialMessage()).toEqual({data: {deeplink: 'Inbox'}})
  expect(await push.getInitialMessage()).toEqual({data: {deeplink: 'Inbox'}})
})

test('back asks the handler added last, and goes on until one has dealt with it', () => {
  const asked: string[] = []
  const handler = (name: string, answer: boolean) => () => {
    asked.push(name)
    return answer
  }
  const stops = [handler('screen', true), handler('sheet', true), handler('hint', false)].map(backButton.add)

  expect(device.backButton.press()).toBe(true)
  stops[1]!()
  // The first press went from hint, which declined, to sheet, which answered true and ended the
  // round. With sheet removed, this one goes from hint to screen.
  device.backButton.press()
  expect(asked).toEqual(['hint', 'sheet', 'hint', 'screen'])
  for (const stop of stops) stop()
  expect(device.backButton.press()).toBe(false)
})

test('a member is asked for a permission once, and the answer stays', async () => {
  // This only prepares the answer. Until the app requests the permission, a check still says
  // "denied".
  device.permissions.willAnswer('microphone', 'blocked')
  expect(await permissions.check('microphone')).toBe('denied')
  expect(await permissions.request('microphone')).toBe('blocked')
  expect(await permissions.check('microphone')).toBe('blocked')
})

test('a member who cancels at another company is not signed in', async () => {
  device.googleSignIn.cancels()
  device.facebookLogin.cancels()
  // The two services report a cancellation differently: this one rejects, the other resolves with
  // `isCancelled`. Callers have to handle both.
  await expect(googleSignIn.signIn()).rejects.toThrow('cancelled')
  expect(await googleSignIn.isSignedIn()).toBe(false)
  expect(await facebookLogin.logIn(['public_profile'])).toEqual({isCancelled: true})
  expect(await facebookLogin.currentToken()).toBeNull()
})

test('messages over the app wait until the app can deal with their buttons', () => {
  const shown: object[] = []
  inAppMessages.on('show', message => shown.push(message))
  device.inAppMessages.shows({payload: {deeplink: 'Paywall'}})
  expect(shown).toEqual([])

  // The waiting message is delivered within this call, not dropped, so the next line needs no
  // await.
  inAppMessages.setDoNotDisturb(false)
  expect(shown).toEqual([{payload: {deeplink: 'Paywall'}}])
})
