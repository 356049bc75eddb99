import type {Face} from '#/platform/photos/FaceCamera'

export const EStepVerifyFace = {
  ExplanationStep: 'ExplanationStep',
  VerificationStep: 'VerificationStep',
  NoPermissionStep: 'NoPermissionStep',
  VerificationFailStep: 'VerificationFailStep',
  VerificationSuccessStep: 'VerificationSuccessStep',
} as const

/** An eye counts as closed if its probability of being open is at most this. */
const MIN_PROBABILITY_BLINK = 0.3

interface Size {
  width: number
  height: number
}

/** The size of the oval, and that of the camera's view behind it, which is as wide as the window. */
export function frameOf({width, height}: Size, os: 'ios' | 'android') {
  const isIos = os === 'ios'
  const side = height * (isIos ? 0.45 : 0.38)
  return {
    isIos,
    width: side * 0.99,
    height: side,
    camera: {width, height: ((width * 4) / 3) * (isIos ? 1 : 0.8), top: isIos ? -64 : -44},
  }
}

export type Frame = ReturnType<typeof frameOf>

/** The face inside the oval; undefined if there is none, or if several faces are visible. */
export function faceInFrame(faces: readonly Face[], frame: Frame) {
  const [face] = faces
  if (!face || faces.length > 1) return undefined
  // The boxes of the detectors are larger than the face, and differ between iOS and Android.
  const {origin, size} = face.bounds
  const x = origin.x + (frame.isIos ? 40 : 20)
  const y = origin.y - 40
  const width = size.width - (frame.isIos ? 60 : 40)
  const height = size.height - (frame.isIos ? 60 : 0)
  const left = (frame.camera.width - frame.width) / 2
  return x > left && x + width < left + frame.width && y > 32 && y + height < frame.height ? face : undefined
}

/** One closed eye is enough. Some phones report nothing about the eyes. */
export function eyesOf({leftEyeOpenProbability: left, rightEyeOpenProbability: right}: Face) {
  if (left === undefined && right === undefined) return 'unknown'
  return Math.min(left ?? 1, right ?? 1) <= MIN_PROBABILITY_BLINK ? 'closed' : 'open'
}
