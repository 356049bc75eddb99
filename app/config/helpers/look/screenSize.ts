import {device} from '#/platform/device'
import {display} from '#/platform/display'

export const isIos = device.os === 'ios'

// Measured once: a layout that follows the keyboard or a turned phone would jump under the member's finger.
const page = display.window()
const screen = display.screen()

const sharpest = (size: number) => Math.round(size * display.pixelRatio()) / display.pixelRatio()

/** A part of a length: 50 and "50%" are its half. */
const share = (length: number, percent: number | string) => (length * Number.parseFloat(String(percent))) / 100

function sizeOf(length: number, percent: number | string) {
  const size = share(length, percent)
  const fontScale = display.fontScale()
  return fontScale >= 1 ? sharpest(size) : Math.round(size * Math.round(fontScale))
}

export const widthPercentageToDP = (percent: number | string) => sizeOf(page.width, percent)
export const heightPercentageToDP = (percent: number | string) => sizeOf(page.height, percent)

/** A font size that looks the same whatever text size the member set in the system. */
export const responsiveFontWidth = (percent: number | string) =>
  sharpest(share(page.width, percent)) / display.fontScale()

/** The first iPhones with a notch, by the size of their windows. */
export const isNotchedSize = ({width, height}: {width: number; height: number}) =>
  (width === 414 && height === 896) || (width === 375 && height === 812)

export const isIphoneXOrUp = () => isIos && isNotchedSize(page)

/** The headers and the tab bar are so high, and lie with round corners on the screen between them. */
export const BAR = {height: 64, corner: 32} as const

/** Without a system's bar below the tabs, nothing else keeps the thumb away from the edge of the glass. */
export const tabBarHeight = (bottomInset: number) => BAR.height + (bottomInset || 16)

/** The room that the tab bar takes. */
export const bottomBarSpace = () => (isIphoneXOrUp() ? 84 : 66)

export const screenRatio = () => (screen.width ? screen.height / screen.width : 0)
