import {openOnce} from './openOnce'

test('a link that is tapped twice opens one page, and another link opens its own at once', async () => {
  const open = openOnce(async (url: string) => `page ${url}`, 'nothing')
  const pages = await Promise.all(['/help', '/help', '/terms', '/help'].map(open))
  expect(pages).toEqual(['page /help', 'nothing', 'page /terms', 'page /help'])
})
