/*
 * Lets members chat in separate pages through one local service, and checks what each side sees,
 * what the service receives and what it keeps. One test goes through the kinds of message, one
 * loads older messages after a failure, and one sends a hundred each way through broken
 * connections. For the first and the last, meet empties the thread and opens both pages in the way
 * it is handed. The message list holds its newest row first, so newest takes the first row, and
 * scrolling by a positive distance leads to older ones.
 */
import type {Page} from 'playwright-core'
import sharp from 'sharp'
import texts from '#/app/i18n/generated/fr.json'
import {label, say} from './hands'
import {allowTrouble, FAKE_MEDIA, setUpJourney, until} from './journey'

const journey = setUpJourney({chromiumArgs: FAKE_MEDIA})

const [AMINA, KARIM] = [2001, 3001]
const thread = () => journey.service.world.conversations.between(AMINA, KARIM)!
const newest = (page: Page, side: 'own' | 'partner') => page.getByTestId(`${side}-message`).first()

async function openByPush(page: Page, partner: 'Amina' | 'Karim') {
  // The recipient is the one who holds this phone: opening the chat with Amina gives recipient
  // 3001 and user 2001, both as strings.
  const [recipientId, userId] = (partner === 'Amina' ? [KARIM, AMINA] : [AMINA, KARIM]).map(String) as [string, string]
  const data = {tag: 'message', deeplink: 'Discussion', recipientId, userId, threadId: String(thread().id)}
  await label(page, 'tab-messages').click()
  await page.evaluate(push => device.push.isOpened(push), {data})
  await label(page, 'chat-input').waitFor()
}

async function openFromList(page: Page, partner: 'Amina' | 'Karim') {
  await page.getByLabel('tab-messages').click()
  await label(page, `thread-${partner}`).click()
  await label(page, 'chat-input').waitFor()
}

/** The two have just made contact, and have each other on screen. */
async function meet(open: typeof openFromList) {
  // Emptied in place, so that the conversation keeps the same array.
  thread().messages.length = 0
  thread().opened = Date.now()
  const phone = {permissions: ['microphone']}
  const [amina, karim] = await Promise.all([
    journey.open({as: 'amina', ...phone}),
    journey.open({as: 'karim', os: 'ios', ...phone}),
  ])
  await Promise.all([open(amina, 'Karim'), open(karim, 'Amina'), journey.online('amina'), journey.online('karim')])
  return {amina, karim}
}

async function holdMicrophone(page: Page) {
  const {x, y} = (await label(page, 'icon-mic').boundingBox())!
  await page.mouse.move(x + 24, y + 24)
  await page.mouse.down()
  await page.getByRole('timer').waitFor()
  // Distances count from where the finger went down, so (-70, 0) is 70 pixels to the left of it.
  // The button stays pressed until the caller lifts it. The steps send moves in between, as a real
  // slide does.
  return (right: number, down: number) => page.mouse.move(x + 24 + right, y + 24 + down, {steps: 3})
}

test('two members talk: words, a reply, a reaction, a GIF, a voice message and a photo that is seen once', async () => {
  const {amina, karim} = await meet(openFromList)
  await journey.picture(karim, 'chat-new')

  // Her app is in the background: the message arrives, and is read only when she is back.
  await amina.evaluate(() => device.appState.becomes('background'))
  await until(async () => {
    // Types again in each round, since the sign of typing may be gone before it is seen.
    await label(karim, 'chat-input').press('a')
    return label(amina, 'typing').isVisible()
  })
  await say(karim, '  Salam Amina, how was your night shift?  ')
  await newest(amina, 'partner').getByText('Salam Amina, how was your night shift?').waitFor()
  await label(amina, 'typing').waitFor({state: 'detached'})
  await label(karim, texts.message_status_sent).waitFor()
  await amina.evaluate(() => device.appState.becomes('active'))
  await label(karim, texts.message_status_read).waitFor()

  await label(amina, 'message-menu').click()
  await label(amina, 'heart_eyes').click()
  await newest(karim, 'own').getByText('😍').waitFor()
  await label(amina, 'message-menu').click()
  await label(amina, 'reply-message').click()
  await label(amina, 'chat-input').fill(
    'Two births, and one of them in the lift. I will tell you all about it tonight!',
  )
  await journey.picture(amina, 'chat-reply')
  await label(amina, 'send').click()
  // Her reply doesn't hold these words, so they must come from the message that it quotes.
  await newest(karim, 'partner').getByText('how was your night shift?').waitFor()

  await label(karim, 'gif-btn').click()
  await label(karim, 'chat-input').fill('tea')
  await until(async () => (await karim.getByLabel(/^gif-(?!btn)/).count()) === 3)
  await label(karim, 'gif-tea').click()
  await journey.picture(karim, 'chat-gifs')
  await label(karim, 'send').click()
  await until(() =>
    newest(amina, 'partner')
      .locator('img')
      .evaluate((gif: HTMLImageElement) => gif.naturalWidth),
  )

  // Sliding to the left drops a recording. Sliding upwards lets it continue without the finger.
  await (await holdMicrophone(amina))(-70, 0)
  await amina.mouse.up()
  // The count of deleted files shows that no recording stays on the phone: one for this dropped
  // one, a second after the next has been sent.
  await until(() => amina.evaluate(() => device.pictures.deleted.length === 1))
  const slide = await holdMicrophone(amina)
  await journey.picture(amina, 'chat-recording')
  await slide(0, -70)
  await amina.mouse.up()
  // Two seconds or more show that the recording went on after the finger was lifted, and make it
  // long enough for the check of its playback.
  await amina
    .getByRole('timer')
    .getByText(/0:0[2-9]|0:[1-5]\d/)
    .waitFor()
  await label(amina, 'send').click()
  await label(karim, 'play-btn').click()
  await until(() => karim.locator('audio').evaluate((sound: HTMLAudioElement) => sound.currentTime > 0.5))
  await karim.locator('audio').waitFor({state: 'detached'})
  expect(await label(karim, 'voice-position').getAttribute('aria-valuenow')).toBe('100')
  expect(journey.service.requestsTo('POST /api/v3/voiceMessage')).toHaveLength(1)
  await until(() => amina.evaluate(() => device.pictures.deleted.length === 2))

  const buffer = await sharp({create: {width: 600, height: 800, channels: 3, background: '#79BEA7'}})
    .png()
    .toBuffer()
  await label(amina, 'pick-photo-btn').click()
  const [chooser] = await Promise.all([
    amina.waitForEvent('filechooser'),
    amina.getByText(texts.choose_in_library).click(),
  ])
  await chooser.setFiles({name: 'garden.png', mimeType: 'image/png', buffer})
  await amina.getByText('10s', {exact: true}).click()
  await journey.picture(amina, 'chat-photo-preview')
  await label(amina, 'send-photo').click()
  await amina.getByText(texts.ephemeral_sender_not_read).waitFor()
  await karim.getByText(texts.ephemeral_receiver_not_read).click()
  await karim.locator('img[alt="ephemeral-picture"]').waitFor()
  expect(await karim.evaluate(() => device.screenCapture.isForbidden())).toBe(true)
  // Two screenshots in a row, of which just one may be reported to the service.
  await karim.evaluate(() => [device.screenCapture.happens(), device.screenCapture.happens()])
  await journey.picture(karim, 'chat-photo')
  await amina.getByText(texts.pseudo_made_screenshot.replace('{{pseudo}}', 'Karim')).waitFor()
  await amina.getByText(`${texts.ephemeral_receiver_read_at} ✓`).waitFor()
  // Nobody closes the photo: its ten seconds run out, and then screenshots are allowed again.
  await until(() => karim.evaluate(() => !device.screenCapture.isForbidden()))
  expect(journey.service.requestsTo('POST /api/ephemeral-screenshot.json')).toHaveLength(1)
  await newest(karim, 'partner').getByText(texts.ephemeral_sender_read_at).waitFor()
  await label(karim, 'message-menu').first().click()
  await journey.picture(karim, 'chat-karim')
  await journey.picture(amina, 'chat-amina')

  await label(amina, 'back-btn').click()
  await label(amina, 'thread-Karim').getByText(texts.message_image).waitFor()
})

test('a woman without membership, on a small phone of the other brand, gets older messages after a failure', async () => {
  allowTrouble(/status of 500/)
  const {conversations} = journey.service.world
  const SARAH = 2002
  const theirs = conversations.between(SARAH, KARIM)!
  theirs.messages.length = 0
  for (let count = 1; count <= 30; count++) conversations.add(theirs, {from: KARIM, to: SARAH, body: `Mot ${count}.`})
  const sarah = await journey.open({as: 'sarah', brand: 'quorisant', size: {width: 360, height: 640}})
  await openFromList(sarah, 'Karim')
  const scrollBackTo = (text: string) =>
    until(async () => {
      // Goes one screen at a time, since older messages may have to load before the list can go
      // further.
      await label(sarah, 'message-list').evaluate(list => list.scrollBy(0, list.clientHeight))
      return sarah.getByText(text, {exact: true}).isVisible()
    })

  // Fails only once the chat is open, so the newest messages are there and just the older ones
  // can't be had.
  journey.service.failAlways('GET /api/v4/thread/{{threadId}}/{{uuid}}', {status: 500})
  await scrollBackTo(texts.re_check)
  await journey.picture(sarah, 'chat-older-failed')
  journey.service.recover()
  await sarah.getByText(texts.re_check, {exact: true}).click()
  await scrollBackTo('Mot 1.')

  await say(sarah, 'Que de mots')
  await until(() => theirs.messages.at(-1)?.body === 'Que de mots')
  // Sending from far back in the thread must bring the list down to the new message.
  await label(sarah, 'scroll-to-bottom').waitFor({state: 'detached'})
})

const COUNT = 100

/** Scrolls back to the first message. Returns every row on the way, the oldest first. */
async function readAll(page: Page) {
  const rows: string[] = []
  const list = label(page, 'message-list')
  await until(async () => {
    const drawn = await list.evaluate(node => {
      // Takes the number, such as #a12., out of a row's text. Rows without one are left out.
      const texts = [...node.querySelectorAll('[data-testid$="-message"]')].flatMap(
        row => row.textContent?.match(/#[ak]\d+\./) ?? [],
      )
      node.scrollTop += node.clientHeight
      return texts
    })
    // No row may be drawn twice at once. If the last known row is #a40. and the list draws #a40.,
    // #k39. and #a39., the last two are added. If the last known row isn't drawn, the list went
    // too far and rows may be missing: after one screen onwards and two back, the next look is a
    // screen nearer to the newest.
    expect(new Set(drawn).size).toBe(drawn.length)
    // The ten newest rows stay drawn wherever the list is scrolled to. Rows after the last known one are new.
    if (!rows.length) rows.push(...drawn)
    else if (drawn.includes(rows.at(-1)!)) rows.push(...drawn.slice(drawn.indexOf(rows.at(-1)!) + 1))
    else await list.evaluate(node => node.scrollBy(0, -2 * node.clientHeight))
    // Either side's first message may be the oldest, so both must be found.
    return rows.includes('#a1.') && rows.includes('#k1.')
  })
  return rows.reverse()
}

test('a hundred messages each way show once, in order and as read, despite lost connections and a reload', async () => {
  allowTrouble(/net::ERR|WebSocket/)
  const {amina, karim} = await meet(openByPush)
  // The full stop keeps #a1. apart from #a10. where only part of a text is searched for.
  const numbered = (who: string) => Array.from({length: COUNT}, (_, index) => `#${who}${index + 1}.`)

  async function talk(page: Page, handle: string) {
    for (const [index, text] of numbered(handle[0]!).entries()) {
      await say(page, text)
      // Cuts her line after messages 8, 31, 54, 77 and 100, and his after 17, 40, 63 and 86. The
      // two break at different points, and hers once right after her last numbered message.
      if (index % 23 === (page === amina ? 7 : 16)) journey.service.cutLine(handle)
      if (page !== karim || index !== COUNT / 2) continue
      // A reload could lose messages that are still being sent, so it waits until there are none.
      await label(page, texts.message_status_sending).first().waitFor({state: 'detached'})
      await page.reload()
      await openByPush(page, 'Amina')
    }
  }
  await Promise.all([talk(amina, 'amina'), talk(karim, 'karim')])

  // Only the newest row shows its ticks, so first wait until no message is still held up by a lost connection.
  await newest(amina, 'partner').getByText(`#k${COUNT}.`).waitFor()
  await newest(karim, 'partner').getByText(`#a${COUNT}.`).waitFor()
  await say(amina, 'Good night')
  await newest(karim, 'partner').getByText('Good night').waitFor()
  await label(amina, texts.message_status_read).waitFor()
  await say(karim, 'Sleep well')
  await newest(amina, 'partner').getByText('Sleep well').waitFor()
  await label(karim, texts.message_status_read).waitFor()

  for (const page of [amina, karim]) {
    const rows = await readAll(page)
    // How the two sides mix depends on timing, so the order of each is checked by itself.
    for (const who of 'ak') expect(rows.filter(row => row.startsWith(`#${who}`))).toEqual(numbered(who))
    // A tap shows the ticks of an older message.
    const oldest = page.getByTestId('own-message').last()
    await oldest.getByText('#').click()
    await oldest.getByLabel(texts.message_status_read).waitFor()
  }
  // The two hundred numbered messages and the two good-nights. One that is sent again after a cut
  // must not be kept twice.
  expect(thread().messages).toHaveLength(2 * COUNT + 2)
}, 400_000)
