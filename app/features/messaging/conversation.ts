import dayjs from 'dayjs'
import type {MessageDetail} from '#/core/model/conversation'

type SentMessage = Pick<MessageDetail, 'datetime'>

/** What is shown above a message: only the time, the day and the time, or nothing. */
export type TimeMeta = 'today' | 'yesterday' | 'date' | 'time' | ''

/** Messages sent within a minute belong together. */
const PAUSE_SECONDS = 60

/** `messages` are the loaded ones, newest first. */
export function getMessageTimeMeta(messages: readonly SentMessage[], message: SentMessage, index: number): TimeMeta {
  const dayOf = ({datetime}: SentMessage) => datetime.slice(0, 'YYYY-MM-DD'.length)
  const day = dayOf(message)
  const isToday = day === dayjs().format('YYYY-MM-DD')
  const isYesterday = day === dayjs().subtract(1, 'day').format('YYYY-MM-DD')

  const before = messages[index + 1]
  if (!before) return isYesterday ? 'yesterday' : isToday ? 'time' : 'date'
  if (dayjs(message.datetime).diff(before.datetime, 'second') <= PAUSE_SECONDS) return ''
  if (day === dayOf(before)) return isToday ? 'time' : ''
  return isToday ? 'today' : isYesterday ? 'yesterday' : 'date'
}
