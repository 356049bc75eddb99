/*
 * Checks that blocking or reporting somebody removes them from the whole app, that unblocking
 * brings them back, and that visits are recorded for the right members. The tests arrange the
 * people in the simulated service, act on the screen as one woman, and compare what she sees with
 * the service's own records. Two helpers test the silence: one collects the texts of the banner,
 * the other sends what a blocked man's app could send. Much depends on the order of the feed, so
 * the members are taken from the screen while a test runs.
 */
import type {Page} from 'playwright-core'
import type {LiveMember} from '#/service/world/state'
import {button, currentRoute, goTo, labelInSight, press, see} from './hands'
import {setUpJourney, until} from './journey'

const journey = setUpJourney()

const picture = (page: Page, name: string) => journey.picture(page, `shut-out-${name}`)
/**
 * Gives an empty text while no profile is shown, which `until` takes as not yet. If two are shown
 * during a change, their names are joined by a comma and match neither.
 */
const shownName = async (page: Page) =>
  (await page.getByRole('heading', {name: 'name', exact: true}).allTextContents()).join()
const rowOf = (page: Page, {name}: LiveMember) => page.getByTestId('invitation').filter({hasText: name})

/** Collects everything that the banner shows from now on. */
async function listen(page: Page) {
  const heard: string[] = []
  // The page calls this function in the test's process, so the returned array goes on filling
  // after `listen` has resolved. A name can be exposed once per page, so call this once.
  await page.exposeFunction('hear', (text: string) => heard.push(text))
  await page.evaluate(() => {
    const look = () => {
      for (const {textContent} of document.querySelectorAll('[aria-label="xmpp-message"]'))
        (window as unknown as {hear(text: string | null): void}).hear(textContent)
    }
    // `characterData` also catches a banner that stays in place and merely changes its text.
    new MutationObserver(look).observe(document.body, {childList: true, subtree: true, characterData: true})
  })
  return heard
}

/** Sends everything that his app could send, bypassing the rules of the service. */
function speak({id, handle}: LiveMember) {
  const {service} = journey
  // The thread is 0 if the two have no conversation.
  const of = {id_from: id, id_to: 2001, id_thread: service.world.conversations.between(id, 2001)?.id ?? 0}
  service.tell('amina', {...of, type: 'message', body: 'Réponds !', options: {uuid: `late ${id}`}}, handle)
  service.tell('amina', {...of, type: 'call', call: {id: 7, uuid: 'c', action: 'new'}}, handle)
}

test('a member whom she blocks or reports is neither seen nor heard again until she unblocks them', async () => {
  const {service} = journey
  const {contacts, conversations} = service.world
  const amina = service.member('amina')
  Object.assign(amina, {backs: 3, incognito: {use: 1, enabled: false, until: Date.now() + 86_400_000}})
  // Keeps Karim out of the feed, where she would block him: his messages must still arrive.
  service.member('karim').incognito.enabled = true
  // Removes the pending invitations, so that the one added below is the only one waiting. `splice`
  // changes the array in place, so whoever holds it sees the change.
  const answered = contacts.invitations.filter(({status}) => status !== 'pending')
  contacts.invitations.splice(0, Number.POSITIVE_INFINITY, ...answered)
  const page = await journey.open({as: 'amina'})
  await journey.online('amina')
  const named = (name: string) => service.world.members.find(member => member.name === name && member.sex === 'man')!
  const skip = async () => {
    const before = await until(() => shownName(page))
    await page.getByLabel('skip', {exact: true}).first().click()
    // The condition yields the new name, not just true. An empty name between two profiles keeps
    // it waiting.
    return named(await until(async () => (await shownName(page)) !== before && shownName(page)))
  }
  /** Starts a search without criteria, whose first results must be these. */
  async function search(...found: LiveMember[]) {
    await labelInSight(page, 'search-filter').click()
    await labelInSight(page, 'search-btn').click()
    for (const {name} of found) {
      // The first result is on the screen right after the search. The others are reached by
      // skipping.
      if (name !== found[0]?.name) await skip()
      await until(async () => (await shownName(page)) === name)
    }
  }
  // One is behind her in the feed, and has invited her. The other comes next, and they talk.
  const invited = named(await until(() => shownName(page)))
  const shown = await skip()
  await labelInSight(page, 'back-profile').waitFor()
  const next = await until(() => {
    // The app loads the next profile ahead, with `preload` in the address, and the latest such
    // request tells who follows. While there is none, or it is still for the member on the screen,
    // the wait goes on.
    const ahead = service.requestsTo('GET /api/v4/profile/{{uuid}}').filter(({address}) => address.includes('preload'))
    const id = Number(/profile\/(\d+)/.exec(ahead.at(-1)?.address ?? '')?.[1])
    return id !== shown.id && service.world.members.find(member => member.id === id)
  })
  // The three must be different people, or the checks below would prove nothing.
  expect([invited.id, shown.id]).not.toContain(next.id)
  contacts.invitations.push({
    id: 1,
    from: invited.id,
    to: amina.id,
    message: 'Salam',
    status: 'pending',
    isSuper: false,
    created: Date.now(),
    updated: Date.now(),
    unread: true,
  })
  next.membership = 'premium'
  conversations.say({from: 'amina', to: next.id, body: 'Salam'})
  conversations.say({from: next.id, to: 'amina', body: 'Réponds !'})

  await labelInSight(page, 'tab-invitation').click()
  await rowOf(page, invited).getByLabel('option').click()
  await page.getByText('Bloquer', {exact: true}).last().click()
  await rowOf(page, invited).waitFor({state: 'detached'})
  await picture(page, 'invitations')

  await labelInSight(page, 'tab-messages').click()
  await labelInSight(page, `thread-${next.name}`).click()
  await labelInSight(page, 'thread-menu').click()
  await page.getByText('Signaler', {exact: true}).last().click()
  await page.getByText('Insultes', {exact: true}).click()
  await labelInSight(page, 'submit').click()
  await labelInSight(page, 'textarea').fill('Il insiste, il insulte, et il ne veut pas entendre que je lui dis non.')
  await picture(page, 'report')
  await labelInSight(page, 'submit-report').click()
  await see(page, `Vous ne pouvez pas écrire à ${next.name}`)
  await picture(page, 'conversation')
  await press(page, 'Retour')

  await labelInSight(page, 'tab-search').click()
  // One man behind her and one ahead have gone, but the profile on the screen must stay where it
  // was.
  await until(async () => (await shownName(page)) === shown.name)
  // The blocked man was the one behind her, so there is nobody left to go back to.
  await page.getByLabel('back-profile').waitFor({state: 'detached'})
  await picture(page, 'feed')
  const after = await skip()
  expect([invited.id, next.id]).not.toContain(after.id)
  // His profile was loaded ahead but not shown in the feed, which must not count as a visit.
  expect(next.visits.map(({member}) => member)).not.toContain(amina.id)
  const heard = await listen(page)
  for (const man of [invited, next]) speak(man)
  // Sent after the two who are shut out. Once this message is in the banner, theirs have had their
  // turn, and their absence from `heard` means something.
  conversations.say({from: 'karim', to: 'amina', body: 'Bonsoir'})
  await page.getByLabel('xmpp-message').getByText('Karim').waitFor()
  expect(heard.join()).not.toMatch(new RegExp(`Réponds|${invited.name}|${next.name}`))
  // The call that `speak` sent must not have opened a screen of its own.
  expect((await currentRoute(page))?.name).toBe('Search')
  await picture(page, 'heard')
  // The results must go straight from one to the other, without the reported man who stood between
  // them.
  await search(shown, after)

  await labelInSight(page, 'tab-discovery').click()
  await page.getByLabel('item-1-JUST_REGISTER').waitFor()
  for (const {name} of [invited, next])
    expect(await page.getByText(name, {exact: true}).filter({visible: true}).count()).toBe(0)

  await goTo(page, 'Settings')
  await press(page, 'Membres bloqués')
  // Counts the members still blocked after each round: first 1, then 0.
  for (const left of [1, 0]) {
    await page.getByLabel('Débloquer ce membre').first().click()
    await press(page, 'Supprimer')
    await until(() => amina.blocked.length === left)
  }
  await picture(page, 'unblocked')
  // The first press leaves the list of blocked members, the second the settings.
  for (const _screen of ['Blacklist', 'Settings']) await page.evaluate(() => device.backButton.press())

  await labelInSight(page, 'tab-invitation').click()
  await rowOf(page, invited).waitFor()
  await labelInSight(page, 'tab-search').click()
  // With both unblocked, the feed has its first order again.
  await search(invited, shown, next, after)
  conversations.say({from: next.id, to: 'amina', body: 'Pardonnez-moi'})
  await page.getByLabel('xmpp-message').getByText(next.name).click()
  await labelInSight(page, 'chat-input').waitFor()
  await picture(page, 'back')
})

test('a blocked man, the sender of a link and a man she hasn’t seen yet have no new visitor; others do', async () => {
  const {service} = journey
  const {contacts, members} = service.world
  const amina = service.member('amina')
  const [karim, mehdi, rachid] = ['karim', 'mehdi', 'rachid'].map(handle => service.member(handle))
  contacts.block(amina, karim!)
  const begun = Date.now()
  // Leaves out visits from before the test began. `visited` reads the records anew at each call.
  const isNew = ({member, at}: LiveMember['visits'][number]) => member === amina.id && at >= begun
  const visited = () => members.filter(({visits}) => visits.some(isNew)).map(({id}) => id)

  // A push opens a profile over the feed, whose first member she doesn't see.
  const data = {tag: 'like', deeplink: 'Profile', userId: String(mehdi!.id), recipientId: String(amina.id)}
  const page = await journey.open({
    as: 'amina',
    // The push is handed over before the app starts, so that it opens on the profile from the
    // push.
    prepare: page => page.evaluate(data => device.push.startsApp({data}), data),
  })
  await until(() => visited().length)
  await until(() => service.requestsTo('GET /api/v4/users/just-registered').length)

  await goTo(page, 'Settings')
  await press(page, 'Membres bloqués')
  await page.getByText(karim!.name, {exact: true}).click()
  await until(async () => (await currentRoute(page))?.name === 'Profile' && (await shownName(page)) === karim!.name)
  await picture(page, 'blocked-profile')
  await page.evaluate(link => device.links.arrives(link), `https://www.velunora.invalid/main/profil/${rachid!.id}`)
  await until(async () => (await shownName(page)) === rachid!.name)
  await picture(page, 'linked-profile')
  // Three profiles have been on the screen by now, but those of the blocked man and of the sender
  // of the link leave no visit.
  expect(visited()).toEqual([mehdi!.id])

  // Skipping leads on into the feed, whose member is now really seen and gets a visit.
  await page.getByLabel('skip', {exact: true}).first().click()
  const next = await until(async () => (await shownName(page)) !== rachid!.name && shownName(page))
  await until(() => visited().length > 1)
  // `visited` follows the order of the members, not that of the visits, so both sides are sorted.
  expect(
    visited()
      .map(id => service.world.member(id).name)
      .sort(),
  ).toEqual([mehdi!.name, next].sort())
})

test('two men whom she blocks one right after the other are both gone, even if the first answer is slow', async () => {
  const {service} = journey
  const {contacts, notices} = service.world
  const amina = service.member('amina')
  // Takes the first two men from her list of invitations, which must hold at least two.
  const [first, second] = contacts.listOf(amina).map(({from}) => service.member(from)) as [LiveMember, LiveMember]
  // Gives both men a notice, as she blocks them from the list of notifications.
  for (const {id} of [first, second]) notices.add({from: id, to: amina.id, type: 'profile_photo_changed'})
  const page = await journey.open({as: 'amina'})
  await labelInSight(page, 'tab-invitation').click()
  for (const man of [first, second]) await rowOf(page, man).waitFor()

  await button(page, 'notification-btn').click()
  const noticeOf = ({name}: LiveMember) => page.getByTestId('notification').filter({hasText: name}).first()
  const block = async (man: LiveMember) => {
    await noticeOf(man).getByLabel('option').click()
    await page.getByText('Bloquer', {exact: true}).last().click()
  }
  const slow = service.hold('POST /api/v4/blacklist/ban/{{uuid}}')
  await block(first)
  // The first request must have reached the service before the second block begins. Otherwise it
  // wouldn't be certain which of them is held.
  await slow.arrived
  await block(second)
  // Released after she has confirmed the second block, so the late answer to the first meets an
  // app that has moved on. It must not bring either man back.
  slow.release()
  await until(() => amina.blocked.length === 2)
  await picture(page, 'two-blocked')
  // Returns to the invitations, where both rows were seen at the start and have to be gone.
  await page.evaluate(() => device.backButton.press())
  for (const man of [first, second]) await rowOf(page, man).waitFor({state: 'detached'})
  await picture(page, 'two-gone')
})
