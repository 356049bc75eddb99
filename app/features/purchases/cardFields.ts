export const checkCbNumber = (number?: string | null) => Boolean(number) && number!.length <= 16
export const checkCVVbNumber = (code?: string | null) => Boolean(code) && code!.length <= 4

/**
 * Ranges of first digits, bounds included, and for some brands the length of the whole number. The first match wins.
 */
const BRANDS: {name: string; from: number; to: number; length?: number}[] = [
  {name: 'Visa', from: 4, to: 4},
  {name: 'Mastercard', from: 51, to: 55, length: 16},
  {name: 'Mastercard', from: 2221, to: 2720, length: 16},
  {name: 'AMEX', from: 34, to: 34},
  {name: 'AMEX', from: 37, to: 37},
  {name: 'Discover', from: 6011, to: 6011},
  {name: 'Discover', from: 622126, to: 622925},
  {name: 'Discover', from: 644, to: 649},
  {name: 'Discover', from: 65, to: 65},
  {name: 'Diners', from: 36, to: 36},
  {name: 'mastercard', from: 51, to: 55},
  {name: 'Diners - Carte Blanche', from: 300, to: 305},
  {name: 'JCB', from: 3528, to: 3589},
]

/** The brand of a card while its number is being typed; '' until it can be determined. */
export function GetCardType(number?: string | null) {
  const digits = number?.match(/^\d+/)?.[0] ?? ''
  const isWhole = digits === number
  const brand = BRANDS.find(({from, to, length}) => {
    const start = Number(digits.slice(0, String(from).length))
    return start >= from && start <= to && (!length || (isWhole && digits.length === length))
  })
  return brand?.name ?? ''
}
