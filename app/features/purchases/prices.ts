type Period = 'day' | 'week' | 'month' | 'year'

/** How many of the first period make one of the second. A month counts as four weeks and as thirty days. */
const PER: Record<Period, Partial<Record<Period, number>>> = {
  day: {week: 7, month: 30, year: 365},
  week: {month: 4, year: 52},
  month: {year: 12},
  year: {},
}

const isPeriod = (text = ''): text is Period => Object.hasOwn(PER, text)

/** Converts the price of one period to that of another. With an unknown period the price stays as it is. */
function convert(price: number | null | undefined, from: string | undefined, to: Period) {
  if (!price) return 0
  if (!isPeriod(from)) return price
  const parts = PER[to][from]
  return parts ? price / parts : price * (PER[from][to] ?? 1)
}

export const getDailyPrice = (price?: number | null, period?: string) => convert(price, period, 'day')
export const getWeeklyPrice = (price?: number | null, period?: string) => convert(price, period, 'week')
export const getMonthlyPrice = (price?: number | null, period?: string) => convert(price, period, 'month')
export const getYearlyPrice = (price?: number | null, period?: string) => convert(price, period, 'year')

/** The first number in a price text, and the text around it. */
export function extractMoney(price: string) {
  const amount = price.match(/\d+([.,]\d+)?/)?.[0]
  const currency = amount && price.replace(amount, '')
  return currency ? {amount, currency} : undefined
}

export const getCurrencySymbol = (price: string) => price.replace(/[\d., ]/g, '')

/** A separator before one or two last digits starts the decimals; before three it groups thousands. */
const PRICE = /^([^\d-]*)(-?\d(?:[\d\s.,'’]*?\d)??)([.,]\d{1,2})?(\D*)$/

/**
 * Splits a price text into its parts, of which the first or the last is the currency; undefined if the text is no
 * price.
 */
export function parsePrice(text: string) {
  const [, before = '', integer, decimals = '', after = ''] = text.match(PRICE) ?? []
  return integer && `${before}${after}`.trim() ? {before, integer, decimals, after} : undefined
}

/** The "30%" of "Save 30%". */
export const percentageIn = (text = '') => text.split(' ').find(word => word.includes('%'))
