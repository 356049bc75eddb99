/*
 * Checks the arithmetic that places a photo in its frame, with exact pixel results for typical
 * crops. Other cases cover the steps before it: reading a crop sent as text and deriving the full
 * size from a file.
 */
import {frameFace, fullSizeOf, readCrop} from './faceFraming'

/**
 * Takes the photo's size first, then the corner and side of a square face.
 */
const crop = (ow: number, oh: number, x: number, y: number, side: number) => ({ow, oh, x, y, w: side, h: side})

test.each([
  ['a small face', crop(960, 1280, 300, 250, 200), 358, undefined, [477, 430, 573, -47, -45]],
  ['a large face', crop(960, 1280, 200, 300, 500), 358, undefined, [477, 458, 611, -103, -35]],
  ['a wide photo', crop(1600, 900, 900, 200, 300), 358, undefined, [239, 546, 307, -45, -179]],
  ['a photo narrower than the frame', crop(300, 400, 50, 60, 100), 358, undefined, [477, 358, 477, 0, 0]],
  ['a close-up', crop(960, 1280, 100, 200, 760), 358, undefined, [448, 358, 477, -29, 0]],
  ['a close-up as the main photo', crop(960, 1280, 100, 200, 760), 390, 664, [664, 498, 664, 0, -53.5]],
  ['a small face as the main photo', crop(960, 1280, 300, 250, 200), 390, 664, [664, 498, 664, -61, -108]],
])('%s is framed on the face', (_, face, frameWidth, givenHeight, [frameHeight, width, height, top, left]) => {
  expect(frameFace(face, {width: frameWidth, height: givenHeight})).toEqual({frameHeight, width, height, top, left})
})

// The zoom alone gives a height of 390, so the photo grows to 885 by 664. The face then starts at
// 277 and is 221 wide; with left at -233 about 44 pixels stay free beside it.
test('a face in a photo that is enlarged to fill the frame keeps clear of the left edge', () => {
  const {left, width} = frameFace(crop(1280, 960, 400, 200, 320), {width: 390, height: 664})
  expect((400 * width) / 1280 + left).toBeGreaterThan(40)
})

// 960 / (960 - 300) is about 1.45, so the smallest divisor, 3, applies and gives a side of 320.
test('a face without a size, sent as text, counts as a third of the width', () => {
  const sent = readCrop({x: '300', y: '250', ow: '960', oh: '1280'})
  expect(frameFace(sent, {width: 358})).toEqual(frameFace(crop(960, 1280, 300, 250, 320), {width: 358}))
})

test('a blurred photo of unknown size is brought to a height of 960 and not zoomed', () => {
  const face = crop(0, 0, 200, 200, 200)
  const {width, height} = fullSizeOf({width: 540, height: 720}, face, true)
  expect(frameFace({...face, ow: width, oh: height}, {width: 358}, false)).toEqual({
    frameHeight: 477,
    width: 720,
    height: 960,
    top: 0,
    left: 0,
  })
})

// The face ends at 300 + 200 = 500, beyond a width of 480 but just inside one of 500.
test('a file in which the face does not fit is a copy of half the size', () => {
  expect(fullSizeOf({width: 480, height: 640}, crop(0, 0, 300, 250, 200))).toEqual({width: 960, height: 1280})
  expect(fullSizeOf({width: 500, height: 640}, crop(0, 0, 300, 250, 200))).toEqual({width: 500, height: 640})
})
