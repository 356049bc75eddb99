/*
 * Checks where banners, pushes, links and prompts lead, mostly by the name and parameters of the
 * route that the app ends up on. Events come from two sides: `journey.service` makes other members
 * write, like or invite, while `device`, inside the page, plays the phone's system. The steps of a
 * test share one page and one service, so a step starts on the screen where the one before it
 * ended.
 */
import type {Page} from 'playwright-core'
import {currentRoute, goTo, untilInSight} from './hands'
import {setUpJourney, until} from './journey'

const journey = setUpJourney()

const SITE = 'https://www.velunora.invalid'
const banner = (page: Page) => page.getByLabel('xmpp-message')
const follow = (page: Page, link: string) => page.evaluate(url => device.links.arrives(url), link)

/** Keeps banners open. They close after four seconds, which a busy machine may need for a single picture. */
const keepBanners = (page: Page) =>
  page.addInitScript(() => {
    // The page's own function is kept first. Without this, the replacement below would call itself
    // without end.
    const wait = setTimeout
    Object.assign(window, {
      // Just a delay of exactly 4000 ms becomes ten minutes. Other timers keep their time, so the
      // rest of the app runs at its usual pace.
      setTimeout: (run: () => void, time: number, ...more: []) => wait(run, time === 4000 ? 600_000 : time, ...more),
    })
  })

async function arriveAt(page: Page, name: string, params?: object) {
  // A route with another name makes `find` return undefined, so `until` asks again. Once the name
  // fits, the route itself comes back, with its parameters.
  const route = await until(async () => [await currentRoute(page)].find(found => found?.name === name))
  // Compared once, without waiting, and only for the parameters given. The route may have more.
  if (params) expect(route.params).toMatchObject(params)
}

test('a like, a message and an invitation each bring one banner, which leads to them', async () => {
  const {world} = journey.service
  const karim = await journey.open({as: 'karim', prepare: keepBanners})
  await journey.online('karim')

  world.notices.tell({to: 'karim', from: 'sarah', type: 'smile', subType: 'like'})
  await banner(karim).getByText('Voir qui vous a souri').click()
  await arriveAt(karim, 'Profile', {uuid: 2002})

  world.conversations.say({from: 'amina', to: 'karim', body: 'Salam'})
  await banner(karim).getByText('Amina vous a envoyé un message').waitFor()
  await journey.picture(karim, 'banner-message')
  await banner(karim).click()
  await arriveAt(karim, 'Chat', {uuid: 2001})
  // With its timer stretched to ten minutes, the banner can't have closed by itself here: the
  // press has to take it away.
  await banner(karim).waitFor({state: 'detached'})

  await goTo(karim, 'Discovery')
  // The invitation needs a woman who has no contact with Karim (3001) yet and whom the service
  // lets him meet. If there were none, the test would stop at `stranger.id`.
  const stranger = world.members.find(
    ({id, sex}) =>
      sex === 'woman' && !world.contacts.between(id, 3001) && world.canMeet(world.member(id), world.member(3001)),
  )!
  const {thread} = world.contacts.invite({from: stranger.id, to: 'karim', message: 'Bonjour'})
  await banner(karim).getByText(`Vous plaisez à ${stranger.name}`).waitFor()
  await journey.picture(karim, 'banner-invitation')
  await banner(karim).getByText('Discutons').click()
  await arriveAt(karim, 'Chat', {uuid: stranger.id, threadId: thread, hasNewContactRequestAccept: true})
})

test('a banner over a dialog can be swiped away, and a press on a banner closes the dialog', async () => {
  const {world} = journey.service
  const karim = await journey.open({as: 'karim', os: 'ios', size: {width: 360, height: 640}, prepare: keepBanners})
  await journey.online('karim')
  await goTo(karim, 'BlurPhoto')
  await karim.getByLabel('photo-slot-1').click()
  await karim.getByRole('dialog').waitFor()

  world.conversations.say({from: 'sarah', to: 'karim', body: 'Salam'})
  await banner(karim).hover()
  await karim.mouse.down()
  // The swipe goes from the middle of the banner, where `hover` left the pointer, to the top edge.
  // 180 is half of the window's width of 360, and five steps give the app movements to follow
  // rather than one jump.
  await karim.mouse.move(180, 2, {steps: 5})
  await karim.mouse.up()
  await banner(karim).waitFor({state: 'detached'})
  // The swipe must not count as a press, which would have opened the chat with Sarah.
  await arriveAt(karim, 'BlurPhoto')

  world.conversations.say({from: 'amina', to: 'karim', body: 'Salam'})
  await banner(karim).getByText('Amina vous a envoyé un message').waitFor()
  await journey.picture(karim, 'banner-over-dialog')
  await banner(karim).click()
  await arriveAt(karim, 'Chat', {uuid: 2001})
  await karim.getByRole('dialog').waitFor({state: 'detached'})
})

test('a push or a link opens what it is about, whether the app is closed, in the background or open', async () => {
  // Ids are strings in a push, but numbers in the route: '2001' is the recipient Amina, and '3001'
  // becomes the `uuid` of the chat.
  const data = {tag: 'message', deeplink: 'Discussion', userId: '3001', recipientId: '2001', threadId: '500001'}
  const amina = await journey.open({
    as: 'amina',
    prepare: page => page.evaluate(data => device.push.startsApp({data}), data),
  })
  await arriveAt(amina, 'Chat', {uuid: 3001, threadId: 500001})
  // Although the app started right in the chat, there must be a screen under it to go back to.
  await amina.evaluate(() => device.backButton.press())
  await arriveAt(amina, 'Messages')

  await amina.evaluate(data => {
    // The push is opened before the app becomes active again. It keeps `userId` from `data`, hence
    // the profile of 3001.
    device.appState.becomes('background')
    device.push.isOpened({data: {...data, tag: 'like', deeplink: 'Profile'}})
    device.appState.becomes('active')
  }, data)
  await arriveAt(amina, 'Profile', {uuid: 3001})
  await amina.evaluate(() => device.push.isOpened({data: {deeplink: 'Notifications', recipientId: '2001'}}))
  await arriveAt(amina, 'Notifications')
  const reports = () => journey.service.requestsTo('POST /api/v3/firebaseClickEvent')
  // Three pushes were opened, one in each state of the app, so three reports are due. They may
  // arrive later than the screens.
  await until(() => reports().length === 3)
  expect(JSON.parse(String(reports()[0]?.body))).toMatchObject({
    velunora: {user_id: '2001', premium: true},
    payload: {threadId: 500001},
  })

  const fetched: string[] = []
  // Answers requests to these hosts in place of the network and notes their addresses. The header
  // lets the page read an answer from another origin. The address in the answer is the one that
  // leads on to the settings.
  await amina.context().route(/\.(invalid|example)\//, route => {
    fetched.push(route.request().url())
    const headers = {'access-control-allow-origin': '*'}
    return route.fulfill({headers, json: {url: `${SITE}/deeplink/2001/secret/unsubEmail`}})
  })
  // Here the known host stands only in the query. The list below must hold just the second link,
  // so this one isn't requested.
  await follow(amina, 'https://evil.example/deeplink?x=email.velunora.invalid')
  await follow(amina, 'https://email.velunora.invalid/c/1')
  await arriveAt(amina, 'SettingNotification')
  expect(fetched).toEqual(['https://email.velunora.invalid/c/1'])
  await follow(amina, `${SITE}/main/contact-requests`)
  await arriveAt(amina, 'Demandes')
  await follow(amina, `${SITE}/cgu`)
  // An empty list has length 0, which keeps `until` waiting.
  await until(() => amina.evaluate(() => device.inAppBrowser.opened.length))
  expect(await amina.evaluate(() => device.inAppBrowser.opened)).toEqual([`${SITE}/cgu`])
})

test('a link leads a visitor to the sign-in, after which the service may ask for a rating, an update or a move', async () => {
  const member = journey.service.member('amina')
  member.demand = 'rating'
  const page = await journey.open({
    prepare: page => page.evaluate(url => device.links.startsApp(url), `${SITE}/deeplink/2001/secret/msg/3001`),
  })
  await arriveAt(page, 'Login')
  await page.getByLabel('login-email').click()
  await page.getByLabel('input-username').fill(member.email)
  await page.getByLabel('input-password').fill(member.password)
  await page.getByLabel('login', {exact: true}).click()

  await page.getByLabel('star-4').click()
  await journey.picture(page, 'rating-stars')
  await page.getByText('OK', {exact: true}).click()
  // The second press comes with an empty review. The dialog must stay open, since the text is
  // filled in after it.
  await page.getByText('OK', {exact: true}).click()
  await journey.picture(page, 'rating-review-missing')
  await page.getByLabel('input-review').fill('Des gens sérieux')
  await page.getByText('OK', {exact: true}).click()
  await banner(page).waitFor()
  expect(member.appRating).toBe(4)

  member.demand = 'update'
  await page.evaluate(() => device.keyValueStore.setItem('LAST_RENEW_TOKEN', '0'))
  await page.reload()
  await page.getByText(/Play Store/).waitFor()
  member.demand = 'move'
  await page.evaluate(() => device.keyValueStore.setItem('forceUpdate', ''))
  await page.reload()
  await page.setViewportSize({width: 360, height: 592})
  await page.getByText(/Je télécharge Quorisant/).waitFor()
  await untilInSight(page.getByText(/^Téléchargez l’application Quorisant/))
  await journey.picture(page, 'brand-move')
})

test('three prompts that are due at once come one after another, with banners above them', async () => {
  const {service} = journey
  service.member('youssef').me.hobbies = []
  const registration = JSON.stringify({dateCreate: new Date(), uuid: 3002, entity: 1})
  const page = await journey.open({
    as: 'youssef',
    brand: 'quorisant',
    hasPrompts: true,
    prepare: keepBanners,
    stored: {register_success_free_invitation: registration, noon_free_invitatiton: JSON.stringify(new Date())},
  })
  const dialog = page.getByRole('dialog')
  // The order of the prompts doesn't matter. A prompt that came twice would leave fewer than three
  // texts in the set.
  const seen = new Set<string>()
  for (const turn of [1, 2, 3]) {
    await dialog.waitFor()
    seen.add(await dialog.innerText())
    if (turn === 1) {
      await journey.online('youssef')
      service.world.conversations.say({from: 'salma', to: 'youssef', body: 'Salam'})
      await dialog.getByLabel('xmpp-message').waitFor()
    }
    await journey.picture(page, `prompt-${turn}`)
    expect(await page.locator('[aria-modal]').count()).toBe(1)
    await page.evaluate(() => device.backButton.press())
    // Without this wait, the next turn could find the dialog that is just closing and read its
    // text again.
    await dialog.waitFor({state: 'detached'})
  }
  expect(seen.size).toBe(3)

  await page.evaluate(() => device.inAppMessages.isClicked('night_game/yes'))
  await dialog.getByText(/participation/).waitFor()
  await journey.picture(page, 'survey-thanks')
})

test('a restriction says what needs a pass, and closes when the app goes to the background', async () => {
  const page = await journey.open({query: {page: 'kit'}})
  await page.getByText('A restriction').click()
  await page.getByText(/Voir les photos en grand/).waitFor()
  await journey.picture(page, 'restriction')
  await page.evaluate(() => device.appState.becomes('background'))
  await page.getByRole('dialog').waitFor({state: 'detached'})
})
