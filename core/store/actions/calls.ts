/*
 * Builds the actions for a call: the message that announced it, the two media streams, and the
 * request for permission with its outcome. The current call and each stream are set by separate
 * actions, so they can arrive in any order.
 */
import type {CallRequest} from '#/core/model/call'
import type {Id} from '#/core/store/collections'
import type {XmppNewMessage} from './messages'

export const CallTypes = {
  SET_CURRENT_CALL: 'SET_CURRENT_CALL',
  CLEAR_CURRENT_CALL: 'CLEAR_CURRENT_CALL',
  SET_LOCAL_TRACK: 'SET_LOCAL_TRACK',
  SET_REMOTE_TRACK: 'SET_REMOTE_TRACK',
  REQUEST_CALL: 'REQUEST_CALL',
  REQUEST_CALL_ATTEMPT: 'REQUEST_CALL_ATTEMPT',
  REQUEST_CALL_SUCCESS: 'REQUEST_CALL_SUCCESS',
  REQUEST_CALL_FAIL: 'REQUEST_CALL_FAIL',
} as const

/** The message that announced the call, with its `call`. */
export const setCurrentCall = (data: XmppNewMessage) => ({type: CallTypes.SET_CURRENT_CALL, data}) as const
export const clearCurrentCall = () => ({type: CallTypes.CLEAR_CURRENT_CALL}) as const
/**
 * The action holds a reference to the live stream, not a copy. Passing null empties the place, but
 * doesn't stop the tracks: that takes `stop()` on each of them.
 */
export const setLocalTrack = (track: MediaStream | null) => ({type: CallTypes.SET_LOCAL_TRACK, track}) as const
export const setRemoteTrack = (track: MediaStream | null) => ({type: CallTypes.SET_REMOTE_TRACK, track}) as const

/** Asks a member for the permission to call, gives it or withdraws the request. */
export const requestCall = (toUserId: Id, data: CallRequest) =>
  ({type: CallTypes.REQUEST_CALL, toUserId, data}) as const
export const requestCallAttempt = () => ({type: CallTypes.REQUEST_CALL_ATTEMPT}) as const
/**
 * `success` may be missing, and undefined is not the same as a refusal.
 */
export const requestCallSuccess = (data: {success?: boolean}) => ({type: CallTypes.REQUEST_CALL_SUCCESS, data}) as const
export const requestCallError = (error: string) => ({type: CallTypes.REQUEST_CALL_FAIL, error}) as const
