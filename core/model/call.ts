/** The notices about the permission to call that the member has closed. */
export enum EHiddenNotice {
  STATUS_PENDING,
  STATUS_ACCEPTED,
  STATUS_REFUSED,
  STATUS_CANCEL,
  STATUS_DEACTIVATE,
  STATUS_REACTIVATE,
}

/** What a member can do about the permission to call. */
export const CallRequestState = {ask: 0, accept: 1, withdraw: 3} as const

/** `times` limits the permission to one call. */
export type CallRequest = {state: 0 | 3} | {state: 1; times?: 1}

/** Whether the two members of a conversation may call each other. */
export const EStatusCall = {
  none: 'none',
  pending: 'pending',
  accepted: 'accepted',
  rejected: 'rejected',
  deactivated: 'deactivated',
  reactivated: 'reactivated',
} as const
export type EStatusCall = (typeof EStatusCall)[keyof typeof EStatusCall]

export const ECallType = {Voice: 'voice', Video: 'video'} as const
export type ECallType = (typeof ECallType)[keyof typeof ECallType]

/** The caller cancels, the partner declines, either one hangs up, or only the sound is closed. */
export const ECallEndType = {Cancel: 'cancel', Deny: 'deny', End: 'end', CloseTrack: 'close_track'} as const
export type ECallEndType = (typeof ECallEndType)[keyof typeof ECallEndType]
