import type {Face} from '#/platform/photos/FaceCamera'

export const EStepVerifyFace = {
  ExplanationStep: 'ExplanationStep',
  VerificationStep: 'VerificationStep',
  NoPermissionStep: 'NoPermissionStep',
  VerificationFailStep: 'VerificationFailStep',
  VerificationSuccessStep: 'VerificationSuccessStep',
} as const

/** An eye that is no more likely than this to be open is closed. */
const MIN_PROBABILITY_BLINK = 0.3

interface Size {
  width: number
  height: number
}

/** The oval, and the camera's view behind it, which is as wide as the window. */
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

/** The face to go by: the only one in view, if it is inside the oval. */
export function faceInFrame(faces: readonly Face[], frame: Frame) {
  const [face] = faces
  if (!face || faces.length > 1) return undefined
  // The detectors draw a wider box than the face, each in its own way.
  const {origin, size} = face.bounds
  const x = origin.x + (frame.isIos ? 40 : 20)
  const y = origin.y - 40
  const width = size.width - (frame.isIos ? 60 : 40)
  const height = size.height - (frame.isIos ? 60 : 0)
  const left = (frame.camera.width - frame.width) / 2
  return x > left && x + width < left + frame.width && y > 32 && y + height < frame.height ? face : undefined
}

/** One closed eye is enough. Some phones tell nothing of the eyes. */
export function eyesOf({leftEyeOpenProbability: left, rightEyeOpenProbability: right}: Face) {
  if (left === undefined && right === undefined) return 'unknown'
  return Math.min(left ?? 1, right ?? 1) <= MIN_PROBABILITY_BLINK ? 'closed' : 'open'
}
