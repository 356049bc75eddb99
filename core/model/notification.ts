import {convertTimeLocale} from '#/core/config/formatting'
import type {Utilisateur} from './member'
import {buildListedMember} from './profile'
import {copyFields, text, type Wire, type WireKeys} from './record'

/** An event that concerns the member. */
export interface Notification {
  /** Missing if the notification is from the service itself. */
  from?: Utilisateur | null
  id: number
  desc?: string
  isRead?: boolean | number
  time: string
  /** "smile", "visit", "photo", "report", "virtualdate", "text" … */
  kind: string
  /** For a smile "clap", "like" or "love"; for a photo "accepted" or "refused" … */
  child_kind: string
  object_id: number | string
  threadId: number
  /** The state of the invitation that the notification is about. */
  requestedContact: string
  /** Why a photo was refused. */
  refuseReason?: string
}

const KEYS: WireKeys<Notification> = {
  texts: {desc: 'desc', kind: 'type'},
  numbers: {id: 'id', isRead: 'isread'},
  asSent: {from: 'FROM'},
}

function reasonOf({type, sub_type, refuse_reason, body}: Wire) {
  const isRefusedPhoto = type === 'photo' && sub_type === 'refused'
  return refuse_reason || !(isRefusedPhoto && body) ? refuse_reason : body
}

export function buildNotificationFromJson(wire: Wire): Notification {
  const {FROM: from} = wire
  const notification = {
    time: convertTimeLocale(wire.time as string),
    child_kind: text(wire.sub_type) ?? '',
    object_id: wire.object_id ?? '',
    threadId: Number(wire.thread_id ?? 0),
    requestedContact: text(wire.requested_contact) ?? 'ignore',
  } as Notification
  copyFields(notification, wire, KEYS)
  if (from) notification.from = buildListedMember(from as Wire)
  return copyFields(notification, {reason: reasonOf(wire)}, {texts: {refuseReason: 'reason'}})
}
