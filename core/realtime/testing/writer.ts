import WebSocket from 'ws'
import type {ApiBases, ClientConfigs} from '#/core/config/clientConfiguration'
import type {RunningClient} from '#/core/testing/client'

/** What a member does in this process, which may be killed at any moment. */
export interface Life {
  /** The folder that holds the phone's storage. */
  folder: string
  environment: {api: ApiBases; Configs: Partial<ClientConfigs>}
  thread: number
  partner: number
  /** How many messages each of the two writes. */
  count: number
  /** The longest pause between two messages, in milliseconds. */
  pace: number
  /** The member writes on another device, and only reads on this one. */
  isSecond: boolean
  /**
   * Either member has two devices. Messages that reached only the other one, or were sent over HTTP, may be missing on
   * this one until the member opens the conversation again.
   */
  mayLack: boolean
}

export type Order = {live: Life} | 'renew' | 'history' | 'list'

/** The numbers of the messages, in the order of the conversation. */
export interface Seen {
  own: number[]
  theirs: number[]
}

/** A conversation as the list shows it. */
export interface Row {
  partner: number
  unread: number
  words: string
}

export type Word = 'ready' | {faults: string[]; isDone: boolean} | {history: Seen} | {list: Row[]}

Object.assign(globalThis, {WebSocket, __DEV__: true})
process.env.EXPO_PUBLIC_GIF_KEY ||= 'k'.repeat(32)

const tell = (word: Word) => process.send?.(word)
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

/** Each number must follow the one before it. If some may be missing, the numbers must at least increase. */
const isInOrder = (numbers: number[], mayLack: boolean) =>
  numbers.every(
    (number, place) => !place || (mayLack ? number > numbers[place - 1]! : number === numbers[place - 1]! + 1),
  )

async function start() {
  const {startClient} = await import('#/core/testing/client')
  const {folderShelf} = await import('./folderShelf')
  const {orderedStore} = await import('#/platform/storage/orderedStore')
  const {pauses} = await import('#/core/config/pauses')
  const {getMessageDetail, getMessages, MessageActionsTypes, refreshMessageDetail, seenMessageXmpp, sendMessageXmpp} =
    await import('#/core/store/actions')
  const {lineUps} = await import('#/core/realtime/line/line')
  const {renewToken, renewTokenActionsTypes, UserLogoutActionsTypes} = await import('#/core/store/actions')
  pauses.retry = 50

  function watch(faults: string[]) {
    const arrived = new Set<string>()
    return (action: {type: string}) => {
      if (action.type === MessageActionsTypes.SEND_MESSAGE_XMPP_SUCCESS) {
        const {options} = (action as unknown as {data: {options: {uuid: string}}}).data
        if (arrived.has(options.uuid)) faults.push(`message ${options.uuid} arrived twice`)
        arrived.add(options.uuid)
      }
      const isRefused =
        action.type === renewTokenActionsTypes.RENEW_TOKEN_FAIL && !(action as {isTemporary?: boolean}).isTemporary
      const isOut = [UserLogoutActionsTypes.LOGOUT_SUCCESS, UserLogoutActionsTypes.CLEAR_USER_DATA].includes(
        action.type as 'LOGOUT_SUCCESS',
      )
      if (isRefused || isOut) faults.push(`signed out by ${action.type}`)
    }
  }

  function conversation({state}: RunningClient, partner: number): Seen {
    const messages = [...(state.cache.precacheMessageDetail[partner]?.messages ?? [])].reverse()
    const numbers = messages.flatMap(({body, from}) => (/^\d+$/.test(body ?? '') ? [{number: Number(body), from}] : []))
    const of = (isTheirs: boolean) =>
      numbers.filter(({from}) => (from === partner) === isTheirs).map(({number}) => number)
    return {own: of(false), theirs: of(true)}
  }

  const listOf = ({state}: RunningClient): Row[] =>
    state.messages.data.map(({user, unreadMessage, subject}) => ({
      partner: Number(user.uuid),
      unread: unreadMessage ?? 0,
      words: subject ?? '',
    }))

  /** Loads page by page, as a member scrolls back: at most to the messages from before the run. */
  async function scrollBack(client: RunningClient, {thread, partner}: Life, isEnough = () => false) {
    const held = () => client.state.cache.precacheMessageDetail[partner]?.messages ?? []
    const isWhole = () => held().some(({body}) => !/^\d+$/.test(body ?? ''))
    while (!isWhole() && !isEnough()) {
      client.dispatch(getMessageDetail(thread, partner, held().length))
      do await pause(5)
      while (client.state.messageDetail.isFetching)
    }
  }

  async function live(life: Life) {
    const {folder, environment, thread, partner, count, pace, isSecond, mayLack} = life
    const faults: string[] = []
    const shelf = folderShelf(folder)
    const client = startClient({environment, storage: orderedStore(async () => shelf), hear: watch(faults)})
    const look = () => conversation(client, partner)
    client.showChat(partner)

    /** Scrolls back until messages of both members are loaded. The newest page may have only one member's. */
    const findBoth = () => scrollBack(client, life, () => Object.values(look()).every(numbers => numbers.length))
    const isOpen = findBoth()

    /** As the open conversation does for each message that the member sees. */
    const markRead = () => client.dispatch(seenMessageXmpp(thread, partner))
    let seen: number | undefined
    lineUps.add(markRead)

    process.on('message', async (order: Order) => {
      if (order === 'list') {
        // As the inbox does when the member opens it.
        const {isLoaded, isFetching, error} = client.state.messages
        if (!isFetching && (!isLoaded || error)) client.dispatch(getMessages())
        tell({list: listOf(client)})
      }
      if (order === 'renew') client.dispatch(renewToken())
      if (order === 'history') {
        await isOpen
        // The member opens the conversation once more.
        await client.answersTo(refreshMessageDetail(thread, partner))
        await scrollBack(client, life)
        tell({history: look()})
      }
    })

    await isOpen
    // The last number that was written before the restart.
    const last = look().own.at(-1) ?? 0
    async function report() {
      await findBoth()
      const {own, theirs} = look()
      if (seen !== theirs.at(-1)) markRead()
      seen = theirs.at(-1)
      if (!isInOrder(own, mayLack)) faults.push(`own messages out of order: ${own}`)
      if (!isInOrder(theirs, mayLack)) faults.push(`their messages out of order: ${theirs}`)
      const isSent = !(await shelf.keys()).some(key => key.startsWith('unsent'))
      tell({faults, isDone: isSecond || (isSent && own.at(-1) === count && theirs.at(-1) === count)})
      setTimeout(report, 200)
    }
    report()
    if (isSecond) return
    for (let next = last + 1; next <= count; next += 1) {
      client.dispatch(sendMessageXmpp(thread, partner, String(next), {}))
      await pause(Math.random() * pace)
    }
  }

  process.once('message', (order: {live: Life}) => live(order.live))
  tell('ready')
}

start()
