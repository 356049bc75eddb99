import {format} from 'node:util'

let allowed: RegExp[] = []

beforeEach(() => {
  allowed = []
})

/** Console errors, uncaught errors and complaints of the service fail a test, but for those that it brings about. */
export function allowTrouble(...patterns: RegExp[]) {
  allowed.push(...patterns)
}

export function failOnTrouble(trouble: string[]) {
  const unexpected = new Set(trouble.filter(text => !allowed.some(pattern => pattern.test(text))))
  if (!unexpected.size) return
  throw new Error(`Trouble that the test did not name with allowTrouble():\n\n${[...unexpected].join('\n\n')}`)
}

/** Keeps the console's errors in the list in place of printing them, until the function that it gives is called. */
export function noteConsoleErrors(trouble: string[]) {
  const print = console.error
  console.error = (...parts) => trouble.push(`console: ${format(...parts)}`)
  return () => {
    console.error = print
  }
}
