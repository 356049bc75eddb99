import type {AudioCallAccess} from '#/core/model/permissions'
import {sameId} from '#/core/store/collections'

export const EShowCallRequestModal = {
  request: 'request',
  cancel: 'cancel',
  refused: 'refused',
  receive: 'receive',
  receive_first: 'receive_first',
} as const
export type EShowCallRequestModal = keyof typeof EShowCallRequestModal

/** The permission to call, and which of the two members has requested it. */
export function standingOf(access: AudioCallAccess | undefined, ownId: unknown, partnerId: unknown) {
  return {
    ...access,
    /** A notice may show only while its flag is exactly 0. */
    hidden: access?.hide_notice ?? ({} as Partial<AudioCallAccess['hide_notice']>),
    byMe: sameId(access?.request_by, ownId),
    byPartner: sameId(access?.request_by, partnerId),
  }
}
export type Standing = ReturnType<typeof standingOf>

export const isFirstRequest = ({status, byPartner, hidden}: Standing) =>
  status === 'pending' && byPartner && hidden.pending === 0

/** The notice to show above the conversation. */
export function noticeOf({status, hidden, byMe, byPartner, blocked_me, partner_reactivated}: Standing) {
  if (status === 'pending' && hidden.pending === 0 && byMe) return 'pending'
  if (status === 'accepted' && hidden.reactivated === 0 && partner_reactivated) return 'reactivated'
  if (status === 'accepted' && hidden.accepted === 0 && hidden.reactivated !== 1) {
    if (byMe) return 'requestAccepted'
    if (byPartner) return 'receiveAccepted'
  }
  if (status === 'rejected' && hidden.refused === 0) {
    if (byMe) return 'requestRefused'
    if (byPartner) return 'receiveRefused'
  }
  return status === 'deactivated' && hidden.deactivated === 0 && blocked_me === 1 ? 'deactivated' : undefined
}

/** What a press on the call button opens. */
export function nextStepOf({status, hidden, byMe, byPartner, blocked_me, blocked_partner}: Standing) {
  if (status === 'none') return 'request'
  // The partner's request opens by itself only once. Afterwards it opens from the button.
  if (status === 'pending' && byPartner) return hidden.pending === 0 ? 'receive_first' : 'receive'
  if (status === 'rejected') return byMe ? 'refused' : 'request'
  if (status === 'accepted') return 'call'
  return status === 'deactivated' && blocked_me !== 1 && blocked_partner === 1 ? 'options' : undefined
}
