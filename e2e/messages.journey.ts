/*
 * Plays through the conversations of a member: paging, receiving, deleting, refreshing and writing
 * without a network. Messages and failures are set up directly in the test service, and the
 * results are checked on the screen and often in the service's world too. Order matters here:
 * failures and listeners must be in place before the action they concern, and the real-time line
 * must be up before something is expected to arrive by itself.
 */
import type {Page} from 'playwright-core'
import texts from '#/app/i18n/generated/fr.json'
import {goTo, label, press, say, see} from './hands'
import {allowTrouble, setUpJourney, until} from './journey'

const journey = setUpJourney()

const picture = (page: Page, name: string) => journey.picture(page, `messages-${name}`)

test('he pages through his conversations, gets a message, deletes a thread and reads the team’s news', async () => {
  const {world} = journey.service
  const karim = await journey.open({as: 'karim'})
  await karim.getByLabel('tab-messages').click()
  await journey.online('karim')
  await picture(karim, 'list')

  // The last entry of the list is the oldest conversation. 3001 is Karim's own id, so the member
  // that remains is his partner.
  const oldest = world.conversations.listOf(world.member('karim')).at(-1)!
  const partner = world.member(oldest.members.find(id => id !== 3001)!)
  const row = label(karim, `thread-${partner.name}`)
  const scrollTo = (top: number) =>
    karim.getByTestId('threads').evaluate((list, top) => void Object.assign(list, {scrollTop: top}), top)
  // 100000 lies beyond the end, where the browser stops the scrolling. Each round jumps to the
  // current end again, as the list can grow when older conversations are loaded.
  await until(async () => {
    await scrollTo(1e5)
    return row.isVisible()
  })
  await picture(karim, 'end')
  await scrollTo(0)
  // Said in the service's world and not through the page, so the row has to show it without
  // anything done by Karim.
  world.conversations.say({from: partner.id, to: 3001, body: 'Tu es toujours là ?'})
  await row.getByText('Tu es toujours là ?').waitFor()
  await row.getByLabel('unread-message-counter').waitFor()
  await label(karim, 'xmpp-message').waitFor({state: 'detached'})

  // Grips the row at x 300, 30 below its top. Moving to x 200 at y + 30 makes a level stroke of
  // 100 to the left.
  await row.hover({position: {x: 300, y: 30}})
  // Read after the hover, which may have scrolled the row to another place.
  const {y} = (await row.boundingBox())!
  await karim.mouse.down()
  await karim.mouse.move(200, y + 30, {steps: 5})
  await karim.mouse.up()
  await picture(karim, 'swiped')
  // Asks for an enabled button, so a delete button that is in the document but cannot be used yet
  // is not taken.
  await karim.getByRole('button', {name: 'delete', disabled: false}).click()
  await row.waitFor({state: 'detached'})
  expect(world.conversations.listOf(world.member('karim'))).not.toContain(oldest)

  const letters = world.notices.teamMessages(world.member('karim'))
  const team = karim.getByTestId('team-thread')
  expect(await team.getByLabel('unread-message-counter').textContent()).toBe('2')
  await team.click()
  await karim.getByTestId('team-message').first().waitFor()
  await picture(karim, 'team')
  await karim.getByTestId('team-message').nth(1).getByLabel('option').click()
  // Polls the service's own objects, because the letters are marked as read only after the
  // requests have arrived.
  await until(() => letters.every(({readAt}) => readAt))
  // The counter said 2, so two requests must be enough to leave no letter unread.
  expect(journey.service.requestsTo('PUT /api/v4/service-messages/{{type}}/{{id}}')).toHaveLength(2)
  await karim.getByText(texts.delete, {exact: true}).click()
  await karim.getByText('Protégez votre compte').waitFor({state: 'detached'})
  expect(letters).toHaveLength(3)
  await label(karim, 'back').click()
  await team.waitFor()
  expect(await team.getByLabel('unread-message-counter').count()).toBe(0)
})

test('a refresh that fails says so and keeps the rows, and the next one adds what is new', async () => {
  allowTrouble(/status of 500/)
  const {conversations} = journey.service.world
  const amina = await journey.open({as: 'amina'})
  await label(amina, 'tab-messages').click()
  await journey.online('amina')
  // Pulls the list down from the team's row. The steps in between give the list a moving pointer
  // instead of a single jump.
  async function pull() {
    await amina.getByTestId('team-thread').hover()
    await amina.mouse.down()
    await amina.mouse.move(195, 420, {steps: 10})
    await amina.mouse.up()
  }

  await label(amina, 'thread-Karim').waitFor()
  // Set only after the first load, so there are rows that the failed refresh could lose.
  journey.service.failAlways('GET /api/v4/thread/list', {status: 500})
  await pull()
  // Index 1 is the second match, so the text must stand in at least two places.
  await amina.getByText(texts.error_try_again).nth(1).waitFor()
  await label(amina, 'thread-Karim').waitFor()

  journey.service.recover()
  conversations.add(conversations.between(2001, 3001)!, {from: 3001, to: 2001, body: 'Sans bruit'})
  await pull()
  await label(amina, 'thread-Karim').getByText('Sans bruit').waitFor()
  await amina.getByText(texts.re_check, {exact: true}).waitFor({state: 'detached'})
})

test('messages written without a network stay marked as unsent, and a sign-out asks before deleting them', async () => {
  allowTrouble(/ERR_EMPTY_RESPONSE|ERR_CONNECTION/)
  const {service} = journey
  // The real-time line is up, but these two may only write over HTTP, and no request gets through.
  service.failAlways('GET /api/v3/canXmpp/{{uuid}}', {body: {xmpp: {can: true, force_api: true}}})
  service.failAlways('POST /api/thread/{{threadId}}/{{uuid}}.json', {drop: 'request'})
  const karim = await journey.open({as: 'karim'})
  await journey.online('karim')
  await label(karim, 'tab-messages').click()
  // The wait starts before the click that causes the answer. Messages are written only once it has
  // come in full, for until then the app does not know that it has to use HTTP.
  const permissions = karim.waitForResponse(/canXmpp/)
  await label(karim, 'thread-Amina').click()
  await (await permissions).finished()
  for (const words of ['Je suis dans le train', 'À tout de suite']) await say(karim, words)
  // Both messages must be marked as being sent, and the next check makes sure that neither claims
  // to have gone out.
  await until(async () => (await label(karim, texts.message_status_sending).count()) === 2)
  expect(await label(karim, texts.message_status_sent).count()).toBe(0)
  await picture(karim, 'tunnel')

  await goTo(karim, 'Settings')
  await press(karim, texts.logout)
  // Fills the placeholder of the dictionary by hand: the question must name the 2 messages written
  // above.
  await see(karim, texts.unsent_at_logout.replace('{{count}}', '2'))
  await picture(karim, 'sign-out')
})
