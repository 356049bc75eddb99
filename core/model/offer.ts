import {copyFields, type Wire, type WireKeys} from './record'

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

const SHARED: WireKeys<Offer> = {
  texts: {title: 'title', total: 'total', periodicity: 'periodicity', headline: 'headline', catcher: 'catcher'},
  numbers: {id: 'id', popular: 'popular'},
  asSent: {amount: 'amount'},
}

export const buildOfferFromJson = (wire: Wire): Offer =>
  copyFields(copyFields<Offer>({}, wire, SHARED), wire, {
    texts: {discountPercent: 'discount_percent'},
    numbers: {month: 'month'},
  })

export const buildPromotionFromJson = (wire: Wire): Offer =>
  copyFields(copyFields<Offer>({}, wire, SHARED), wire, {
    texts: {regularTotal: 'regular_total', freeTrial: 'free_trial'},
    asSent: {creditCard: 'creditcard'},
  })
