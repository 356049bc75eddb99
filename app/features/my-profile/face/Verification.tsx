/*
 * Shows the camera in an upright oval whose border and caption tell whether one face is inside it,
 * above a button that starts the wait for a blink. The frame is measured once and given to
 * `useBlinkCapture`, which compares the detected faces with it and returns the camera's props, the
 * phase and the action of the button. The outcome leaves through `onNextStep`, which the hook
 * calls when the service has answered or the request has failed.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {ANALYTIC_EVENTS} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, BtnGreen, BtnTextWhite, LoadingMaterialIndicator, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {display} from '#/platform/display'
import {FaceCamera, SimulatedBlink} from '#/platform/photos/FaceCamera'
import {frameOf} from './faceRules'
import {RoundBack, StepPage, Tips, useStepEvent} from './stepParts'
import {useBlinkCapture} from './useBlinkCapture'

/**
 * Stretches the round frame to an oval. The camera's view is compressed by the same factor, so that the face keeps its
 * shape.
 */
const STRETCH = 1.2
/**
 * Absolutely placed children start inside the border, so the camera's `left` subtracts this width
 * to stay centred on the oval.
 */
const BORDER = 4

interface VerificationProps {
  /**
   * `result` is also false if the request failed, so false doesn't prove that the service refused
   * the face.
   */
  onNextStep: (picture: {uri: string}, result: boolean) => void
  onBack: () => void
}

/** The front camera in an oval, which turns green around one face. */
export function Verification({onNextStep, onBack}: VerificationProps) {
  const {getDico} = useDictionary()
  // Kept in state so that the oval and the limits for faces stay the same while the step is shown,
  // even if the window changes its size.
  const [frame] = useState(() => frameOf(display.window(), device.os))
  const {cameraProps, isInFrame, phase, check} = useBlinkCapture(frame, onNextStep)
  useStepEvent(ANALYTIC_EVENTS.LIVENESS_PRE_VERIFICATION)
  const {width, height, camera} = frame
  // A transform doesn't change the layout, so the stretched oval sticks out above and below its
  // box. On an iPhone 844 high the box is 379.8 high, and the margin reserves 38 on either side.
  const overhang = (height * (STRETCH - 1)) / 2
  const borderColor = isInFrame ? STYLES.PASTEL_GREEN_1 : STYLES.RED_COLOR_6

  const head = (
    <View style={styles.head}>
      <View style={[styles.oval, {width, height, marginVertical: overhang, borderColor}]}>
        <FaceCamera {...cameraProps} style={[styles.camera, camera, {left: (width - camera.width) / 2 - BORDER}]} />
      </View>
      <BodyText
        aria-live="polite"
        fontFamily={STYLES.FONT_WORKSANS_SB}
        color={isInFrame ? STYLES.PASTEL_GREEN_23 : STYLES.RED_COLOR_6}
      >
        {getDico(isInFrame ? 'face_detected' : 'face_not_detected')}
      </BodyText>
      <View style={styles.corner}>
        <RoundBack onPress={onBack} />
      </View>
    </View>
  )
  // Without a face the button is faint but can still be pressed; `check` then does nothing. While
  // a blink is awaited it shows the indicator without a text.
  const foot = (
    <>
      <SimulatedBlink />
      <BtnGreen
        accessibilityLabel="continue-button"
        aria-busy={phase !== 'idle'}
        onPress={check}
        style={[styles.button, !isInFrame && styles.faint]}
      >
        {phase !== 'idle' && <LoadingMaterialIndicator size={22} />}
        {phase !== 'awaiting blink' && (
          <BtnTextWhite size={16}>{getDico(phase === 'capturing' ? 'being_verified' : 'check')}</BtnTextWhite>
        )}
      </BtnGreen>
    </>
  )
  return (
    <StepPage head={head} foot={foot}>
      <BodyText textAlign="center">{getDico('please_position_your_face_in_the_space_provided')}</BodyText>
      <Tips />
    </StepPage>
  )
}

const styles = StyleSheet.create({
  head: {alignItems: 'center', gap: SPACING.SPACE_12, paddingTop: SPACING.SPACE_48},
  corner: {position: 'absolute', top: 0, left: 0},
  oval: {borderWidth: BORDER, borderRadius: 1000, overflow: 'hidden', transform: [{scaleY: STRETCH}]},
  camera: {position: 'absolute', transform: [{scaleY: 1 / STRETCH}]},
  button: {gap: SPACING.SPACE_12},
  faint: {opacity: 0.5},
})
