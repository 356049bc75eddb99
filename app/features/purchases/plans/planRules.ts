import type {IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {priceText} from '../billing/storePrices'
import {getDailyPrice, getMonthlyPrice, getWeeklyPrice, getYearlyPrice, percentageIn} from '../prices'

export type LimitType = 'invitation' | 'visit' | 'acceptInvitation'

export interface SubscriptionRouteParams {
  /** The limit that the member has met. */
  limitType?: LimitType
  /** With either of these, the way back leads to the Discovery tab. */
  fromTabSearch?: boolean
  fromTabDiscovery?: boolean
  /** The member comes from the comparison of the plans, and may still change between them. */
  showSwitchPlan?: boolean
}

/** The length of the best offer, in months. */
export const default6Month = 6

export const planNameKey = (isRidez: boolean) =>
  isRidez ? 'description_5_choose_plan_subcriptions' : 'description_4_choose_plan_subcriptions'

/** The offer that is chosen before the member chooses. */
export function defaultOffer(offers: IapSubscriptionOffer[]) {
  const offer = offers.find(({popular}) => popular) ?? offers.find(({periodNumber}) => periodNumber === default6Month)
  return Number(offer?.id) ? offer : undefined
}

/** The shortest first. */
const PRICE_PER = {day: getDailyPrice, week: getWeeklyPrice, month: getMonthlyPrice, year: getYearlyPrice}

/** Prices are compared by the shortest period that any of the offers has. */
export const commonPeriod = (offers: IapSubscriptionOffer[]) =>
  Object.keys(PRICE_PER).find(period => offers.some(({periodicity}) => periodicity === period)) ?? 'year'

/** What an offer costs in a period; nothing for one that the store doesn't sell. */
export function periodPrice({pricePerPeriod, periodicity, currency}: IapSubscriptionOffer, period: string) {
  if (!currency) return undefined
  const price = PRICE_PER[period as keyof typeof PRICE_PER]?.(pricePerPeriod, periodicity) ?? 0
  return priceText(price, currency, true)
}

/** "Save 30%" in its two lines; nothing where one of them is missing. */
export function splitDiscount(text = '') {
  const percentage = percentageIn(text)
  const lead = percentage && text.slice(0, text.indexOf(percentage)).trim()
  return lead ? {lead, percentage} : undefined
}

/** The price by the month of the longest offer, if the store has told one. */
export function lowestMonthlyPrice(offers: IapSubscriptionOffer[]) {
  const [longest] = offers.filter(({month}) => month).sort((one, other) => other.month! - one.month!)
  return longest?.localizedPricePerPeriod
}
