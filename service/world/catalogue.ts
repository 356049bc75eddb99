import {planTexts} from './planTexts'
import {say, type Texts} from './texts'
import type {Member} from './types'

/** What members can buy: passes for a time, and packs that are used up. The app stores sell them under the same ids. */

export interface Plan {
  id: number
  /** Women have one kind of pass, men choose between two. */
  tier: 'plus' | 'ridez'
  /** A quarter of a month is a week. */
  months: number
  /** Euros. */
  price: number
  /** Percent off the price of single months. */
  discount?: number
  /** Sold only to those who are sent the offer: the price afterwards, and a free time before, "3D" for three days. */
  promotion?: {regularPrice: number; freeTrial?: string}
}

export const HALF_PRICE = 332

export const plans: Plan[] = [
  {id: 211, tier: 'plus', months: 0.25, price: 7.99},
  {id: 213, tier: 'plus', months: 1, price: 19.99},
  {id: 214, tier: 'plus', months: 3, price: 39.99, discount: 30},
  {id: 216, tier: 'plus', months: 6, price: 59.99, discount: 50},
  {id: 221, tier: 'ridez', months: 0.25, price: 11.99},
  {id: 223, tier: 'ridez', months: 1, price: 29.99},
  {id: 224, tier: 'ridez', months: 3, price: 62.99, discount: 30},
  {id: 226, tier: 'ridez', months: 6, price: 89.99, discount: 50},
  {id: HALF_PRICE, tier: 'plus', months: 1, price: 9.99, promotion: {regularPrice: 19.99}},
  {id: 333, tier: 'plus', months: 1, price: 0, promotion: {regularPrice: 19.99, freeTrial: '3D'}},
  {id: 334, tier: 'plus', months: 3, price: 29.99, promotion: {regularPrice: 39.99}},
]

export const planWith = (id: number | string) => plans.find(plan => plan.id === Number(id))

/** What a pass adds to the member's packs, by the month and by the week. */
export const allowances = {
  plus: {month: {boosts: 2, superInvitations: 3, backs: 5}, week: {boosts: 1, superInvitations: 1, backs: 2}},
  ridez: {month: {boosts: 5, superInvitations: 10, backs: 20}, week: {boosts: 2, superInvitations: 3, backs: 5}},
}

export const packKinds = ['back_profile', 'boost_profile', 'incognito', 'super_invitation'] as const

type PackKind = (typeof packKinds)[number]

export interface Pack {
  /** Contains the word by which the client knows what the pack holds. */
  id: string
  kind: PackKind
  /** Units; months of the incognito mode. */
  number: number
}

const unitNames: Record<Exclude<PackKind, 'incognito'> | 'super_like', Texts> = {
  boost_profile: {fr: 'boosts', en: 'boosts'},
  back_profile: {fr: 'retours', en: 'second chances'},
  super_invitation: {fr: 'super invitations', en: 'super invitations'},
  super_like: {fr: 'Super Likes', en: 'Super Likes'},
}

const packsOf = (kind: PackKind, numbers: number[]): Pack[] =>
  numbers.map(number => ({
    id: `${kind}_${number}`,
    kind,
    number,
  }))

export const packs: Pack[] = [
  ...packsOf('back_profile', [5, 10, 20]),
  ...packsOf('boost_profile', [2, 5, 10]),
  ...packsOf('incognito', [1, 3, 6]),
  ...packsOf('super_invitation', [5, 10, 20]),
]

const months = (number: number, language: string) =>
  new Intl.NumberFormat([language, 'en'], {style: 'unit', unit: 'month', unitDisplay: 'long'}).format(number)

export function packName({kind, number}: Pack, buyer: Member['sex'], language: string) {
  if (kind === 'incognito') return months(number, language)
  // A man sends super invitations, a woman Super Likes.
  const unit = kind === 'super_invitation' && buyer === 'woman' ? 'super_like' : kind
  return `${number} ${say(unitNames[unit], language)}`
}

export const packWith = (id: string) => packs.find(pack => pack.id === id)

interface Benefit {
  title: Required<Texts>
  subtitle?: Required<Texts>
  /** Marks for yes and no, or how many. */
  values: Record<string, boolean | number>
}

const {plus, ridez} = allowances

const numbers = (unit: keyof typeof plus.month) => ({
  plus: plus.month[unit],
  ridez: ridez.month[unit],
  plus_week: plus.week[unit],
  ridez_week: ridez.week[unit],
})

/** The comparison of the plans, a row each. */
export const benefits: Record<'man' | 'woman', Record<string, Benefit>> = {
  man: {
    advance_search: {title: planTexts.advancedSearch, values: {plus: true, ridez: true}},
    invitation: {title: planTexts.unlimitedInvitations, values: {plus: true, ridez: true}},
    boost_profile: {
      title: planTexts.boosts,
      subtitle: planTexts.atTheTop,
      values: numbers('boosts'),
    },
    super_invitation: {
      title: planTexts.superInvitations,
      subtitle: planTexts.readFirst,
      values: numbers('superInvitations'),
    },
    back_profile: {title: planTexts.secondChance, values: numbers('backs')},
    incognito: {title: planTexts.incognito, values: {plus: true, ridez: true}},
    badge_vip: {title: planTexts.badge, values: {plus: false, ridez: true}},
  },
  woman: {
    message: {title: planTexts.writeToAll, values: {basic: true, premium: true}},
    advance_search: {title: planTexts.advancedSearch, values: {basic: false, premium: true}},
    boost_profile: {
      title: planTexts.boosts,
      values: {basic: false, premium: plus.month.boosts},
    },
    incognito: {title: planTexts.incognito, values: {basic: false, premium: true}},
  },
}

export interface PromoCode {
  code: string
  plan: number
  /** Whether the service itself gives what the code promises. Other codes open an offer in the app store. */
  isGift: boolean
  heading: Texts
  subHeading: Texts
  benefits: Texts[]
}

export const promoCodes: PromoCode[] = [
  {
    code: 'SALAM50',
    plan: HALF_PRICE,
    isGift: false,
    heading: {fr: 'Votre premier mois à moitié prix', en: 'Your first month at half the price'},
    subHeading: {fr: 'Puis 19,99\u00a0€ par mois', en: 'Then €19.99 a month'},
    benefits: [
      {fr: 'Invitations illimitées', en: 'Unlimited invitations'},
      {fr: 'Sans engagement', en: 'Cancel at any time'},
    ],
  },
  {
    code: 'CADEAU',
    plan: 213,
    isGift: true,
    heading: {fr: 'Un mois offert', en: 'A month for free'},
    subHeading: {fr: 'Sans carte bancaire', en: 'No card needed'},
    benefits: [{fr: 'Tous les avantages pendant un mois', en: 'Every benefit for a month'}],
  },
]
