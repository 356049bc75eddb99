/*
 * Plays both sides of an invitation on separate phones that share one service. The tests arrange
 * members, visits and invitations directly in `service.world` before they open the phones that
 * show them, then press their way through by label and French text. Results are checked on the
 * other person's screen or in that same world, whose members and lists are live objects that
 * change as the app talks to the service. Longer tests depend on their order: a phone stays on the
 * screen where an earlier step left it.
 */
import type {Page} from 'playwright-core'
import {button, say} from './hands'
import {setUpJourney, until} from './journey'
import {strangersTo} from './strangers'

/**
 * Sarah's id in the service's world. It has to belong to the member whom `as: 'sarah'` signs in,
 * or the last test looks for the wrong conversation.
 */
const SARAH = 2002

/**
 * Called at the top level because it registers the hooks. `journey.service` is a getter for a
 * service that is replaced before every test, so read it inside a test.
 */
const journey = setUpJourney()

const picture = (page: Page, name: string) => journey.picture(page, `invitations-${name}`)
/**
 * A string in `hasText` matches any part of the row, whatever its case. A name that also occurs in
 * another row's message would match both, and a press on two matches fails.
 */
const rowOf = (page: Page, name: string) => page.getByTestId('invitation').filter({hasText: name})

/** Opens a member's profile from their latest notification. Other members may have visited this one since. */
async function openFromNotification(page: Page, name: string) {
  await page.getByLabel('tab-invitation').click()
  await button(page, 'notification-btn').click()
  await page.getByTestId('notification').filter({hasText: name}).first().getByRole('button').first().click()
}

/** The heart counts down before it can be pressed. */
async function pressHeart(page: Page) {
  await page.getByLabel('love', {exact: true}).first().click()
  await page.getByLabel('invitation-message').waitFor()
}

test('he invites her; she refuses, then accepts after all; her like and a super invitation arrive', async () => {
  const {service} = journey
  const her = strangersTo(journey.service, 'karim')[0]!
  const him = strangersTo(journey.service, 'amina')[0]!
  // She may read what she receives and he may not: her phone must show Karim's whole text, while
  // Amina's must be absent from his.
  her.membership = 'premium'
  him.membership = 'none'
  service.world.contacts.markRead(him)
  // These visits create the notifications through which `openFromNotification` reaches the two
  // profiles.
  service.world.notices.add({to: 'karim', from: her.id, type: 'visit'})
  service.world.notices.add({to: 'amina', from: him.id, type: 'visit'})
  const [karim, amina] = await Promise.all([journey.open({as: 'karim'}), journey.open({as: 'amina', os: 'ios'})])
  await Promise.all([openFromNotification(karim, her.name), openFromNotification(amina, him.name)])
  const hers = await journey.open({as: her.handle})
  // The announcement is pushed to her running app. Sent before she is connected, it could be
  // missed, and the wait for it below would time out.
  await journey.online(her.handle)

  await pressHeart(karim)
  await picture(karim, 'sheet')
  const words =
    'Salam, votre profil m’a beaucoup plu. J’aimerais faire votre connaissance, si vous le voulez bien, et vous parler de moi.'
  await karim.getByLabel('invitation-message').fill(words)
  await picture(karim, 'sheet-written')
  // The wait on her phone starts together with the press on his, so that an announcement that
  // shows only briefly isn't missed.
  await Promise.all([
    hers.getByLabel('xmpp-message').getByText('Karim vous a envoyé une invitation').waitFor(),
    button(karim, 'send').click(),
  ])
  await karim.getByText(`Votre message a été envoyé à ${her.name}`).waitFor()
  await picture(karim, 'sent')
  await button(karim, 'Fermer').click()

  await hers.getByLabel('contact-request-dot').waitFor()
  await hers.getByLabel('tab-invitation').click()
  await rowOf(hers, 'Karim').getByText('Lire la suite').click()
  await rowOf(hers, 'Karim').getByText(words).waitFor()
  await rowOf(hers, 'Karim').getByLabel('refuse').click()
  // The row must be gone first, as the list of refusals is searched with the same `rowOf`.
  await rowOf(hers, 'Karim').waitFor({state: 'detached'})
  await picture(hers, 'after-refusal')
  await button(hers, '5 derniers refus').click()
  await hers.getByText('Vos 5 derniers refus').waitFor()
  await picture(hers, 'refused')
  await rowOf(hers, 'Karim').getByLabel('accept').click()
  await picture(hers, 'accept')
  await button(hers, 'Répondre par un message').click()
  await hers.getByText(words).filter({visible: true}).last().waitFor()
  // The screen can be ahead of the service. Karim's side is checked only once the conversation
  // between him (3001) and her exists there.
  await until(() => service.world.conversations.between(3001, her.id))

  await karim.goBack()
  // Waiting for the heading keeps the second step back from starting before the first has arrived.
  await karim.getByRole('heading', {name: 'Notifications'}).waitFor()
  await karim.goBack()
  await rowOf(karim, her.name).getByText('Acceptée').waitFor()
  await rowOf(karim, her.name).getByText('Discuter').click()
  await karim.getByText(words).filter({visible: true}).last().waitFor()

  for (const [page, partner] of [
    [karim, her.name],
    [hers, 'Karim'],
  ] as const) {
    await page.getByLabel('back-btn').click()
    // She came from the list of her refusals.
    if (page === hers) await button(page, 'back').click()
    await page.getByLabel('tab-messages').click()
    await page.getByLabel(`thread-${partner}`, {exact: true}).waitFor()
  }

  // Amina's phone is still on his profile, opened at the start of the test.
  await pressHeart(amina)
  await amina.getByLabel('invitation-message').fill('Un secret pour les abonnés')
  await button(amina, 'send').click()
  await amina.getByText('Votre message a été envoyé').waitFor()

  // With `hasPrompts` the highlighted invitation appears by itself. The other phones have such
  // prompts muted.
  const his = await journey.open({as: him.handle, brand: 'quorisant', hasPrompts: true})
  await his.getByText('Vous plaisez à Ami...').waitFor()
  await picture(his, 'highlight')
  // `content()` is the whole markup, so text that is merely hidden or blurred would fail too. The
  // wait above makes sure that the invitation had arrived.
  expect(await his.content()).not.toContain('Un secret')
  await his.getByRole('dialog').getByLabel('close').click()
  const listed = await journey.open({as: him.handle, size: {width: 320, height: 568}})
  await listed.getByLabel('tab-invitation').click()
  await rowOf(listed, 'Amina').getByText('Lire le message').waitFor()
  expect(await listed.content()).not.toContain('Un secret')
  await picture(listed, 'man-small')
})

test('a super invitation is sent once, and stands first in her list', async () => {
  const {service} = journey
  const {invitations} = service.world.contacts
  const man = strangersTo(journey.service, 'amina')[0]!
  // Two are needed to notice a double sending: one sending leaves 1, two would leave 0.
  Object.assign(man, {membership: 'premium', superInvitations: 2})
  service.world.notices.add({to: man.id, from: 'amina', type: 'visit'})
  const [his, amina] = await Promise.all([journey.open({as: man.handle}), journey.open({as: 'amina'})])
  await openFromNotification(his, 'Amina')
  await his.getByLabel('super-invitation', {exact: true}).last().click()
  await his.getByLabel('invitation-message').fill('Vous êtes celle que je cherchais')
  await picture(his, 'super')
  // This phone is opened without `byHand`, so the app counts both taps, however quick. Sending
  // once can't be due to the filter for unintended taps.
  await button(his, 'send').dblclick()
  await his.getByText('Super invitation envoyée').waitFor()
  await picture(his, 'super-sent')
  expect(man.superInvitations).toBe(1)
  expect(invitations.at(-1)).toMatchObject({from: man.id, to: 2001, isSuper: true})

  await amina.getByLabel('tab-invitation').click()
  await amina.getByTestId('invitation').first().getByText('Vous êtes celle que je cherchais').waitFor()
  await picture(amina, 'woman')
  await amina.getByLabel('super-invitation-help').click()
  await picture(amina, 'super-help')
  await button(amina, 'C’est compris').click()
  await rowOf(amina, man.name).getByLabel('option').click()
  await picture(amina, 'options')
  await amina.getByText('Annuler').click()
  await button(amina, man.name).click({position: {x: 30, y: 30}})
  await button(amina, 'Accepter').waitFor()
  await picture(amina, 'answer-bar')
})

/** Scrolls a list to its end. Returns the numbers in its rows, and the most rows that were ever drawn together. */
async function readThrough(page: Page, list: string, row: string, last: number) {
  const seen = new Set<number>()
  let mostAtOnce = 0
  await until(async () => {
    // This function runs in the page and can't reach outer variables, so `row` is handed over as
    // an argument.
    const texts = await page.getByTestId(list).evaluate((scroller, row) => {
      const rows = [...scroller.querySelectorAll(`[data-testid="${row}"]`)]
      // Scrolls only as far as rows are drawn, so that no row is skipped.
      rows.at(-1)?.scrollIntoView()
      return rows.map(({textContent}) => textContent ?? '')
    }, row)
    // "Bonjour n°37." gives 37. A row without such a number adds nothing here, but still counts as
    // drawn.
    const numbers = texts.flatMap(text => text.match(/n°(\d+)\./)?.[1] ?? []).map(Number)
    // Compares rows within one reading only: 3, 4, 4 makes a set of 2 against 3 numbers and fails.
    // Repeats between readings are normal, as the drawn rows overlap.
    expect(new Set(numbers).size).toBe(numbers.length)
    for (const number of numbers) seen.add(number)
    mostAtOnce = Math.max(mostAtOnce, texts.length)
    // Ends at the number expected in the bottom row. Rows missed on the way show as a `seen` that
    // is too small.
    return seen.has(last)
  })
  return {seen: seen.size, mostAtOnce}
}

test('of 500 invitations and 500 notifications each is shown once, and only those near the window are drawn', async () => {
  const {world} = journey.service
  const men = world.members.filter(({sex}) => sex === 'man')
  for (let number = 1; number <= 500; number++) {
    // Number 1 is an hour old and number 500 is 500 hours old, so the highest number is the oldest
    // and ends a list that runs from new to old.
    const at = Date.now() - number * 3_600_000
    // The remainder deals the 500 out among the men in turn and stays a valid index. There must be
    // at least one man.
    const common = {from: men[number % men.length]!.id, to: 2001}
    const text = `Bonjour n°${number}.`
    const state = {status: 'pending', isSuper: false, unread: false} as const
    world.contacts.invitations.push({...common, ...state, id: world.nextId(), message: text, created: at, updated: at})
    world.notices.add({...common, type: 'smile', subType: 'clap', text, at})
  }
  const amina = await journey.open({as: 'amina'})
  await amina.getByLabel('tab-invitation').click()

  const invitations = await readThrough(amina, 'invitations', 'invitation', 500)
  expect(invitations.seen).toBe(500)
  // Far below 500, so a list that draws all its rows fails, with room for some rows outside the
  // window.
  expect(invitations.mostAtOnce).toBeLessThan(100)

  await button(amina, 'notification-btn').click()
  await amina.getByTestId('notification').first().waitFor()
  await picture(amina, 'notifications')
  const notifications = await readThrough(amina, 'notifications', 'notification', 500)
  expect(notifications.seen).toBe(500)
  expect(notifications.mostAtOnce).toBeLessThan(100)
})

test.each(['velunora', 'quorisant'] as const)(
  'a woman without a membership gets from his profile to her first words to him, in %s',
  async brand => {
    const sarah = await journey.open({as: 'sarah', brand})
    await sarah.getByLabel('tab-invitation').click()
    await button(sarah, 'Hamza').click({position: {x: 30, y: 30}})
    await button(sarah, 'Accepter').click()
    await button(sarah, 'Répondre plus tard').click()
    await button(sarah, 'discuss').click()
    await say(sarah, 'Salam Hamza')
    const {conversations} = journey.service.world
    const hamza = journey.service.member('hamza').id
    // The field can be empty before the service has the message. Until the conversation exists,
    // `?.` gives undefined and the wait goes on.
    await until(() => conversations.between(SARAH, hamza)?.messages.at(-1)?.body === 'Salam Hamza')
    await picture(sarah, `first-words-${brand}`)
  },
)
