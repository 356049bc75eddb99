/*
 * Reads a raw event into a `ServiceEvent`, or into undefined if it isn't acceptable. `readEvent`
 * passes it through the nested field readers, then asks for a type and for something to tell. The
 * service's event is returned as read. A member's has to be about that member and of a listed
 * type, and its wording is replaced.
 */
import {address, amount, flag, id, kind, listOf, record, text, word} from './fields'
import type {Speaker} from './speaker'

const readPhoto = record({
  ...{id, url: address, thumbnail: address, state: word, is_blurred: flag},
  crop_region: record({x: amount, y: amount, w: amount, h: amount, ow: amount, oh: amount}),
})

/** Another member, as the service's lists have them. */
const readProfile = record({
  ...{uuid: id, entity: id, name: word, login: word, first_name: word, is_hijab: flag, is_birthday: flag},
  ...{age: amount, birthdate: word, city: word, region: word, country: word, country_code: word},
  ...{latitude: amount, longitude: amount, distance: amount, geoId: word, geoid: word},
  ...{origin: listOf(word), religious: amount, summary: text, summary_detect_language: listOf(word)},
  ...{online: amount, last_connection: word, fresh: amount, link: word, score: amount, boost: amount, isPremium: flag},
  ...{header: address, thumbnail: address, thumbnail_blur: address, thumbnail_clean: address},
  ...{pictures: amount, primary_photo: readPhoto, photo_private: amount, onlyPicture: amount},
  profile_answers: listOf(record({question_id: id, question_sentence: text, content: text})),
})

const readFields = record({
  ...{type: kind, sub_type: word, title: text, body: text, premium_to: word},
  ...{id_from: id, pseudo_from: word, avatar: address, profile_from: readProfile},
  ...{id_thread: id, thread_id: id, contact_request_id: id, contact_message: text, super: amount, status: amount},
  ...{requested_contact: word, woman_message: text},
  ...{id, desc: text, object_id: word, refuse_reason: text},
})

/** News about another member, or of the service itself. */
export type ServiceEvent = NonNullable<ReturnType<typeof readFields>> & {type: string}

/**
 * What may come from a member's own number, with what the banner says of it. Any other text would pass for one of the
 * service's.
 */
const eventsOfMembers: Readonly<Record<string, string>> = {
  contact_request: 'xmpp_description_1_invitation',
  call_request: 'call_request',
  visit: 'saw_your_profile',
  smile: 'sent_you_a_smile',
  profile_photo_changed: 'has_changed_photo',
  profile_content_changed: 'has_changed_answer_content',
}

export function readEvent(raw: unknown, speaker: Speaker): ServiceEvent | undefined {
  const fields = readFields(raw)
  // A title alone is not enough: there must be a body or somebody whom the event is about.
  const saysSomething = fields && (fields.body || fields.id_from || fields.profile_from?.uuid)
  if (!fields?.type || !saysSomething) return undefined
  // The check above narrows the field but not the object, so `type` is set again to make it a
  // plain string for the compiler.
  const event = {...fields, type: fields.type}
  if (speaker === 'service') return event
  // The profile counts before `id_from`. If member 7 sends `id_from` 7 with the profile of 9, the
  // event is dropped, and so is one that names nobody.
  const isAboutThem = (event.profile_from?.uuid ?? event.id_from) === speaker
  if (!isAboutThem || !Object.hasOwn(eventsOfMembers, event.type)) return undefined
  const {title: _title, desc: _desc, refuse_reason: _reason, premium_to: _premium, ...told} = event
  // `id_from` is filled in even if only the profile named the sender. A body is exchanged for the
  // fixed one, so a `visit` says 'saw_your_profile' whatever was sent, but an event without a body
  // doesn't get one.
  return {...told, id_from: speaker, ...(event.body && {body: eventsOfMembers[event.type]})}
}
