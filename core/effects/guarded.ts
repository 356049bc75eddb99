import {call} from 'typed-redux-saga'
import {crashReporter} from '#/platform/vendors/crashReporter'

/** Reports only the text: a failed request also carries what was sent with it, passwords included. */
export function report(effect: string, fault: unknown) {
  const text = fault instanceof Error ? (fault.stack ?? fault.message) : String(fault)
  console.error(`The effect ${effect} failed. ${text}`)
  crashReporter.setKey('stack', text)
  crashReporter.record(`${effect}: ${fault instanceof Error ? fault.message : text}`)
}

/** Named after the action that it answers: most workers are made by one function and have no name of their own. */
const nameOf = (effect: {name: string}, [action]: unknown[]) => (action as {type?: string})?.type ?? effect.name

/** Runs an effect. An error that it doesn't catch is reported and ends only this run. */
export function* guarded<Args extends unknown[]>(effect: (...args: Args) => Generator, ...args: Args) {
  try {
    yield* call(effect, ...args)
  } catch (fault) {
    report(nameOf(effect, args), fault)
  }
}
