/*
 * Covers attribution without Adjust: starting, tracking and asking only note the lack, while the
 * advertising identifier still comes from the system.
 */
import {getAdvertisingId} from 'expo-tracking-transparency'
import type {Attribution} from './attribution'
import {noteUnavailable} from './unavailable'

const lack = () => noteUnavailable('Adjust')

export const attribution: Attribution = {
  start: lack,
  track: lack,
  trackAppStoreSubscription: lack,
  trackPlayStoreSubscription: lack,
  async getAttribution() {
    lack()
    return {}
  },
  getAdId: async () => getAdvertisingId() ?? '',
  stop() {},
}
