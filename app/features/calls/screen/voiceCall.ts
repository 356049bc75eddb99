import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ECallEndType} from '#/core/model/call'
import {setLocalTrack} from '#/core/store/actions/calls'
import type {XmppNewMessage} from '#/core/store/actions/messages'
import type {Id} from '#/core/store/collections'
import {device} from '#/platform/device'
import {randomUuid} from '#/platform/randomUuid'
import {inCallAudio} from '#/platform/sound/inCallAudio'
import {askForEarbuds} from '../askForEarbuds'
import {CALL_TIMEOUT, type CallStore, INCALL_TIMEOUT, isStepOf, line, setAudible, stopRinging} from '../media/line'
import {webRTCManager} from '../media/WebRTCManager'
import type {CallRouteParams} from '../routes'

export type CallScreenState = '' | 'INCOMING' | 'CONNECTING' | 'CONNECTED' | 'ENDED'

export const NOT_STARTED = {
  state: '' as CallScreenState,
  isSpeakerOn: false,
  isMicOn: true,
  /** In milliseconds. */
  callTime: 0,
  hasWave: true,
}
export type CallView = typeof NOT_STARTED

interface Host {
  show(view: CallView): void
  leave(ended: {callId: Id | null; callTime: number}): void
}

/** In milliseconds. */
const SECOND = 1000
const RINGBACK_DELAY = 4000
const OFFLINE_LIMIT = 5000
/** How long the screen shows that the call has ended. */
const AFTER_END = 500
const AFTER_FAILURE = 1000

const {Cancel, CloseTrack, Deny, End} = ECallEndType
const ENDINGS = ['force_end', 'cancel', 'end', 'deny']

/**
 * The logic of one call on its screen, from the start until the screen closes. It ends only once, whatever the causes.
 */
export function voiceCall(store: CallStore, {toId, byId, callId, incoming, isAccept}: CallRouteParams, host: Host) {
  const isIncoming = Boolean(incoming || isAccept)
  let view = NOT_STARTED
  let isAnswered = false
  let connectedAt: number | undefined
  let wasOnline = false
  let isClosed = false
  const timers: Partial<Record<'tick' | 'answer' | 'ringback' | 'offline' | 'leave', ReturnType<typeof setTimeout>>> =
    {}

  const isOver = () => view.state === 'ENDED'
  const cancelTimers = () => Object.values(timers).forEach(clearTimeout)

  function arm(timer: keyof typeof timers, milliseconds: number, run: () => void) {
    clearTimeout(timers[timer])
    timers[timer] = setTimeout(run, milliseconds)
  }

  function show(changes: Partial<CallView>) {
    view = {...view, ...changes}
    host.show(view)
  }

  /** Mutes both voices until the call is answered. */
  function routeVoices() {
    // The store may already hold the streams of the next call while this screen is closing.
    if (isOver()) return
    const {localTrack, remoteTrack} = store.getState()
    setAudible(localTrack, isAnswered && view.isMicOn)
    setAudible(remoteTrack, isAnswered)
  }

  function routeSpeaker() {
    inCallAudio.setForceSpeakerphoneOn(view.isSpeakerOn)
    inCallAudio.setSpeakerphoneOn(view.isSpeakerOn)
  }

  /** Uses the clock, because timers are paused while the screen is off. */
  function updateTime() {
    if (connectedAt === undefined || isOver()) return
    const elapsed = Date.now() - connectedAt
    show({callTime: elapsed - (elapsed % SECOND)})
    arm('tick', SECOND - (elapsed % SECOND), updateTime)
  }

  function connect() {
    clearTimeout(timers.answer)
    connectedAt = Date.now()
    show({state: 'CONNECTED', hasWave: false})
    updateTime()
  }

  async function finishCall({endType, backDelay = 0}: {endType?: ECallEndType; backDelay?: number}) {
    if (isOver()) return
    updateTime()
    cancelTimers()
    show({state: 'ENDED', hasWave: false})
    line.isOnScreen = false
    const ended = {callId: webRTCManager.getCallId() ?? callId ?? null, callTime: view.callTime}
    await line.end(store, {endType, busytone: isClosed ? undefined : '_DEFAULT_'})
    if (!isClosed) arm('leave', backDelay, () => host.leave(ended))
  }

  const fail = () => finishCall({endType: CloseTrack, backDelay: AFTER_FAILURE})

  async function place() {
    const openedAt = Date.now()
    show({state: 'CONNECTING'})
    const localStream = await line.openMicrophone()
    if (!localStream) return
    store.dispatch(setLocalTrack(localStream))
    if (toId) {
      webRTCManager.clean()
      const {token} = await webRTCManager.send({localStream, toId, uuid: randomUuid(), onBusy: fail, onLost: fail})
      if (isOver()) return
      if (!token) return fail()
    }
    // The partner's phone doesn't ring before this.
    arm('ringback', Math.max(0, openedAt + RINGBACK_DELAY - Date.now()), () => {
      show({hasWave: false})
      inCallAudio.start({media: 'audio', ...(view.state === 'CONNECTING' && {ringback: '_DEFAULT_'})})
      if (view.isSpeakerOn) routeSpeaker()
    })
    if (view.state === 'CONNECTING') arm('answer', CALL_TIMEOUT, () => finishCall({endType: End}))
  }

  async function accept() {
    const {localTrack, remoteTrack} = store.getState()
    if (!localTrack || !remoteTrack || !callId || isAnswered || isOver()) return
    isAnswered = true
    stopRinging()
    // Earbuds are used only if the permission is granted before the call's sound starts.
    await askForEarbuds()
    if (isOver()) return
    routeVoices()
    inCallAudio.start({media: 'audio'})
    try {
      const isTaken = await VelunoraClient.getInstance().acceptCall({callId, identify: await device.uniqueId()})
      if (!isTaken) finishCall({endType: CloseTrack})
      else if (!isOver()) connect()
    } catch {
      finishCall({backDelay: AFTER_FAILURE})
    }
  }

  /**
   * Called at each change of the call's record. Without a record the call has been dismissed elsewhere, for example
   * because another device has answered.
   */
  function hear(record: XmppNewMessage | null) {
    if (!record?.call) return void finishCall({backDelay: AFTER_END})
    const {action = ''} = record.call
    if (!isStepOf(record, toId ?? byId, callId ?? webRTCManager.getCallId())) return
    if (ENDINGS.includes(action)) finishCall({endType: CloseTrack, backDelay: AFTER_END})
    else if (action === 'accept' && view.state === 'CONNECTING') {
      inCallAudio.stopRingback()
      isAnswered = true
      routeVoices()
      connect()
    }
  }

  return {
    hear,
    accept,
    updateTime,

    start() {
      line.isOnScreen = true
      line.partner = toId ?? byId
      if (!isIncoming) return void place().catch(fail)
      // The caller may have given up while the screen was opening.
      hear(store.getState().currentCall.data)
      if (isOver()) return
      if (!incoming) return void accept()
      show({state: 'INCOMING', hasWave: false})
      arm('answer', INCALL_TIMEOUT, () => finishCall({endType: CloseTrack}))
    },

    /** The partner's voice may arrive after the answer. */
    onStreamsChange() {
      routeVoices()
      if (isAccept && !incoming) accept()
    },

    onNetwork({isConnected}: {isConnected: boolean}) {
      if (isConnected) clearTimeout(timers.offline)
      else if (wasOnline && !isOver()) {
        arm('offline', OFFLINE_LIMIT, () => finishCall({endType: End, backDelay: AFTER_FAILURE}))
      }
      wasOnline = isConnected
    },

    toggleSpeaker() {
      show({isSpeakerOn: !view.isSpeakerOn})
      routeSpeaker()
    },

    toggleMic() {
      show({isMicOn: !view.isMicOn})
      routeVoices()
    },

    /** Before the answer, the caller cancels the call, and the called member declines it. */
    hangUp: () => finishCall({endType: connectedAt !== undefined ? End : isIncoming ? Deny : Cancel}),
    /** Stops the ringing without telling the service. */
    hide: () => finishCall({backDelay: AFTER_END}),
    onDestroyApp: () => finishCall({endType: CloseTrack}),

    /** Call it when the screen is unmounted, which can happen during the call or before the partner's phone rings. */
    close() {
      isClosed = true
      finishCall({endType: CloseTrack})
      cancelTimers()
      // The end of a call cuts off its last tone on an iPhone, which then stays in the call's mode. The next call may
      // already use the sound.
      if (!line.isOnScreen && !store.getState().currentCall.data) inCallAudio.stop()
    },
  }
}

export type VoiceCall = ReturnType<typeof voiceCall>
