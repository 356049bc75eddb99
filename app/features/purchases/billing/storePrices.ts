import {translator} from '#/app/helpers/appUtils'
import type {Offer} from '#/core/model/offer'
import type {
  IapProductCatalogue,
  IapProductItem,
  IapSubscriptionOffer,
  PackKind,
  ProductListEntry,
} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import type {StoreProduct} from '#/platform/payments/storeBilling'

/** The first word found in a pack's id says what the pack contains. The id of a pass has none of them. */
const kinds: [word: string, group: keyof IapProductCatalogue, kind: PackKind][] = [
  ['boost', 'boost_profile', 'boost'],
  ['back', 'back_profile', 'back'],
  ['super_invitation', 'super_invitation', 'superInvitation'],
  ['incognito', 'incognito', 'incognito'],
]

const rowOf = (productId: string) => kinds.find(([word]) => productId.includes(word))

export const packKindOf = (productId: string) => rowOf(productId)?.[2]

const MICROS = 1_000_000

/** Prices are formatted in the app's language, with the device's region if the device has the same language. */
function priceLocale() {
  const {writtenLanguage} = translator
  const own = device.locales().find(({languageTag}) => languageTag.split('-')[0] === writtenLanguage)
  return own?.languageTag ?? writtenLanguage
}

const inCents = (price: number) => Number((price * 100).toFixed(2))
const cutToCents = (price: number) => Math.trunc(inCents(price)) / 100

/** `keepsCents` writes ".00" too, so that prices in a list have the same form. */
export function priceText(price: number, currency: string, keepsCents = false) {
  const amount = Math.round(inCents(price)) / 100
  const whole = !keepsCents && Number.isInteger(amount) && {minimumFractionDigits: 0, maximumFractionDigits: 0}
  return new Intl.NumberFormat(priceLocale(), {style: 'currency', currency, ...whole}).format(amount)
}

/**
 * What the member is charged. Formatted here, because the store uses the store account's language and may write a word
 * for "free".
 */
const chargeText = (price: unknown, currency: string | undefined, storeText = '') =>
  Number(price) && currency ? priceText(Number(price), currency, true) : storeText

/** In the currency's main unit, such as euros. */
export const priceOfPack = ({oneTimePurchaseOfferDetails, price}: StoreProduct) =>
  Number(oneTimePurchaseOfferDetails?.priceAmountMicros) / MICROS || price || 0

/** Of a promoted pack only the id is known. */
export type PackEntry = Pick<ProductListEntry, 'id'> & Partial<ProductListEntry>

function packItem({id, name = '', number}: PackEntry, product: StoreProduct & {currency: string}): IapProductItem {
  const {currency} = product
  const price = priceOfPack(product)
  const localizedPrice = chargeText(price, currency, product.localizedPrice)
  const unitPrice = Number(price) / Number(number) || 0
  const localizedUnitPrice = priceText(cutToCents(unitPrice), currency)
  return {id, name, price, currency, localizedPrice, unitPrice, localizedUnitPrice, count: number || 1}
}

/**
 * The packs grouped by what they contain, with their prices. Packs that the member's store doesn't sell are left out.
 */
export function priceCatalogue(entries: PackEntry[], products: StoreProduct[]) {
  const catalogue: IapProductCatalogue = {back_profile: [], boost_profile: [], incognito: [], super_invitation: []}
  for (const entry of entries) {
    const product = products.find(({productId}) => productId === entry.id)
    if (!product?.currency) continue
    const group = rowOf(entry.id)?.[1] ?? 'other'
    catalogue[group] = [...(catalogue[group] ?? []), packItem(entry, {...product, currency: product.currency})]
  }
  return catalogue
}

/** The first pack of the kind that a product belongs to. */
export function getDataObjectProductionIAP(productId: string, catalogue: IapProductCatalogue) {
  const group = Object.entries(catalogue).find(([name]) => productId.includes(name.split('_')[0]!))
  return group?.[1][0] as IapProductItem | undefined
}

const periods: Record<string, {unit: string; period: number}> = {
  p1w: {unit: 'week', period: 1},
  p1we: {unit: 'week', period: 1},
  p1m: {unit: 'month', period: 1},
  p3m: {unit: 'month', period: 3},
  p6m: {unit: 'month', period: 6},
  p1y: {unit: 'year', period: 1},
}

/** The duration of a pass, from the id of its base plan at Google Play. */
export const getSubscriptionPeriodAndroid = (basePlanId = '') =>
  periods[basePlanId.toLowerCase()] ?? {unit: 'month', period: 1}

/**
 * A pass may begin with a free trial. `from` says whether the price is that of the trial or that of the first paid
 * phase.
 */
export function androidPass(
  {subscriptionOfferDetails}: StoreProduct,
  from: 'first phase' | 'first paid phase' = 'first phase',
) {
  const [offer] = subscriptionOfferDetails ?? []
  const phases = offer?.pricingPhases.pricingPhaseList ?? []
  const paid = from === 'first paid phase' ? phases.find(phase => Number(phase.priceAmountMicros) > 0) : undefined
  const phase = paid ?? phases[0]
  if (!offer || !phase) return undefined
  const {unit, period} = getSubscriptionPeriodAndroid(offer.basePlanId)
  const priceOf = ({priceAmountMicros}: typeof phase) => Number(priceAmountMicros) / MICROS || 0
  const textOf = (charged: typeof phase) =>
    chargeText(priceOf(charged), charged.priceCurrencyCode, charged.formattedPrice)
  const price = priceOf(phase)
  return {
    currency: phase.priceCurrencyCode,
    localizedPrice: textOf(phase),
    renewalPrice: phases.length > 1 ? textOf(phases.at(-1)!) : undefined,
    offerToken: offer.offerToken,
    price,
    periodNumber: period,
    periodicity: unit,
    pricePerPeriod: price / period,
  }
}

function iosPass({subscriptionPeriod, introductoryPrice, ...product}: StoreProduct, isPromoted?: boolean) {
  const regular = Number(product.price) || 0
  const price = (isPromoted && introductoryPrice) || regular
  const {currency = 'EUR'} = product
  const localizedPrice = chargeText(price, product.currency, product.localizedPrice)
  const renewalPrice =
    introductoryPrice === undefined ? undefined : chargeText(regular, product.currency, product.localizedPrice)
  const {unit = 'MONTH', numberOfUnits = 0} = subscriptionPeriod ?? {}
  // The App Store may give a period of weeks in days.
  const isInDays = unit === 'DAY' && numberOfUnits > 0
  const periodNumber = isInDays ? numberOfUnits / 7 : numberOfUnits
  const periodicity = isInDays ? 'week' : unit.toLowerCase()
  const pricePerPeriod = cutToCents(price / (periodNumber || 1))
  return {currency, localizedPrice, renewalPrice, price, periodNumber, periodicity, pricePerPeriod}
}

/** The service's offers with the prices of the member's store; one that isn't sold there stays as it is. */
export function priceOffers(offers: Offer[], products: StoreProduct[]): IapSubscriptionOffer[] {
  return offers.map(offer => {
    const product = products.find(({productId}) => Number(productId) === Number(offer.id))
    const pass = product && (device.os === 'ios' ? iosPass(product) : androidPass(product))
    if (!pass) return offer
    const localizedPricePerPeriod = priceText(pass.pricePerPeriod, pass.currency)
    return {...offer, ...pass, id: String(offer.id), localizedPricePerPeriod}
  })
}

/** A promoted pass at the price that the member will pay for it. */
export function pricePromotedPass(product: StoreProduct): IapSubscriptionOffer | undefined {
  const pass = device.os === 'ios' ? iosPass(product, true) : androidPass(product, 'first paid phase')
  return pass && {...pass, id: product.productId, pricePerPeriod: pass.price / (pass.periodNumber || 1)}
}
