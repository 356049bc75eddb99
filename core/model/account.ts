import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {copyFields, isOne, isSet, section, type Wire, type WireKeys} from './record'

/** The member's counters. */
export interface Statistic {
  contactRequest?: number
  message?: number
  /** Unread messages from the service's team; the messages tab adds them to `message`. */
  messageService?: number
  notifications?: number
  invitations_remain?: number
  visit_profile_remain?: number
  threadIds?: number[]
  freeInvitation?: number
  freeVisitProfiles?: number
  /** The member must install the new app. */
  forceDownloadTivrel?: boolean | number
}

const COUNTERS: WireKeys<Statistic> = {
  numbers: {
    contactRequest: 'contactrequest',
    message: 'message',
    messageService: 'messageservice',
    notifications: 'notifications',
  },
  numberLists: {threadIds: 'threadIds'},
}

const GRANTED: WireKeys<Statistic> = {
  numbers: {
    invitations_remain: 'invitations_remain',
    visit_profile_remain: 'visit_profile_remain',
    freeInvitation: 'free_invitations',
    freeVisitProfiles: 'free_visit_profiles',
  },
}

const ORDERS: WireKeys<Statistic> = {numbers: {forceDownloadTivrel: 'force_download_tivrel'}}

export function buildStatisticFromJson({STATISTICS, ACTIONS}: Wire): Statistic {
  const counters = STATISTICS as Wire
  const statistic = copyFields<Statistic>({}, counters, COUNTERS)
  copyFields(statistic, counters, GRANTED, isSet)
  return copyFields(statistic, (ACTIONS ?? {}) as Wire, ORDERS, isSet)
}

/** The member's current paid pass; an empty record if there is none. */
export interface Subscription {
  name?: string
  id?: number | string
  dateRebill?: string
  /** "google", "itunes", "stripe" … */
  kind?: string
  /** False if no cancellation was requested; otherwise the two dates below are set. */
  stateDesabo?: false
  unsubscribeDateAsk?: string
  unsubscribeDateConfirm?: string
  subscriptionTitle?: string
  date_start?: string
}

const SUBSCRIPTION: WireKeys<Subscription> = {
  texts: {
    name: 'abo_name',
    dateRebill: 'date_rebill',
    kind: 'type',
    subscriptionTitle: 'subscription_title',
    date_start: 'date_start',
  },
  asSent: {id: 'abonnement'},
}

const CANCELLATION: WireKeys<Subscription> = {
  texts: {unsubscribeDateAsk: 'dateDemande', unsubscribeDateConfirm: 'dateConfirmation'},
}

export function buildSubscriptionFromJson(abonnement: unknown): Subscription {
  const wire = section(abonnement)
  if (!wire) return {}
  const subscription = copyFields<Subscription>({}, wire, SUBSCRIPTION)
  if (!isSet(wire.stateDesabo)) return {...subscription, stateDesabo: false}
  return copyFields(subscription, wire.stateDesabo as Wire, CANCELLATION)
}

/** Whether the member's card is stored for the next payment. */
export interface PaymentInfo {
  date?: string
  uuid?: number
  value?: boolean
}

export function buildPaymentInfoFromJson(data: Wire): PaymentInfo {
  return copyFields<PaymentInfo>({value: isOne(data.value)}, data, {
    texts: {date: 'date_update'},
    numbers: {uuid: 'id_utilisateur'},
  })
}

/**
 * The news that the member gets by e-mail, by push and inside the app; each is an on/off value as sent by the service.
 */
export interface Preference {
  emailContactRequestAccepted?: boolean | number
  emailContactRequestReceived?: boolean | number
  emailMessage?: boolean | number
  emailProfiles?: boolean | number
  emailSmile?: boolean | number
  emailVisit?: boolean | number
  /** Only members with a photo may make contact. */
  onlyPict?: boolean | number
  pushOfflineContactRequestAccepted?: boolean | number
  pushOfflineContactRequestReceived?: boolean | number
  pushOfflineMessage?: boolean | number
  pushOfflineSmile?: boolean | number
  pushOfflineVisit?: boolean | number
  pushOnlineContactRequestAccepted?: boolean | number
  pushOnlineContactRequestReceived?: boolean | number
  pushOnlineMessage?: boolean | number
  pushOnlineSmile?: boolean | number
  pushOnlineVisit?: boolean | number
}

/** The ages of the members who may contact this one. */
export class AgeFilter {
  enable = false
  ageStart: number = MIN_AGE
  ageEnd: number = MAX_AGE
}
