/*
 * Renders the dialogs with a store and checks them as a member meets them, by the buttons on show
 * and the callbacks that a press sets off. The first table covers which props add or remove
 * buttons, the other two which callbacks run and in what order.
 */
import {fireEvent, screen} from '@testing-library/react'
import type {ReactElement} from 'react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {CenterInfoModal} from './CenterInfoModal'
import {ConfirmModal} from './ConfirmModal'
import {GeolocationModal} from './GeolocationModal'
import {NewDesignModal} from './NewDesignModal'

/**
 * A button without a label is listed by its text. With no buttons the list is empty instead of an
 * error, which the dialog without a header needs.
 */
const buttons = () => screen.queryAllByRole('button').map(one => one.getAttribute('aria-label') ?? one.textContent)
/**
 * Throws unless exactly one button has this name.
 */
const press = (name: string) => fireEvent.click(screen.getByRole('button', {name}))

// biome-ignore-start lint/correctness/useJsxKeyInIterable: each is drawn alone.
test.each<[string, ReactElement, string[]]>([
  ['a confirmation', <ConfirmModal visible closeIcon />, ['icon-back', 'cancel', 'submit']],
  ['a confirmation with no way out', <ConfirmModal visible closeIcon="" cancelBtnText="" />, ['submit']],
  ['an information', <CenterInfoModal visible />, ['icon-back', 'J’ai compris']],
  ['an information with its own words', <CenterInfoModal visible btnText="Bien noté" />, ['icon-back', 'Bien noté']],
  ['an information without an action', <CenterInfoModal visible showAction={false} />, ['icon-back']],
  ['a dialog with its header', <NewDesignModal visible />, ['icon-back']],
  ['a dialog without it', <NewDesignModal visible hideCloseBtn />, []],
  [
    'a full screen with a close button',
    <NewDesignModal visible fullScreen hideCloseBtn hideBackBtn={false} />,
    ['icon-back'],
  ],
])('the buttons of %s', (_name, dialog, expected) => {
  renderWithStore(dialog)
  // The order counts too: "cancel" has to come before "submit" in the document.
  expect(buttons()).toEqual(expected)
})
// biome-ignore-end lint/correctness/useJsxKeyInIterable: each is drawn alone.

test.each([
  ['submit', 'submitted'],
  ['cancel', 'dismissed'],
  ['icon-back', 'dismissed'],
])('with "%s" a confirmation is %s', (name, expected) => {
  // One shared list shows that the expected callback ran once and that the other one stayed
  // silent.
  const told: string[] = []
  renderWithStore(
    <ConfirmModal visible onSubmit={() => told.push('submitted')} onDismiss={() => told.push('dismissed')} />,
  )
  press(name)
  expect(told).toEqual([expected])
})

// The last row covers the fallback: without `acceptCallback` the main button dismisses, and
// `refuseCallback` isn't called.
test.each([
  ['Plus tard', true, ['dismiss', 'refuse']],
  ['Continuer', true, ['accept']],
  ['Continuer', false, ['dismiss']],
])('"%s" in the location dialog (with `acceptCallback`: %s) calls %j', (name, isHeard, expected) => {
  const told: string[] = []
  const tell = (what: string) => () => told.push(what)
  const accept = isHeard ? tell('accept') : undefined
  renderWithStore(
    <GeolocationModal visible onDismiss={tell('dismiss')} refuseCallback={tell('refuse')} acceptCallback={accept} />,
  )
  press(name)
  expect(told).toEqual(expected)
})
