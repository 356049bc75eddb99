import dayjs from 'dayjs'
import {MARKS} from '#/core/config/conversation'
import type {Message, MessageDetail} from '#/core/model/conversation'
import {type Id, sameId} from '#/core/store/collections'

type SentMessage = Pick<MessageDetail, 'datetime'>

/** What stands above a message: the time alone, the day with it, or nothing. */
export type TimeMeta = 'today' | 'yesterday' | 'date' | 'time' | ''

/** Messages sent within a minute belong together. */
const PAUSE_SECONDS = 60

/** The list is the conversation as far as it is loaded, the newest message first. */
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

/**
 * Whether the messages held on the device still end as the conversation does. `reaction` is the text that the list of
 * conversations shows when the member reacted to the partner's last message.
 */
export function compareLastMessage(
  thread: Pick<Message, 'subject' | 'options'> | null | undefined,
  message: Pick<MessageDetail, 'body' | 'from' | 'options'> | null | undefined,
  partner: Id | null | undefined,
  reaction: string,
) {
  if (!thread || !message || !partner) return true
  const [shown, held] = [thread.options, message.options]
  if (shown && held && MARKS.some(mark => shown[mark] && held[mark] && shown[mark] !== held[mark])) return false
  if (!thread.subject || !message.body) return true
  const isReaction = held?.feeling_onlast && !sameId(message.from, partner)
  return (isReaction ? reaction : message.body).startsWith(thread.subject.replace('...', ''))
}
