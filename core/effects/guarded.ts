import {call} from 'typed-redux-saga'
import {crashReporter} from '#/platform/vendors/crashReporter'

/** As a text: a failed request carries what was sent with it, passwords included. */
export function report(effect: string, fault: unknown) {
  const text = fault instanceof Error ? (fault.stack ?? fault.message) : String(fault)
  console.error(`The effect ${effect} failed. ${text}`)
  crashReporter.setKey('stack', text)
  crashReporter.record(`${effect}: ${fault instanceof Error ? fault.message : text}`)
}

/** A worker goes by the type of the action that it answers: most of them are made by one function. */
const nameOf = (effect: {name: string}, [action]: unknown[]) => (action as {type?: string})?.type ?? effect.name

/** Runs an effect. What escapes it ends this run and nothing else, and is reported. */
export function* guarded<Args extends unknown[]>(effect: (...args: Args) => Generator, ...args: Args) {
  try {
    yield* call(effect, ...args)
  } catch (fault) {
    report(nameOf(effect, args), fault)
  }
}
