import {type Journey, startJourney} from './journey'

let journey: Journey
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.end())

test.each([
  ['velunora', 'Velunora'],
  ['quorisant', 'Quorisant'],
] as const)('%s opens under its own name', async (brand, name) => {
  const {page} = await journey.open({brand})
  await page.getByLabel(name, {exact: true}).waitFor()
  await journey.picture(page, `start-${brand}`)
})
