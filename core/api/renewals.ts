import {turns} from '#/platform/turns'
import {countDepartures} from './deviceKeys'

/** `isAnswered`: the session is renewed, or the service has refused to renew it. */
interface Ending {
  isAnswered: boolean
}

let underWay: Promise<Ending> | undefined

/** Whether one is being made, by the effects. The requests, which lie below them, can only ask for it and wait. */
export const isRenewing = () => Boolean(underWay)

/** Gives how the last of them has ended, if any was under way. */
export async function endOfRenewals() {
  let ending: Ending | undefined
  while (underWay) ending = await underWay
  return ending
}

/** Says that a renewal has begun, and gives the way to say that it has ended, however it went. */
export function beginRenewal() {
  let end = (_ending: Ending) => {}
  const renewal = new Promise<Ending>(resolve => {
    end = resolve
  })
  underWay = renewal
  return (ending: Ending) => {
    if (underWay === renewal) underWay = undefined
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
 * One renewal at a time: each replaces the token with which the other would go. Whoever asks while one runs may have
 * rights that it doesn't know of, and shares the next.
 */
export function renewInTurn<Session>(renew: () => Promise<Session>) {
  // A member who has left holds up nobody.
  if (line.departures !== countDepartures()) line = newLine()
  const own = line
  own.next ??= own.inTurn(() => {
    own.next = undefined
    return renew()
  })
  return own.next as Promise<Session>
}
