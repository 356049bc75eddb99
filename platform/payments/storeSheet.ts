/*
 * Lets a person decide how a simulated purchase ends. `askInSheet` builds a modal dialog with one
 * button per answer, and its promise resolves with the chosen answer once the dialog closes. It
 * never rejects: cancelling is an answer too, which the caller turns into an error.
 */
import {device} from '../device'

export type StoreAnswer = 'sells' | 'leaves pending' | 'refuses' | 'is cancelled' | 'leaves it to the app'

/** Whether a person uses this browser. An automated test sets the store's answer beforehand instead. */
export const isTriedByHand = () =>
  typeof HTMLDialogElement !== 'undefined' && 'showModal' in HTMLDialogElement.prototype && !navigator.webdriver

const BUTTON = 'padding: 12px; border: 0; border-radius: 22px; font: 600 15px system-ui; cursor: pointer;'
const MAIN = `${BUTTON} color: #fff; background: #01875f`
const OTHER = `${BUTTON} color: #202124; background: #f1f3f4`

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style: string, text = '') {
  const made = document.createElement(tag)
  made.style.cssText = style
  made.textContent = text
  return made
}

/** The simulated store's sheet. As on a phone, it doesn't belong to the app and covers all that the app shows. */
export function askInSheet(productId: string, price: string) {
  // Android gets four buttons and iOS three, since paying in the app is offered on Android only.
  const choices: [label: string, answer: StoreAnswer][] = [
    ['Buy', 'sells'],
    ...(device.os === 'android' ? [['Pay in the app by card', 'leaves it to the app'] as [string, StoreAnswer]] : []),
    ['Leave pending', 'leaves pending'],
    ['Cancel', 'is cancelled'],
  ]
  const sheet = element(
    'dialog',
    'display: grid; gap: 8px; width: 280px; padding: 24px; border: 0; border-radius: 20px; font: 15px system-ui; box-shadow: 0 8px 40px #0006',
  )
  sheet.setAttribute('aria-label', 'Simulated store')
  sheet.append(
    element('small', 'color: #5f6368', 'Simulated store: no money is taken'),
    element('strong', 'font-size: 20px; margin-bottom: 12px', `${productId} · ${price}`),
    ...choices.map(([label, answer]) => {
      const button = element('button', answer === 'sells' ? MAIN : OTHER, label)
      // `close` stores the answer as the dialog's `returnValue`, where `onclose` reads it.
      button.onclick = () => sheet.close(answer)
      return button
    }),
  )
  document.body.append(sheet)
  // The dialog must already be in the document, or `showModal` throws.
  sheet.showModal()
  return new Promise<StoreAnswer>(resolve => {
    sheet.onclose = () => {
      sheet.remove()
      // Closing with Esc passes no answer, so it counts as cancelling.
      resolve((sheet.returnValue as StoreAnswer) || 'is cancelled')
    }
  })
}
