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
const line = new Set<Turn>()
let underWay = 0
let overtaken = 0
/** A turn has begun, but its request hasn't been sent yet. */
let isLeaving = false

function letGo() {
  const [first] = line
  if (!first || isLeaving || (underWay >= BUSY && overtaken < PATIENCE)) return
  line.delete(first)
  overtaken = 0
  isLeaving = true
  first.begin()
}

/**
 * Marks an action that the app dispatches automatically, for example when it starts. Without the mark its request is
 * sent at once.
 */
export function canWait<Action extends object>(action: Action) {
  patient.add(action)
  return action
}

export const isPatient = (action: unknown) => patient.has(Object(action))

/** Adds a place to the queue. `leave` must always be called, even if `begun` never resolves. */
export function standInLine(kind: string) {
  let begin = () => {}
  const begun = new Promise<void>(resolve => {
    begin = resolve
  })
  const turn = {kind, begin}
  line.add(turn)
  letGo()
  return {
    begun,
    leave() {
      if (!line.delete(turn)) isLeaving = false
      letGo()
    },
  }
}

/** Sends all waiting requests of this kind at once. To be called when the member opens a screen that needs them. */
export function hurry(kind: string) {
  for (const turn of line) {
    if (turn.kind !== kind) continue
    line.delete(turn)
    turn.begin()
  }
}

/** Counts a request as running until it has ended in any way. All requests to the service must use this. */
export async function counted<Reply>(request: () => Promise<Reply>) {
  underWay += 1
  if (line.size) overtaken += 1
  isLeaving = false
  letGo()
  try {
    return await request()
  } finally {
    underWay -= 1
    letGo()
  }
}
