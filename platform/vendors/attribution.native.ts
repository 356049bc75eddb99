/*
 * Reports installs, events and subscriptions to Adjust, and reads back which campaign brought the
 * member. Each call to the kit goes through `adjust.attempt`, which hands over its classes.
 * Attribution reaches the app in two ways, by the callback given to `start` and by
 * `getAttribution`, and both pass through `recordOf`.
 */
import {getAdvertisingId} from 'expo-tracking-transparency'
import type * as Kit from 'react-native-adjust'
import type {Attribution, AttributionRecord} from './attribution'
import {deferredLinks} from './deferredLinks'
import {vendorKit} from './vendorKit'

const adjust = vendorKit('Adjust', (): typeof Kit => require('react-native-adjust'))

// Without a limit the kit answers only once its service has.
const ANSWER_MS = 3000

/**
 * Keeps just the three known fields, and only where they hold text: `{campaign: 'Spring (12)',
 * adgroup: ''}` becomes `{campaign: 'Spring (12)'}`, and null becomes `{}`. Callers can therefore
 * test for a field's presence.
 */
function recordOf(found: Partial<AttributionRecord> | null): AttributionRecord {
  const {campaign, adgroup, creative} = found ?? {}
  return {...(campaign && {campaign}), ...(adgroup && {adgroup}), ...(creative && {creative})}
}

export const attribution: Attribution = {
  start({token, environment, onAttribution}) {
    adjust.attempt(({Adjust, AdjustConfig}) => {
      const config = new AdjustConfig(token, environment)
      // Both callbacks must be on the config before `initSdk` receives it.
      config.setAttributionCallback(found => onAttribution(recordOf(found)))
      // Listeners of `deferredLinks`, such as `dynamicLinks.onLink`, hear the link from here.
      config.setDeferredDeeplinkCallback(({deeplink}) => deferredLinks.tell(deeplink))
      Adjust.initSdk(config)
    })
  },
  track({token, parameters, callbackId, revenue, currency, transactionId}) {
    adjust.attempt(({Adjust, AdjustEvent}) => {
      const event = new AdjustEvent(token)
      for (const [name, value] of Object.entries(parameters)) event.addCallbackParameter(name, value)
      if (callbackId) event.setCallbackId(callbackId)
      // Compared with undefined so that a revenue of 0 is still sent. An amount without a currency
      // is left out.
      if (revenue !== undefined && currency) event.setRevenue(revenue, currency)
      if (transactionId) {
        event.setTransactionId(transactionId)
        // The store may deliver a purchase twice. Only this id prevents it from being counted twice.
        event.setDeduplicationId(transactionId)
      }
      Adjust.trackEvent(event)
    })
  },
  trackAppStoreSubscription({price, currency, transactionId, transactionDate, salesRegion}) {
    adjust.attempt(({Adjust, AdjustAppStoreSubscription}) => {
      const subscription = new AdjustAppStoreSubscription(price, currency, transactionId)
      if (transactionDate) subscription.setTransactionDate(transactionDate)
      if (salesRegion) subscription.setSalesRegion(salesRegion)
      Adjust.trackAppStoreSubscription(subscription)
    })
  },
  trackPlayStoreSubscription({price, currency, sku, orderId, signature, purchaseToken, purchaseTime}) {
    adjust.attempt(({Adjust, AdjustPlayStoreSubscription}) => {
      // The price arrives as text, and this constructor gets a number: '4.99' becomes 4.99. The
      // App Store's constructor above takes the text as it is.
      const amount = Number(price)
      const subscription = new AdjustPlayStoreSubscription(amount, currency, sku, orderId, signature, purchaseToken)
      if (purchaseTime) subscription.setPurchaseTime(Number(purchaseTime))
      Adjust.trackPlayStoreSubscription(subscription)
    })
  },
  async getAttribution() {
    // Wraps the kit's callback in a promise. A null from the kit and no result from `attempt` both
    // end as an empty record.
    const found = await adjust.attempt(
      ({Adjust}) => new Promise<AttributionRecord | null>(tell => Adjust.getAttributionWithTimeout(ANSWER_MS, tell)),
    )
    return recordOf(found ?? null)
  },
  // A missing identifier becomes the empty text that the interface promises.
  getAdId: async () => getAdvertisingId() ?? '',
  stop() {
    adjust.attempt(({Adjust}) => Adjust.componentWillUnmount())
  },
}
