import dayjs from 'dayjs'
import utc from 'dayjs/plugin/utc'

dayjs.extend(utc)

/** Converts a time from the service, which uses UTC, to the member's time zone. */
export function convertTimeLocale(time: string | null | undefined) {
  const moment = dayjs.utc(time || null)
  return moment.isValid() ? moment.local().format('YYYY-MM-DD HH:mm:ss') : ''
}

export function cmToFeet(centimetres: unknown) {
  if (typeof centimetres !== 'number' || !centimetres) return "0'00''"
  const feet = (centimetres * 0.3937) / 12
  const inches = Math.round((feet % 1) * 12)
  return inches === 12 ? `${Math.floor(feet) + 1}'0''` : `${Math.floor(feet)}'${inches}''`
}

export function cmToMeter(centimetres: unknown) {
  if (typeof centimetres !== 'number' || !centimetres) return '0m'
  return `${Math.floor(centimetres / 100)}m${centimetres % 100 || ''}`
}

export const kmToMiles = (kilometres: number | null | undefined) => (kilometres || 0) * 0.6214

export function roundToNearest(value: number | null | undefined, step = 1, direction = 'up') {
  if (!value) return 0
  if (!step) return value
  if (direction === 'up') return Math.ceil(value / step) * step
  return direction === 'down' ? Math.floor(value / step) * step : 0
}

/** The amount in a store price such as "9,99 €"; NaN for other formats. */
export function splitStringPrice(price: string | null | undefined) {
  const [amount = ''] = (price ?? '').split((price ?? '').slice(-1))
  const [whole, fraction] = amount.split(',')
  return Number(`${whole}.${fraction}`)
}

/** The percentage of the fields that are filled in. */
export function percentageMatchFieldGroupProfile(fields: string[], record: object) {
  const values = record as Record<string, unknown>
  const filled = fields.filter(field => {
    const value = values[field]
    return Array.isArray(value) ? value.length > 0 : value === 0 || Boolean(value)
  })
  return Math.floor((filled.length / fields.length) * 100)
}

/**
 * Calls back every second with the seconds that are left, and stops at 0. Returns the function that stops it earlier.
 */
export function countDownSecond(seconds: number, callback: (left: number) => void) {
  let left = seconds
  const timer = setInterval(() => {
    left -= 1
    if (left <= 0) clearInterval(timer)
    callback(left)
  }, 1000)
  return () => clearInterval(timer)
}

export const br2nl = (text: string) => text.replaceAll('<br/>', '\n')
