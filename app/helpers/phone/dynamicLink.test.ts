/*
 * Compares addresses as text first, then builds a link into the app, reads the parameters back out
 * of it, and finally lets the link service fail for one call.
 */
import {dynamicLinks} from '#/platform/vendors/dynamicLinks'
import {buildDynamicLink, buildURL} from './dynamicLink'

// Nested objects become bracketed keys in escaped form, so {b: {c: 'd e'}} gives b%5Bc%5D=d%20e.
// An existing query is continued with &.
test.each([
  ['https://a.example', {a: 1, b: {c: 'd e'}}, 'https://a.example?a=1&b%5Bc%5D=d%20e'],
  ['https://a.example?x=1', {a: 1}, 'https://a.example?x=1&a=1'],
  ['https://a.example', undefined, 'https://a.example'],
  ['', {a: 1}, ''],
])('%s with %j', (address, params, built) => expect(buildURL(address, params)).toBe(built))

test("a link into the app contains the ids of the brand's app, and is empty if no service builds it", async () => {
  const {searchParams} = new URL(await buildDynamicLink(undefined, true, {id_user: 7}))
  expect(searchParams.get('link')).toBe('https://www.velunora.invalid?id_user=7')
  expect(searchParams.get('apn')).toBe('com.harnwick.velunora')
  jest.spyOn(dynamicLinks, 'build').mockRejectedValueOnce(new Error('Unavailable'))
  expect(await buildDynamicLink()).toBe('')
})
