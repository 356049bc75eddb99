import {convertTimeLocale} from '#/core/config/formatting'
import {type MemberFields, Utilisateur} from './member'
import {isHijab} from './profile'
import {copyFields, type Wire, type WireKeys} from './record'

/** Something that happened around the member. */
export interface Notification {
  /** Absent when the service itself speaks. */
  from?: Utilisateur | null
  id: number
  desc?: string
  isRead?: boolean | number
  time: string
  /** "smile", "visit", "photo", "report", "virtualdate", "text" … */
  kind: string
  /** Of a smile "clap", "like" or "love"; of a photo "accepted" or "refused" … */
  child_kind: string
  object_id: number | string
  threadId: number
  /** The state of the invitation that the notification is about. */
  requestedContact: string
  /** Why a photo was refused. */
  refuseReason?: string
}

const SENDER_KEYS: WireKeys<MemberFields> = {
  id: 'uuid',
  age: 'age',
  birthdate: 'birthdate',
  city: 'city',
  country: 'country',
  distance: 'distance',
  entity: 'entity',
  fresh: 'fresh',
  header: 'header',
  lastConnection: 'last_connection',
  latitude: 'latitude',
  link: 'link',
  longitude: 'longitude',
  name: 'name',
  username: 'name',
  online: 'online',
  onlyPicture: 'onlyPicture',
  origin: 'origin',
  pictures: 'pictures',
  region: 'region',
  religious: 'religious',
  score: 'score',
  summary: 'summary',
  thumbnail: 'thumbnail',
  uuid: 'uuid',
}

/** A member as lists and notifications show them. */
export const buildListedMember = (from: Wire) =>
  copyFields(new Utilisateur({isHijab: isHijab(from)}), from, {
    ...SENDER_KEYS,
    geoId: from.geoId ? 'geoId' : 'geoid',
  })

function reasonOf({type, sub_type, refuse_reason, body}: Wire) {
  const isRefusedPhoto = type === 'photo' && sub_type === 'refused'
  return refuse_reason || !(isRefusedPhoto && body) ? refuse_reason : body
}

export function buildNotificationFromJson(wire: Wire): Notification {
  const {FROM: from} = wire
  const notification = {
    time: convertTimeLocale(wire.time as string),
    child_kind: wire.sub_type ?? '',
    object_id: wire.object_id ?? '',
    threadId: Number(wire.thread_id ?? 0),
    requestedContact: wire.requested_contact ?? 'ignore',
  } as Notification
  copyFields(notification, wire, {from: 'FROM', id: 'id', desc: 'desc', isRead: 'isread', kind: 'type'})
  if (from) notification.from = buildListedMember(from as Wire)
  return copyFields(notification, {reason: reasonOf(wire)}, {refuseReason: 'reason'})
}
