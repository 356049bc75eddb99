import {fireEvent, renderHook, screen} from '@testing-library/react'
import {getDico} from '#/app/i18n/getDico'
import {until} from './renderInApp'

/** The screens beneath the top one stay mounted, and have the same buttons. */
const isOnTop = (node: Element) => !node.closest('[aria-hidden="true"]')

export const shown = (key: string) =>
  screen
    .queryAllByText(text => text.toLowerCase() === getDico(key).replace(/\s+/g, ' ').trim().toLowerCase())
    .filter(isOnTop)

export const see = (key: string) => until(() => shown(key)[0])

export const allOf = (role: string) => [...document.querySelectorAll(`[role="${role}"]`)].filter(isOnTop)

export const labelled = (label: string) => until(() => screen.queryAllByLabelText(label).findLast(isOnTop))

export const isDisabled = (node?: Element) => Boolean(node?.closest('[aria-disabled="true"]'))

/**
 * A button gets its new handler in an effect after its rendering. React runs all such effects before it renders
 * anything else, so this renders an empty hook first.
 */
function click(node: Element) {
  renderHook(() => {}).unmount()
  fireEvent.click(node)
}

/** Presses the element with the text of a key, as soon as it is enabled. */
export async function press(key: string) {
  click(await until(() => shown(key).findLast(node => !isDisabled(node))))
}

/** Presses what `find` returns, as soon as it is there and enabled. */
async function pressOne(find: () => Element | undefined) {
  const found = () => {
    const node = find()
    return node && !isDisabled(node) && node
  }
  click(await until(found))
}

export const pressLabel = (label: string) => pressOne(() => screen.queryAllByLabelText(label).findLast(isOnTop))

/** Presses the first of several elements with that label, such as the top row of a list. */
export const pressFirst = (label: string) => pressOne(() => screen.queryAllByLabelText(label).find(isOnTop))

export const pressText = (text: string | RegExp) => pressOne(() => screen.queryAllByText(text).findLast(isOnTop))

export const type = async (label: string, value: string) =>
  void fireEvent.change(await labelled(label), {target: {value}})
