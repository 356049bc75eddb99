import type {XmppNewMessage} from './messages'

export const CallTypes = {
  SET_CURRENT_CALL: 'SET_CURRENT_CALL',
  CLEAR_CURRENT_CALL: 'CLEAR_CURRENT_CALL',
  SET_LOCAL_TRACK: 'SET_LOCAL_TRACK',
  SET_REMOTE_TRACK: 'SET_REMOTE_TRACK',
} as const

/** The message that told of the call, with its `call`. */
export const setCurrentCall = (data: XmppNewMessage) => ({type: CallTypes.SET_CURRENT_CALL, data}) as const
export const clearCurrentCall = () => ({type: CallTypes.CLEAR_CURRENT_CALL}) as const
export const setLocalTrack = (track: MediaStream | null) => ({type: CallTypes.SET_LOCAL_TRACK, track}) as const
export const setRemoteTrack = (track: MediaStream | null) => ({type: CallTypes.SET_REMOTE_TRACK, track}) as const
