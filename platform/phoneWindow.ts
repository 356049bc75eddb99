export interface PhoneWindow {
  width: number
  height: number
}

const PHONE: PhoneWindow = {width: 390, height: 844}
const WIDEST_PHONE = 600

/**
 * Every size in the app is a share of the window, and a desktop's window is no phone's. So a wide browser shows the app
 * in its upper left corner, as large as a phone, and reports that size. (In the corner, since positions on the screen
 * and in the window must agree.)
 */
export function showAsPhone(asked?: PhoneWindow | 'full') {
  if (asked === 'full' || (!asked && window.innerWidth <= WIDEST_PHONE)) return
  const {width, height} = asked ?? {...PHONE, height: Math.min(PHONE.height, window.innerHeight)}

  // A body that contains its layout also holds what is fixed to the window, such as dialogs.
  const style = document.createElement('style')
  style.textContent = `
    html {width: ${width}px; height: ${height}px; background: #888}
    body {width: 100%; height: 100%; background: #fff; contain: content}`
  document.head.append(style)

  const viewport = {width, height, scale: 1, offsetLeft: 0, offsetTop: 0, pageLeft: 0, pageTop: 0}
  Object.defineProperty(window, 'visualViewport', {
    value: Object.assign(new EventTarget(), viewport),
    configurable: true,
  })
  Object.defineProperties(window.screen, {
    width: {value: width, configurable: true},
    height: {value: height, configurable: true},
  })
}
