/*
 * Runs the GIF operations against the test service and compares the addresses that it recorded,
 * which pins the order and the encoding of the query. A failed search has to reject here instead
 * of resolving to a failure value, and it must leave the list of dispatched actions empty.
 */
import {testService} from '#/core/api/testing/testService'

const given = testService()

const key = 'k'.repeat(32)

test('GIFs are found page by page, by a search text or by popularity', async () => {
  const {client, service} = given
  await given.signIn('amina')
  // The accent, the space and the ampersand test the encoding: a bare & would end the value of q,
  // so it has to arrive as %26.
  const [found] = await client.getGifList(undefined, undefined, 'thé & tea')
  const popular = await client.getGifList(3, 0, '')
  const next = await client.getGifList(3, 3)

  expect(found).toMatchObject({id: 'tea', images: {fixed_width: {url: expect.stringContaining(service.url)}}})
  // Three GIFs from offset 0 and three from offset 3 make six different ids only if the pages
  // don't overlap.
  expect(new Set([...popular, ...next].map(({id}) => id)).size).toBe(6)
  // The time in milliseconds has 13 digits and differs in each run, so it is replaced before the
  // comparison.
  expect(service.requests.map(({address}) => address.replace(/\d{13}$/, 'now'))).toEqual([
    `/v1/gifs/search?q=th%C3%A9%20%26%20tea&api_key=${key}&limit=25&offset=0&timeStamp=now`,
    `/v1/gifs/trending?api_key=${key}&limit=3&offset=0&timeStamp=now`,
    `/v1/gifs/trending?api_key=${key}&limit=3&offset=3&timeStamp=now`,
  ])
})

test('the GIFs of messages are found by their ids, and their service gets no data of the member', async () => {
  const {client, service} = given
  await given.signIn('amina')
  expect((await client.getGifsById(['heart', 'tea'])).map(({id}) => id)).toEqual(['heart', 'tea'])
  expect(await client.getGifById('heart')).toMatchObject({id: 'heart'})
  expect(service.requests.map(({address}) => address)).toEqual([
    `/v1/gifs?api_key=${key}&ids=heart%2Ctea`,
    `/v1/gifs/heart?api_key=${key}`,
  ])
  for (const {headers} of service.requests) expect(Object.keys(headers).join()).not.toMatch('x-')
})

test('a search that fails rejects, and doesn’t report our own service as closed', async () => {
  given.service.failNext('GET /v1/gifs/trending', {status: 503})
  await expect(given.client.getGifList()).rejects.toMatchObject({response: {status: 503}})
  // A page with status 200 gets past a check of the status, so the reader has to notice the text.
  given.service.failNext('GET /v1/gifs/trending', {page: '<html>Welcome</html>', status: 200})
  await expect(given.client.getGifList()).rejects.toThrow('a text')
  expect(given.dispatched).toEqual([])
})
