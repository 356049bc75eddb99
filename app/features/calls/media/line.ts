import type {Store} from 'redux'
import type {ECallEndType} from '#/core/model/call'
import {clearCurrentCall, setLocalTrack, setRemoteTrack} from '#/core/store/actions/calls'
import type {XmppNewMessage} from '#/core/store/actions/messages'
import {type Id, sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {appControl} from '#/platform/appControl'
import {callMedia} from '#/platform/sound/callMedia'
import {inCallAudio, type Tone} from '#/platform/sound/inCallAudio'
import {webRTCManager} from './WebRTCManager'

export type CallStore = Store<RootState>

/**
 * In milliseconds. The first is how long the caller waits for an answer, the second how long an incoming call rings.
 */
export const CALL_TIMEOUT = 30_000
export const INCALL_TIMEOUT = 60_000

let microphone: MediaStream | undefined
let endings = 0

/** What incoming calls and the call screen share. */
export const line = {
  /** The call screen is handling a call that has not ended. */
  isOnScreen: false,
  /** The partner of the call on screen. */
  partner: undefined as Id | undefined,

  /** For asynchronous steps: returns a function that says whether the current call is still going on. */
  watch() {
    const before = endings
    return () => endings === before
  },

  /** Opens the microphone, muted. Resolves to undefined if the call has ended meanwhile. */
  async openMicrophone() {
    const goesOn = line.watch()
    const stream = await callMedia.getUserMedia({audio: true, video: false})
    if (!goesOn()) return void callMedia.release(stream)
    setAudible(stream, false)
    microphone = stream
    return stream
  },

  /**
   * Every call ends through this function. It closes the microphone at once, and then tells the service if there is an
   * `endType`.
   */
  end(store: CallStore, {endType, busytone}: {endType?: ECallEndType; busytone?: Tone} = {}) {
    line.release(store, busytone)
    store.dispatch(clearCurrentCall())
    return webRTCManager.hangUp(endType)
  },

  /** Stops all sounds and releases both audio streams. */
  release({getState, dispatch}: CallStore, busytone?: Tone) {
    endings += 1
    stopRinging()
    inCallAudio.stopRingback()
    inCallAudio.stop({busytone})
    for (const stream of [microphone, getState().remoteTrack]) if (stream) callMedia.release(stream)
    microphone = undefined
    dispatch(setLocalTrack(null))
    dispatch(setRemoteTrack(null))
  },
}

export const partnerOf = ({from}: XmppNewMessage) => (typeof from === 'object' ? from.uuid : from)

/**
 * Whether the event belongs to the call `id` with `partner`. This must be checked, because any partner's app can send
 * events, with any call id or none.
 */
export function isStepOf(record: XmppNewMessage, partner?: Id, id?: Id | null) {
  const named = record.call?.id
  return sameId(partnerOf(record), partner) && (!named || !id || sameId(named, id))
}

export function setAudible(stream: MediaStream | null, isAudible: boolean) {
  for (const track of stream?.getAudioTracks() ?? []) track.enabled = isAudible
}

export function startRinging() {
  inCallAudio.startRingtone('_BUNDLE_')
  appControl.vibrate([0, 1000, 500], true)
}

export function stopRinging() {
  appControl.cancelVibration()
  inCallAudio.stopRingtone()
}
