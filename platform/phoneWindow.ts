export interface PhoneWindow {
  width: number
  height: number
}

const PHONE: PhoneWindow = {width: 390, height: 844}
const WIDEST_PHONE = 600
const MARGIN = 16

/**
 * Every size in the app is a share of the window, and a desktop's window is no phone's. So a wide browser shows the app
 * in its middle, as large as a phone, and reports that size. `measureInWindow` and a touch's `pageX` still count
 * from the browser's corner; the kit's `measureOnScreen` counts from the phone's.
 */
export function showAsPhone(ground: string, asked?: PhoneWindow | 'full') {
  if (asked === 'full' || (!asked && window.innerWidth <= WIDEST_PHONE)) return
  const {width, height} = asked ?? {...PHONE, height: Math.min(PHONE.height, window.innerHeight - 2 * MARGIN)}

  // `contain` also keeps elements that are fixed to the window, such as dialogs, inside the body.
  const style = document.createElement('style')
  style.textContent = `
    html {display: flex; height: 100%; background: ${ground}}
    body {position: relative; flex: none; width: ${width}px; height: ${height}px; margin: auto; background: #fff; contain: content;
      border-radius: 24px; box-shadow: 0 24px 80px #0006}`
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
