/*
 * Checks that a repeated tap gets the substitute answer, judged by what was asked and when it was
 * tapped.
 */
import {openOnce} from './openOnce'

test('a link that is tapped twice opens one page, and another link opens its own at once', async () => {
  const open = openOnce(async (url: string) => `page ${url}`, 'nothing')
  // The last "/help" opens again because only the latest request is remembered, by then "/terms".
  const pages = await Promise.all(['/help', '/help', '/terms', '/help'].map(open))
  expect(pages).toEqual(['page /help', 'nothing', 'page /terms', 'page /help'])
})

test('the second tap opens nothing, even if the first page has held up the app until long after it', async () => {
  const open = openOnce(async (url: string) => `page ${url}`, 'nothing')
  const now = jest.spyOn(performance, 'now')
  const pages = []
  // The second tap comes 140 after the first, within the limit of 500, though it is handled 1190
  // later. The third comes 2000 after the first and opens again.
  for (const [tapped, handled] of [
    [1000, 1010],
    [1140, 2200],
    [3000, 3010],
  ]) {
    Object.assign(globalThis, {event: {timeStamp: tapped}})
    now.mockReturnValue(handled!)
    pages.push(await open('/help'))
  }
  Object.assign(globalThis, {event: undefined})
  expect(pages).toEqual(['page /help', 'nothing', 'page /help'])
})
