import type {Action} from 'redux'
import {delay, put} from 'typed-redux-saga'
import {onePerFacade} from '../line/onePerFacade'

/** In milliseconds: the least between two questions of one kind. */
const PAUSE = 30_000

/** By kind of question, when it may be asked again. */
const nextTimes = onePerFacade(() => new Map<string, number>())

/** Asks the service on account of what a member's app has sent. Anybody can make it send that a thousand times. */
export function* askSeldom(question: Action<string>) {
  const times = nextTimes()
  const pause = Math.max(0, (times.get(question.type) ?? 0) - Date.now())
  // One is waiting already, and will do for this one too.
  if (pause > PAUSE) return
  times.set(question.type, Date.now() + pause + PAUSE)
  if (pause) yield* delay(pause)
  yield* put(question)
}
