import type {LayoutRectangle, View} from 'react-native'
import {device} from '#/platform/device'

/** On a desktop the phone stands in the middle of the browser's window. */
export const screenCorner = () => (device.native ? {left: 0, top: 0} : document.body.getBoundingClientRect())

/** Where a view stands on the phone's screen: for what a modal layer draws beside it. */
export function measureOnScreen(view: View | null, tell: (frame: LayoutRectangle) => void) {
  view?.measureInWindow((x, y, width = 0, height = 0) => {
    const {left, top} = screenCorner()
    tell({x: x - left, y: y - top, width, height})
  })
}
