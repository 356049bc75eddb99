import type {IapProductItem} from '#/core/store/actions/purchases'
import {parsePrice} from '../prices'

/** The dearest pack first; of two at one price, the one with the cheaper unit. */
export const sortPacks = (packs: IapProductItem[] = []) =>
  [...packs].sort((one, other) => Number(other.price) - Number(one.price) || one.unitPrice - other.unitPrice || 0)

/** A pack's price in its parts, without decimals that are all zeros. */
export function splitPrice(text: string) {
  const parts = parsePrice(text)
  return parts && {...parts, decimals: /[1-9]/.test(parts.decimals) ? parts.decimals : ''}
}
