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
