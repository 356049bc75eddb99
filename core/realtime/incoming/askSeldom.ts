import {delay} from 'typed-redux-saga'
import {elapsed} from '#/core/config/elapsed'
import {pauses} from '#/core/config/pauses'
import {onePerFacade} from '../line/onePerFacade'
import {persist} from '../line/persist'

/** In milliseconds. Within this time … */
const WINDOW = 60_000
/** … this many questions of one kind are asked at once because of the same member's app. More of them wait. */
const MOST = 5

/** Enough for some minutes. After that, the data is in a list that the next connection, or the member, reloads. */
const MOST_TRIES = 10

interface Turn {
  /** When the latest requests were sent. */
  times: number[]
  isWanted: boolean
  isBusy: boolean
}

const turns = onePerFacade(() => new Map<string, Turn>())

/**
 * Asks the service because of what a member's app has sent. A manipulated app could send it a thousand times:
 * everything that arrives while a request waits or runs is answered by one more request. A request without an answer is
 * repeated for a while.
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
      const recent = turn.times.filter(time => elapsed(time) < WINDOW)
      // The pause is short, since a member may really send many recordings in a row.
      if (recent.length >= MOST) yield* delay(Math.max(0, pauses.question - elapsed(recent.at(-1)!)))
      turn.times = [...recent, Date.now()]
      turn.isWanted = false
      let tries = 0
      yield* persist(ask, () => tries++ >= MOST_TRIES)
    }
  } finally {
    turn.isBusy = false
  }
}
