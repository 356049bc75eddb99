import dayjs from 'dayjs'
import type {TextKey} from '#/app/config/appUtils'
import type {Subscription} from '#/core/model/account'

const HOUR = 3_600_000

const STORE_TEXTS: Record<string, TextKey | undefined> = {
  google: 'ggpay_subscription_manage',
  itunes: 'itunes_subscription_manage',
}

/** What was bought in a store is ended there: the text that says so, and none for any other pass. */
export const storeTextOf = (pass: Subscription | null) => STORE_TEXTS[pass?.kind ?? '']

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
