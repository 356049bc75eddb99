import {format} from 'node:util'

let allowed: RegExp[] = []

beforeEach(() => {
  allowed = []
})

/** A test fails on console errors, uncaught errors and complaints of the service, except for those allowed here. */
export function allowTrouble(...patterns: RegExp[]) {
  allowed.push(...patterns)
}

export function failOnTrouble(trouble: string[]) {
  const unexpected = new Set(trouble.filter(text => !allowed.some(pattern => pattern.test(text))))
  if (!unexpected.size) return
  throw new Error(`Trouble that the test did not name with allowTrouble():\n\n${[...unexpected].join('\n\n')}`)
}

/** Adds console errors to the list instead of printing them. Returns the function that ends this. */
export function noteConsoleErrors(trouble: string[]) {
  const print = console.error
  console.error = (...parts) => trouble.push(`console: ${format(...parts)}`)
  return () => {
    console.error = print
  }
}
