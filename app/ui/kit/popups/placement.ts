interface Size {
  width: number
  height: number
}
export interface Anchor extends Size {
  x: number
  y: number
}

const SIDES = {
  bottomLeft: ['left', 'below'],
  bottom: ['middle', 'below'],
  bottomRight: ['right', 'below'],
  topLeft: ['left', 'above'],
  top: ['middle', 'above'],
  topRight: ['right', 'above'],
  left: ['left', 'beside'],
  center: ['middle', 'beside'],
  right: ['right', 'beside'],
} as const

export type PopupPosition = keyof typeof SIDES

/** Added to the positions below, so that a popup doesn't cover the icon it belongs to. */
const MARGIN = 18
/** The smallest distance to the window's edge. */
const EDGE = 8

const within = (start: number, length: number, room: number) => Math.max(EDGE, Math.min(start, room - length - EDGE))

/**
 * The position of a popup: on the requested side, or above its anchor if there is no space below, and always visible.
 */
export function placePopup(position: PopupPosition, anchor: Anchor, popup: Size, window: Size) {
  const lefts = {left: anchor.x - popup.width + anchor.width / 2, middle: anchor.x - popup.width / 2, right: anchor.x}
  const tops = {
    below: anchor.y + 10,
    above: anchor.y - popup.height - anchor.height,
    beside: anchor.y - (popup.height + anchor.height) / 2,
  }
  const [across, down] = SIDES[position]
  const left = lefts[across] + popup.width > window.width ? window.width - anchor.width - popup.width : lefts[across]
  const top = anchor.y + popup.height > window.height - 10 ? tops.above : tops[down]
  return {
    left: within(left + MARGIN, popup.width, window.width),
    top: within(top + MARGIN, popup.height, window.height),
  }
}
