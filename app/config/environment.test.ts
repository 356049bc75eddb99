import {keyValueStore} from '#/platform/storage/keyValueStore'
import {checkFieldInObjectConfig, type EnvConfig, environmentInForce, getConfigs} from './environment'

const stored = async () => JSON.parse((await keyValueStore.getItem('envSet')) ?? 'null')

/** As the hidden set-up screen writes it: without the device's identifier. */
function chosen(mode: string, api: Partial<EnvConfig['api']> = {}): EnvConfig {
  const {uniqueId: _, ...Configs} = getConfigs(mode).Configs
  return {...getConfigs(mode), api: {...getConfigs(mode).api, ...api}, Configs: {...Configs, language: 'nl'}}
}

beforeEach(() => keyValueStore.removeItem('envSet'))

test('each mode has well-formed addresses of its own, and any other text means production', () => {
  for (const mode of ['local', 'dev', 'stage', 'preprod', 'prod']) {
    const {api, mode: given} = getConfigs(mode)
    expect(given).toBe(mode)
    for (const address of Object.values(api)) expect(new URL(address).href).toContain(address)
  }
  for (const mode of [undefined, '', 'qa', 'constructor']) expect(getConfigs(mode).mode).toBe('prod')
  expect(getConfigs('stage').api.v4).toMatch(/^https:.*\/v4$/)
  expect(getConfigs('dev').api.v4).toBe('http://127.0.0.1:8089')
})

test('production is in force until another record is stored', async () => {
  expect((await environmentInForce()).mode).toBe('prod')
  await keyValueStore.setItem('envSet', JSON.stringify(chosen('preprod')))
  expect((await environmentInForce()).mode).toBe('preprod')
})

test('a stored record with the servers of its mode becomes the built-in one', async () => {
  const record = await checkFieldInObjectConfig(chosen('stage'))
  expect(record).toEqual({
    ...getConfigs('stage'),
    Configs: {...getConfigs('stage').Configs, uniqueId: expect.any(String)},
  })
  expect(await stored()).toEqual(record)
  expect(await checkFieldInObjectConfig(record)).toBe(record)
})

test('a stored record without the newest address gets all addresses of its mode and keeps the rest', async () => {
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
