import type {IapProductItem} from '#/core/store/actions/purchases'

/** The dearest pack first; of two at one price, the one with the cheaper unit. */
export const sortPacks = (packs: IapProductItem[] = []) =>
  [...packs].sort((one, other) => Number(other.price) - Number(one.price) || one.unitPrice - other.unitPrice || 0)

/** A separator before one or two last digits starts the decimals; before three it groups thousands. */
const PRICE = /^([^\d-]*)(-?\d(?:[\d\s.,'’]*?\d)??)([.,]\d{1,2})?(\D*)$/

/** A store's price text in its parts; nothing for a text that is no price. */
export function splitPrice(text: string) {
  const [, before = '', integer, decimals = '', after = ''] = text.match(PRICE) ?? []
  const currency = `${before}${after}`.trim()
  if (!integer || !currency) return undefined
  return {integer, decimals: /[1-9]/.test(decimals) ? decimals : '', currency}
}
