/*
 * Renders the sheet with and without an accepted permission for calls and compares the order of
 * its labels. The same sheet is rerendered throughout, because the order depends on what it
 * remembers from before it opened.
 */
import {getDico} from '#/app/helpers/appUtils'
import {renderWithStore} from '#/app/testing/renderWithStore'
import type {CanSendPermission} from '#/core/store/actions/messages'
import {ConversationOptionsSheet} from './ConversationOptionsSheet'

const KARIM = 3001
const CALL = getDico('description_activate_deactivate_2_audio_call')
const PROFILE = getDico('description_activate_deactivate_3_audio_call')
const SWITCH = getDico('description_activate_deactivate_4_audio_call')
const BLOCK = getDico('block')

const sheet = (visible: boolean, audioCall?: CanSendPermission['audioCall']) => (
  <ConversationOptionsSheet
    visible={visible}
    you={{uuid: KARIM}}
    options={[{title: BLOCK, icon: null, action() {}}]}
    canSend={{uuid: KARIM, audioCall}}
    disabled={false}
    onDismiss={() => {}}
    onModalHide={() => {}}
    onViewProfile={() => {}}
    getDataChatDetail={() => {}}
  />
)

const ALLOWED = {status: 'accepted'} as CanSendPermission['audioCall']

test('a permission for calls that arrives while the options are open comes after them, so that none is moved', () => {
  const {rerender} = renderWithStore(sheet(false))
  // `querySelectorAll` returns elements in document order, and the filter keeps those whose whole
  // text is one of the four labels.
  const order = () =>
    [...document.querySelectorAll('[dir]')]
      .map(({textContent}) => textContent ?? '')
      .filter(text => [CALL, PROFILE, SWITCH, BLOCK].includes(text))
  rerender(sheet(true))
  // Without a permission neither the call shortcut nor the switch is rendered.
  expect(order()).toEqual([PROFILE, BLOCK])
  rerender(sheet(true, ALLOWED))
  expect(order()).toEqual([PROFILE, CALL, BLOCK, SWITCH])

  // The sheet has to be closed once with the permission present: `useWasThere` takes over a new
  // value only while closed, so the next opening shows the usual order.
  rerender(sheet(false, ALLOWED))
  rerender(sheet(true, ALLOWED))
  expect(order()).toEqual([CALL, PROFILE, SWITCH, BLOCK])
})
