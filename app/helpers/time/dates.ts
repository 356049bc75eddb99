import dayjs from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import localizedFormat from 'dayjs/plugin/localizedFormat'
import relativeTime from 'dayjs/plugin/relativeTime'
import 'dayjs/locale/bg'
import 'dayjs/locale/da'
import 'dayjs/locale/de'
import 'dayjs/locale/el'
import 'dayjs/locale/es'
import 'dayjs/locale/fi'
import 'dayjs/locale/fr'
import 'dayjs/locale/it'
import 'dayjs/locale/nl'
import 'dayjs/locale/sv'
import 'dayjs/locale/tr'
import {capitalize} from '#/app/helpers/text/texts'
import type {Translate} from '#/app/i18n/getDico'
import {translator} from '#/app/i18n/translator'

dayjs.extend(customParseFormat)
dayjs.extend(localizedFormat)
dayjs.extend(relativeTime)

type Moment = dayjs.ConfigType

const here = (moment: dayjs.Dayjs) => moment.locale(translator.locale)

/** The time of day in the format of the current language: only English has a 12-hour clock. */
export const clockTime = (moment: Moment) =>
  dayjs(moment).format(translator.writtenLanguage === 'en' ? 'h:mm A' : 'HH:mm')

export const formatDate = (date: Moment, format?: string) => (date && format ? here(dayjs(date)).format(format) : '')

/** Converts a date from the format `input` to `format`, in the language `locale`. */
export function formatDateLocale(date: Moment, format?: string, locale?: string, input = '') {
  if (!date || !format || !locale) return ''
  const moment = input ? dayjs(date, input) : dayjs(date)
  return moment.locale(locale).format(format)
}

/** "3 hours ago", "in 2 days". */
export const fromNow = (value?: string | number | null, format = 'YYYYMMDDHHmmss') =>
  value ? here(dayjs(String(value), format)).fromNow() : ''

function dayName(moment: dayjs.Dayjs, translate: Translate) {
  const now = here(dayjs())
  if (moment.isSame(now, 'day')) return translate('today')
  if (moment.isSame(now.subtract(1, 'day'), 'day')) return translate('yesterday')
  return moment.isSame(now, 'week') ? capitalize(moment.format('dddd')) : moment.format('L')
}

/** "Yesterday, 23:59": the name of the day within this week, otherwise the date. */
export function fromNowAtTime(datetime: string | null | undefined, translate: Translate) {
  if (!datetime) return ''
  const moment = here(dayjs(datetime))
  return `${dayName(moment, translate)}, ${clockTime(moment)}`
}

/** "01:05", or "01:02:03" from an hour on. */
export function formatTimeCall(milliseconds: number) {
  const seconds = Math.floor(milliseconds / 1000)
  const parts = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
  return (parts[0] ? parts : parts.slice(1)).map(part => String(part).padStart(2, '0')).join(':')
}
