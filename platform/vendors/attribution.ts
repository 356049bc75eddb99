/*
 * Declares the attribution contract and simulates it. `origin` and `adId` are device state, while
 * starts, events and subscriptions are collected in lists for `controls`. An attribution reaches
 * the app through `report`: `finds` stores a record and reports it at once, and `start` reports
 * one that was already there.
 */
import {deviceState, note, simulate} from '../simulation'

/** The advertisement that a member came from. Each name ends with its number in parentheses. */
export interface AttributionRecord {
  campaign?: string
  adgroup?: string
  creative?: string
}

interface AttributionEvent {
  token: string
  parameters: Record<string, string>
  callbackId?: string
  /**
   * The phone sends it to the kit only together with `currency`.
   */
  revenue?: number
  currency?: string
  transactionId?: string
}

export interface AppStoreSubscription {
  price: string
  currency: string
  transactionId: string
  receipt: string
  transactionDate?: string
  salesRegion?: string
}

export interface PlayStoreSubscription {
  /**
   * Text for both stores; the phone's implementation converts it to a number for the Play Store.
   */
  price: string
  currency: string
  sku: string
  orderId: string
  signature: string
  purchaseToken: string
  purchaseTime?: string
}

/** Which advertisement brings which members. Never fails, and always answers: an unknown origin is an empty record. */
export interface Attribution {
  start(options: {
    token: string
    environment: 'production' | 'sandbox'
    onAttribution(record: AttributionRecord): void
  }): void
  track(event: AttributionEvent): void
  trackAppStoreSubscription(subscription: AppStoreSubscription): void
  trackPlayStoreSubscription(subscription: PlayStoreSubscription): void
  getAttribution(): Promise<AttributionRecord>
  /** The advertising identifier that the member lets the app see, else empty. */
  getAdId(): Promise<string>
  stop(): void
}

const origin = deviceState<AttributionRecord>('attribution', {})
const adId = deviceState('attribution.adId', '')
const events: AttributionEvent[] = []
/**
 * Both stores share this list, in order of tracking. An entry with `receipt` is from the App
 * Store, one with `sku` from the Play Store.
 */
const subscriptions: (AppStoreSubscription | PlayStoreSubscription)[] = []
const starts: {token: string; environment: string}[] = []
/**
 * Does nothing until `start` sets it, so a record found earlier is stored without being reported.
 */
let report: (record: AttributionRecord) => void = () => {}

export const attribution: Attribution = {
  start({token, environment, onAttribution}) {
    note(starts, {token, environment})
    report = onAttribution
    // Covers a record found before the start. Without a campaign nothing is reported here, though
    // `getAttribution` still returns the record.
    if (origin.get().campaign) report(origin.get())
  },
  track: event => note(events, event),
  trackAppStoreSubscription: subscription => note(subscriptions, subscription),
  trackPlayStoreSubscription: subscription => note(subscriptions, subscription),
  getAttribution: async () => origin.get(),
  getAdId: async () => adId.get(),
  // Only silences the callback: later finds are still stored, and a new `start` reports them.
  stop() {
    report = () => {}
  },
}

export const controls = simulate('attribution', {
  finds(record: AttributionRecord) {
    origin.set(record)
    report(record)
  },
  givesAdId: adId.set,
  starts,
  events,
  subscriptions,
})
