import type {CanSendPermission} from '#/core/store/actions/messages'
import {type Id, sameId} from '#/core/store/collections'

/** The permissions that hold until the service has sent those for the partner. */
export const initialCanSend: CanSendPermission = {
  uuid: null,
  can: true,
  forceApi: false,
  message: '',
  ephemeral: true,
  ephemeralMessage: '',
  canVirtualdate: false,
  canVirtualdateMsg: '',
  voice: true,
  voiceMessage: '',
  canReport: true,
  emailOk: true,
  canBlurAvatar: false,
  blurAvatarState: '',
  insultsWordExperimentId: '',
  audioCall: {
    can: false,
    status: 'none',
    hide_notice: {pending: 0, accepted: 0, refused: 0, deactivated: 0, reactivated: 0},
    request_by: 0,
    blocked_me: 0,
    blocked_partner: 0,
    partner_reactivated: false,
  },
}

/**
 * The permissions for the conversation with that partner. The stored ones may still be for another partner: if they
 * were used, a photo that is revealed to one partner would be sent to the next.
 */
export const permissionsFor = (partner: Id | undefined, canSend: CanSendPermission) =>
  sameId(canSend.uuid, partner) ? canSend : initialCanSend
