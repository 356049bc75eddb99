/*
 * Checks ages against a fixed clock, with birthdays that fall on the current day or one day later.
 */
import {caculateAge, isBirthdayFormat, isBirthdayValid, notOlderEnough, tooOld} from './birthday'

// Months count from 0, so today is 9 March 2025.
beforeAll(() => jest.useFakeTimers({now: new Date(2025, 2, 9, 15)}))
afterAll(() => jest.useRealTimers())

// An age of NaN fails every comparison, which is why an invalid date is both too young and too
// old.
test.each([
  ['2007-03-09', 18, false, false],
  ['2007-3-10', 17, true, false],
  ['1990-1-5', 35, false, false],
  ['1925-03-10', 99, false, false],
  ['1925-03-09', 100, false, true],
  ['2025-06-01', -1, true, true],
  ['2001-02-30', Number.NaN, true, true],
  ['1990/01/05', Number.NaN, true, true],
  ['', Number.NaN, true, true],
])('a member born on "%s" is %d', (date, age, isTooYoung, isTooOld) => {
  expect([caculateAge(date), notOlderEnough(date), tooOld(date)]).toEqual([age, isTooYoung, isTooOld])
  expect(isBirthdayValid(date)).toBe(!Number.isNaN(age))
})

// On 28 February "0228" is still below "0229", so the birthday is yet to come. The clock then
// stays at the last date set here.
test.each([
  [new Date(2026, 1, 28, 23), 17],
  [new Date(2026, 2, 1), 18],
])('on %s a member born on 29 February 2008 is %d', (now, age) => {
  jest.setSystemTime(now)
  expect(caculateAge('2008-02-29')).toBe(age)
})

// Only the form is checked, so 30 February and mixed separators pass, but a month 13 doesn't.
test('only a text in the form of a date looks like a birth date', () => {
  expect(['1990-1-5', '1990/12-31', '1990-13-01', '90-01-01', '1990-02-30'].map(isBirthdayFormat)).toEqual([
    true,
    true,
    false,
    false,
    true,
  ])
  expect([isBirthdayFormat(''), isBirthdayFormat(19900105)]).toEqual([null, null])
})
