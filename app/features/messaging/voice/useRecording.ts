import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useEffect, useRef, useState} from 'react'
import {formatTimeCall} from '#/app/helpers/appUtils'
import {useOnForegroundBackground, useSyncedRef} from '#/app/hooks/appHooks'
import {type Grant, permissions} from '#/platform/permissions'
import {pictures} from '#/platform/photos/pictures'
import {recorder} from '#/platform/sound/recorder'
import {crashReporter} from '#/platform/vendors/crashReporter'
import {useCallChange} from '../chat/useOverlays'
import type {Sending} from '../chat/useSending'

export type VoiceWarning =
  'voice_too_short' | 'can_not_use_this_feature' | 'reach_limit_recording_time' | 'error_try_again'
export type Recording = ReturnType<typeof useRecording>

type Stage = 'idle' | 'starting' | 'held' | 'locked'

/** In milliseconds. */
const SHORTEST = 1000
const LONGEST = 120_000

interface RecordingNeeds {
  sending: Pick<Sending, 'checkVerify' | 'onTyping' | 'onSendVoiceMessage'>
  canSendVoice: boolean
  setIsRecordingVoice: (isRecording: boolean) => void
  showVoiceWarning: (warning: VoiceWarning) => void
  onSent: () => void
}

/** Closes the microphone. Resolves to undefined if the recording can't be ended. */
const stopRecorder = () => recorder.stop().catch(() => void crashReporter.record('A recording could not be ended'))

/** If the deletion fails, the system deletes the file when it clears the cache. */
const drop = (file?: {uri: string}) => file && pictures.deleteFile(file.uri).catch(() => {})

/** A voice message, from the press on the microphone until it is sent or discarded. */
export function useRecording(needs: RecordingNeeds) {
  const latest = useSyncedRef(needs)
  const [voicePermission, setVoicePermission] = useState<Grant>()
  const [stage, setStage] = useState<Stage>('idle')
  const [recordTime, setRecordTime] = useState(0)
  /** The current stage, which the state shows only after the next render. */
  const now = useRef(stage)
  const isRunning = (at = now.current) => at === 'held' || at === 'locked'

  function enter(next: Stage) {
    const wasRunning = isRunning()
    now.current = next
    setStage(next)
    if (wasRunning === isRunning()) return
    setRecordTime(0)
    latest.current.setIsRecordingVoice(!wasRunning)
    latest.current.sending.onTyping(!wasRunning, !wasRunning)
  }

  const checkRecordPermission = useCallback(
    () => void permissions.check('microphone').then(setVoicePermission, () => {}),
    [],
  )

  async function recordVoice(as: Stage) {
    if (now.current !== 'idle' || !latest.current.sending.checkVerify()) return
    enter('starting')
    try {
      await recorder.start()
      if ((now.current as Stage) === 'starting') enter(as)
    } catch {
      crashReporter.record('The microphone does not open')
      enter('idle')
      latest.current.showVoiceWarning('error_try_again')
      checkRecordPermission()
    }
  }

  function cancelRecordingVoice() {
    if (now.current === 'idle') return
    enter('idle')
    stopRecorder().then(drop)
  }

  async function stopAndSendVoice() {
    if (!isRunning()) return cancelRecordingVoice()
    enter('idle')
    const file = await stopRecorder()
    if (!file) return
    const {durationMs, ...voice} = file
    const {showVoiceWarning, sending, onSent} = latest.current
    if (durationMs < SHORTEST) {
      drop(file)
      return showVoiceWarning('voice_too_short')
    }
    if (durationMs >= LONGEST) showVoiceWarning('reach_limit_recording_time')
    sending.onSendVoiceMessage(voice, formatTimeCall(Math.min(durationMs, LONGEST)))
    onSent()
  }

  /** Starts the recording, or first asks for the permission. */
  function begin(as: 'held' | 'locked') {
    if (!needs.canSendVoice || voicePermission === 'unavailable') needs.showVoiceWarning('can_not_use_this_feature')
    else if (voicePermission === 'granted') recordVoice(as)
    else if (voicePermission === 'blocked') permissions.openSettings()
    else permissions.request('microphone').then(setVoicePermission, () => {})
  }

  const steps = useSyncedRef({cancelRecordingVoice, stopAndSendVoice})
  const isRecordingVoice = isRunning(stage)
  useEffect(() => {
    if (!isRecordingVoice) return
    return recorder.onProgress(({positionMs}) => {
      setRecordTime(Math.floor(positionMs / 1000) * 1000)
      if (positionMs >= LONGEST) steps.current.stopAndSendVoice()
    })
  }, [isRecordingVoice, steps])

  // The member may come back from the system's settings.
  useOnForegroundBackground(checkRecordPermission, cancelRecordingVoice)
  useCallChange(action => action === 'new' && cancelRecordingVoice())
  useFocusEffect(
    useCallback(() => {
      checkRecordPermission()
      return () => steps.current.cancelRecordingVoice()
    }, [checkRecordPermission, steps]),
  )

  return {
    voicePermission,
    isRecordingVoice,
    isLockRecording: stage === 'locked',
    /** In milliseconds, rounded down to whole seconds. */
    recordTime,
    begin,
    lock: () => now.current === 'held' && enter('locked'),
    /**
     * Called when the finger leaves the microphone (`isMeant`), or when the system ends the gesture. A locked recording
     * continues.
     */
    letGo(isMeant: boolean) {
      if (now.current === 'locked') return
      if (isMeant) stopAndSendVoice()
      else cancelRecordingVoice()
    },
    stopAndSendVoice,
    cancelRecordingVoice,
  }
}
