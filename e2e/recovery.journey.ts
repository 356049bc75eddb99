import {allowTrouble, setUpJourney, until} from './journey'

const journey = setUpJourney()

const COUNTERS = 'GET /api/v4/account/statistic'

test('a signed-in start without network loads what it could not when the network is back', async () => {
  allowTrouble(/ERR_INTERNET_DISCONNECTED/)
  const {service} = journey
  const page = await journey.open({as: 'amina'})
  await journey.online('amina')

  // The app's own files are on the phone: only the service is out of reach.
  await page.route(`${service.url}/**`, request => request.abort('internetdisconnected'))
  await page.evaluate(() => device.network.goesOff())
  const profile = page.waitForEvent('requestfailed', request => request.url().includes('/profile/'))
  await page.reload()
  await profile
  await page.getByText('Network Error').waitFor()
  const before = service.requestsTo(COUNTERS).length

  await page.unrouteAll()
  const feed = page.waitForResponse(/recommend/i)
  await page.evaluate(() => device.network.comesBack())
  await until(() => service.requestsTo(COUNTERS).length > before)
  // The members are asked for once the own profile is there.
  await feed
  const messages = page.getByRole('tab', {selected: true}).getByLabel('tab-messages')
  await page.getByLabel('tab-messages').click()
  await messages.waitFor()
})

test('a signed-in start asks for the counters itself, and again as their poll begins', async () => {
  // While the clock stands, the poll asks no second time.
  await journey.open({as: 'amina', prepare: page => page.clock.setFixedTime(Date.now())})
  await until(() => journey.service.requestsTo(COUNTERS).length >= 2)
})
