import type {IapProductItem} from '#/core/store/actions/purchases'
import {parsePrice} from '../prices'

/** The most expensive pack first; of two at the same price, the one with the cheaper unit. */
export const sortPacks = (packs: IapProductItem[] = []) =>
  [...packs].sort((one, other) => Number(other.price) - Number(one.price) || one.unitPrice - other.unitPrice || 0)

/** Splits a pack's price into its parts, without decimals that are all zeros. */
export function splitPrice(text: string) {
  const parts = parsePrice(text)
  return parts && {...parts, decimals: /[1-9]/.test(parts.decimals) ? parts.decimals : ''}
}
