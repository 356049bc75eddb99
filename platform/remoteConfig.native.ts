/*
 * Answers from the defaults that the app itself sets: a fetch only notes that the service is
 * unavailable and activates nothing.
 */
import type {RemoteConfig} from './remoteConfig'
import {noteUnavailable} from './unavailable'

let defaults: Record<string, string> = {}

export const remoteConfig: RemoteConfig = {
  async setDefaults(next) {
    // Replaces the earlier defaults as a whole, so a name absent from `next` reads as an empty
    // string afterwards.
    defaults = next
  },
  async setMinimumFetchInterval() {},
  async fetchAndActivate() {
    noteUnavailable('Firebase Remote Config')
    return false
  },
  getString: key => defaults[key] ?? '',
  getAll: () => Object.entries(defaults),
}
