/*
 * Answers for a store that this build lacks: requests reject with the error from `unavailable`,
 * while the three listeners take a callback that never fires and return an unsubscribe that does
 * nothing.
 */
import type {StoreBilling} from './storeBilling'
import {unavailable} from './unavailable'

async function lack(): Promise<never> {
  throw unavailable('Store billing')
}

const silence = () => () => {}

export const storeBilling: StoreBilling = {
  connect: lack,
  // Resolves where `connect` rejects, so a caller's cleanup can run without handling an error.
  async endConnection() {},
  clearFailedPending: lack,
  getProducts: lack,
  getSubscriptions: lack,
  requestPurchase: lack,
  requestSubscription: lack,
  // Nothing is sold, so there is nothing to hear of.
  onPurchase: silence,
  onError: silence,
  onUserChoice: silence,
  finishTransaction: lack,
  getAvailablePurchases: lack,
  getPurchaseHistory: lack,
  getStoreCountry: lack,
}
