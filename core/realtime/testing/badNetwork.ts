import {type ChildProcess, fork} from 'node:child_process'
import {mkdtempSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {buildSync} from 'esbuild'
import {writeKeys} from '#/core/api/deviceKeys'
import {sessionOf} from '#/core/testing/device'
import {orderedStore} from '#/platform/storage/orderedStore'
import type {EndpointName, Fault, LocalService} from '#/service/index'
import {startService} from '#/service/index'
import {chanceFrom} from '#/service/world/chance'
import {lastTime, partnerOf} from '#/service/world/conversations'
import type {Thread} from '#/service/world/state'
import {folderShelf} from './folderShelf'
import type {Life, Order, Row, Seen, Word} from './writer'

/** Bundled into one file, the app loads in a fraction of the time. */
function bundleWriter(folder: string) {
  const outfile = join(folder, 'writer.js')
  buildSync({entryPoints: [join(__dirname, 'writer.ts')], outfile, bundle: true, platform: 'node'})
  return outfile
}

const [AMINA, KARIM] = [2001, 3001]

const SENDING: EndpointName = 'POST /api/thread/{{threadId}}/{{uuid}}.json'
const READING: EndpointName = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'
const LISTING: EndpointName = 'GET /api/v4/thread/list'
const RENEWING: EndpointName = 'GET /api/gate/{{login}}.json'

const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

/** Processes that have loaded the app in advance, so that a restart takes no time. */
class Spares {
  private readonly waiting: Promise<ChildProcess>[] = []
  private readonly all: ChildProcess[] = []

  constructor(
    private readonly writer: string,
    count: number,
  ) {
    for (let made = 0; made < count; made += 1) this.prepare()
  }

  private prepare() {
    const spare = fork(this.writer, {execArgv: [], stdio: ['ignore', 'inherit', 'inherit', 'ipc']})
    this.all.push(spare)
    const isReady = new Promise<ChildProcess>((resolve, reject) => {
      spare.once('message', () => resolve(spare))
      spare.once('exit', () => reject(new Error('A phone ended before the app was there')))
    })
    isReady.catch(() => {})
    this.waiting.push(isReady)
  }

  take() {
    this.prepare()
    return this.waiting.shift()!
  }

  end() {
    for (const process of this.all) process.kill('SIGKILL')
  }
}

/** A phone on which the app may be killed at any moment, and is opened again. */
class Phone {
  readonly faults: string[] = []
  isDone = false
  /** The member has reached the conversation again, and can write. */
  private isInUse = false
  private wasInUse = true
  private app?: ChildProcess
  private hear?: (seen: Seen) => void
  private read?: (list: Row[]) => void

  constructor(
    readonly member: number,
    private readonly spares: Spares,
    readonly life: Life,
  ) {}

  async open() {
    this.isDone = false
    this.isInUse = false
    const app = await this.spares.take()
    this.app = app
    app.on('message', (word: Exclude<Word, 'ready'>) => {
      if (app !== this.app) return
      if ('history' in word) this.hear?.(word.history)
      else if ('list' in word) this.read?.(word.list)
      else {
        this.isInUse = true
        this.isDone = word.isDone
        this.faults.push(...word.faults)
      }
    })
    app.send({live: this.life})
  }

  /** Kills the app without warning, as a phone does when it needs memory. */
  async restart() {
    const {app} = this
    const isGone = new Promise(resolve => app?.once('exit', resolve))
    app?.kill('SIGKILL')
    await isGone
    await this.open()
  }

  /** Can happen at any moment, but not twice before the member could write: on a slow machine they never would. */
  async die() {
    if (!this.isInUse && !this.wasInUse) return
    this.wasInUse = this.isInUse
    await this.restart()
  }

  tell(order: Order) {
    this.app?.send(order)
  }

  /** The list of conversations, as the phone shows it now. */
  list() {
    return new Promise<Row[]>(read => {
      this.read = read
      this.tell('list')
    })
  }

  /**
   * The numbers of all messages. The phone starts with an empty cache and loads them from the service; a second device
   * returns those that it has collected.
   */
  async history() {
    if (!this.life.isSecond) await this.restart()
    return new Promise<Seen>(hear => {
      this.hear = hear
      this.tell('history')
    })
  }
}

async function phoneOf(
  service: LocalService,
  spares: Spares,
  folder: string,
  me: number,
  partner: number,
  {count, isSecond, mayLack}: Pick<Life, 'count' | 'isSecond' | 'mayLack'>,
) {
  const home = join(folder, `${me}${isSecond ? ' second' : ''}`)
  const shelf = folderShelf(home)
  await writeKeys(
    orderedStore(async () => shelf),
    sessionOf(service, me),
  )
  const {api, Configs} = service.environment()
  const thread = service.world.conversations.between(me, partner)!.id
  return new Phone(me, spares, {
    folder: home,
    environment: {api, Configs},
    thread,
    partner,
    count,
    pace: 20,
    isSecond,
    mayLack,
  })
}

/** What goes wrong. Each kind is chosen as often as it is listed. */
const troubles = ['cut', 'cut', 'cut', 'cut', 'sleep', 'renewal', 'slow', 'closed', 'gateway', 'restart'] as const

/** How the service, or a server in front of it, answers meanwhile. */
const outages: Partial<Record<(typeof troubles)[number], (length: number) => Fault>> = {
  slow: length => ({delay: length / 2}),
  closed: () => ({status: 503}),
  gateway: () => ({status: 404, page: '<html>Not found</html>'}),
}

/** As after a long sleep of the phones: the server no longer keeps their sessions, so that new ones begin. */
function endSessions({realTime}: LocalService, member: number) {
  for (const device of realTime.devicesOf(member)) realTime.disconnect(device)
}

/** On a slow machine there is more trouble for each message. After this many there is no more, so that the run ends. */
const MOST_TROUBLES = 60

/** In milliseconds. A message that hasn't arrived by then is lost. */
const PATIENCE = 100_000

export interface Run {
  ms: number
  /** How often each kind of trouble happened. */
  troubles: Partial<Record<(typeof troubles)[number], number>>
  /** The faults that a member would have noticed, one sentence each. */
  faults: string[]
}

/** In the end, both histories must hold all numbers from the first to the last message. */
function faultsIn({own, theirs}: Seen, count: number) {
  const all = Array.from({length: count}, (_, place) => place + 1).join()
  return [own, theirs].flatMap(numbers => (numbers.join() === all ? [] : `the history holds ${numbers}`))
}

/** In milliseconds: how long a list may take to be right once the network is good again. */
const LIST_PATIENCE = 10_000

/** Those with whom the member has a conversation, and who may write at any time. */
const friendsOf = ({world}: LocalService, id: number) =>
  world.conversations
    .listOf(world.member(id))
    .map(thread => partnerOf(thread, id))
    .filter(
      friend =>
        ![AMINA, KARIM].includes(friend) && !world.conversations.obstacle(world.member(friend), world.member(id)),
    )

/**
 * The list must name the friends in the order in which they wrote last, with their last words and the number of unread
 * messages. In the open conversation nothing is unread. Its place isn't compared, since own words may cross a friend's;
 * nor its last words on a second device, which doesn't learn of those that the member sent over HTTP.
 */
function listFault({world}: LocalService, {member, life}: Phone, list: Row[]) {
  const me = world.member(member)
  const place = (thread: Thread) => list.findIndex(({partner}) => partner === partnerOf(thread, member))
  const second = (thread: Thread) => Math.floor(lastTime(thread) / 1000)
  // The service's lists tell whole seconds, so within one any order is right.
  const threads = world.conversations.listOf(me).sort((a, b) => second(b) - second(a) || place(a) - place(b))
  const rows = threads.map(thread => {
    const partner = partnerOf(thread, member)
    const unread = partner === life.partner ? 0 : world.conversations.unreadOf(thread, me).length
    return {partner, unread, words: world.conversations.messagesFor(thread, me).at(-1)?.body ?? ''}
  })
  const text = ({partner, unread, words}: Row) =>
    `${partner}: ${unread} unread, ${partner === life.partner && life.isSecond ? '' : words}`
  const compared = (all: Row[]) => {
    const open = all.filter(({partner}) => partner === life.partner)
    return [...open, ...all.filter(row => !open.includes(row)).slice(0, 10)].map(text).join('; ')
  }
  const [shown, right] = [compared(list), compared(rows)]
  return shown === right ? [] : [`${member}'s${life.isSecond ? ' second' : ''} list shows ${shown} instead of ${right}`]
}

async function faultsInList(service: LocalService, device: Phone) {
  const end = performance.now() + LIST_PATIENCE
  while (true) {
    const faults = listFault(service, device, await device.list())
    if (!faults.length || performance.now() > end) return faults
    await pause(100)
  }
}

/**
 * Two members write `count` messages each, and get some from their friends. Meanwhile connections break, sessions are renewed, the service is slow or
 * closed, and the apps are killed, at moments that depend on the seed. Each member may have a second device.
 */
export async function runBadNetwork(seed: string, count: number, haveSecond = false): Promise<Run> {
  const chance = chanceFrom(seed)
  const service = await startService({log: () => {}})
  service.realTime.writesAsMembers = chance.pick([true, false])
  service.dialect = chance.pick([undefined, 'terse', 'mild'])
  const folder = mkdtempSync(join(tmpdir(), 'bad-network-'))
  const spares = new Spares(bundleWriter(folder), haveSecond ? 5 : 3)
  const begun = performance.now()
  const counts: Run['troubles'] = {}
  let written = 0
  try {
    const devicesOfBoth = (isSecond: boolean) => {
      const use = {count, isSecond, mayLack: haveSecond}
      return Promise.all([
        phoneOf(service, spares, folder, AMINA, KARIM, use),
        phoneOf(service, spares, folder, KARIM, AMINA, use),
      ])
    }
    const phones = await devicesOfBoth(false)
    const devices = haveSecond ? [...phones, ...(await devicesOfBoth(true))] : phones
    await Promise.all(devices.map(device => device.open()))

    async function suffer() {
      const trouble = chance.pick(troubles)
      const phone = chance.pick(phones)
      const length = chance.between(50, 500)
      const endpoint = chance.pick([SENDING, READING, LISTING, RENEWING])
      counts[trouble] = (counts[trouble] ?? 0) + 1
      if (trouble === 'cut') service.cutLine(phone === phones[0] ? AMINA : KARIM)
      if (trouble === 'sleep') endSessions(service, phone.member)
      if (trouble === 'renewal') phone.tell('renew')
      if (trouble === 'restart') await phone.die()
      const fault = outages[trouble]?.(length)
      if (fault) {
        service.failAlways(endpoint, fault)
        setTimeout(() => service.recover(endpoint), length)
      }
    }
    const friends = [AMINA, KARIM].map(id => ({id, all: friendsOf(service, id)}))
    function hearFromFriend() {
      const {id, all} = chance.pick(friends)
      const from = chance.pick(all)
      for (let left = chance.pick([1, 2, 3]); left; left -= 1) {
        written += 1
        service.world.conversations.say({from, to: id, body: `Salam ${written}`})
      }
    }
    const hasEnded = () => phones.every(({isDone}) => isDone) || devices.some(({faults}) => faults.length)
    const elapsed = () => performance.now() - begun
    for (let moment = 1; !hasEnded() && elapsed() < PATIENCE; moment += 1) {
      if (moment <= MOST_TROUBLES) {
        hearFromFriend()
        await suffer()
      }
      await pause(chance.between(20, 300))
    }
    service.recover()
    const ms = elapsed()
    const faults = devices.flatMap(device => device.faults)
    if (!hasEnded()) faults.push(`after ${Math.round(ms / 1000)} s not all has arrived`)
    if (!faults.length) {
      faults.push(...(await Promise.all(devices.map(device => faultsInList(service, device)))).flat())
    }
    const histories = faults.length ? [] : await Promise.all(devices.map(device => device.history()))
    return {ms, troubles: counts, faults: [...faults, ...histories.flatMap(seen => faultsIn(seen, count))]}
  } finally {
    spares.end()
    await service.stop()
    rmSync(folder, {recursive: true, force: true})
  }
}
