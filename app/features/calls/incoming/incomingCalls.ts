import {delay} from '#/app/helpers/time/delay'
import {NavigationService} from '#/app/navigation/NavigationService'
import {ECallEndType} from '#/core/model/call'
import {clearCurrentCall, setCurrentCall, setLocalTrack, setRemoteTrack} from '#/core/store/actions/calls'
import type {CallEvent, XmppNewMessage} from '#/core/store/actions/messages'
import {type Id, sameData} from '#/core/store/collections'
import {appState} from '#/platform/appState'
import {device} from '#/platform/device'
import {type Grant, permissions} from '#/platform/permissions'
import {callMedia} from '#/platform/sound/callMedia'
import {askForEarbuds} from '../askForEarbuds'
import {type CallStore, INCALL_TIMEOUT, isStepOf, line, partnerOf, setAudible, startRinging} from '../media/line'
import {type CallTrackRef, webRTCManager} from '../media/WebRTCManager'

/** The caller, with the parameter names of the call screen's route. */
export interface Caller {
  callId?: Id
  byId?: Id
  name?: string
  photo?: string
  entity?: number | string
}

/** In milliseconds. */
const BEFORE_ASKING = 1000
const SESSION_PAUSE = 500

/** Calls are dismissed during a sign-in, a sign-up or a password recovery. */
const IGNORED_ROUTES = [
  'Home',
  'ForgotPassword',
  'BirthdayForm',
  'CityForm',
  'CountryForm',
  'EntityForm',
  'FromForm',
  'OriginForm',
  'RegionForm',
  'ZipcodeForm',
  'VPN',
  'CheckSmsCodeForgotPassword',
  'ChangeNewPassword',
  'ChangeNewPasswordSuccess',
  'GoogleApplePage',
  'AddFirstnameSpecial',
]
export const isIgnoredRoute = (route = NavigationService.getCurrentScreen()) => IGNORED_ROUTES.includes(route)

const isGiven = (grant: Grant) => grant === 'granted' || grant === 'limited'
const ignore = () => {}

/**
 * Handles the events of calls: prepares the sound of an announced call, subscribes to the partner's voice (on the
 * caller's side too) and rings. `onRing` receives the caller, and undefined once the call is over.
 */
export function incomingCalls(store: CallStore, onRing: (caller?: Caller) => void) {
  let announced: Caller | undefined
  /**
   * A call that arrived while another one was ringing or on screen. This also happens when two members call each other
   * at the same time.
   */
  let waiting: XmppNewMessage | undefined
  let dismissal: ReturnType<typeof setTimeout> | undefined
  let stopWatching = () => {}

  function endRinging() {
    announced = undefined
    clearTimeout(dismissal)
    stopWatching()
    onRing(undefined)
  }

  function forget() {
    waiting = undefined
    endRinging()
  }

  /** Ends the ringing call. A waiting call then rings. */
  function dismiss(endType: ECallEndType = ECallEndType.CloseTrack) {
    endRinging()
    // Only the call screen stops the sound again after the tone.
    line.end(store, {endType, busytone: line.isOnScreen ? '_BUNDLE_' : undefined})
  }

  /** Runs a step of the call, and ends the call if the step fails. */
  function attempt(step: (goesOn: () => boolean) => Promise<void>) {
    const goesOn = line.watch()
    step(goesOn).catch(() => goesOn() && dismiss())
  }

  function ring() {
    startRinging()
    onRing(announced)
  }

  async function prepareMedia({id, uuid}: CallEvent, goesOn: () => boolean) {
    if (!(await callMedia.enumerateDevices()) || !goesOn()) return
    const localStream = await line.openMicrophone()
    if (!localStream) return
    webRTCManager.clean()
    const onLost = () => goesOn() && dismiss()
    const {token} = await webRTCManager.send({localStream, callId: id, uuid, onLost})
    if (!goesOn()) return
    if (token) store.dispatch(setLocalTrack(localStream))
    else dismiss()
  }

  async function checkMicrophone(call: CallEvent, goesOn: () => boolean) {
    let grant = await permissions.check('microphone')
    if (grant === 'denied' && goesOn()) {
      // The member sees who is calling before being asked for the microphone.
      ring()
      await delay(BEFORE_ASKING)
      if (goesOn()) grant = await permissions.request('microphone')
      if (goesOn() && isGiven(grant)) await askForEarbuds()
    }
    if (!goesOn()) return
    if (isGiven(grant)) await prepareMedia(call, goesOn)
    else dismiss()
  }

  /** Runs at once, or when the member returns to the app. */
  function inFront(run: () => void) {
    if (appState.current() === 'active') return run()
    stopWatching = appState.onChange(state => {
      if (state !== 'active') return
      stopWatching()
      run()
    })
  }

  function announce(record: XmppNewMessage, call: CallEvent) {
    if (announced) line.release(store)
    forget()
    const {name, thumbnail, entity} = typeof record.from === 'object' ? record.from : ({} as Record<string, undefined>)
    announced = {callId: call.id, byId: partnerOf(record), name, photo: thumbnail ?? undefined, entity}
    // The end of the call may never arrive. Once it is on the call screen, that screen watches the time.
    dismissal = setTimeout(() => line.isOnScreen || dismiss(), INCALL_TIMEOUT)
    inFront(() => attempt(goesOn => checkMicrophone(call, goesOn)))
  }

  async function subscribe(tracks: CallTrackRef[], goesOn: () => boolean) {
    // This device may still be opening its own session.
    if (!webRTCManager.getSessionId()) await delay(SESSION_PAUSE)
    if (!goesOn()) return
    const {mediaStream} = await webRTCManager.receive({tracks})
    if (!goesOn()) return callMedia.release(mediaStream)
    setAudible(mediaStream, false)
    store.dispatch(setRemoteTrack(mediaStream))
    if (announced && !line.isOnScreen) ring()
  }

  function follow(record: XmppNewMessage, {action, objects, identify}: CallEvent) {
    if (waiting && isStepOf(record, partnerOf(waiting), waiting.call?.id)) waiting = undefined
    // An event after the end must not stay in the store, where it would look like a call in progress.
    if (!announced && !line.isOnScreen) return void store.dispatch(clearCurrentCall())
    const partner = line.isOnScreen ? line.partner : announced?.byId
    if (!isStepOf(record, partner, announced?.callId ?? webRTCManager.getCallId())) return

    if (action === 'add_track' && Array.isArray(objects)) attempt(goesOn => subscribe(objects, goesOn))
    else if (action === 'accept_response' && identify) {
      const goesOn = line.watch()
      device.uniqueId().then(own => own !== identify && goesOn() && dismiss(), ignore)
    } else if (['force_end', 'cancel', 'end'].includes(action ?? '') && !line.isOnScreen) dismiss()
  }

  return {
    dismiss,
    forget,

    /** Called at each change of the call's record in the store. */
    hear(record: XmppNewMessage | null, before: XmppNewMessage | null) {
      const call = record?.call
      if (!record || !call) {
        const next = waiting
        forget()
        if (next) store.dispatch(setCurrentCall(next))
      } else if (isIgnoredRoute()) dismiss()
      else if (call.action !== 'new') {
        if (!sameData(call, before?.call)) follow(record, call)
      } else if (line.isOnScreen || (announced && !isStepOf(record, announced.byId))) waiting = record
      else if (before?.call?.action !== 'new') announce(record, call)
    },
  }
}
