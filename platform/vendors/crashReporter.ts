import {note, simulate} from '../simulation'

/**
 * Takes texts only, never an error as it was thrown: the errors of requests carry headers and bodies, and those carry
 * passwords. Never fails.
 */
export interface CrashReporter {
  /** Attached to what is recorded next. */
  setKey(key: string, text: string): void
  record(name: string): void
  log(text: string): void
  setUserId(id: string): void
  /** Ends the process, so that the crash is counted. */
  crash(): void
}

const keys: Record<string, string> = {}
const reports: {name: string; keys: Record<string, string>}[] = []
const lines: string[] = []
const members: string[] = []
const crashes: string[] = []

export const crashReporter: CrashReporter = {
  setKey(key, text) {
    keys[key] = text
  },
  record: name => note(reports, {name, keys: {...keys}}),
  log: text => note(lines, text),
  setUserId: id => note(members, id),
  // No page can end its own process. The browser's console has the error already.
  crash: () => note(crashes, reports.at(-1)?.name ?? ''),
}

export const controls = simulate('crashReporter', {reports, lines, members, crashes})
