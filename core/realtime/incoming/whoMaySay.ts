import type {CallField, ChatField, ChatKind, OptionName, QuoteField, Words} from './chatContent'
import type {EventKind} from './eventContent'

/**
 * Which parts of a stanza from a member count. Members can manipulate their app, so it may send anything.
 *
 * - `theirs`: the member may say it.
 * - `known`: the phone or the service knows the value, and theirs is ignored.
 * - `no`: it is ignored.
 * - Anything else is a question: the phone asks the service, and shows its answer.
 *
 * From the service itself, all parts count. A new field of a chat stanza doesn't compile until it has an entry here.
 */
type Word = 'theirs' | 'known' | 'no'

/** `conversation`: what is new in the conversation with that member. */
export type Question =
  | 'conversation'
  | 'screenshots'
  | 'callPermission'
  | 'invitations'
  | 'notifications'
  | 'virtualDates'
  | 'theirPhoto'
  | 'theirProfile'
  | 'ownProfile'
  | 'session'

/** A command is never a member's own word. */
type WordOn<Kind> = Question | (Kind extends Words['type'] ? 'theirs' : never)

// biome-ignore format: a table
export const kinds: {readonly [Kind in ChatKind]: WordOn<Kind>} = {
  message:                'theirs',
  feeling:                'theirs',
  // A partner may take part in a call, and begin one that the two have agreed to.
  call:                   'theirs',
  reveal_photo:           'theirPhoto',
  ephemeral_capture:      'screenshots',
  virtualdate:            'virtualDates',
  autocancel_virtualdate: 'virtualDates',
  invisible_profile:      'theirProfile',
  reload_profile:         'ownProfile',
  reset_token:            'session',
  force_logout:           'session',
}

// biome-ignore format: a table
export const events: Readonly<Record<EventKind, 'no' | Question>> = {
  contact_request:         'invitations',
  call_request:            'callPermission',
  smile:                   'notifications',
  profile_photo_changed:   'notifications',
  profile_content_changed: 'notifications',
  visit:                   'no',
  photo:                   'no',
  text:                    'no',
  virtualdate:             'no',
  report:                  'no',
}

// biome-ignore format: a table
export const fields: Readonly<Record<ChatField, Word>> = {
  type:           'theirs',
  body:           'theirs',
  options:        'theirs',
  parent_message: 'theirs',
  call:           'theirs',
  id_from:        'known',
  id_to:          'known',
  id_thread:      'known',
  pseudo_from:    'known',
  avatar:         'known',
  datetime:       'known',
  super:          'known',
  virtualdate:    'no',
  title:          'no',
  sub_type:       'no',
  refuse_reason:  'no',
  premium_to:     'no',
  flash_msg:      'no',
  reloadapp:      'no',
}

/** If one of these options is a question, the whole message is: only the service has such photos and recordings. */
// biome-ignore format: a table
export const options: Readonly<Record<OptionName, Word | Question>> = {
  uuid:                'theirs',
  parent_uuid:         'theirs',
  giphy:               'theirs',
  feeling:             'theirs',
  // Ignored if the phone has the conversation, and can tell by itself.
  feeling_onlast:      'theirs',
  back_options:        'known',
  ephemeral:           'conversation',
  ephemeral_uuid:      'conversation',
  voice_uuid:          'conversation',
  virtualdate:         'conversation',
  call_status:         'conversation',
  reveal_photo:        'conversation',
  ephemeral_delay:     'no',
  ephemeral_captured:  'no',
  read:                'no',
  read_at:             'no',
  voice_length:        'no',
  virtualdate_from:    'no',
  virtualdate_endedby: 'no',
  call_time:           'no',
  call_end_at:         'no',
  id_from:             'no',
  id_to:               'no',
}

// biome-ignore format: a table
export const quote: Readonly<Record<QuoteField, Word>> = {
  uuid:         'theirs',
  body:         'known',
  giphy:        'known',
  ephemeral:    'known',
  read_at:      'known',
  voice:        'known',
  voice_length: 'known',
}

/** The steps of a call count only if they are from the partner in that call. */
// biome-ignore format: a table
export const call: Readonly<Record<CallField, Word>> = {
  id:       'theirs',
  uuid:     'theirs',
  by:       'theirs',
  action:   'theirs',
  identify: 'theirs',
  objects:  'theirs',
}
