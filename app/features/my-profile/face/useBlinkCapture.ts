/*
 * Turns the stream of detected faces into one photo and one answer. `check` moves the phase from
 * idle to awaiting a blink, and `onFaces` moves it on to capturing when an eye closes, or back to
 * idle when the face leaves the frame. `capture` then takes, shrinks and sends the photo, and the
 * outcome of the request calls `onNextStep`.
 */
import {useRef, useState} from 'react'
import {ANALYTIC_EVENTS, LogService} from '#/app/helpers/appUtils'
import {useAfter, useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayTryAgain} from '#/core/store/actions/notices'
import {postLiveless} from '#/core/store/actions/verification'
import type {Face, FaceCameraHandle} from '#/platform/photos/FaceCamera'
import {pictures} from '#/platform/photos/pictures'
import {eyesOf, type Frame, faceInFrame} from './faceRules'

type Phase = 'idle' | 'awaiting blink' | 'capturing'

/** The time in which the eyes open again, in milliseconds. */
const AFTER_BLINK = 500
const SENT_AS = {width: 480, height: 640, type: 'image/jpeg', quality: 0.6} as const

/** Waits for a blink inside the frame, then sends a photo to the service and passes its answer on. */
export function useBlinkCapture(frame: Frame, onNextStep: (picture: {uri: string}, result: boolean) => void) {
  const store = useAppStore()
  const after = useAfter()
  const camera = useRef<FaceCameraHandle>(null)
  const isReady = useRef(false)
  // Kept until the request has ended, because its callbacks pass the photo on.
  const photo = useRef({uri: ''})
  const [isInFrame, setInFrame] = useState(false)
  const [phase, showPhase] = useState<Phase>('idle')
  // A ref, because faces may be detected more often than the screen renders.
  const current = useRef(phase)
  // Writes both: the ref is read by the next detection at once, the state redraws the button.
  function enter(next: Phase) {
    current.current = next
    showPhase(next)
  }
  const tellFailure = () => void store.dispatch(displayTryAgain())

  // An answer without `success` counts as not verified, although the request went through. The
  // profile is reloaded after a success, unless the uuid is missing or not a number, which gives 0
  // or NaN.
  const send = useRequestOutcome('postLiveless', {
    onSuccess({data}) {
      const uuid = Number(store.getState().sharedInfo.uuid)
      if (data?.success && uuid) store.dispatch(getMyProfile(uuid))
      onNextStep(photo.current, Boolean(data?.success))
    },
    onFailure: () => onNextStep(photo.current, false),
  })

  async function capture(isBlink: boolean) {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.LIVENESS_VERIFICATION_PROCESS)
    try {
      photo.current = await camera.current!.takePicture()
      send(postLiveless({isBlink, files: [await pictures.resize(photo.current.uri, SENT_AS)]}))
    } catch {
      // The next blink tries again without another press of the button.
      enter('awaiting blink')
      tellFailure()
    }
  }

  function onFaces(faces: Face[]) {
    if (!isReady.current) return
    const face = faceInFrame(faces, frame)
    setInFrame(Boolean(face))
    if (current.current !== 'awaiting blink') return
    // Leaving the frame cancels the wait.
    if (!face) return enter('idle')
    const eyes = eyesOf(face)
    if (eyes === 'open') return
    // Entered before the delay, so that faces detected in that half second don't start a second
    // capture.
    enter('capturing')
    if (eyes === 'closed') after(AFTER_BLINK, () => capture(true))
    else capture(false)
  }

  function onReady() {
    isReady.current = true
  }

  return {
    cameraProps: {ref: camera, onReady, onFaces, onError: tellFailure},
    isInFrame,
    phase,
    // A press without a face, or during a running check, has no effect.
    check: () => isInFrame && current.current === 'idle' && enter('awaiting blink'),
  }
}
