/** The arithmetic of a row of pages. Positions are counted in pages: 1.5 is half way from the second to the third. */

export interface Pages {
  count: number
  /** The first page follows the last; positions then have no bounds. */
  loop: boolean
}

/** Beyond its ends the row follows the finger by this share only. */
const RESISTANCE = 0.25
/** Let go at this speed, in points a second, a page turns however little it was drawn. */
const FLICK = 300

export function pageAt(position: number, {count, loop}: Pages) {
  'worklet'
  const page = Math.round(position)
  return loop ? ((page % count) + count) % count : Math.max(0, Math.min(page, count - 1))
}

/** How far a page lies ahead of the position; in a loop by the shorter way. */
export function distanceTo(page: number, position: number, {count, loop}: Pages) {
  'worklet'
  const ahead = page - position
  return loop ? ahead - count * Math.round(ahead / count) : ahead
}

/** Where the row stands when the finger asks for `position`. */
export function drawnTo(position: number, {count, loop}: Pages) {
  'worklet'
  const inside = loop ? position : Math.max(0, Math.min(position, count - 1))
  return inside + (position - inside) * RESISTANCE
}

/** Where the row comes to rest when it is let go. `speed` is the finger's: negative towards later pages. */
export function restingPlace(position: number, speed: number) {
  if (Math.abs(speed) < FLICK) return Math.round(position)
  return speed < 0 ? Math.ceil(position) : Math.floor(position)
}
