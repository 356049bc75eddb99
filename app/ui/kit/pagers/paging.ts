/** Calculates positions in a row of pages. They are counted in pages: 1.5 is half way from the second to the third. */

export interface Pages {
  count: number
  /** The last page is followed by the first. Positions then have no limits. */
  loop: boolean
}

/** Beyond its ends the row follows the finger only by this share. */
const RESISTANCE = 0.25
/** In points a second. A finger that leaves at this speed turns the page, however short the way was. */
const FLICK = 300

export function pageAt(position: number, {count, loop}: Pages) {
  'worklet'
  const page = Math.round(position)
  return loop ? ((page % count) + count) % count : Math.max(0, Math.min(page, count - 1))
}

/** How many pages lie between the position and the page; in a loop the shorter way round. */
export function distanceTo(page: number, position: number, {count, loop}: Pages) {
  'worklet'
  const ahead = page - position
  return loop ? ahead - count * Math.round(ahead / count) : ahead
}

/** The position of the row when the finger has drawn it to `position`. */
export function drawnTo(position: number, {count, loop}: Pages) {
  'worklet'
  const inside = loop ? position : Math.max(0, Math.min(position, count - 1))
  return inside + (position - inside) * RESISTANCE
}

/** The page at which the row stops when it is released. `speed` is the finger's: negative towards later pages. */
export function restingPlace(position: number, speed: number) {
  if (Math.abs(speed) < FLICK) return Math.round(position)
  return speed < 0 ? Math.ceil(position) : Math.floor(position)
}
