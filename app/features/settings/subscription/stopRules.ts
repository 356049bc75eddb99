import dayjs from 'dayjs'
import type {TextKey} from '#/app/helpers/appUtils'
import type {Subscription} from '#/core/model/account'
import type {RootState} from '#/core/store/rootReducer'

const HOUR = 3_600_000

/** What was bought in a store is ended there. */
export interface SubscriptionStore {
  name: string
  /** Says whose the pass is. */
  text: TextKey
  /** Where the member ends it. */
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

/** None for a pass that was paid by card. */
export const storeOf = (pass: Pick<Subscription, 'kind'> | null) => STORES[pass?.kind ?? '']

/** The profile knows it too, should the subscription not have come. */
export const selectStore = ({subscription, monprofil}: RootState) =>
  storeOf(subscription.subscription) ?? storeOf({kind: String(monprofil.monprofil.typeabId)})

/** The member asked to stop, and confirmed it by e-mail. */
export const isEnding = (pass: Subscription | null) => Boolean(pass?.unsubscribeDateAsk && pass.unsubscribeDateConfirm)

/** A pass can't be stopped from 24 hours before the day of its renewal until that day is over, in the member's time. */
export function mayStop(pass: Subscription | null, now = Date.now()) {
  if (!pass?.dateRebill) return false
  const renewal = dayjs(pass.dateRebill).startOf('day')
  return renewal.valueOf() - now >= 24 * HOUR || dayjs(now).isAfter(renewal, 'day')
}

/** From the end of its first hour to the end of its first day. The service writes `date_start` in UTC. */
export function isOnFirstDay({date_start}: Subscription, now = Date.now()) {
  if (!date_start) return false
  const started = Date.parse(date_start.replace(' ', 'T').replace(/(T[\d:.]+)$/, '$1Z'))
  const hours = Math.trunc((now - started) / HOUR)
  return hours !== 0 && hours < 24
}
