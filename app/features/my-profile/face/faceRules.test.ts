/*
 * Checks the limits of the frame and the reading of the eyes at their edges, with plain face
 * objects and no camera.
 */
import type {Face} from '#/platform/photos/FaceCamera'
import {eyesOf, faceInFrame, frameOf} from './faceRules'

const face = (x: number, y: number, side = 180): Face => ({bounds: {origin: {x, y}, size: {width: side, height: side}}})

// The middle face on iOS: x runs from 145 to 265 within 7 to 383, and y from 60 to 180 within 32
// to 379.8. The face that is too high lands exactly on 32, which is already outside.
test.each<[string, Face[], boolean]>([
  ['a face in the middle', [face(105, 100)], true],
  ['nobody', [], false],
  ['two faces', [face(105, 100), face(105, 100)], false],
  ['a face at the left', [face(-40, 100)], false],
  ['a face at the right', [face(230, 100)], false],
  ['a face too high', [face(105, 72)], false],
  ['a face too low', [face(105, 310)], false],
  ['a face too near', [face(0, 80, 420)], false],
])('whether %s is in the frame', (_, faces, isIn) => {
  for (const os of ['ios', 'android'] as const) {
    expect(Boolean(faceInFrame(faces, frameOf({width: 390, height: 844}, os)))).toBe(isIn)
  }
})

// The limit 0.3 itself counts as closed, and an eye without a reading counts as open if the other
// has one.
test.each([
  [0.31, 0.9, 'open'],
  [0.3, 0.9, 'closed'],
  [0, undefined, 'closed'],
  [undefined, 0.9, 'open'],
  [undefined, undefined, 'unknown'],
])(
  'eyes with the probabilities %s and %s of being open are %s',
  (leftEyeOpenProbability, rightEyeOpenProbability, eyes) =>
    expect(eyesOf({...face(0, 0), leftEyeOpenProbability, rightEyeOpenProbability})).toBe(eyes),
)
