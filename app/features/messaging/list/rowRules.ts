import dayjs from 'dayjs'
import type {Callee} from '#/app/features/calls/placeCall'
import {clockTime, cutTo, getDayOfWeek, getDico} from '#/app/helpers/appUtils'
import {type MessageDetail, type MessageOptions, MessageType} from '#/core/model/conversation'
import {sameId} from '#/core/store/collections'
import type {TimeMeta} from '../conversation'

export type ChatMessageKind = 'virtualDate' | 'gif' | 'photo' | 'voice' | 'system' | 'call' | 'text'

/** The values that all rows of a conversation share. */
export interface RowSetting {
  partner: number
  partnerName: string
  ownName: string
  threadId: number
  canReport: boolean
  isRecoringVoice: boolean
  /** The status of the permission to call. */
  statusCall?: string
  /** The data of the partner that a call needs. */
  guest?: Callee
}

/** In seconds after a photo was seen. */
const REPORTABLE_FOR = 86_400
const QUOTE_LENGTH = 50

export const isSystem = ({type, options}: MessageDetail) =>
  type === MessageType.RevealPhoto || Boolean(options?.reveal_photo)

export function kindOf(message: MessageDetail): ChatMessageKind {
  const {virtualdate, giphy, giphyImages, ephemeral, voice_uuid, call_status} = message.options ?? {}
  if (virtualdate) return 'virtualDate'
  if (giphy || giphyImages?.fixed_width) return 'gif'
  if (ephemeral) return 'photo'
  if (voice_uuid) return 'voice'
  if (isSystem(message)) return 'system'
  return call_status ? 'call' : 'text'
}

export const isBlank = ({body, options}: MessageDetail) => !body && Object.keys(options ?? {}).join() === 'uuid'

/** The key of a message's row. It isn't the id, which changes once the service has saved the message. */
export const keyOf = ({id, datetime, options}: MessageDetail) => options?.uuid || `${id} ${datetime}`

/** The service may send both fields as texts, and "0" means no. */
export const isPhotoSeen = ({read, read_at}: MessageOptions = {}) =>
  String(read) === 'true' || Number(read) > 0 || Number(read_at) > 0

export function hasOptions(message: MessageDetail) {
  const kind = kindOf(message)
  if (isSystem(message) || kind === 'call' || kind === 'virtualDate') return false
  return kind !== 'photo' || isPhotoSeen(message.options)
}

/** A voice message can be reported, and a photo during the 24 hours after it was seen. */
export function isReportable({options = {}}: MessageDetail) {
  if (options.voice_uuid) return true
  return Boolean(options.ephemeral) && Math.round(Date.now() / 1000) - Number(options.read_at) < REPORTABLE_FOR
}

export const shortened = (text = '') => cutTo(text, QUOTE_LENGTH)

export const clockAndDateOf = (datetime: string) => `${clockTime(datetime)} - ${dayjs(datetime).format('DD/MM/YYYY')}`
export const dayOfSeconds = (seconds: unknown) =>
  Number(seconds) ? dayjs.unix(Number(seconds)).format('DD/MM/YYYY') : ''

/** The line above a message. */
export function separatorOf(meta: TimeMeta, datetime: string) {
  if (!meta) return ''
  const time = dayjs(datetime)
  const daysAgo = Math.round(dayjs().startOf('day').diff(time.startOf('day'), 'day', true))
  if (daysAgo >= 1 && daysAgo <= 6) return getDayOfWeek(time.day() || 7)
  if (meta === 'time') return clockTime(datetime)
  return meta === 'today' ? getDico('today') : clockAndDateOf(datetime)
}

/** The text that tells the member how a virtual date has ended. */
export function virtualDateNotice(options: MessageOptions, partner: number) {
  const {virtualdate, virtualdate_from, virtualdate_endedby} = options
  const hasPartnerInvited = sameId(virtualdate_from, partner)
  switch (virtualdate) {
    case 'finish':
      return {key: 'dico.virtualdate_ended_message_on_both'} as const
    case 'cancel':
      if (!Number(virtualdate_endedby)) return {key: ''} as const
      return sameId(virtualdate_endedby, partner)
        ? ({key: 'dico.virtualdate_ended_message_by_user_on_other'} as const)
        : ({key: 'dico.virtualdate_ended_message_by_user'} as const)
    case 'refused':
      return hasPartnerInvited
        ? ({key: 'dico.virtualdate_declined_message_on_who_declined', isRed: true} as const)
        : ({key: 'dico.virtualdate_declined_message_on_who_invited', isRed: true} as const)
    case 'autocancel':
      return hasPartnerInvited
        ? ({key: 'dico.virtualdate_missed_message_on_who_missed', isRed: true} as const)
        : ({key: 'dico.virtualdate_missed_message_on_who_invited', isRed: true} as const)
    default:
      return {key: ''} as const
  }
}

/** Inserts the member's rejected messages into the conversation by their time. Both lists are newest first. */
export function withRefused(messages: readonly MessageDetail[], refused: readonly MessageDetail[]) {
  return refused.reduceRight((list, message) => {
    const place = list.findIndex(({datetime}) => datetime <= message.datetime)
    const at = place < 0 ? list.length : place
    return [...list.slice(0, at), message, ...list.slice(at)]
  }, messages)
}
