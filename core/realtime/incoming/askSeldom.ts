import {delay} from 'typed-redux-saga'
import {onePerFacade} from '../line/onePerFacade'
import {persist} from '../line/persist'

/** In milliseconds: within this time … */
const WINDOW = 60_000
/** … so many questions of one kind at most, for each member whose app makes the phone ask them. */
const MOST = 5

/** Over some minutes. What is asked for is in a list that the member, or the next line, loads anew. */
const MOST_TRIES = 10

interface Turn {
  /** When it was asked lately. */
  times: number[]
  isWanted: boolean
  isBusy: boolean
}

const turns = onePerFacade(() => new Map<string, Turn>())

/**
 * Asks the service on account of what a member's app has sent. Anybody can make it send that a thousand times: what comes
 * while a question waits or is under way is answered by one more. Without an answer it is asked again for a while.
 */
export function* askSeldom(question: string, member: number, ask: () => Generator) {
  const key = `${question} ${member}`
  const turn = turns().get(key) ?? {times: [], isWanted: false, isBusy: false}
  turns().set(key, turn)
  turn.isWanted = true
  if (turn.isBusy) return
  turn.isBusy = true
  try {
    while (turn.isWanted) {
      const [oldest = 0] = turn.times.slice(-MOST)
      if (turn.times.length >= MOST) yield* delay(Math.max(0, oldest + WINDOW - Date.now()))
      turn.times = [...turn.times.slice(1 - MOST), Date.now()]
      turn.isWanted = false
      let tries = 0
      yield* persist(ask, () => tries++ >= MOST_TRIES)
    }
  } finally {
    turn.isBusy = false
  }
}
