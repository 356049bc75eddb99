/*
 * Checks which servers the app ends up with, from the built-in records to one stored under
 * "envSet". The tests write to keyValueStore and then call environment.ts, which reads and writes
 * the same record through its own storage wrapper. The first group covers lookup by mode and the
 * updating of stored records; the second switches on the store build, where a record counts only
 * if its addresses lie on built-in hosts.
 */
import {settings} from '#/platform/settings'
import {keyValueStore} from '#/platform/storage/keyValueStore'
import {checkFieldInObjectConfig, type EnvConfig, environmentInForce, getConfigs} from './environment'

/**
 * Gives null when nothing is stored, since the fallback text "null" is parsed too.
 */
const stored = async () => JSON.parse((await keyValueStore.getItem('envSet')) ?? 'null')

/** A record as the hidden set-up screen stores it: without the device's identifier. */
function chosen(mode: string, api: Partial<EnvConfig['api']> = {}): EnvConfig {
  // Leaves four fields in Configs against five in the built-in record, so checkFieldInObjectConfig
  // treats it as incomplete. The language "nl" differs from the built-in "fr" and shows which
  // record survived.
  const {uniqueId: _, ...Configs} = getConfigs(mode).Configs
  return {...getConfigs(mode), api: {...getConfigs(mode).api, ...api}, Configs: {...Configs, language: 'nl'}}
}

beforeEach(() => keyValueStore.removeItem('envSet'))

test('each mode has valid addresses of its own, and an unknown mode means production', () => {
  for (const mode of ['local', 'dev', 'stage', 'preprod', 'prod']) {
    const {api, mode: given} = getConfigs(mode)
    expect(given).toBe(mode)
    // An invalid address makes the URL constructor throw. The check is toContain because href adds
    // a slash to a bare host.
    for (const address of Object.values(api)) expect(new URL(address).href).toContain(address)
  }
  // "constructor" is a name that plain objects inherit, so the lookup must count own keys only.
  for (const mode of [undefined, '', 'qa', 'constructor']) expect(getConfigs(mode).mode).toBe('prod')
  expect(getConfigs('stage').api.v4).toMatch(/^https:.*\/v4$/)
  expect(getConfigs('dev').api.v4).toBe('http://127.0.0.1:8089')
})

test('production is in force until another record is stored', async () => {
  expect((await environmentInForce()).mode).toBe('prod')
  await keyValueStore.setItem('envSet', JSON.stringify(chosen('preprod')))
  expect((await environmentInForce()).mode).toBe('preprod')
})

test('a stored record with the servers of its mode is replaced by the built-in one', async () => {
  const record = await checkFieldInObjectConfig(chosen('stage'))
  // The identifier is random for each getConfigs call, so only its type can be compared.
  expect(record).toEqual({
    ...getConfigs('stage'),
    Configs: {...getConfigs('stage').Configs, uniqueId: expect.any(String)},
  })
  expect(await stored()).toEqual(record)
  // The record now has all its fields, so the same object comes back.
  expect(await checkFieldInObjectConfig(record)).toBe(record)
})

test('a stored record without the newest address gets all addresses of its mode, and keeps the rest', async () => {
  // The empty v4 triggers the replacement of all addresses, including the old v2.
  const record = chosen('dev', {v2: 'http://old.test', v4: ''})
  const checked = await checkFieldInObjectConfig(record)
  expect(checked).toEqual({...record, api: getConfigs('dev').api})
  expect(await stored()).toEqual(checked)
})

test('a stored record with addresses of its own is kept', async () => {
  const record = chosen('stage', {v2: 'http://mine.test'})
  expect(await checkFieldInObjectConfig(record)).toEqual(record)
  expect(await stored()).toEqual(record)
})

describe('a build for the stores', () => {
  // isStoreBuild is read at each call, so replacing it after the import takes effect.
  beforeEach(() => jest.replaceProperty(settings, 'isStoreBuild', true))
  afterEach(() => jest.restoreAllMocks())

  const {v2, v4} = settings.apiHosts.stage
  const chat = settings.realtimeHosts.prod
  const withChat = (change: object) => ({...chosen('stage'), Configs: {...chosen('stage').Configs, ...change}})

  // Ports are ignored in the comparison, and a subdomain matches through the dot before the host.
  test.each([
    ['a built-in environment', chosen('preprod')],
    ['a subdomain of a built-in host', chosen('stage', {v2: `https://test.${v2}`, v4: `https://${v4}:8443/v4`})],
  ])('uses a stored record with %s', async (_what, record) => {
    await keyValueStore.setItem('envSet', JSON.stringify(record))
    expect((await environmentInForce()).api).toEqual(record.api)
  })

  test.each([
    ['a foreign host', chosen('stage', {v2: 'https://evil.example'})],
    ['a host that only ends like ours', chosen('stage', {v3: `https://evil-${v2}`})],
    ['a host that only begins like ours', chosen('stage', {v4: `https://${v4}.evil.example/v4`})],
    ['our host as the user name of another one', chosen('stage', {v2: `https://${v2}@evil.example`})],
    ['a backslash', chosen('stage', {v2: `https://${v2}\\@evil.example`})],
    ['an unencrypted address', chosen('stage', {mobilePayment: `http://${v2}`})],
    ['no address at all', chosen('stage', {v4: ''})],
    ['an unencrypted chat', withChat({xmppProtocol: 'ws'})],
    ['a foreign chat server', withChat({xmppDomain: 'evil.example'})],
    ['a foreign chat server in the protocol', withChat({xmppProtocol: `wss://evil.example/?${chat}`})],
    ['a foreign chat server in the port', withChat({xmppDomain: chat, xmppPort: '5281@evil.example'})],
    ['an incomplete record', {mode: 'stage'}],
  ])('refuses %s and starts in production', async (_what, record) => {
    await keyValueStore.setItem('envSet', JSON.stringify(record))
    const {api, mode} = await environmentInForce()
    // Configs is left out because its identifier differs each time.
    expect({api, mode}).toEqual({api: getConfigs().api, mode: 'prod'})
  })
})
