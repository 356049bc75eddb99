import type {Offer} from '#/core/model/offer'
import type {CardError} from '#/platform/payments/cardPayment'

/** A pass or a pack, priced by the store. */
export interface CardItem {
  id?: string | number
  /** "subs" or "subscription" for a pass. */
  type?: string
  price?: number | string
  currency?: string
  localizedPrice?: string
  renewalPrice?: string
  periodNumber?: number
  periodicity?: string
  /** Packs only. */
  name?: string
}

export interface CardPaymentParams {
  paymentInfo: CardItem
  /** The promotion's texts, if the item is the promoted offer. */
  promoInfo?: Offer['creditCard'] | null
  offerDiscountPercent?: string
  /** The purchase was started from a promo code or a sale. */
  isPromoEmptyInfor?: boolean
  externalTransactionToken?: string
}

export const isPass = ({type}: CardItem) => type === 'subs' || type === 'subscription'

/** A free trial only stores the card. */
export const isFreeTrial = ({price}: CardItem) => price === 0

/** Whether cards of the country need a postal code, which adds a row to the form. */
export const hasTallForm = (country: string) => ['GB', 'UK', 'US', 'CA'].includes(country)

/** What the error line shows: one of our texts by its key, or the provider's own message. */
export type CardProblem = {key: string} | {text: string}

const DECLINES: Record<string, string> = {
  insufficient_funds: 'stripe_insufficient_funds',
  stripe_balance_insufficient: 'stripe_balance_insufficient',
}

export function problemOf({code, type, localizedMessage, declineCode = ''}: CardError): CardProblem {
  const key = DECLINES[declineCode]
  if (key) return {key}
  if (type === 'card_error' && localizedMessage) return {text: localizedMessage}
  return {key: code === 'Canceled' ? 'card_payment_not_confirmed' : 'error_try_again'}
}

const LONGEST_FAILURE = 50

/** For the service's records. */
export function failureText({code, declineCode, localizedMessage, type}: CardError) {
  const parts = [code || declineCode || 'Unknown', localizedMessage || type]
  return parts.filter(Boolean).join(' - ').slice(0, LONGEST_FAILURE)
}
