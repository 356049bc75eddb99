/*
 * Answers analytics calls on phones by noting that Firebase Analytics is unavailable.
 */
import type {Analytics} from './analytics'
import {noteUnavailable} from './unavailable'

const lack = async () => noteUnavailable('Firebase Analytics')

export const analytics: Analytics = {
  logEvent: lack,
  logScreenView: lack,
  setUserId: lack,
  setUserProperties: lack,
  setConsent: lack,
  reset: lack,
}
