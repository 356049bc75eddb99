import dayjs from 'dayjs'
import {EShowCallRequestModal} from '#/app/features/calls/permission/permissionRules'
import {clockTime, cutTo, getDayOfWeek, type Translate} from '#/app/helpers/appUtils'
import {EStatusCall} from '#/core/model/call'
import type {Message, MessageOptions} from '#/core/model/conversation'
import {unionBy} from '#/core/store/collections'

interface Section {
  /** Not the title, which can appear twice if a conversation is out of order. */
  key: string
  title: string
  isSuper?: boolean
}

export type Entry = Section | Message

export const isSection = (entry: Entry) => 'title' in entry

export const keyOf = (entry: Entry) => (isSection(entry) ? entry.key : `${entry.id}-${entry.user.uuid}`)

export const isUnansweredSuper = ({isSuper, isNotInteract, isRead}: Message) => isSuper && isNotInteract && !isRead

const DAY = 86_400_000
const DAYS_AGO = [
  'today',
  'yesterday',
  'last_connection_+2_day_ago',
  'last_connection_+3_day_ago',
  'last_connection_+4_day_ago',
  'last_connection_+5_day_ago',
  'last_connection_+6_day_ago',
  'last_connection_+7_day_ago',
] as const

/** The age in periods of 24 hours, not in calendar days. */
function ageOf({update}: Message, now: number, getDico: Translate) {
  const days = Math.trunc((now - dayjs(update).valueOf()) / DAY)
  if (days < 0) return ''
  const key = DAYS_AGO[Math.abs(days)]
  return key ? getDico(key) : `${getDico('ago')} ${getDico('last_connection_more_than_week_ago')}`
}

/**
 * The entries of the list: first the unanswered super invitations or Super Likes, then the others with their age as
 * section titles.
 */
export function getData(threads: Message[], isWoman: boolean, getDico: Translate, now = Date.now()): Entry[] {
  const shown = unionBy(
    ({id}) => id,
    threads.filter(({update}) => update),
  )
  const supers = shown.filter(isUnansweredSuper)
  const superTitle = getDico(isWoman ? 'super_invitation_request_title' : 'super_like_request_title')
  const entries: Entry[] = supers.length ? [{key: 'super', title: superTitle, isSuper: true}, ...supers] : []
  const sections: string[] = []
  for (const thread of shown.filter(thread => !isUnansweredSuper(thread))) {
    const title = ageOf(thread, now, getDico)
    if (title && title !== sections.at(-1)) entries.push({key: `section-${sections.push(title)}`, title})
    entries.push(thread)
  }
  return entries
}

/** The time for today, the weekday within the last week, otherwise the date. */
export function shortTime(time: string | undefined, now = dayjs()) {
  if (!time) return ''
  const moment = dayjs(time)
  if (moment.isSame(now, 'day')) return clockTime(moment)
  const isThisWeek = moment.isBefore(now) && moment.isAfter(now.subtract(7, 'day'), 'day')
  return isThisWeek ? getDayOfWeek(moment.day() || 7) : moment.format('DD/MM')
}

export const oneLine = (text: string) => text.replace(/\r\n|\r|\n/g, ' ')

export const isEmptyThread = ({options, subject, callState}: Message) => !options && !subject && !callState

const CALLS_ALLOWED: unknown[] = [
  EStatusCall.accepted,
  EShowCallRequestModal.receive_first,
  EShowCallRequestModal.receive,
]

/** The state of the permission to call, if that is the latest event of the conversation. */
export function callPermissionOf({callState}: Message) {
  if (callState?.status === EStatusCall.pending) return 'pending'
  return CALLS_ALLOWED.includes(callState?.status) ? 'accepted' : undefined
}

/** An option of the latest message. After a reaction was removed, that of the message before it. */
export function lastOption(
  options: MessageOptions | undefined,
  name: 'giphy' | 'ephemeral' | 'voice_length' | 'call_status',
) {
  const before = options?.feeling === 'remove' ? options.back_options : undefined
  return options?.[name] || before?.[name]
}

/** In letters: more than fits into a line. */
const PREVIEW_LENGTH = 200

export function previewText({subject, options = {}}: Message, getDico: Translate) {
  if (['cancel', 'finish'].includes(options.virtualdate ?? '')) return getDico('virtual_date_finished_subject')
  if (subject) return oneLine(cutTo(subject, PREVIEW_LENGTH))
  return options.feeling && options.feeling !== 'remove' ? getDico('pseudo_react_your_message') : ''
}

/** The number of unread messages on the row. For a call a symbol is shown instead. */
export function unreadCountOf(thread: Message, premium: boolean) {
  const isHidden =
    thread.isRead || thread.options?.call_status || thread.callState || (premium && isEmptyThread(thread))
  return isHidden ? 0 : thread.unreadMessage
}
