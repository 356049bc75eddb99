/*
 * Tests the configuration at the start, the handling of background pushes and that of uncaught
 * errors. The controls make platform modules fail, pose as another device or tell what has
 * happened in them. The modules stay loaded for the whole run, so their state passes from one test
 * to the next: the storage is emptied before each test, but the list of crashes, for one, goes on
 * growing.
 */
import {getConfigs} from '#/app/config/environment'
import {until} from '#/core/testing/until'
import {controls as appControl} from '#/platform/appControl'
import {controls as appState} from '#/platform/appState'
import {controls as phone, poseAs} from '#/platform/device'
import {settings} from '#/platform/settings'
import {keyValueStore, controls as store} from '#/platform/storage/keyValueStore'
import {controls as analytics} from '#/platform/vendors/analytics'
import {controls as crashReporter} from '#/platform/vendors/crashReporter'
import {push, controls as pushes} from '#/platform/vendors/push'
import {handleBackgroundMessage} from './backgroundMessages'
import {fatalErrorHandler} from './fatalErrors'
import {runtimeConfiguration} from './runtimeConfiguration'

beforeEach(async () => {
  poseAs({})
  // The failures end before the storage is emptied, or the cleanup would meet a store that an
  // earlier test has left failing.
  store.fails(false)
  phone.failsToInform(false)
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys())
})

describe('the configuration', () => {
  test('follows the stored environment and the chosen language', async () => {
    const stage = getConfigs('stage')
    await keyValueStore.setItem('envSet', JSON.stringify(stage))
    await keyValueStore.setItem('language', 'en')
    expect(await runtimeConfiguration()).toMatchObject({
      mode: 'stage',
      api: stage.api,
      Configs: {language: 'en', deviceOS: 'android', appname: 'Velunora'},
    })
  })

  test('of a store build ignores a foreign server in its storage', async () => {
    jest.replaceProperty(settings, 'isStoreBuild', true)
    const foreign = {...getConfigs('stage'), api: {...getConfigs('stage').api, v2: 'https://evil.example'}}
    await keyValueStore.setItem('envSet', JSON.stringify(foreign))
    const {api, Configs, mode} = await runtimeConfiguration()
    // All three values must come from the default configuration, so nothing of the stored object
    // may be mixed in, not even its mode, which is a valid one.
    expect({api, mode, xmppDomain: Configs.xmppDomain}).toEqual({
      api: getConfigs().api,
      mode: 'prod',
      xmppDomain: getConfigs().Configs.xmppDomain,
    })
    jest.restoreAllMocks()
  })

  test('has the device’s language in the sibling brand until the member chooses one', async () => {
    poseAs({brand: 'quorisant', languages: ['nl-BE', 'fr']})
    // The first language of the device counts, without its region: "nl-BE" becomes "nl", and "fr"
    // is passed over.
    expect((await runtimeConfiguration()).Configs.language).toBe('nl')
  })

  test('keeps the same identifier for an Android phone across starts', async () => {
    // The two calls run one after the other, so the second can find what the first has kept.
    // Started together, they couldn't stand for two separate starts.
    const [first, second] = [await runtimeConfiguration(), await runtimeConfiguration()]
    expect(first.Configs.uniqueId).toMatch(/^\w{16}$/)
    expect(second.Configs.uniqueId).toBe(first.Configs.uniqueId)
  })

  test.each([
    ['the device store', () => store.fails(true)],
    ['the device information', () => phone.failsToInform(true)],
    ['a broken stored environment', () => keyValueStore.setItem('envSet', '{')],
  ])('has its defaults if %s cannot be read', async (_, fail) => {
    await fail()
    const {mode, Configs} = await runtimeConfiguration()
    // Even when nothing can be read, the identifier must have its usual form of 16 word
    // characters.
    expect({mode, uniqueId: Configs.uniqueId}).toEqual({mode: 'prod', uniqueId: expect.stringMatching(/^\w{16}$/)})
  })
})

test('a push in the background stores its requests, raises the badge, and is reported without its text', async () => {
  await handleBackgroundMessage({data: {notif_type: 'reload_app', tag: 'message', body: 'Salam Amina'}})
  // Every plain object inherits "constructor", so a lookup in REQUESTS without the check for own
  // keys would find a function and use it as a storage key. This push must be reported but store
  // nothing.
  await handleBackgroundMessage({data: {notif_type: 'constructor', tag: 'visit'}})
  await handleBackgroundMessage({})
  expect(await keyValueStore.getAllKeys()).toEqual(['shouldReloadApp'])
  expect(appControl.badge()).toBe(1)
  expect(analytics.events.map(({parameters}) => parameters)).toEqual([
    {payload: '{"tag":"message","notif_type":"reload_app"}'},
    {payload: '{"tag":"visit","notif_type":"constructor"}'},
  ])
})

test('pushes to a member who has signed out without a network disappear at once, and are the last ones', async () => {
  const address = await push.getToken()
  // The real function is taken before the spy replaces it, or the mock would end up calling
  // itself.
  const {deleteToken} = push
  let goOn = () => {}
  const online = new Promise<void>(resolve => (goOn = resolve))
  const deletion = jest.spyOn(push, 'deleteToken').mockImplementation(() => online.then(deleteToken))
  push.setBackgroundHandler(handleBackgroundMessage)
  appState.becomes('background')
  await keyValueStore.setItem('pushAddressIsOld', 'true')
  // The message names no addressee, so the stored mark of an old address decides that it is
  // foreign.
  const message = {data: {tag: 'message', name: 'Karim'}}
  const both = Promise.all([pushes.arrives(message, address), pushes.arrives(message, address)])
  // The deletion still hangs here, so an empty list shows that the first dismissal doesn't wait
  // for the network.
  await until(() => deletion.mock.calls.length && !pushes.shown.length)
  goOn()
  expect(await both).toEqual([true, true])
  // The first two pushes were sent before the deletion and still arrived. This one comes after it,
  // and the address no longer receives anything.
  expect(await pushes.arrives(message, address)).toBe(false)
  deletion.mockRestore()
  appState.becomes()
})

// A named addressee outweighs the mark of an old address. For recipient 2001, the uuid 3001 makes
// the push foreign and it is removed; the uuid 2001 keeps it, even in the last row, where the mark
// is set.
test.each([
  ['nobody', 0, ''],
  ['another member', 0, '3001'],
  ['she herself', 1, '2001'],
  ['she herself, again after a sign-out without a network,', 1, '2001', 'true'],
])('while %s is signed in, the phone keeps %i pushes for Amina', async (_, count, uuid, isOldAddress = '') => {
  await keyValueStore.setItem('uuid', uuid)
  await keyValueStore.setItem('pushAddressIsOld', isOldAddress)
  push.setBackgroundHandler(handleBackgroundMessage)
  appState.becomes('background')
  pushes.shown.length = 0
  await pushes.arrives({data: {tag: 'message', name: 'Karim', recipientId: '2001'}})
  expect(pushes.shown).toHaveLength(count)
  appState.becomes()
})

describe('an uncaught error', () => {
  const previous = jest.fn()
  beforeEach(() => previous.mockClear())

  test.each([
    [new Error('lost'), true, 'RN Fatal: lost', 1],
    ['a text', false, 'RN Fatal: a text', 0],
    [undefined, false, 'RN Fatal: Unknown', 0],
  ])('%s is reported and passed on, and ends the process only if fatal', (error, isFatal, name, crashes) => {
    // Crashes of earlier rows are still in the list, so only the difference counts.
    const before = crashReporter.crashes.length
    fatalErrorHandler(previous)(error, isFatal)
    expect(crashReporter.reports.at(-1)?.name).toBe(name)
    // The previous handler must get the original value, not the text made for the report:
    // undefined stays undefined though it is reported as "Unknown".
    expect(previous).toHaveBeenCalledWith(error, isFatal)
    expect(crashReporter.crashes.length - before).toBe(crashes)
  })
})
