/*
 * Checks the conversions of times, heights, distances, prices and profile percentages, mainly with
 * tables of inputs and expected results. The tables also pin what unusable input gives: an empty
 * text, a zero height or NaN, depending on the function. The countdown runs on fake timers, so no
 * real seconds pass.
 */
import {
  cmToFeet,
  cmToMeter,
  convertTimeLocale,
  countDownSecond,
  kmToMiles,
  percentageMatchFieldGroupProfile,
  roundToNearest,
  splitStringPrice,
} from './formatting'

test.each([
  ['2024-01-15 23:30:00', '2024-01-15T23:30:00Z'],
  ['2024-07-15 10:05:09', '2024-07-15T10:05:09Z'],
  ['2024-07-15T10:05:09+05:00', '2024-07-15T05:05:09Z'],
])('the service’s time %s is converted to the time zone of the device', (time, moment) => {
  const shown = convertTimeLocale(time)
  expect(shown).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)
  // The shown text has no offset, so `new Date` reads it as local time, and the comparison holds
  // in whatever time zone the tests run.
  expect(new Date(shown.replace(' ', 'T'))).toEqual(new Date(moment))
})

test.each(['', null, undefined, 'soon'])('%j gives no time', time => {
  expect(convertTimeLocale(time)).toBe('')
})

// 182 cm is 5.971 feet, and the remainder of 11.65 inches rounds to 12, which must carry over to
// 6'0'' and not show as 5'12''.
test.each([
  [175, "5'9''", '1m75'],
  [160, "5'3''", '1m60'],
  [152, "5'0''", '1m52'],
  [182, "6'0''", '1m82'],
  [200, "6'7''", '2m'],
  [205, "6'9''", '2m5'],
  [0, "0'00''", '0m'],
  ['175', "0'00''", '0m'],
])('a height of %j cm', (height, feet, metres) => {
  expect([cmToFeet(height), cmToMeter(height)]).toEqual([feet, metres])
})

test('distances', () => {
  expect(kmToMiles(100)).toBeCloseTo(62.14)
  expect(roundToNearest(23, 5)).toBe(25)
  expect(roundToNearest(1999, 1000, 'down')).toBe(1000)
  expect([roundToNearest(7, 0), roundToNearest(0, 5), roundToNearest(undefined), roundToNearest(7, 5, 'left')]).toEqual(
    [7, 0, 0, 0],
  )
})

test.each([
  ['9,99€', 9.99],
  ['12,50 €', 12.5],
  ['$9.99', Number.NaN],
  ['', Number.NaN],
])('the price %j', (price, amount) => {
  expect(splitStringPrice(price)).toBe(amount)
})

test('the percentage of a section counts filled fields, including a 0 and lists with entries', () => {
  const fields = ['name', 'children', 'origin', 'sports', 'city', 'veil']
  const record = {name: 'Amina', children: 0, origin: [3], sports: [], city: '', veil: null}
  expect(percentageMatchFieldGroupProfile(fields, record)).toBe(50)
  // Two of three fields are filled, and 66.67 is rounded down to 66.
  expect(percentageMatchFieldGroupProfile(['name', 'children', 'city'], record)).toBe(66)
})

test.each([
  [3, [2, 1, 0]],
  [0, [-1]],
])('a countdown from %i stops automatically', (seconds, calls) => {
  jest.useFakeTimers()
  const left: number[] = []
  countDownSecond(seconds, count => left.push(count))
  jest.advanceTimersByTime(10_000)
  jest.useRealTimers()
  expect(left).toEqual(calls)
})
