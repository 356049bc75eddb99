import type {IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {priceText} from '../billing/storePrices'
import {getDailyPrice, getMonthlyPrice, getWeeklyPrice, getYearlyPrice, percentageIn} from '../prices'

export type LimitType = 'invitation' | 'visit' | 'acceptInvitation'

export interface SubscriptionRouteParams {
  /** The limit that the member has reached. */
  limitType?: LimitType
  /** With either of these, closing the screen leads to the Discovery tab. */
  fromTabSearch?: boolean
  fromTabDiscovery?: boolean
  /** The member comes from the comparison of the plans, and may still change between them. */
  showSwitchPlan?: boolean
}

/** The length of the best offer, in months. */
export const default6Month = 6

export const planNameKey = (isRidez: boolean) =>
  isRidez ? 'description_5_choose_plan_subcriptions' : 'description_4_choose_plan_subcriptions'

const TILES_WITH_SWITCH = 3

/** The offers that have a tile on the page where the member can still change the plan. */
export const besideSwitch = (offers: IapSubscriptionOffer[]) => offers.slice(0, TILES_WITH_SWITCH)

const longestOf = (offers: IapSubscriptionOffer[]) =>
  offers.filter(({month}) => month).sort((one, other) => other.month! - one.month!)[0]

/** The offer that is selected by default. */
export function defaultOffer(offers: IapSubscriptionOffer[]) {
  const isBest = ({periodNumber}: IapSubscriptionOffer) => periodNumber === default6Month
  const offer = offers.find(({popular}) => popular) ?? offers.find(isBest) ?? longestOf(offers)
  return Number(offer?.id) ? offer : undefined
}

/** How long an offer runs, and the key of the unit's name. */
export function durationOf({periodNumber, amount, periodicity = ''}: IapSubscriptionOffer) {
  const count = periodNumber || amount
  return {count, unit: periodicity === 'month' && Number(count) > 1 ? 'months' : periodicity}
}

/** The shortest first. */
const PRICE_PER = {day: getDailyPrice, week: getWeeklyPrice, month: getMonthlyPrice, year: getYearlyPrice}

/** The shortest period of any of the offers, by which all prices are compared. */
export const commonPeriod = (offers: IapSubscriptionOffer[]) =>
  Object.keys(PRICE_PER).find(period => offers.some(({periodicity}) => periodicity === period)) ?? 'year'

/** The price of an offer for a period; undefined for an offer that the store doesn't sell. */
export function periodPrice({pricePerPeriod, periodicity, currency}: IapSubscriptionOffer, period: string) {
  if (!currency) return undefined
  const price = PRICE_PER[period as keyof typeof PRICE_PER]?.(pricePerPeriod, periodicity) ?? 0
  return priceText(price, currency, true)
}

/** Splits "Save 30%" into its two lines; undefined if one of them is missing. */
export function splitDiscount(text = '') {
  const percentage = percentageIn(text)
  const lead = percentage && text.slice(0, text.indexOf(percentage)).trim()
  return lead ? {lead, percentage} : undefined
}

/** The monthly price of the longest offer, if the store has its price. */
export const lowestMonthlyPrice = (offers: IapSubscriptionOffer[]) => longestOf(offers)?.localizedPricePerPeriod
