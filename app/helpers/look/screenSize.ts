import {device} from '#/platform/device'
import {display} from '#/platform/display'

export const isIos = device.os === 'ios'

/** The app stands upright, but a push can start its script while the phone lies on its side. */
const upright = ({width, height}: {width: number; height: number}) => ({
  width: Math.min(width, height),
  height: Math.max(width, height),
})

// Measured once. Otherwise layouts would jump when the keyboard opens or the phone is turned.
const page = upright(display.window())
const screen = upright(display.screen())

const sharpest = (size: number) => Math.round(size * display.pixelRatio()) / display.pixelRatio()

/** A percentage of a length: 50 and "50%" both mean half of it. */
const share = (length: number, percent: number | string) => (length * Number.parseFloat(String(percent))) / 100

function sizeOf(length: number, percent: number | string) {
  const size = share(length, percent)
  const fontScale = display.fontScale()
  return fontScale >= 1 ? sharpest(size) : Math.round(size * Math.round(fontScale))
}

export const widthPercentageToDP = (percent: number | string) => sizeOf(page.width, percent)
export const heightPercentageToDP = (percent: number | string) => sizeOf(page.height, percent)

/** A font size that stays the same whatever text size the member set in the system. */
export const responsiveFontWidth = (percent: number | string) =>
  sharpest(share(page.width, percent)) / display.fontScale()

/** Recognises the first iPhones with a notch by their window size. */
export const isNotchedSize = ({width, height}: {width: number; height: number}) =>
  (width === 414 && height === 896) || (width === 375 && height === 812)

export const isIphoneXOrUp = () => isIos && isNotchedSize(page)

/** The height of the headers and the tab bar, and the radius of their corners. */
export const BAR = {height: 64, corner: 32} as const

/**
 * The height of the tab bar. If the system has no bar below it, some space keeps the buttons away from the screen's
 * edge.
 */
export const tabBarHeight = (bottomInset: number) => BAR.height + (bottomInset || 16)

/** The space that the tab bar takes up. */
export const bottomBarSpace = () => (isIphoneXOrUp() ? 84 : 66)

export const screenRatio = () => (screen.width ? screen.height / screen.width : 0)
