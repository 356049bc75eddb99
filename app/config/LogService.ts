import {deviceStorage} from '#/core/config/deviceStorage'
import {device} from '#/platform/device'
import {settings} from '#/platform/settings'
import {analytics} from '#/platform/vendors/analytics'
import {type AppStoreSubscription, attribution, type PlayStoreSubscription} from '#/platform/vendors/attribution'
import {splitCampaignName} from '../helpers/text/texts'
import {ANALYTIC_EVENTS} from './analyticEvents'
import {inProduction} from './environment'

export {ANALYTIC_EVENTS}

/** The tokens of the attribution events, for each system. */
export const ADJUST_EVENTS = settings.attributionEvents

/** Sent with the events, so that the receiving service recognises them as ours. */
export const ADJUST_CALLBACK_ACCESS_KEY = settings.attributionAccessKey

type AttributionEventName = keyof typeof ADJUST_EVENTS.android

/** The details that an event may have. None of them says who a member is or what someone wrote. */
interface EventParameters {
  amount?: number
  country?: unknown
  /** The member who recommended the app. */
  idUser?: string
  isRidezForMan?: string
  kindSubscription?: string
  /** A notification as JSON. Only its kind is sent. */
  payload?: string
}

interface Purchase {
  price: number | string
  currency: string
  transactionId?: string
  sku?: string
  /** Paid by card in the app, not through the app store. */
  credit?: boolean
}

const MAN = 1
const WOMAN = 2

const tokenOf = (event: AttributionEventName) => ADJUST_EVENTS[device.os][event]

async function memberId() {
  return (await deviceStorage.getItem('uuid')) ?? ''
}

async function campaignName() {
  const record = await deviceStorage.getItem('adjust_attribution')
  return record ? String(JSON.parse(record)?.campaign ?? '') : ''
}

/** Leaves out unknown parameters. */
function given(parameters: Record<string, string | undefined>) {
  return Object.fromEntries(Object.entries(parameters).filter((entry): entry is [string, string] => Boolean(entry[1])))
}

function withKindOnly({payload, ...parameters}: EventParameters): EventParameters {
  if (!payload) return parameters
  const notification = JSON.parse(payload)
  const {tag, notif_type} = notification.data ?? notification
  return {...parameters, payload: JSON.stringify({tag, notif_type})}
}

/**
 * An event without details of its own: only the member's callback id, and the advertisement that brought the member.
 */
async function trackPlainEvent(token: string, event: string, callbackId: string) {
  const parameters = {
    access_key: ADJUST_CALLBACK_ACCESS_KEY,
    event_name: event,
    platform: device.os,
    id_user: await memberId(),
    id_campaign: await campaignName(),
  }
  attribution.track({token, parameters: given(parameters), callbackId})
}

export class LoggingService {
  sendLogFirstLaunchEvent() {
    return inProduction(() => analytics.logEvent('FirstLaunch'))
  }

  sendLogAnalyticEvent(name: string, parameters: EventParameters = {}) {
    return inProduction(() => analytics.logEvent(name, withKindOnly(parameters)))
  }

  /** A subscription or an offer was paid. */
  sendSubscriptionEventAdjust({price, currency, transactionId, sku, credit}: Purchase, man: boolean) {
    return inProduction(async () => {
      const parameters = {
        access_key: ADJUST_CALLBACK_ACCESS_KEY,
        event_name: 'subscription',
        id_user: await memberId(),
        amount: String(price),
        currency: String(currency),
        platform: device.os,
        credit_card: credit ? 'Yes' : 'No',
        sku,
        id_campaign: await campaignName(),
      }
      attribution.track({
        token: tokenOf(man ? 'SUBSCRIPTION_MAN' : 'SUBSCRIPTION_WOMAN'),
        parameters: given(parameters),
        callbackId: 'subscription_callback',
        revenue: Number(price),
        currency,
        ...(transactionId && {transactionId}),
      })
    })
  }

  sendLogConfirmPayment(amount: number) {
    return inProduction(() => analytics.logEvent(ANALYTIC_EVENTS.CONFIRM_PAYMENT_AMOUNT, {amount}))
  }

  sendLogPaymentSucessEvent() {
    return inProduction(() => analytics.logEvent('confirmPayment'))
  }

  sendLogPaymentErrorEvent() {
    return inProduction(() => analytics.logEvent('errorPayment'))
  }

  noteRegistrationGender(gender: number) {
    return inProduction(() => analytics.setUserProperties({Gender_registration: gender === MAN ? 'Male' : 'Female'}))
  }

  sendLogConfirmRegisterEvent(campaign = 'regular-user', userId?: number | string, gender?: number) {
    return inProduction(async () => {
      const platform = device.os
      const isMan = gender === MAN
      if (userId) await analytics.setUserId(String(userId))
      if (gender) {
        await analytics.setUserProperties({
          gender: isMan ? 'Male' : 'Female',
          subscription: gender === WOMAN ? 'True' : 'False',
        })
      }
      const [, campaignId] = splitCampaignName(campaign)
      await analytics.logEvent(`inscription_${platform}`, {campaignid: String(campaignId)})

      const access_key = ADJUST_CALLBACK_ACCESS_KEY
      const origin = {id_user: userId ? String(userId) : '', id_campaign: campaign}
      const bySex = isMan ? 'man_register' : 'woman_register'
      attribution.track({
        token: tokenOf('REGISTRATION'),
        parameters: given({event_name: 'register', platform, access_key, ...origin}),
        callbackId: 'register_callback',
      })
      attribution.track({
        token: tokenOf(isMan ? 'MAN_REGISTRATION' : 'WOMAN_REGISTRATION'),
        parameters: given({event_name: bySex, access_key, ...origin}),
        callbackId: bySex,
      })
    })
  }

  /** Reports the store's own record of a subscription, which the attribution service verifies and follows. */
  sendIapEventAdjust(purchase: AppStoreSubscription | PlayStoreSubscription) {
    return inProduction(() => {
      if ('purchaseToken' in purchase) return attribution.trackPlayStoreSubscription(purchase)
      const salesRegion = device.locales()[0]?.countryCode
      attribution.trackAppStoreSubscription({...purchase, ...(salesRegion && {salesRegion})})
    })
  }

  sendIosFreeTrialEventAdjust() {
    return inProduction(async () => {
      if (device.os === 'ios') await trackPlainEvent(tokenOf('FREE_TRIAL'), 'free_trial', 'free_trial_callback')
    })
  }

  sendSubscriptionCancelledAdjust() {
    const token = tokenOf('SUBSCRIPTION_CANCELLED')
    return inProduction(() => trackPlainEvent(token, 'subscription_cancelled', 'subscription_cancel_callback'))
  }

  /** Reports whether an iPhone's owner allows apps to track them. */
  userTracking(accepted: boolean) {
    const {USER_ACCEPTED_TRACKING, USER_REFUSED_TRACKING} = ADJUST_EVENTS.ios
    const event = accepted ? 'accepted_tracking' : 'refused_tracking'
    const token = accepted ? USER_ACCEPTED_TRACKING : USER_REFUSED_TRACKING
    return inProduction(() => trackPlainEvent(token, event, `${event}_callback`))
  }

  /** Reports that a deleted account was restored. */
  reactivationUser() {
    return inProduction(async () => {
      const parameters = {event_name: 'reactivation', platform: device.os, id_campaign: await campaignName()}
      attribution.track({
        token: tokenOf('REACTIVATION'),
        parameters: given(parameters),
        callbackId: 'reactivation_callback',
      })
    })
  }
}

export const LogService = new LoggingService()

/** Reports the amount of a finished store purchase: the price of the chosen plan. */
export async function onSendEventTrackingPaymentAmount() {
  const amount = await deviceStorage.getItem('paymentAmount')
  if (!amount) return
  LogService.sendLogConfirmPayment(Number(amount))
  deviceStorage.removeItem('paymentAmount').catch(() => {})
}
