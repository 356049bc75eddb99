import {device} from '../device'
import {deviceState} from '../simulation'
import type {StoreProduct} from './storeBilling'

type Period = 'P1W' | 'P1M' | 'P3M' | 'P6M'

/**
 * What the simulated store sells, in euros: the passes and packs that the service knows, under the same ids. Some passes
 * have another price from their first renewal on.
 */
const PASSES: Record<string, [price: number, period: Period, renewal?: number]> = {
  211: [7.99, 'P1W'],
  213: [19.99, 'P1M'],
  214: [39.99, 'P3M'],
  216: [59.99, 'P6M'],
  221: [11.99, 'P1W'],
  223: [29.99, 'P1M'],
  224: [62.99, 'P3M'],
  226: [89.99, 'P6M'],
  332: [9.99, 'P1M', 19.99],
  333: [0, 'P1M', 19.99],
  334: [29.99, 'P3M', 39.99],
}

const PACKS: Record<string, number> = {
  back_profile_5: 2.99,
  back_profile_10: 4.99,
  back_profile_20: 8.99,
  boost_profile_2: 4.99,
  boost_profile_5: 9.99,
  boost_profile_10: 16.99,
  incognito_1: 12.99,
  incognito_3: 29.99,
  incognito_6: 49.99,
  super_invitation_5: 4.99,
  super_invitation_10: 8.99,
  super_invitation_20: 14.99,
}

const RATES = {EUR: 1, GBP: 0.85, USD: 1.1}

/** Of the member's account at the store. */
export const currency = deviceState<keyof typeof RATES>('storeBilling.currency', 'EUR')

/** As in a real store, a price ends in 99 in every currency. */
const converted = (euros: number) => euros && (Math.ceil(euros * RATES[currency.get()]) * 100 - 1) / 100

const inMicros = (price: number) => String(Math.round(price * 1_000_000))

function priced(productId: string, euros: number): StoreProduct {
  const price = converted(euros)
  const [{languageTag = 'fr-FR'} = {}] = device.locales()
  const localizedPrice = new Intl.NumberFormat(languageTag, {style: 'currency', currency: currency.get()}).format(price)
  return {productId, price: String(price), currency: currency.get(), localizedPrice}
}

export const isPack = (productId: string) => Object.hasOwn(PACKS, productId)

export const priceTextOf = (productId: string) =>
  priced(productId, PACKS[productId] ?? PASSES[productId]?.[0] ?? 0).localizedPrice ?? ''

export function packOnSale(productId: string): StoreProduct[] {
  const price = PACKS[productId]
  if (price === undefined) return []
  const pack = priced(productId, price)
  if (device.os === 'ios') return [pack]
  return [{...pack, oneTimePurchaseOfferDetails: {priceAmountMicros: inMicros(converted(price))}}]
}

const UNITS = {W: 'WEEK', M: 'MONTH'} as const

/** iPhones state how long a pass lasts. Android sells it in plans that are named after their length. */
export function passOnSale(productId: string): StoreProduct[] {
  const [price, period, renewal] = PASSES[productId] ?? []
  if (price === undefined || !period) return []
  if (device.os === 'ios') {
    const unit = UNITS[period.at(-1) as keyof typeof UNITS]
    const subscriptionPeriod = {unit, numberOfUnits: Number(period[1])}
    const introductory = renewal !== undefined && {introductoryPrice: converted(price)}
    return [{...priced(productId, renewal ?? price), ...introductory, subscriptionPeriod}]
  }
  const phaseAt = (euros: number) => ({
    priceAmountMicros: inMicros(converted(euros)),
    priceCurrencyCode: currency.get(),
    formattedPrice: priced(productId, euros).localizedPrice ?? '',
  })
  const offer = {
    basePlanId: period.toLowerCase(),
    offerToken: `offer-${productId}`,
    pricingPhases: {pricingPhaseList: [phaseAt(price), ...(renewal === undefined ? [] : [phaseAt(renewal)])]},
  }
  return [{productId, subscriptionOfferDetails: [offer]}]
}
