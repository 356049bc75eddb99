/*
 * Checks `placePopup` with fixed sizes: an anchor of 24 by 24, a popup of 160 by 100 and a window
 * of 390 by 844. Only the side and the anchor's place vary.
 */
import {type PopupPosition, placePopup} from './placement'

// In the fourth row 340 + 160 exceeds 390, so left becomes 390 - 24 - 160 = 206; the margin makes
// it 224, and the edge limits it to 222.
test.each<[string, PopupPosition, number, number, {left: number; top: number}]>([
  ['under its button, to the left', 'bottomLeft', 340, 100, {left: 210, top: 128}],
  ['over its button, to the right', 'topRight', 100, 400, {left: 118, top: 294}],
  ['on its button', 'center', 200, 400, {left: 138, top: 356}],
  ['pulled in from the right edge', 'bottomRight', 340, 100, {left: 222, top: 128}],
  ['inside the window at the left edge', 'bottom', 16, 100, {left: 8, top: 128}],
  ['inside the window at the top', 'top', 200, 20, {left: 138, top: 8}],
  ['above its button if there is no space below', 'bottom', 200, 780, {left: 138, top: 674}],
])('a popup stands %s', (_name, position, x, y, expected) => {
  const anchor = {x, y, width: 24, height: 24}
  expect(placePopup(position, anchor, {width: 160, height: 100}, {width: 390, height: 844})).toEqual(expected)
})
