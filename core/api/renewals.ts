import {turns} from '#/platform/turns'
import {countDepartures} from './deviceKeys'

/** `refused`: the member is signed out. `unanswered`: the next renewal tries again. */
type Ending = 'renewed' | 'refused' | 'unanswered'

let underWay: Promise<Ending> | undefined

/**
 * Whether a renewal is running. The effects renew the session; requests are in a lower layer, and can only trigger it
 * and wait.
 */
export const isRenewing = () => Boolean(underWay)

/** Waits until no renewal is running. Returns how the last one ended, or undefined if there was none. */
export async function endOfRenewals() {
  let ending: Ending | undefined
  while (underWay) ending = await underWay
  return ending
}

/** The number of departures when the session was last renewed, or undefined if the latest renewal has failed. */
let renewedAfter: number | undefined

/**
 * Whether the latest renewal of this member's session has succeeded. If the service still doesn't accept a request then,
 * another renewal won't help.
 */
export const isRenewed = () => renewedAfter === countDepartures()

/** Marks a renewal as running. Returns the function that must be called when it has ended, with or without success. */
export function beginRenewal() {
  let end = (_ending: Ending) => {}
  const renewal = new Promise<Ending>(resolve => {
    end = resolve
  })
  underWay = renewal
  return (ending: Ending) => {
    if (underWay === renewal) underWay = undefined
    renewedAfter = ending === 'renewed' ? countDepartures() : undefined
    end(ending)
  }
}

const newLine = () => ({
  departures: countDepartures(),
  inTurn: turns(),
  next: undefined as Promise<unknown> | undefined,
})
let line = newLine()

/**
 * One renewal at a time, since each replaces the token that the other would use. Calls during a renewal share the next
 * one: the member's rights may have changed after the running one was sent.
 */
export function renewInTurn<Session>(renew: () => Promise<Session>) {
  // A renewal for a member who has signed out must not delay others.
  if (line.departures !== countDepartures()) line = newLine()
  const own = line
  own.next ??= own.inTurn(() => {
    own.next = undefined
    return renew()
  })
  return own.next as Promise<Session>
}
