import {MAX_AGE, MIN_AGE} from '#/core/config/constants'
import {copyFields, copyLists, copyTexts, type Wire} from './record'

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

export function buildStatisticFromJson({STATISTICS, ACTIONS}: Wire): Statistic {
  const counters = STATISTICS as Wire
  const statistic = copyFields<Statistic>({}, counters, {
    contactRequest: 'contactrequest',
    message: 'message',
    messageService: 'messageservice',
    notifications: 'notifications',
  })
  const granted = {
    invitations_remain: 'invitations_remain',
    visit_profile_remain: 'visit_profile_remain',
    freeInvitation: 'free_invitations',
    freeVisitProfiles: 'free_visit_profiles',
  }
  copyFields(statistic, counters, granted, Boolean)
  copyLists(statistic, counters, {threadIds: 'threadIds'})
  return copyFields(statistic, (ACTIONS ?? {}) as Wire, {forceDownloadTivrel: 'force_download_tivrel'}, Boolean)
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

/** The service sends "no" as false, 0, "0" or an empty text. */
const isNo = (value: unknown) => !value || value === '0'

export function buildSubscriptionFromJson(abonnement: unknown): Subscription {
  if (isNo(abonnement)) return {}
  const wire = abonnement as Wire
  const subscription = copyFields<Subscription>({}, wire, {id: 'abonnement'})
  copyTexts(subscription, wire, {
    name: 'abo_name',
    dateRebill: 'date_rebill',
    kind: 'type',
    subscriptionTitle: 'subscription_title',
    date_start: 'date_start',
  })
  if (isNo(wire.stateDesabo)) return {...subscription, stateDesabo: false}
  return copyTexts(subscription, wire.stateDesabo as Wire, {
    unsubscribeDateAsk: 'dateDemande',
    unsubscribeDateConfirm: 'dateConfirmation',
  })
}

/** Whether the member's card is stored for the next payment. */
export interface PaymentInfo {
  date?: string
  uuid?: number
  value?: boolean
}

export function buildPaymentInfoFromJson(data: Wire): PaymentInfo {
  const info: PaymentInfo = {value: data.value === 1 || data.value === '1'}
  copyFields(info, data, {uuid: 'id_utilisateur'})
  return copyTexts(info, data, {date: 'date_update'})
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
