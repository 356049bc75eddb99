import {DistanceUnit, LengthUnit} from '#/core/config/constants'
import {cmToFeet, cmToMeter, kmToMiles} from '#/core/config/formatting'

/** `[low, high]`, or `[value]` for one thumb. The unit is that of the labels: years, centimetres or kilometres. */
export type RangeFieldValue = number[]

/** What a form may hold for a slider: the service also sends numbers as strings, and a single number without a list. */
export type StoredRange = readonly (number | string)[] | number | string | null | undefined

/** The numbers of a stored answer. Undefined if there is none: the service stores 0 for an unanswered question. */
export function numbersOf(stored: StoredRange, isSingle?: boolean): RangeFieldValue | undefined {
  const all = [stored].flat().map(Number)
  const numbers = isSingle ? all.slice(0, 1) : all
  return numbers.length === (isSingle ? 1 : 2) && numbers.every(number => number > 0) ? numbers : undefined
}

export interface Scale {
  min: number
  max: number
  /** The length of the bar. */
  size: number
}

/** How far from the start of the bar a value is drawn. */
export const offsetOf = (value: number, {min, max, size}: Scale) =>
  (size * (Math.min(Math.max(value, min), max) - min)) / (max - min)

/** The whole number at a position on the bar. Undefined beyond its ends. */
export function valueAt(offset: number, {min, max, size}: Scale) {
  const value = Math.round((offset / size) * (max - min) + min)
  return value >= min && value <= max ? value : undefined
}

export function getValue(value: number, unit = '') {
  if (unit === LengthUnit.Meter || unit === LengthUnit.Both) return cmToMeter(value)
  if (unit === LengthUnit.Feet) return cmToFeet(value)
  return `${unit === DistanceUnit.Miles ? Math.round(kmToMiles(value)) : value} ${unit}`.trim()
}

export const getSubValue = (value: number, unit = '') => (unit === LengthUnit.Both ? `(${cmToFeet(value)})` : '')

export const labelOf = (value: number, unit?: string, between = '\n') =>
  [getValue(Math.round(value), unit), getSubValue(Math.round(value), unit)].filter(Boolean).join(between)

const IN_EACH_NUMBER: string[] = [LengthUnit.Meter, LengthUnit.Feet, LengthUnit.Both]

/** An answer in one line: "25 - 40 ans", "1m60 - 1m75". */
export function rangeText(numbers: RangeFieldValue, unit = '') {
  if (IN_EACH_NUMBER.includes(unit)) return numbers.map(number => labelOf(number, unit, ' ')).join(' - ')
  return `${numbers.join(' - ')} ${unit}`.trim()
}
