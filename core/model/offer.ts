import {copyFields, copyTexts, type Wire} from './record'

/** A paid plan or a promotion, as the plan screens show it. */
export interface Offer {
  id?: number
  title?: string
  amount?: number | string
  /** The price as a text, such as "9,99 €". */
  total?: string
  periodicity?: string
  headline?: string
  catcher?: string
  /** The offer is preselected. */
  popular?: boolean | number
  /** Only for plans: a text that contains the percentage. */
  discountPercent?: string
  /** Only for plans: the length in months; less than 1 for a week. */
  month?: number
  regularTotal?: string
  /** Only for promotions: "3D" is a free trial of three days. */
  freeTrial?: string
  creditCard?: {title?: string; subtitle?: string; benefits?: unknown}
}

const SHARED = {id: 'id', amount: 'amount', popular: 'popular'} as const
const SHARED_TEXTS = {
  title: 'title',
  total: 'total',
  periodicity: 'periodicity',
  headline: 'headline',
  catcher: 'catcher',
} as const

export function buildOfferFromJson(wire: Wire): Offer {
  const offer = copyFields<Offer>({}, wire, {...SHARED, month: 'month'})
  return copyTexts(offer, wire, {...SHARED_TEXTS, discountPercent: 'discount_percent'})
}

export function buildPromotionFromJson(wire: Wire): Offer {
  const offer = copyFields<Offer>({}, wire, {...SHARED, creditCard: 'creditcard'})
  return copyTexts(offer, wire, {...SHARED_TEXTS, regularTotal: 'regular_total', freeTrial: 'free_trial'})
}
