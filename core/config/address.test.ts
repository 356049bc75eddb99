/*
 * Checks how an address and its headers are made from a path, values and the app's configuration.
 * One configuration, backed by storage in memory, serves the whole file. Only the test of the
 * credentials writes to that storage, and it removes its keys again.
 */
import {memoryShelf, orderedStore} from '#/platform/storage/orderedStore'
import {buildHeader, getStringVariables, mergeProxy} from './address'
import {ClientConfiguration} from './clientConfiguration'

/**
 * Two bases have a path of their own, which shows that a base replaces the whole prefix.
 */
const bases = {
  v2: 'https://two.test',
  v3: 'https://three.test/v3',
  v3k8s: 'https://cluster.test',
  v4: 'https://four.test/v4',
  mobilePayment: 'https://pay.test',
}
const shelf = memoryShelf()
const config = ClientConfiguration.getInstance()
config.load(
  orderedStore(async () => shelf),
  bases,
  {appname: 'Velunora', appversion: '2.1.0', language: 'fr'},
  () => {},
)

// A value of two dots becomes an empty segment, and braces in a value are escaped, so they can't
// act as a slot. Half of an emoji turns into the replacement character. A slot without a value
// stays as it is.
test.each([
  ['/api/deeplink/{{userid}}/{{puk}}.json', {userid: 7, puk: 'a+b'}, '/api/deeplink/7/a%2Bb.json'],
  ['/api/gate/{{login}}.json', {login: "l'a/../b@$&(1)"}, '/api/gate/l%27a%2F..%2Fb%40%24%26%281%29.json'],
  ['/api/email/{{a}}/{{b}}', {a: '..', b: '{{a}}'}, '/api/email//%7B%7Ba%7D%7D'],
  ['/api/{{whole}}/{{cut}}', {whole: '👋', cut: '👋'.slice(0, 1)}, '/api/%F0%9F%91%8B/%EF%BF%BD'],
  ['/api/{{kept}}/{{uuid}}/{{uuid}}', {uuid: 1, other: 2}, '/api/{{kept}}/1/1'],
])('%s filled with %j', (template, values, path) => {
  expect(getStringVariables(template, values)).toBe(path)
})

// `/api/v3` has no slash after it, so it doesn't match the v3 server and falls through to the last
// entry, v2.
test.each([
  ['/api/v4/notification', 'https://four.test/v4/notification?appversion=2.1.0'],
  ['/api/v3/calls', 'https://three.test/v3/calls?appversion=2.1.0'],
  ['/api/v3k8s/virtualDate', 'https://cluster.test/virtualDate?appversion=2.1.0'],
  ['/api/v3', 'https://two.test/v3?appversion=2.1.0'],
  ['/mobile-payment/index.php', 'https://pay.test/index.php?appversion=2.1.0'],
  ['/api/pool/.json?new_key_signup=true', 'https://two.test/pool/.json?new_key_signup=true&appversion=2.1.0'],
])('the call %s goes to its server', (path, address) => {
  expect(mergeProxy(bases, path, config)).toBe(address)
})

test('the two credentials are of the same moment', async () => {
  const storage = config.getStorage()
  await Promise.all([storage.setItem('token', 'one'), storage.setItem('puk', 'one')])
  // The header isn't awaited before the removal, so both reads must already be under way by then.
  const header = buildHeader({config, withToken: true})
  await storage.multiRemove(['token', 'puk'])
  expect(await header).toMatchObject({'x-kelvar-token': 'one', 'x-kelvar-puk': 'one'})
})

test('the call’s query follows the app’s version, escaped and without missing values', () => {
  // Only null and undefined are left out; 0 and an empty text are real values.
  const query = {email: 'a+b@c.de', none: undefined, on: true, start: 0, filter: ''}
  expect(mergeProxy(undefined, '/api/x', config, query)).toBe(
    '/api/x?appversion=2.1.0&email=a%2Bb%40c.de&on=true&start=0&filter=',
  )
  expect(mergeProxy(undefined, '/api/x', undefined, query)).toBe('/api/x?email=a%2Bb%40c.de&on=true&start=0&filter=')
})
