/*
 * Plays members who press or tap the same place twice in quick succession, and checks that the
 * second press does no more than it should. Most helpers press from inside the page with
 * page.evaluate, while tapTwice sends touches with chosen timestamps through the DevTools
 * protocol. Tests of dialogs mostly judge by the requests that the service has recorded, narrowed
 * down by deeds(); tests of taps judge by the route, the visible elements or the member's data.
 * The steps of AMINAS and KARIMS run in order on a single page, and some begin where the step
 * before them ended.
 */
import type {Locator, Page} from 'playwright-core'
import type {EndpointName} from '#/service'
import {button, currentRoute, dragByFinger, goTo, label, labelInSight, middleOf} from './hands'
import {type Phone, setUpJourney, until} from './journey'

const journey = setUpJourney()

/** In milliseconds: the time between the two presses of a member who is unsure whether the first one worked. */
const BETWEEN_PRESSES = 140
/**
 * 24 × 60 × 60 × 1000 milliseconds.
 */
const DAY = 86_400_000

/** Waits until a press would reach the element, which must neither move nor be covered. */
async function restingMiddleOf(thing: Locator) {
  // A trial click goes through Playwright's checks (visible, at rest, enabled, not covered)
  // without clicking. Measured before that, the middle could belong to a place that the element is
  // only passing through.
  await thing.click({trial: true})
  return middleOf(thing)
}

/**
 * Presses an element, and then the same place again, whatever is there by then. The page itself measures the pause:
 * on a busy machine the dialog would have closed before a second press from outside.
 */
async function pressTwice(page: Page, thing: Locator) {
  // Measured once, before the first press: afterwards the element may be gone, and the second
  // press has to hit the same point regardless.
  const at = await restingMiddleOf(thing)
  await page.evaluate(
    ({x, y, pause}) =>
      new Promise<void>(done => {
        // The point usually lies on the innermost node, such as a text or an icon within a button,
        // so the event must bubble to reach a handler further up.
        const click = () => new MouseEvent('click', {bubbles: true, cancelable: true})
        // Looks up the element anew for each press, which lets the second one hit whatever has
        // come to that place.
        const press = () => document.elementFromPoint(x, y)?.dispatchEvent(click())
        press()
        // The promise is resolved only after the second press, so the test doesn't go on between
        // the two.
        setTimeout(() => {
          press()
          done()
        }, pause)
      }),
    {...at, pause: BETWEEN_PRESSES},
  )
}

/**
 * Presses an element, and then what takes its place. That happens before the page does anything else, so the second press
 * is never late, however busy the machine is.
 */
async function pressWithSuccessor(page: Page, thing: Locator) {
  const at = await restingMiddleOf(thing)
  await page.evaluate(
    ({x, y}) =>
      new Promise<void>(done => {
        // The point may hit an icon inside the button, so the nearest labelled ancestor counts as
        // the thing pressed.
        const find = () => document.elementFromPoint(x, y)?.closest<HTMLElement>('[aria-label]')
        const first = find()
        const changes = new MutationObserver(() => {
          const next = find()
          // Goes on only once the pressed element has left the document and one with the same
          // label stands at the point. With two invitations, that is the “refuse” of the second
          // row after the first row is gone.
          if (first?.isConnected || next?.ariaLabel !== first?.ariaLabel) return
          // Must come before the click, which may change the page again and would otherwise lead
          // to a third press.
          changes.disconnect()
          // An observer's callback runs as a microtask, right after the script that changed the
          // document and before the next frame or timer.
          next?.click()
          done()
        })
        // Observes before the first press, so that a change made at once isn't missed. If no
        // successor with the same label ever appears, the promise stays open and the test ends by
        // its time limit.
        changes.observe(document.body, {childList: true, subtree: true})
        first?.click()
      }),
    at,
  )
}

/**
 * Taps an element, waits for what that changes, reacts to it, and taps the same place again. The events say that little
 * time has passed, however busy the machine is.
 */
async function tapTwice(page: Page, thing: Locator, change: Locator, react?: () => Promise<unknown>) {
  const place = await restingMiddleOf(thing)
  // A session of the DevTools protocol, which Chromium offers, lets the test choose the timestamp
  // of a touch.
  const screen = await page.context().newCDPSession(page)
  const start = Date.now()
  async function tap(time: number) {
    // The protocol counts in seconds and Date.now() in milliseconds, so the pause of 140 becomes
    // 0.14.
    const timestamp = time / 1000
    await screen.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [place], timestamp})
    // A touchEnd must have an empty list of points. It bears the same time as the start, so the
    // finger rests for no time at all.
    await screen.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: [], timestamp})
  }
  await tap(start)
  // Without this the second tap could arrive before the page has put anything new in that place,
  // and would prove nothing.
  await change.waitFor()
  await react?.()
  // Dated from the first tap and not from now: even if the change took two seconds to appear, the
  // page reads a distance of 140 milliseconds.
  await tap(start + BETWEEN_PRESSES)
  // Leaves an unwanted effect some time to show before the caller looks for it.
  await page.waitForTimeout(BETWEEN_PRESSES)
}

/** Presses the place where an entry of a dialog will stand, in every frame in which it still slides there. */
async function pressAhead(page: Page, opener: Locator, entry: string) {
  // Opens the dialog a first time only to learn where the entry comes to rest; the second opening,
  // below, is the one under test.
  await opener.click()
  const there = await restingMiddleOf(inDialog(page, entry))
  await page.keyboard.press('Escape')
  // The old dialog must be out of the document, or find() below would take its entry for the new
  // one.
  await page.getByRole('dialog').waitFor({state: 'detached'})
  await page.evaluate(
    ({from, there, entry}) =>
      new Promise<void>(done => {
        const press = ({x, y}: typeof from) => (document.elementFromPoint(x, y) as HTMLElement | null)?.click()
        // Compares the whole text of a node, so a container with more text in it doesn't match.
        const find = () => [...document.querySelectorAll('[role="dialog"] *')].find(node => node.textContent === entry)
        function follow(wasThere: boolean) {
          const box = find()?.getBoundingClientRect()
          // The distance in pixels that the entry still has to go, positive while it is below its
          // resting place. Until the entry exists it is infinite, which rules out both a press and
          // an early end.
          const way = box ? box.y + box.height / 2 - there.y : Number.POSITIVE_INFINITY
          // Ends when the entry has all but arrived, or when it was there in the last frame and is
          // gone now, as happens if a press closes the dialog. The second case keeps the loop from
          // running on for ever.
          if (way < 4 || (wasThere && !box)) return done()
          // Only the last 40 pixels count. With its middle at 625 and a resting place at 600, the
          // entry has 25 to go and the point is pressed; at 660 the loop just waits for the next
          // frame.
          if (way < 40) press(there)
          requestAnimationFrame(() => follow(Boolean(box)))
        }
        // Opens the dialog from within the page, so that no frame of the slide passes unseen
        // between the opening and the first look.
        press(from)
        follow(false)
      }),
    {from: await middleOf(opener), there, entry},
  )
}

/** The requests by which a press in a dialog has an effect. Those that the app makes for itself are left out. */
const DEEDS: EndpointName[] = [
  'POST /api/link/report/{{threadId}}.json',
  'POST /api/v4/blacklist/ban/{{uuid}}',
  'POST /api/v4/profile/revert/{{uuid}}',
  'POST /api/v4/reveal-photo/{{uuid}}',
  'PUT /api/v4/invitation/state/{{id}}/{{status}}',
  'DELETE /api/v4/photos/single/{{pictureId}}',
  'PUT /api/v4/photos/main/{{pictureId}}',
  'POST /api/v3/ageFilter',
  'POST /api/v4/tickets',
  'POST /api/v4/account/password',
  'POST /api/v4/account/unsub',
  'GET /api/v4/gate/logout',
]

/**
 * Reads the record anew with each call and keeps its order and its repetitions, so a deed done
 * twice appears twice. Requests without a known endpoint are left out.
 */
const deeds = () =>
  journey.service.requests.flatMap(({endpoint}) => (endpoint && DEEDS.includes(endpoint) ? [endpoint] : []))

const profileOf = (page: Page, handle: string) => goTo(page, 'Profile', {uuid: journey.service.member(handle).id})

async function openConversation(page: Page) {
  await goTo(page, 'Messages')
  await label(page, 'thread-Karim').click()
  await labelInSight(page, 'chat-input').waitFor()
}

/**
 * Looks only inside the dialog, since the page behind it may show the same words.
 */
const inDialog = (page: Page, text: string) => page.getByRole('dialog').getByText(text, {exact: true})

/** The dialog closes by itself, unless it `stays`. */
type Step = [name: string, open: (page: Page) => Promise<Locator>, sent: EndpointName, stays?: 'stays']

/**
 * The order matters. The report starts in the conversation that the step before it opened, the
 * customer service and the password start from the settings opened for the age filter, and signing
 * out comes last because it ends the session.
 */
const AMINAS: Step[] = [
  [
    'blocking from a profile',
    async page => {
      await profileOf(page, 'youssef')
      await labelInSight(page, 'menu').click()
      return inDialog(page, 'Bloquer cette personne')
    },
    'POST /api/v4/blacklist/ban/{{uuid}}',
  ],
  [
    'accepting an invitation',
    async page => {
      await goTo(page, 'Demandes')
      await page.getByTestId('invitation').filter({hasText: 'Réda'}).getByLabel('accept').click()
      return button(page, 'Répondre plus tard')
    },
    'PUT /api/v4/invitation/state/{{id}}/{{status}}',
  ],
  [
    'deleting a photo',
    async page => {
      await goTo(page, 'BlurPhoto')
      await label(page, 'photo-slot-1').click()
      return inDialog(page, 'Supprimer')
    },
    'DELETE /api/v4/photos/single/{{pictureId}}',
  ],
  [
    'showing the photos to a partner',
    async page => {
      await openConversation(page)
      await labelInSight(page, 'reveal-photo').click()
      return button(page, 'submit')
    },
    'POST /api/v4/reveal-photo/{{uuid}}',
  ],
  [
    'reporting a partner',
    async page => {
      await labelInSight(page, 'thread-menu').click()
      await inDialog(page, 'Signaler').click()
      await page.getByText('Manque de respect').click()
      await button(page, 'submit').click()
      await labelInSight(page, 'textarea').fill('Il revient sans cesse à la charge, malgré mes refus répétés.')
      return label(page, 'submit-report')
    },
    'POST /api/link/report/{{threadId}}.json',
  ],
  [
    'filtering by age',
    async page => {
      await goTo(page, 'Settings')
      await button(page, 'Qui peut me contacter').click()
      await button(page, 'Filtre par âge').click()
      return button(page, 'Envoyer')
    },
    'POST /api/v3/ageFilter',
  ],
  [
    'writing to the customer service',
    async page => {
      await button(page, 'Service client').click()
      await label(page, 'category').click()
      await page.getByText('Autre chose').click()
      await page.getByPlaceholder('Écrivez votre message ici').fill('Mon écran reste blanc')
      return button(page, 'Envoyer')
    },
    'POST /api/v4/tickets',
  ],
  [
    'changing the password',
    async page => {
      await button(page, 'Mot de passe').click()
      await page.getByPlaceholder('Mot de passe actuel').fill('velunora')
      await page.getByPlaceholder('Nouveau mot de passe').fill('Jasmin_2026')
      return button(page, 'Valider')
    },
    'POST /api/v4/account/password',
  ],
  [
    'signing out',
    async page => {
      await button(page, 'Se déconnecter').click()
      // The button in the dialog has the same name as the entry that opens it, so the dialog must
      // be there before the name is looked up again.
      await page.getByRole('dialog').waitFor()
      return button(page, 'Se déconnecter')
    },
    'GET /api/v4/gate/logout',
  ],
]

const KARIMS: Step[] = [
  [
    'ending a connection',
    async page => {
      await profileOf(page, 'amina')
      await labelInSight(page, 'menu').click()
      await inDialog(page, 'Supprimer ce contact').click()
      return button(page, 'submit')
    },
    'POST /api/v4/profile/revert/{{uuid}}',
  ],
  [
    'stopping a pass',
    async page => {
      await goTo(page, 'Settings')
      await button(page, 'Mon compte').click()
      await button(page, 'Mon abonnement').click()
      await page.getByText('Résilier mon abonnement').click()
      await page.getByPlaceholder(/Résilier/).fill('résilier')
      return button(page, 'JE RÉSILIE')
    },
    'POST /api/v4/account/unsub',
    'stays',
  ],
]

test.each<[Phone, Step[]]>([
  [{as: 'amina', os: 'ios'}, AMINAS],
  [{as: 'karim', os: 'android'}, KARIMS],
])('%j presses every button of a dialog twice, and each does one thing', async (phone, steps) => {
  const now = Date.now()
  // A pass in the middle of its term: begun five days ago, with twenty to go until it renews.
  const pass = {plan: 213, kind: 'stripe', started: now - 5 * DAY, renews: now + 20 * DAY} as const
  Object.assign(journey.service.member('karim'), {subscription: pass})
  Object.assign(journey.service.member('amina'), {photosPrivate: true, connectBy: 'email'})
  const page = await journey.open({...phone, hasMotion: true})
  await label(page, 'tab-search').waitFor()
  for (const [name, open, sent, stays] of steps) {
    const thing = await open(page)
    // Counted after the dialog has been opened, so that whatever the way there has sent isn't held
    // against the button.
    const before = deeds().length
    await pressTwice(page, thing)
    // The request may arrive after the presses, so the record is polled until it has grown.
    await until(() => deeds().length > before)
    // A dialog that stays is closed by hand, since the next line waits for it to go.
    if (stays) await label(page, 'back').last().click()
    await page.getByRole('dialog').waitFor({state: 'detached'})
    // The name stands on both sides only to tell in a failure which step it was. A second request
    // would make the left side [name, sent, sent].
    expect([name, ...deeds().slice(before)]).toEqual([name, sent])
  }
})

test('pressing twice on an entry that leads to another dialog presses nothing in that dialog', async () => {
  const page = await journey.open({as: 'amina', hasMotion: true})
  await label(page, 'tab-search').waitFor()
  await profileOf(page, 'karim')
  await labelInSight(page, 'menu').click()
  await pressTwice(page, inDialog(page, 'Signaler ce membre'))
  // Shows that the first press did lead to the next dialog and that the second one left its list
  // of reasons open.
  await page.getByText('Manque de respect').waitFor()
  expect(deeds()).toEqual([])
})

test('an entry that slides under a quick finger is not pressed before it has arrived', async () => {
  const page = await journey.open({as: 'karim', hasMotion: true})
  await label(page, 'tab-search').waitFor()
  await profileOf(page, 'amina')
  await pressAhead(page, labelInSight(page, 'menu'), 'Bloquer cette personne')
  // The entry still stands there: the early presses have neither chosen it nor closed the dialog.
  await inDialog(page, 'Bloquer cette personne').waitFor()
  expect(deeds()).toEqual([])
})

test('refusing an invitation with two presses does not refuse the next one, which moves up to its place', async () => {
  const page = await journey.open({as: 'amina', hasMotion: true})
  await label(page, 'tab-search').waitFor()
  await goTo(page, 'Demandes')
  const row = page.getByTestId('invitation').filter({hasText: 'Réda'})
  await pressWithSuccessor(page, row.getByLabel('refuse'))
  // The second press has just happened; a request from it needs a moment to reach the record.
  await page.waitForTimeout(BETWEEN_PRESSES)
  expect(deeds()).toEqual(['PUT /api/v4/invitation/state/{{id}}/{{status}}'])
})

test('the list of languages on the welcome ignores presses while it closes', async () => {
  const page = await journey.open({brand: 'quorisant', hasMotion: true})
  await page.getByText('Français').click()
  await pressTwice(page, page.getByRole('radio', {name: /Deutsch|German/}))
  await page.getByRole('radio').first().waitFor({state: 'detached'})
  // The welcome now speaks German, so the second press has not chosen another language.
  await page.getByText('Anmelden').waitFor()
})

/**
 * `open` prepares the page and returns what to tap and what appears through the first tap. `route`
 * is where the page must still be after the second.
 */
type Change = [
  name: string,
  phone: Phone,
  open: (page: Page) => Promise<[thing: Locator, change: Locator]>,
  route: string,
]

test.each<Change>([
  [
    'an answered question doesn’t decline the next one',
    {as: 'amina'},
    async page => {
      await goTo(page, 'Wedding')
      await page.getByRole('radio').first().click()
      return [button(page, 'Continuer'), button(page, 'Je le garde pour moi')]
    },
    'MaritalForm',
  ],
  [
    'a date of birth doesn’t confirm the age',
    {},
    async page => {
      await label(page, 'register-button').click()
      await page.getByRole('radio').first().waitFor()
      await goTo(page, 'BirthdayForm')
      // Two digits and nothing else around them, as in “34 ans”: the age that the page asks to
      // confirm.
      return [button(page, 'Continuer'), page.getByText(/^\d\d ans$/)]
    },
    'BirthdayForm',
  ],
  [
    'going back in the feed doesn’t open the search criteria',
    {as: 'amina'},
    async page => {
      await goTo(page, 'Search')
      await labelInSight(page, 'skip').click()
      // The way back is there only after a profile has been skipped, hence the press above and the
      // wait below.
      const back = labelInSight(page, 'back-profile')
      await back.waitFor()
      return [back, labelInSight(page, 'skip')]
    },
    'Search',
  ],
  [
    'the bell doesn’t open the settings of the notifications',
    {as: 'amina'},
    async page => [labelInSight(page, 'notification-btn'), page.getByTestId('notifications')],
    'Notifications',
  ],
  [
    'another way to a new password doesn’t lead back to the first one',
    {},
    async page => {
      await page.waitForFunction(() => device.navigation)
      await goTo(page, 'ForgotPassword')
      return [labelInSight(page, 'try-another-way'), labelInSight(page, 'input-phone')]
    },
    'ForgotPassword',
  ],
  [
    'a group of settings stays open',
    {as: 'amina'},
    async page => {
      await goTo(page, 'Settings')
      return [button(page, 'Mon compte'), button(page, 'Mon abonnement')]
    },
    'Settings',
  ],
  [
    'going back from the code to the phone number doesn’t close the page',
    {as: 'amina'},
    async page => {
      await goTo(page, 'Settings')
      await button(page, 'Numéro de téléphone').click()
      await button(page, 'Modifier').click()
      await labelInSight(page, 'input-phone').fill('0612345678')
      await button(page, 'Envoyer le code').click()
      await page.getByRole('heading', {name: 'Mon code'}).waitFor()
      return [labelInSight(page, 'icon-back'), labelInSight(page, 'input-phone')]
    },
    'Settings',
  ],
  [
    'the way out of the photos doesn’t skip the conditions of blurring',
    {as: 'amina'},
    async page => {
      await goTo(page, 'BlurPhoto')
      await page.getByRole('switch').click()
      return [labelInSight(page, 'back'), page.getByText(/^Je comprends/).first()]
    },
    'BlurPhoto',
  ],
  [
    'a conversation that was swiped aside slides back, and doesn’t open',
    {as: 'karim'},
    async page => {
      await goTo(page, 'Messages')
      const row = page.getByTestId('thread').first()
      await dragByFinger(page, await middleOf(row), -150, 0)
      // Matches only while the button is enabled. It first shows that the row has been swiped
      // aside; the list without such a button then shows that the row has slid back.
      const bin = page.getByRole('button', {name: 'delete', disabled: false})
      await bin.waitFor()
      // What closes the row covers it.
      return [row.locator('..'), page.getByTestId('threads').filter({hasNot: bin})]
    },
    'Messages',
  ],
])('tapped twice, %s', async (_name, phone, open, route) => {
  const page = await journey.open({...phone, hasMotion: true, byHand: true})
  // A visitor has no tabs and starts at the button to register.
  await label(page, phone.as ? 'tab-search' : 'register-button').waitFor()
  const [thing, change] = await open(page)
  await tapTwice(page, thing, change)
  expect((await currentRoute(page))?.name).toBe(route)
  // The route alone wouldn't reveal a dialog opened by the second tap. This also requires that the
  // change is still there and uncovered.
  await restingMiddleOf(change)
})

test('tapped twice, the send button doesn’t press the microphone that takes its place', async () => {
  const page = await journey.open({as: 'amina', hasMotion: true, byHand: true})
  await label(page, 'tab-search').waitFor()
  await openConversation(page)
  await labelInSight(page, 'chat-input').fill('Salam')
  // Sending empties the field, and the microphone then stands where the send button was.
  await tapTwice(page, labelInSight(page, 'send'), labelInSight(page, 'icon-mic'))
  expect(await page.getByText(/^Message trop court/).count()).toBe(0)
})

test('two short messages are both sent, however quickly the second one follows', async () => {
  const page = await journey.open({as: 'amina', hasMotion: true, byHand: true})
  await label(page, 'tab-search').waitFor()
  await openConversation(page)
  const [input, send] = [labelInSight(page, 'chat-input'), labelInSight(page, 'send')]
  await input.fill('Salam')
  // Runs between the two taps: the new text brings the send button back, so the second tap, dated
  // 140 milliseconds after the first, must send again.
  await tapTwice(page, send, labelInSight(page, 'icon-mic'), async () => {
    await input.fill('Ça va ?')
    await send.waitFor()
  })
  await page.getByTestId('own-message').filter({hasText: 'Ça va ?'}).waitFor()
})

test('the wheels of a birth date turn by a row with every tap, however quickly the next one follows', async () => {
  const page = await journey.open({hasMotion: true, byHand: true})
  await label(page, 'register-button').click()
  await page.getByRole('radio').first().waitFor()
  await goTo(page, 'BirthdayForm')
  const days = page.getByRole('radiogroup', {name: 'JJ'})
  // The exact name keeps “2” from matching “12” or “20”. Without `checked`, a row matches whether
  // it is chosen or not.
  const day = (name: string, checked?: boolean) => days.getByRole('radio', {name, exact: true, checked})
  // While the page still slides in, Playwright would look for a row by turning the wheel.
  await restingMiddleOf(days)
  // The first tap turns the wheel until 2 is chosen, which moves 3 to the tapped place; the second
  // tap must then choose 3.
  await tapTwice(page, day('2'), day('2', true))
  await day('3', true).waitFor()
})

test('tapped twice, the dots of a blocked member don’t unblock him', async () => {
  const amina = journey.service.member('amina')
  amina.blocked = [{member: journey.service.member('youssef').id, at: Date.now()}]
  const page = await journey.open({as: 'amina', hasMotion: true, byHand: true})
  await label(page, 'tab-search').waitFor()
  await goTo(page, 'Blacklist')
  await tapTwice(page, labelInSight(page, 'Débloquer ce membre'), labelInSight(page, 'Supprimer'))
  // Read from the service's own member, so it tells what was really done and not just what the
  // page shows.
  expect(amina.blocked).toHaveLength(1)
})
