import dayjs from 'dayjs'
import {selectPassIsOrdered} from '#/app/features/purchases/billing/orderStates'
import type {TextKey} from '#/app/helpers/appUtils'
import type {Subscription} from '#/core/model/account'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'

const HOUR = 3_600_000

/** A store in which a pass was bought, and must be cancelled. */
export interface SubscriptionStore {
  name: string
  /** Says which store manages the pass. */
  text: TextKey
  /** The page where the member cancels the pass. */
  address: string
}

const STORES: Record<string, SubscriptionStore | undefined> = {
  google: {
    name: 'Google Play',
    text: 'ggpay_subscription_manage',
    address: 'https://play.google.com/store/account/subscriptions',
  },
  itunes: {
    name: 'App Store',
    text: 'itunes_subscription_manage',
    address: 'https://apps.apple.com/account/subscriptions',
  },
}

/** The store of a pass; undefined if it was paid by card. */
export const storeOf = (pass: Pick<Subscription, 'kind'> | null) => STORES[pass?.kind ?? '']

/**
 * The store that goes on charging after the account is closed. The profile also contains it, if the subscription hasn't
 * loaded. A pass that the service hasn't credited yet was ordered in this phone's store.
 */
export function selectChargingStore(state: RootState) {
  const {subscription, monprofil} = state
  const known = storeOf(subscription.subscription) ?? storeOf({kind: String(monprofil.monprofil.typeabId)})
  return known ?? (selectPassIsOrdered(state) ? STORES[device.os === 'ios' ? 'itunes' : 'google'] : undefined)
}

/** Whether the member has cancelled the pass and confirmed it by e-mail. */
export const isEnding = (pass: Subscription | null) => Boolean(pass?.unsubscribeDateAsk && pass.unsubscribeDateConfirm)

/** The service sends its times in UTC. */
const timeOf = (date: string) => Date.parse(date.replace(' ', 'T').replace(/(T[\d:.]+)$/, '$1Z'))

/** Whether the member has asked to cancel the pass and can still confirm it, by the link in the e-mail. */
export function isUnconfirmed(pass: Subscription | null, now = Date.now()) {
  const {unsubscribeDateAsk: asked, unsubscribeDateConfirm: confirmed} = pass ?? {}
  return Boolean(asked) && !confirmed && now - timeOf(asked!) < 24 * HOUR
}

/**
 * Whether the pass can be cancelled now. That isn't possible from 24 hours before the day of its renewal until the end
 * of that day, in the member's time zone.
 */
export function mayStop(pass: Subscription | null, now = Date.now()) {
  if (!pass?.dateRebill) return false
  const renewal = dayjs(pass.dateRebill).startOf('day')
  return renewal.valueOf() - now >= 24 * HOUR || dayjs(now).isAfter(renewal, 'day')
}

/** Whether the pass is between its first hour and the end of its first 24 hours. */
export function isOnFirstDay({date_start}: Subscription, now = Date.now()) {
  if (!date_start) return false
  const hours = Math.trunc((now - timeOf(date_start)) / HOUR)
  return hours !== 0 && hours < 24
}
