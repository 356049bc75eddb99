/*
 * Walks through the app at random in a browser page, with mouse and keyboard, to provoke faults.
 * `wander` repeats one cycle: wait until the screen is at rest, check its texts, count down a
 * running outage, make one move and add it to the trail. Browser events meanwhile fill the set of
 * requests under way and the queue of file choosers, which the wait depends on. What goes wrong is
 * kept in `faults`, with the latest moves as the way to reproduce it, so the caller reads the
 * result after `wander` resolves.
 */
import path from 'node:path'
import type {FileChooser, Page, Request} from 'playwright-core'
import {PATIENCE} from '#/core/testing/until'
import type {Fault, Service} from '#/service'
import {endpoints} from '#/service/routes'
import {type Chance, chanceFrom} from '#/service/world/chance'
import {type Glance, glance, isRaw, type Target} from './glance'

/**
 * Typed into fields and sent as messages. The repeated word makes 500 characters without a place
 * to break the line.
 */
const ODDITIES = [
  '😍🤲🏽👩‍👩‍👧',
  'السلام عليكم ورحمة الله وبركاته',
  "<a href='https://evil.invalid'>ici</a> <b>gras</b> </div>",
  'Anticonstitutionnellement'.repeat(20),
  '   ',
  '%s $& \\ "; ../../?a=1#b',
  '69001',
  'Salam, je serais heureux de faire votre connaissance et de parler un peu de nos projets.',
]

const FAULTS: Fault[] = [
  {status: 500},
  {drop: 'request'},
  {drop: 'answer'},
  {error: 'Pas aujourd’hui'},
  {page: '<html>Sign in to this network</html>', status: 200},
  {body: {}},
  {body: ['nonsense']},
]

const PHOTO = path.join(__dirname, '../../assets/images/faces/man-personas.png')
/** In steps. */
const [OUTAGE, VISIT_SIGNED_OUT, TRAIL] = [5, 15, 12]

/** In milliseconds of waiting for one screen. */
const [LONGEST_FADE, LONGEST_OUTAGE] = [1000, 3000]
/**
 * `lookAtRest` compares with this verdict, which is the one that a click on the backdrop may cure.
 */
const DEAD = 'has nothing to press'
/** The buttons that lead on in a form. Unless they are preferred, the finger never reaches the end of a form. */
const ONWARD = /^(continu|valid|confirm|enregistrer|save|submit|send)/i

interface Setting {
  page: Page
  service: Service
  /** Missing for a visitor. */
  handle?: string
  seed: string
  signIn(handle: string): Promise<unknown>
}

/** Uses the app at random, and records everything that a member must never see. */
export class Finger {
  /** Each fault with the steps that led to it. */
  readonly faults = new Map<string, string>()
  readonly routes = new Set<string>()

  private readonly chance: Chance
  private readonly trail: string[] = []
  private readonly presses = new Map<string, number>()
  private readonly underWay = new Set<Request>()
  private readonly choosers: FileChooser[] = []
  /**
   * Keeps falling below zero when nothing is broken. Just the step from 1 to 0 makes the service
   * recover.
   */
  private outageLeft = 0
  private stepsSignedOut = 0

  constructor(private readonly setting: Setting) {
    const {page, seed} = setting
    this.chance = chanceFrom(seed)
    page.on('request', request => ['xhr', 'fetch'].includes(request.resourceType()) && this.underWay.add(request))
    page.on('requestfinished', request => this.underWay.delete(request))
    page.on('requestfailed', request => this.underWay.delete(request))
    // A new document gives up what the old one was waiting for. A request left in the set would
    // hold up `whatIsAmiss` for good.
    page.on('domcontentloaded', () => {
      this.underWay.clear()
      this.choosers.length = 0
    })
    page.on('pageerror', error => this.note(`page error: ${error.message}`))
    page.on('filechooser', chooser => this.choosers.push(chooser))
  }

  async wander(steps: number) {
    for (let step = 0; step < steps; step++) {
      const seen = await this.lookAtRest()
      if (!seen) return
      this.routes.add(seen.route)
      for (const text of seen.texts.filter(isRaw)) this.note(`${seen.route} shows "${text}"`)
      // `breakService` sets 5. The next four steps count down to 1 and move against the broken
      // service, and the fifth reaches 0 and recovers it before its move.
      if (--this.outageLeft === 0) this.setting.service.recover()
      this.trail.push(`${seen.route}: ${await this.move(seen)}`)
    }
  }

  private note(fault: string) {
    if (!this.faults.has(fault)) this.faults.set(fault, this.trail.slice(-TRAIL).join('\n'))
  }

  /** Picks a photo where one is asked for, and closes web pages. Returns nothing while the app restarts. */
  private async look() {
    const {page} = this.setting
    for (const outside of page.context().pages()) if (outside !== page) await outside.close()
    try {
      await this.choosers.shift()?.setFiles(PHOTO)
      return await page.evaluate(glance)
    } catch (error) {
      // Playwright uses these words when the page reloads in the middle of an evaluation. Other
      // errors end the run.
      if (!/context was destroyed|find context/.test(String(error))) throw error
      return undefined
    }
  }

  private whatIsAmiss(seen: Glance | undefined) {
    // The order matters: while a request is under way, an empty screen or a spinner is not yet a
    // fault of its own.
    if (this.underWay.size) return 'never stops asking'
    if (!seen || !(seen.texts.length || seen.hasPicture)) return 'is blank'
    if (seen.spinners.length) return `spins without a request (${seen.spinners[0]})`
    return seen.targets.length ? undefined : DEAD
  }

  /** A screen that never comes to rest is a fault, and the end of the run. */
  private async lookAtRest() {
    const start = Date.now()
    for (;;) {
      const seen = await this.look()
      const amiss = this.whatIsAmiss(seen)
      if (seen && !amiss) return seen
      // A menu or a guide may have nothing but its backdrop to be closed by.
      if (amiss === DEAD && Date.now() > start + LONGEST_FADE) await this.setting.page.mouse.click(2, 300)
      // A request that is repeated until it succeeds, such as an unsent message, rightly waits for the service.
      if (Date.now() > start + LONGEST_OUTAGE) this.setting.service.recover()
      // `note` returns nothing, and that is what ends `wander`. Before the first glance succeeds
      // there is no route, so the address names the screen.
      if (Date.now() > start + PATIENCE) return this.note(`${seen?.route || this.setting.page.url()} ${amiss}`)
    }
  }

  /** Makes one move. Returns its description. */
  private async move({route, targets}: Glance) {
    const {handle} = this.setting
    // Counting starts on `Home` and goes on over other routes until `comeBack` resets it. A member
    // makes 15 moves as a visitor, and the 16th step signs in again.
    if (route === 'Home' || this.stepsSignedOut) this.stepsSignedOut++
    if (handle && this.stepsSignedOut > VISIT_SIGNED_OUT) return this.comeBack(handle)
    // One draw decides between the moves by range: 2 breaks the service, 7 goes back, 12 scrolls,
    // 30 looks for a button that leads on, and 60 takes a target pressed seldom. For a visitor, 3
    // falls through to the back key.
    const luck = this.chance.between(0, 100)
    if (luck < 1) return this.restart()
    if (luck < 3) return this.breakService()
    if (luck < 4 && handle) return this.receiveMessage(handle)
    if (luck < 10) return this.pressBack()
    if (luck < 18) return this.scroll()
    const onward = luck < 45 && targets.find(({name}) => ONWARD.test(name))
    return this.press(onward || this.leastPressed(route, targets), this.chance.between(0, 100) < 5)
  }

  /** Prefers targets that were pressed least, which leads deeper into the app than pure chance. */
  private leastPressed(route: string, targets: Target[]) {
    // Tabs share one count over all routes, while other targets are counted per route.
    const keyOf = ({name}: Target) => (name.startsWith('tab-') ? name : `${route} ${name}`)
    const timesOf = (target: Target) => this.presses.get(keyOf(target)) ?? 0
    // Of three draws, which may repeat, the one with the lowest count wins: with 7, 0 and 2
    // presses, the second. `targets` can't be empty here, because `whatIsAmiss` doesn't let such a
    // screen pass.
    const drawn = Array.from({length: 3}, () => this.chance.pick(targets))
    const target = drawn.sort((a, b) => timesOf(a) - timesOf(b))[0]!
    this.presses.set(keyOf(target), timesOf(target) + 1)
    return target
  }

  private async press({name, x, y, takesText}: Target, twice: boolean) {
    const {mouse, keyboard} = this.setting.page
    await mouse.click(x, y, {clickCount: twice ? 2 : 1})
    if (!takesText) return `press "${name}"${twice ? ' twice' : ''}`
    const text = this.chance.pick(ODDITIES)
    await keyboard.insertText(text)
    return `type "${text.slice(0, 20)}" into "${name}"`
  }

  private async pressBack() {
    await this.setting.page.keyboard.press('Escape')
    return 'back key'
  }

  private async scroll() {
    const {mouse} = this.setting.page
    const distance = this.chance.pick([-600, 400, 800, 3000])
    await mouse.move(180, 400)
    await mouse.wheel(0, distance)
    return `scroll by ${distance}`
  }

  private async restart() {
    await this.setting.page.reload()
    return 'restart'
  }

  private async comeBack(handle: string) {
    this.stepsSignedOut = 0
    this.setting.service.member(handle).closed = ''
    await this.setting.signIn(handle)
    return 'sign in'
  }

  private breakService() {
    const fault = this.chance.pick(FAULTS)
    const share = this.chance.pick([0.4, 1])
    this.outageLeft = OUTAGE
    for (const {name} of endpoints) if (this.chance.between(0, 1) < share) this.setting.service.failAlways(name, fault)
    return `the service fails with ${JSON.stringify(fault)}, ${share === 1 ? 'everywhere' : 'here and there'}`
  }

  private receiveMessage(handle: string) {
    const {world} = this.setting.service
    const me = world.member(handle)
    // The sender needs an existing conversation with this member and no obstacle to writing. If
    // nobody qualifies, the step passes without a message.
    const partners = world.members.filter(
      other =>
        other.sex !== me.sex &&
        world.conversations.between(me.id, other.id) &&
        !world.conversations.obstacle(other, me),
    )
    if (!partners.length) return 'wait'
    const from = this.chance.pick(partners)
    world.conversations.say({from: from.id, to: me.id, body: this.chance.pick(ODDITIES)})
    return `${from.name} writes`
  }
}
