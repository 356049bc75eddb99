import type {Picture} from '#/core/model/member'

const {round, floor, min, max, abs} = Math

export interface Size {
  width: number
  height: number
}

/** The position of the face, in pixels of the full photo, whose size is `ow` by `oh`. */
export type Crop = NonNullable<Picture['crops']>

/** The size and position of a photo in the frame that clips it. */
export interface Framing extends Size {
  frameHeight: number
  top: number
  left: number
}

export interface Frame {
  width: number
  /** Without a height the frame has the photo's proportions, within limits. */
  height?: number
}

const WIDEST = 1.5
/** The space beside a face, as a share of its width. */
const EAR = 0.2
const ZOOMS = [5, 4.5, 4, 3.5, 3, 2.5, 2, 1.5]
/** The service sends a blurred photo in another size, but its crop refers to this height. */
const BLURRED_HEIGHT = 960

/** The service sends numbers or strings, and omits some fields. */
export function readCrop(crop: Partial<Record<keyof Crop, number | string>>): Crop {
  const read = (field: keyof Crop) => Number(crop[field]) || 0
  return {x: read('x'), y: read('y'), w: read('w'), h: read('h'), ow: read('ow'), oh: read('oh')}
}

/** The size that a crop refers to. The file may be a smaller copy, so this derives it from the file's size. */
export function fullSizeOf({width, height}: Size, {x, y, w, h}: Crop, isBlurred?: boolean): Size {
  if (isBlurred) return {width: round(width / (height / BLURRED_HEIGHT)), height: BLURRED_HEIGHT}
  return width < x + w || height < y + h ? {width: 2 * width, height: 2 * height} : {width, height}
}

/**
 * For a face without a size: the number of parts into which the width is divided, so that one part fits to the right of
 * `x`.
 */
const testCropMissed = (ow: number, x: number) => (ow > x && [3, 4, 5, 6, 7, 8, 9].find(n => n >= ow / (ow - x))) || 2

/** The width of the frame, in widths of the face. Below 1 the photo is narrower than the frame. */
function getZoomLevel(frameWidth: number, {ow, x, w}: Crop) {
  if (ow < frameWidth) return ow / frameWidth
  return (w && ZOOMS.find(zoom => ow > w * zoom && ow - x / 2 >= w * zoom)) || 1
}

/** The space before the face: the first of these shares of the free space that the photo can fill there. */
const marginBefore = (room: number, faceStart: number, shares: number[]) =>
  shares.map(share => round(room / share)).find(margin => faceStart > margin) ?? 0

const getMoreTop = (frameHeight: number, faceWidth: number, y: number, scale: number) =>
  marginBefore(frameHeight - faceWidth, round(y * scale), [6, 5, 4, 3, 2])

const getMoreLeft = (frameWidth: number, faceWidth: number, x: number, scale: number) =>
  marginBefore(frameWidth - faceWidth, round(x * scale), [2, 3, 4, 5, 6])

function withFaceSize(crop: Crop): Crop {
  if (crop.w) return crop
  const side = min(floor(crop.ow / testCropMissed(crop.ow, crop.x)), crop.oh)
  return {...crop, w: side, h: side}
}

/** A square around the same centre that is a fifth larger, as far as the photo allows. */
function withRoomAround({x, y, w, h, ow, oh}: Crop): Crop {
  const side = min(round(w + 0.2 * w), ow, round(h + 0.2 * h), oh)
  const grown = (start: number, length: number) => (side > length ? max(0, start - (side - length) / 2) : start)
  return {x: grown(x, w), y: grown(y, h), w: max(w, side), h: max(h, side), ow, oh}
}

/** The values that the steps below use. Each step changes the framing that it receives. */
interface Scene {
  crop: Crop
  frame: Frame
  zoom: number
  scale: number
  ratio: number
  isTall: boolean
  isWide: boolean
  /** Measured in the scaled photo. */
  faceTop: number
  faceWidth: number
}

/** Enlarges a photo that is lower than its frame, and returns its new scale. */
function fillHeight(at: Framing, {ratio, crop}: Scene) {
  at.width = round(at.frameHeight * ratio)
  at.height = at.frameHeight
  return at.width / crop.ow
}

/** Moves the photo left by at most `shift`, so that it still covers the frame. */
function shiftLeft(at: Framing, {frame}: Scene, shift: number) {
  at.left = -min(max(shift, 0), at.width - frame.width)
}

function fillHeightAroundFace(at: Framing, scene: Scene) {
  const {crop, frame, isTall} = scene
  const scale = fillHeight(at, scene)
  const faceWidth = round(crop.w * scale)
  const centred = (frame.width - faceWidth) / 2
  // A face that touches the edge would lose an ear.
  const beside = isTall ? centred : max(0, min(centred, round(EAR * faceWidth)))
  shiftLeft(at, scene, round(crop.x * scale) - beside)
  return scale
}

const overshoots = (at: Framing) => abs(at.top) + at.frameHeight > at.height
const reachesBottom = (at: Framing) => abs(at.top) + at.frameHeight >= at.height
const bottomAligned = (at: Framing) => at.frameHeight - at.height

function placeZoomedIn(at: Framing, scene: Scene) {
  const {crop, frame, zoom, scale, isTall, faceTop, faceWidth} = scene
  at.top = getMoreTop(at.frameHeight, faceWidth, crop.y, scale) - faceTop
  if (zoom < 2 && isTall && crop.y < crop.oh / 2) at.top += 0.2 * faceWidth
  const left = getMoreLeft(frame.width, faceWidth, crop.x, scale) - round(crop.x * scale)
  at.left = abs(left) + frame.width > at.width ? frame.width - at.width : left
  if (reachesBottom(at)) at.top = min(0, frame.height ? -faceTop / 2 : bottomAligned(at))

  const faceShare = crop.w / crop.ow
  if (at.height < at.frameHeight) fillHeightAroundFace(at, scene)
  else if (frame.height && at.top < 0 && faceTop + faceWidth < at.height / 2 && faceShare > 0.2) {
    at.top = min(0, at.top + (faceShare + 0.2) * faceWidth)
  }
}

function placeEnlarged(at: Framing, {crop, frame, scale, faceWidth}: Scene) {
  const top = -round(crop.y / scale)
  const left = -round(crop.x / scale)
  at.top = top
  at.left = left < 0 && abs(left) + faceWidth < frame.width ? 0 : left
  if (reachesBottom(at)) at.top = min(0, frame.height ? top / 2 : bottomAligned(at))
  if (frame.height && at.height < at.frameHeight) at.top = max(0, (at.frameHeight - at.height) / 2 - 50)
}

function placeWhole(at: Framing, scene: Scene) {
  const {crop, frame, scale, faceTop, faceWidth} = scene
  const above = getMoreTop(at.frameHeight, faceWidth, crop.y, scale)
  if (scene.isTall && at.height > at.frameHeight) {
    at.top = above - faceTop
    if (overshoots(at)) at.top = bottomAligned(at)
  }
  if (scene.isWide) {
    at.top = above - faceTop
    if (at.height > at.frameHeight + 2 * above) at.frameHeight += 2 * above
    if (at.height < at.frameHeight) fillHeightAroundFace(at, scene)
    if (overshoots(at)) at.top = bottomAligned(at)
    at.top = min(0, at.top)
  }
  if (!frame.height) return
  if (at.height < at.frameHeight) {
    const filled = fillHeightAroundFace(at, scene)
    const top = round(crop.y * filled)
    at.top = top + round(crop.w * filled) / 2 > at.frameHeight / 2 ? -top / 2 : 0
  } else if (overshoots(at)) at.top = 0
}

function placeCentred(at: Framing, scene: Scene) {
  const {frame, isTall, isWide} = scene
  if (!isTall && !isWide && !frame.height) return
  if (!isWide && at.height >= at.frameHeight) {
    at.top = bottomAligned(at) / 2
    return
  }
  fillHeight(at, scene)
  at.left = (frame.width - at.width) / 2
}

/**
 * Scales and moves a photo so that the face is in the upper middle of the frame. `knowsFace` is false if the crop may
 * not match the file: the photo is then centred.
 */
export function frameFace(given: Crop, frame: Frame, knowsFace = true): Framing {
  const sized = withFaceSize(given)
  const zoom = getZoomLevel(frame.width, sized)
  const ratio = sized.oh ? sized.ow / sized.oh : 1
  const narrowest = zoom === 1 ? 0.8 : 0.75
  const faceScale = zoom < 1 ? 1 / zoom : frame.width / (sized.w * zoom)
  const zoomedScale = knowsFace ? faceScale : 1
  const scale = zoom === 1 ? frame.width / sized.ow : zoomedScale
  const crop = frame.height && zoom === 1 && sized.y > 0 ? withRoomAround(sized) : sized

  const width = round(crop.ow * scale)
  const frameHeight = round(frame.height || frame.width / min(max(ratio, narrowest), WIDEST))
  const at = {frameHeight, width, height: round(width / ratio), top: 0, left: 0}
  const shape = {isTall: ratio < narrowest, isWide: ratio > WIDEST}
  const face = {faceTop: round(crop.y * scale), faceWidth: round(crop.w * scale)}
  const scene = {crop, frame, zoom, scale, ratio, ...shape, ...face}

  if (!knowsFace) placeCentred(at, scene)
  else if (zoom > 1) placeZoomedIn(at, scene)
  else if (zoom < 1) placeEnlarged(at, scene)
  else placeWhole(at, scene)
  // Turns -0 into 0.
  return {...at, top: at.top || 0, left: at.left || 0}
}
