import type {LayoutRectangle, View} from 'react-native'
import {device} from '#/platform/device'

/** In a desktop browser the phone's screen is only the middle part of the window. */
export const screenCorner = () => (device.native ? {left: 0, top: 0} : document.body.getBoundingClientRect())

/** Reports the position of a view on the phone's screen, for a modal layer that draws something beside it. */
export function measureOnScreen(view: View | null, tell: (frame: LayoutRectangle) => void) {
  view?.measureInWindow((x, y, width = 0, height = 0) => {
    const {left, top} = screenCorner()
    tell({x: x - left, y: y - top, width, height})
  })
}
