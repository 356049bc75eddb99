import type {Action} from 'redux'

/**
 * A phone sends only a few requests to one host at the same time, five on Android and four on iOS. The others wait in
 * the order in which they were made. So a request that the member waits for would be delayed by those that the app
 * sends in advance. Therefore the member's requests are always sent at once, and automatic ones wait here until most
 * places are free.
 */

/** While this many requests are running, no waiting one is sent. The other places stay free for the member. */
const BUSY = 2

/** After this many requests of the member's, a waiting one is sent even so. */
const PATIENCE = 20

interface Turn {
  /** The type of the action that makes the request. */
  kind: string
  begin: () => void
}

const patient = new WeakSet<object>()
const veryPatient = new WeakSet<object>()

const line = new Set<Turn>()
/** Comes after `line`. */
const lastLine = new Set<Turn>()
/** The turns that have come, until their requests have ended. */
const begun = new Set<Turn>()
/** What the open screens need. */
const needs = new Set<{kind: string}>()
/** Those for whom the line has stopped. */
const stops = new Set<object>()
let underWay = 0
let overtaken = 0

function letGo() {
  const [queue, places] = line.size ? [line, BUSY] : [lastLine, 1]
  const [first] = queue
  const isFull = Math.max(underWay, begun.size) >= places
  if (!first || stops.size || (isFull && overtaken < PATIENCE)) return
  queue.delete(first)
  begun.add(first)
  overtaken = 0
  first.begin()
  letGo()
}

/**
 * Marks an action that the app dispatches automatically, for example when it starts. Without the mark its request is
 * sent at once.
 */
export function canWait<Marked extends object>(action: Marked) {
  patient.add(action)
  return action
}

/** The same for data that no open screen shows. Its request is sent when all others have ended. */
export function canWaitLong<Marked extends object>(action: Marked) {
  veryPatient.add(action)
  return canWait(action)
}

export const isPatient = (action: unknown) => patient.has(Object(action))

/** Adds a place to the queue. `leave` must always be called, even if `begun` never resolves. */
export function standInLine(action: Action) {
  let begin = () => {}
  const hasBegun = new Promise<void>(resolve => {
    begin = resolve
  })
  const turn = {kind: action.type, begin}
  if ([...needs].some(({kind}) => kind === action.type)) begin()
  else (veryPatient.has(action) ? lastLine : line).add(turn)
  letGo()
  return {
    begun: hasBegun,
    leave() {
      for (const turns of [line, lastLine, begun]) turns.delete(turn)
      letGo()
    },
  }
}

/** Stops the queue until the returned function is called. Only `hurry` still sends what is waiting. */
export function stopLine() {
  const stop = {}
  stops.add(stop)
  return () => {
    stops.delete(stop)
    letGo()
  }
}

/**
 * Sends all waiting requests of this kind at once, and later ones without waiting. To be called when the member opens a
 * screen that needs them. Returns the function to call when the screen doesn't need them any more.
 */
export function hurry(kind: string) {
  const need = {kind}
  needs.add(need)
  for (const queue of [line, lastLine]) {
    for (const turn of queue) {
      if (turn.kind !== kind) continue
      queue.delete(turn)
      turn.begin()
    }
  }
  return () => {
    needs.delete(need)
  }
}

/** Counts a request as running until it has ended in any way. All requests to the service must use this. */
export async function counted<Reply>(request: () => Promise<Reply>) {
  underWay += 1
  if (line.size || lastLine.size) overtaken += 1
  try {
    return await request()
  } finally {
    underWay -= 1
    letGo()
  }
}
