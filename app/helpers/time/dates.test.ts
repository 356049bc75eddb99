/*
 * Checks how times, dates and call durations are worded, against a clock fixed at 18:00 on 25
 * December 2025. The first tests expect French. The last group switches to the sibling brand and
 * changes the language for each case, so its tests depend on state that they share and must set
 * the language before they format anything.
 */
import {displayXmppMessage} from '#/app/i18n/getDico'
import {setLanguage} from '#/app/i18n/language'
import {poseAs} from '#/platform/device'
import {clockTime, formatDate, formatDateLocale, formatTimeCall, fromNow, fromNowAtTime} from './dates'

// A Thursday.
beforeAll(() => jest.useFakeTimers({now: new Date(2025, 11, 25, 18)}))
afterAll(() => jest.useRealTimers())

// Calendar days count, not hours: 23:59 on the 24th is only 18 hours ago, yet it is "Hier". Monday
// still appears as a weekday, while the Sunday before it gets a full date.
test.each([
  ['2025-12-25 00:00:00', 'Aujourd’hui, 00:00'],
  ['2025-12-24 23:59:00', 'Hier, 23:59'],
  ['2025-12-22 08:05:00', 'Lundi, 08:05'],
  ['2025-12-21 08:05:00', '21/12/2025, 08:05'],
  [undefined, ''],
])('%s is shown as "%s"', (time, text) => {
  expect(fromNowAtTime(time, displayXmppMessage)).toBe(text)
})

test('relative times are in the member’s language', () => {
  // The second date means midnight, 30 hours after the fixed time, which is rounded to one day.
  expect([fromNow('20251225150000'), fromNow('2025-12-27', 'YYYY-MM-DD'), fromNow('')]).toEqual([
    'il y a 3 heures',
    'dans un jour',
    '',
  ])
})

test('dates are written in the requested format', () => {
  expect(formatDate('2025-12-01 10:00:00', 'D MMMM')).toBe('1 décembre')
  // The last argument tells how to read the input. With the month first, this would be 12 January,
  // a Sunday, instead of Monday, 1 December.
  expect(formatDateLocale('01/12/2025', 'dddd', 'nl', 'DD/MM/YYYY')).toBe('maandag')
  // A missing date, format or language gives an empty text, not an error.
  expect([formatDate(null, 'L'), formatDate('2025-12-01'), formatDateLocale('2025-12-01', 'L')]).toEqual(['', '', ''])
})

// Durations are cut to whole seconds, not rounded: one millisecond before the hour is still 59:59.
// Hours appear only from the first full one, and may have three digits.
test.each([
  [0, '00:00'],
  [65_000, '01:05'],
  [3_599_999, '59:59'],
  [3_723_000, '01:02:03'],
  [360_000_000, '100:00:00'],
])('the duration of a call of %d ms is shown as %s', (milliseconds, text) => {
  expect(formatTimeCall(milliseconds)).toBe(text)
})

describe('on the sibling brand', () => {
  beforeAll(() => poseAs({brand: 'quorisant'}))
  // The language outlasts a test, so French is restored at the end.
  afterAll(() => setLanguage('fr'))

  test.each([
    ['de', 'Dezember', 'vor 3 Stunden'],
    ['es', 'diciembre', 'hace 3 horas'],
    ['it', 'dicembre', '3 ore fa'],
    ['tr', 'Aralık', '3 saat önce'],
    ['sv', 'december', 'för 3 timmar sedan'],
    ['da', 'december', '3 timer siden'],
    ['fi', 'joulukuu', 'kolme tuntia sitten'],
    ['el', 'Δεκέμβριος', 'πριν 3 ώρες'],
    ['bg', 'декември', 'преди 3 часа'],
  ])('months and "ago" follow the language %s', async (language, month, ago) => {
    await setLanguage(language)
    expect([formatDate('2025-12-01', 'MMMM'), fromNow('20251225150000')]).toEqual([month, ago])
    expect(clockTime('2025-12-25 14:05:00')).toBe('14:05')
  })

  // The hour after midnight and the hour after noon are both written as 12, so 00:01 becomes 12:01
  // AM.
  test('only English has a 12-hour clock', async () => {
    await setLanguage('en')
    expect(['00:01', '12:30', '14:05'].map(time => clockTime(`2025-12-25 ${time}:00`))).toEqual([
      '12:01 AM',
      '12:30 PM',
      '2:05 PM',
    ])
  })
})
