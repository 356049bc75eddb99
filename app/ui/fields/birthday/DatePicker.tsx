/*
 * Puts a date together from three wheels that know only the places of their rows. A pick changes
 * one part of the date shown, is cut off at today and goes to the parent. Nothing is kept here:
 * the wheels show the new date only once the parent passes it back as `date`.
 */
import dayjs from 'dayjs'
import {LinearGradient} from 'expo-linear-gradient'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {hex2rgba} from '#/app/helpers/look/colours'
import {translator} from '#/app/i18n/translator'
import {useDictionary} from '#/app/i18n/useDictionary'
import {AROUND, ROW, Wheel} from './Wheel'

export interface DatePickerProps {
  date: Date
  /** Never called with a day after today. */
  onChange: (date: Date) => void
}

const FIRST_YEAR = 1900
/**
 * Full colour at the outer edge and 0.3 of it next to the band. The lower fade uses the two in
 * reverse.
 */
const FADE = [STYLES.GRAY_COLOR_5, hex2rgba(STYLES.GRAY_COLOR_5, 0.3)] as const

/**
 * Places count from 0: place 0 is the 1st on the day wheel, January on the month wheel and 1900 on
 * the year wheel.
 */
const counted = (count: number, textOf: (place: number) => string) => Array.from({length: count}, (_, at) => textOf(at))

/** Day, month and year on three wheels. Android's own picker is a dialog, and can't stand in a page. */
export function DatePicker({date, onChange}: DatePickerProps) {
  const {getDico} = useDictionary()
  const today = dayjs()
  const shown = dayjs(date)
  const monthName = new Intl.DateTimeFormat(translator.locale, {month: 'long'})
  // The wheels end at today. On 10 March, this year's March has 10 days and this year has 3
  // months, while an earlier year has all 12.
  const days = shown.isSame(today, 'month') ? today.date() : shown.daysInMonth()
  const months = shown.isSame(today, 'year') ? today.month() + 1 : 12
  // A change of month or year can still overshoot. If 20 December of last year is shown on 10
  // March, picking this year gives 20 December ahead, which becomes 10 March. A day that the new
  // month lacks is cut by dayjs: 31 January moved to April is 30 April.
  const pick = (next: dayjs.Dayjs) => onChange((next.isAfter(today) ? today : next).toDate())

  return (
    <View style={styles.wheels}>
      <View style={styles.band} />
      <Wheel
        flex={2}
        label={getDico('day_format')}
        rows={counted(days, day => String(day + 1))}
        chosen={shown.date() - 1}
        onPick={day => pick(shown.date(day + 1))}
      />
      <Wheel
        flex={5}
        label={getDico('month')}
        rows={counted(months, month => monthName.format(new Date(2000, month, 15)))}
        chosen={shown.month()}
        onPick={month => pick(shown.month(month))}
      />
      <Wheel
        flex={3}
        label={getDico('year')}
        rows={counted(today.year() - FIRST_YEAR + 1, year => String(FIRST_YEAR + year))}
        chosen={shown.year() - FIRST_YEAR}
        onPick={year => pick(shown.year(FIRST_YEAR + year))}
      />
      <LinearGradient colors={FADE} style={[styles.fade, {top: 0}]} />
      <LinearGradient colors={[FADE[1], FADE[0]]} style={[styles.fade, {bottom: 0}]} />
    </View>
  )
}

const across = {position: 'absolute', left: 0, right: 0} as const

/**
 * Five rows of 44 make a height of 220, with the band at 88. The band is drawn first and so lies
 * behind the rows; the fades come last and let touches through to the wheels.
 */
const styles = StyleSheet.create({
  wheels: {alignSelf: 'stretch', height: (2 * AROUND + 1) * ROW, flexDirection: 'row'},
  band: {...across, top: AROUND * ROW, height: ROW, borderRadius: ROW / 2, backgroundColor: STYLES.PASTEL_GREEN_5},
  fade: {...across, height: AROUND * ROW, pointerEvents: 'none'},
})
