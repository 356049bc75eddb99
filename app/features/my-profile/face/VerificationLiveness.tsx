/*
 * Runs the face check as a small state machine that shows one step at a time. From the explanation
 * it goes to the camera or, without permission, to the step that leads to the settings. The camera
 * step reports a photo and a result, which choose the success or failure step, and a failure can
 * lead back to the camera.
 */
import {useState} from 'react'
import {tryWithPermission} from '#/app/helpers/appUtils'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {EStepVerifyFace} from './faceRules'
import {Explanation, NoPermission, ResultVerification} from './steps'
import {Verification} from './Verification'

const {ExplanationStep, VerificationStep, NoPermissionStep, VerificationFailStep, VerificationSuccessStep} =
  EStepVerifyFace

/** The member proves with a blink that the profile belongs to a real person. */
export function VerificationLiveness({navigation}: ScreenProps<'VerificationLiveness'>) {
  const [step, setStep] = useState<keyof typeof EStepVerifyFace>(ExplanationStep)
  const [picture, setPicture] = useState<{uri: string}>()
  // With no screen to go back to, closing leads to the search.
  const close = () => (navigation.canGoBack() ? navigation.goBack() : NavigationService.navigate('Search'))
  const toCamera = () => setStep(VerificationStep)
  const toExplanation = () => setStep(ExplanationStep)

  // Stores the photo together with the step, because the result shows it after the camera step is
  // gone.
  function showResult(taken: {uri: string}, isVerified: boolean) {
    setPicture(taken)
    setStep(isVerified ? VerificationSuccessStep : VerificationFailStep)
  }

  if (step === ExplanationStep) {
    const askForCamera = () => tryWithPermission('camera', toCamera, () => setStep(NoPermissionStep))
    return <Explanation handleContinue={askForCamera} onBack={close} />
  }
  if (step === NoPermissionStep) return <NoPermission onHasPermission={toCamera} onBack={toExplanation} />
  // Every return to this step mounts it anew, so a repeated check starts idle.
  if (step === VerificationStep) return <Verification onNextStep={showResult} onBack={toExplanation} />
  return (
    <ResultVerification
      isSuccess={step === VerificationSuccessStep}
      picture={picture}
      onClose={close}
      reCheck={toCamera}
    />
  )
}
