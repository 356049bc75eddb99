/*
 * Holds the call that is going on, its local and remote media streams, and the state of the
 * request for a call. The call and both streams are wrapped so that they outlive a logout, because
 * the microphone still has to be switched off then; the request is not wrapped.
 */
import {CallTypes} from '#/core/store/actions/calls'
import type {XmppNewMessage} from '#/core/store/actions/messages'
import type {ActionsOf} from '#/core/store/actionsOf'
import {keptAtLogout} from '#/core/store/keptAtLogout'
import {requestSlice} from '#/core/store/requestSlice'

type Action = ActionsOf<typeof import('#/core/store/actions/calls')>

const initialCurrentCallState = {data: null as XmppNewMessage | null}

export function CurrentCallReducer(state = initialCurrentCallState, action: Action): typeof initialCurrentCallState {
  switch (action.type) {
    case CallTypes.SET_CURRENT_CALL:
      return {...state, data: action.data}
    case CallTypes.CLEAR_CURRENT_CALL:
      return {...state, data: null}
    default:
      return state
  }
}

/**
 * The action's track replaces the stored one even when it is null, which is how the stream is
 * cleared. The reducer only forgets the stream; it does not stop it.
 */
export const LocalTrackReducer = (state: MediaStream | null = null, action: Action) =>
  action.type === CallTypes.SET_LOCAL_TRACK ? action.track : state

export const RemoteTrackReducer = (state: MediaStream | null = null, action: Action) =>
  action.type === CallTypes.SET_REMOTE_TRACK ? action.track : state

export const RequestCallReducer = requestSlice({
  attempt: CallTypes.REQUEST_CALL_ATTEMPT,
  success: CallTypes.REQUEST_CALL_SUCCESS,
  failure: CallTypes.REQUEST_CALL_FAIL,
  attemptClearsError: true,
})

export const callsReducers = {
  requestedCall: RequestCallReducer,
  currentCall: keptAtLogout(CurrentCallReducer),
  localTrack: keptAtLogout(LocalTrackReducer),
  remoteTrack: keptAtLogout(RemoteTrackReducer),
}
