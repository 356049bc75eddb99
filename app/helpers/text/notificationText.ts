import type {TextKey} from '#/app/i18n/translations'

/** Real-time news about another member, or from the service's team. */
export interface RealtimeNotice {
  type?: string
  sub_type?: string
  title?: string
  body?: string
  refuse_reason?: string
  options?: {voice_uuid?: unknown} | null
}

const KEYS = {
  message: 'new_message_body_from_pseudo',
  inbox: 'new_message_body_from_pseudo',
  feeling: 'pseudo_react_your_message_notice',
  ephemeral_capture: 'pseudo_made_screenshot',
  virtualdate: 'pseudo_invite_you_to_virtualdate',
  contact_request: 'xmpp_description_6_invitation',
  call_request: 'call_request',
  smile: 'see_who_smiled',
  visit: 'see_who_visited',
} satisfies Record<string, TextKey>

const isKnown = (type = ''): type is keyof typeof KEYS => Object.hasOwn(KEYS, type)

/**
 * The text that announces a notice. `pseudo` stands in it for the other member's name. The service's team sends a
 * finished text, not a dictionary key.
 */
export function checkTypeXmppMessage({type, sub_type, title, body, refuse_reason, options}: RealtimeNotice): string {
  if (type === 'photo' && sub_type === 'accepted') return 'photo_accepted' satisfies TextKey
  if (type === 'photo' && sub_type === 'refused') return refuse_reason || ('photo_refused' satisfies TextKey)
  if (options?.voice_uuid) return 'notif_pseudo_sent_you_a_voice_message' satisfies TextKey
  return isKnown(type) ? KEYS[type] : body || title || ''
}
