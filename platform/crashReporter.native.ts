import type {CrashReporter} from './crashReporter'
import {noteUnavailable} from './unavailable'

const lack = () => noteUnavailable('Firebase Crashlytics')

export const crashReporter: CrashReporter = {
  setKey: lack,
  record: lack,
  log: lack,
  setUserId: lack,
  // The framework's own handler ends the process after a fatal error.
  crash: lack,
}
