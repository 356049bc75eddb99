/**
 * A phone asks one host only a few things at a time, Android five and iOS four, and the rest stands in line in the order
 * in which it was asked for. So a member who presses something would wait for whatever the app loads in advance. What
 * the member waits for is therefore sent at once, always; what the app asks of its own accord has its turn here, when
 * most places are free.
 */

/** With so many requests under way no turn begins. The rest of the places stays free. */
const BUSY = 2

/** But after so many requests of the member's a turn comes even so. */
const PATIENCE = 20

interface Turn {
  /** The type of the action that asks. */
  kind: string
  begin: () => void
}

const patient = new WeakSet<object>()
const line = new Set<Turn>()
let underWay = 0
let overtaken = 0
/** A turn has begun whose request isn't under way yet. */
let isLeaving = false

function letGo() {
  const [first] = line
  if (!first || isLeaving || (underWay >= BUSY && overtaken < PATIENCE)) return
  line.delete(first)
  overtaken = 0
  isLeaving = true
  first.begin()
}

/** Marks what the app asks of its own accord, as at its start. The same action without the mark goes at once. */
export function canWait<Action extends object>(action: Action) {
  patient.add(action)
  return action
}

export const isPatient = (action: unknown) => patient.has(Object(action))

/** A place in the line. It must be given back, whatever happens, even if the turn has not come. */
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

/** The member has come to a screen that needs this: whatever of the kind still stands in line goes at once. */
export function hurry(kind: string) {
  for (const turn of line) {
    if (turn.kind !== kind) continue
    line.delete(turn)
    turn.begin()
  }
}

/** Every request to the service takes a place until it has ended, however it does. */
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
