/*
 * Reads what the member may do in a conversation from the service's answer. Top-level flags are
 * copied first, then each named section that is present, and last the permission to call, which
 * has its own shape. The key tables decide which wire fields are taken over and how they are
 * converted.
 */
import type {EStatusCall} from './call'
import {copyFields, isSet, section, type Wire, type WireKeys} from './record'

/** The permission to call. */
export interface AudioCallAccess {
  can: boolean
  status: EStatusCall
  /** 1 for each notice that the member has closed. */
  hide_notice: Record<'pending' | 'accepted' | 'refused' | 'deactivated' | 'reactivated', number>
  request_by: number
  blocked_me: number
  blocked_partner: number
  partner_reactivated: boolean
}

interface Permission {
  can?: boolean
  message?: string
}

/** What the member may do in a conversation. */
export interface CanSendReply {
  xmpp?: Permission & {force_api?: boolean}
  ephemeral?: {can_send?: boolean; message?: string}
  virtualdate?: Permission
  voice?: Permission
  /** Its `message` is "on" or "off". */
  blur_avatar?: Permission
  insults_word_experiment_id?: number | string
  audio_call?: AudioCallAccess
  email_ok?: boolean
  can_report?: boolean
  should_reset_token?: boolean
}

/**
 * One table serves all five simple sections, although `can_send` belongs to `ephemeral` and
 * `force_api` to `xmpp`.
 */
const PERMISSION: WireKeys<Permission & {can_send: boolean; force_api: boolean}> = {
  texts: {message: 'message'},
  flags: {can: 'can', can_send: 'can_send', force_api: 'force_api'},
}

const ANSWER: WireKeys<CanSendReply> = {
  flags: {email_ok: 'email_ok', can_report: 'can_report', should_reset_token: 'should_reset_token'},
  asSent: {insults_word_experiment_id: 'insults_word_experiment_id'},
}

const CALLS: WireKeys<AudioCallAccess> = {
  texts: {status: 'status'},
  flags: {can: 'can', partner_reactivated: 'partner_reactivated'},
  numbers: {request_by: 'request_by'},
}

/** Screens compare these flags with 0 and 1. */
const asNumbers = (flags: Wire) =>
  Object.fromEntries(Object.entries(flags).map(([name, value]) => [name, Number(isSet(value))]))

/**
 * Takes out the fields that must become 0 or 1; the others are copied according to `CALLS`.
 */
function buildCallAccess({blocked_me, blocked_partner, hide_notice, ...others}: Wire) {
  // Both keys exist even if the service sent neither, because `Object.entries` also lists keys
  // whose value is undefined.
  const blocks = asNumbers({blocked_me, blocked_partner})
  // Without a `hide_notice` section the result is an empty object, so a notice can be looked up
  // without checking for the section first.
  return copyFields({...blocks, hide_notice: asNumbers(section(hide_notice) ?? {})} as AudioCallAccess, others, CALLS)
}

/** A section that the service left out stays absent. */
export function buildPermissionsFromJson(wire: Wire): CanSendReply {
  const answer = copyFields<CanSendReply>({}, wire, ANSWER)
  for (const name of ['xmpp', 'ephemeral', 'virtualdate', 'voice', 'blur_avatar'] as const) {
    const permission = section(wire[name])
    if (permission) answer[name] = copyFields({}, permission, PERMISSION)
  }
  const calls = section(wire.audio_call)
  return calls ? {...answer, audio_call: buildCallAccess(calls)} : answer
}
