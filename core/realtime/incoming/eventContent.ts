import {isSet, text} from '#/core/model/record'
import {address, amount, flag, id, kind, listOf, record, word} from './fields'
import {events, type Question} from './whoMaySay'

const photo = record({
  id,
  url: address,
  thumbnail: address,
  state: word,
  is_blurred: flag,
  crop_region: record({x: amount, y: amount, w: amount, h: amount, ow: amount, oh: amount}),
})

/** Another member, in the format of the service's lists. */
// biome-ignore format: a table
const profile = record({
  uuid: id, entity: id, name: word, login: word, first_name: word, is_hijab: flag, is_birthday: flag,
  age: amount, birthdate: word, city: word, region: word, country: word, country_code: word,
  latitude: amount, longitude: amount, distance: amount, geoId: word, geoid: word,
  origin: listOf(word), religious: amount, summary: text, summary_detect_language: listOf(word),
  online: amount, last_connection: word, fresh: amount, link: word, score: amount, boost: amount, isPremium: flag,
  header: address, thumbnail: address, thumbnail_blur: address, thumbnail_clean: address,
  pictures: amount, primary_photo: photo, photo_private: amount, onlyPicture: amount,
  profile_answers: listOf(record({question_id: id, question_sentence: text, content: text})),
})

/** What a woman has written, or only whether she has written something. */
const wordsOrFlag = (value: unknown) => (typeof value === 'string' ? value : isSet(value)) || undefined

// biome-ignore format: a table
const readFields = record({
  type: kind, sub_type: word, title: text, body: text, premium_to: word,
  id_from: id, pseudo_from: word, avatar: address, profile_from: profile,
  id_thread: id, thread_id: id, contact_request_id: id, contact_message: text, super: amount, status: amount,
  requested_contact: word, woman_message: wordsOrFlag,
  id, desc: text, object_id: word, refuse_reason: text,
})

/** The kinds that the app knows. For any other kind only a banner is shown. */
export type EventKind = keyof typeof stays

/** Whether the event stays in the list of notifications. */
// biome-ignore format: a table
export const stays = {
  contact_request: false, call_request: false, visit: false,
  smile: true, photo: true, text: true, virtualdate: true, report: true,
  profile_photo_changed: true, profile_content_changed: true,
}

/** An event about another member, or from the service itself. */
export type ServiceEvent = NonNullable<ReturnType<typeof readFields>> & {type: string; kind?: EventKind}

export function readEvent(raw: unknown): ServiceEvent | undefined {
  const fields = readFields(raw)
  if (!fields?.type) return undefined
  const kind = Object.hasOwn(stays, fields.type) ? (fields.type as EventKind) : undefined
  // What concerns only the member, such as an accepted photo, needs neither words nor another member.
  const saysSomething = kind || fields.body || fields.id_from || fields.profile_from?.uuid
  return saysSomething ? {...fields, type: fields.type, kind} : undefined
}

/** The question for the service when such an event comes from a member's address. */
export function questionIn({kind}: ServiceEvent): Question | undefined {
  const word = kind ? events[kind] : 'no'
  return word === 'no' ? undefined : word
}
