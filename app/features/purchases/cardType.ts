/** The first match wins. */
const BRANDS = [
  {brand: 'VISA', begins: /^4\d{5}/},
  {brand: 'MASTERCARD', begins: /^5[1-5]\d{4}/},
  {brand: 'AMEX', begins: /^3[47]\d{3}/},
  {brand: 'MAESTRO', begins: /^(5[0678]\d{4}|6\d{5})/},
] as const

/** Bounds included. These ranges lie within those of other brands. */
const RUPAY_RANGES = [
  [508500, 508999],
  [606985, 607984],
  [608001, 608500],
  [652150, 653149],
] as const

/** Whether the digits of a card number agree with its check digit (Luhn). */
function isCardNumber(text: string) {
  if (!/^[\d\s-]+$/.test(text)) return false
  const digits = text.replace(/\D/g, '').split('').reverse().map(Number)
  const sum = digits.reduce((total, digit, place) => {
    const counted = place % 2 ? digit * 2 : digit
    return total + (counted > 9 ? counted - 9 : counted)
  }, 0)
  return sum % 10 === 0
}

/** The brand of a complete card number; '' if the number is invalid or the brand unknown. */
export function getCardType(number: string) {
  if (!isCardNumber(number)) return ''
  const start = /^\d{6}/.test(number) ? Number(number.slice(0, 6)) : 0
  if (RUPAY_RANGES.some(([first, last]) => start >= first && start <= last)) return 'RUPAY'
  return BRANDS.find(({begins}) => begins.test(number))?.brand ?? ''
}
