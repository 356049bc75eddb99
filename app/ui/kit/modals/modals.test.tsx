/*
 * Checks modal layers and flash messages by what they cause: when the modal-open flag changes,
 * which layer is asked to close, and what the toast shows. Timers are faked, so animations and
 * display times move on only when a test calls `pass`. The controls of `appState` and `backButton`
 * let a test act as the phone.
 */
import {act, cleanup, screen} from '@testing-library/react'
import {modalFlag} from '#/app/navigation/modalFlag'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {SESSION_IS_OVER} from '#/core/api/outcome'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {controls as appState} from '#/platform/appState'
import {controls as backButton} from '#/platform/backButton'
import {poseAs} from '#/platform/device'
import {BottomModal} from './BottomModal'
import {BottomOptionsModal} from './BottomOptionsModal'
import {CenterModal} from './CenterModal'
import {DisplayMessageModal} from './DisplayMessageModal'

beforeEach(() => {
  // Microtasks stay real, so work queued that way runs without the clock being moved.
  jest.useFakeTimers({doNotFake: ['queueMicrotask']})
})
afterEach(() => jest.useRealTimers())

const pass = (time: number) => act(async () => jest.advanceTimersByTime(time))

// Each entry is a layer and the flag's value when its `onModalHide` ran. The first layer to close
// still finds true, because the other one holds the flag; the last finds false.
test.each([
  ['upper', ['bottom true', 'center false']],
  ['lower', ['center true', 'bottom false']],
])('the modal-open flag is cleared with the last of two layers if the %s one closes first', async (first, expected) => {
  const hidden: string[] = []
  // Collects changes only, so one true and one false mean that the second layer neither set the
  // flag again nor cleared it early.
  const told: boolean[] = []
  const stop = modalFlag.onChange(isOpen => told.push(isOpen))
  const layers = (center: boolean, bottom: boolean) => (
    <>
      <CenterModal visible={center} onModalHide={() => hidden.push(`center ${modalFlag.get()}`)} />
      <BottomModal visible={bottom} onModalHide={() => hidden.push(`bottom ${modalFlag.get()}`)} />
    </>
  )
  // The centre layer opens alone first, which makes the bottom one the upper of the two.
  const {rerender} = renderWithStore(layers(true, false))
  rerender(layers(true, true))
  await pass(1000)
  // For 'upper' this is `layers(true, false)`: the bottom layer closes and the centre one stays.
  // For 'lower' it is the reverse.
  rerender(layers(first === 'upper', first === 'lower'))
  await pass(1000)
  rerender(layers(false, false))
  await pass(1000)
  stop()
  expect(hidden).toEqual(expected)
  expect(told).toEqual([true, false])
})

test('a layer that is unmounted with its screen counts as hidden', () => {
  const hide = jest.fn()
  const layer = (visible: boolean) => <CenterModal visible={visible} onModalHide={hide} />
  // A layer that was never visible has nothing to report when it goes.
  renderWithStore(layer(false)).unmount()
  expect(hide).not.toHaveBeenCalled()
  renderWithStore(layer(true)).unmount()
  expect([modalFlag.get(), hide.mock.calls.length]).toEqual([false, 1])
})

test('with `hideOnbackground`, a layer asks once to be closed when the app leaves the foreground', async () => {
  const [dismiss, keep] = [jest.fn(), jest.fn()]
  renderWithStore(
    <>
      <CenterModal visible hideOnbackground onDismiss={dismiss} />
      <CenterModal visible onDismiss={keep} />
    </>,
  )
  // `visible` stays true throughout, so a layer that asked at both 'inactive' and 'background'
  // would be counted twice.
  act(() => (['inactive', 'background', 'active'] as const).forEach(appState.becomes))
  expect([dismiss.mock.calls.length, keep.mock.calls.length]).toEqual([1, 0])
})

test('the back button asks only the top layer to close', async () => {
  const [under, top] = [jest.fn(), jest.fn()]
  const layers = (visible: boolean) => (
    <>
      <CenterModal visible onDismiss={under} />
      <BottomModal visible={visible} onDismiss={top} />
    </>
  )
  const {rerender} = renderWithStore(layers(false))
  // Opened in a second render, so that it lies above the centre layer.
  rerender(layers(true))
  backButton.press()
  expect([under.mock.calls.length, top.mock.calls.length]).toEqual([0, 1])
  rerender(layers(false))
  // The clock hasn't moved, so the sheet is still leaving. Even so, the button already belongs to
  // the layer under it.
  backButton.press()
  expect([under.mock.calls.length, top.mock.calls.length]).toEqual([1, 1])
  await pass(1000)
})

test('without options there is no sheet and no modal', () => {
  renderWithStore(<BottomOptionsModal visible options={[]} getDico={key => key} />)
  expect([screen.queryByRole('dialog'), modalFlag.get()]).toEqual([null, false])
})

describe('flash messages', () => {
  const toast = () => screen.queryByRole('alert')

  test('each is shown for its time and removed from the store', async () => {
    const {store} = renderWithStore(
      <DisplayMessageModal onlyIOS={false} />,
      displayError('error_email_can_not_be_empty'),
    )
    expect(toast()?.textContent).toBe('Indiquez votre adresse e-mail')
    // The store is already empty while the toast still shows the text, so the toast can't depend
    // on the store to keep it.
    expect(store.getState().showMessage.message).toBe('')
    await pass(3000)
    await act(async () => store.dispatch(displaySuccess('dico.ok')))
    expect(toast()?.textContent).toBe('OK')
    // The second message came 3000 after the first and is still opaque 3900 later, so it has its
    // own full time. After 400 more, 4300 in all, it has faded out.
    await pass(3900)
    expect(getComputedStyle(toast()!).opacity).toBe('1')
    await pass(400)
    expect(getComputedStyle(toast()!).opacity).toBe('0')
  })

  test('the end of a session has no message, an expired code has one, and Android shows only banners', async () => {
    const {store: first} = renderWithStore(<DisplayMessageModal onlyIOS={false} />, displayError(SESSION_IS_OVER))
    expect(toast()).toBeNull()
    await act(async () => first.dispatch(displayError('invalid_token')))
    expect(toast()?.textContent).toMatch(/n’est plus valable/)
    // Without this, the first toast would still be found by its role.
    cleanup()
    poseAs({os: 'android'})
    const {store} = renderWithStore(<DisplayMessageModal />, displayError('ok'))
    // A message that isn't shown here has to stay in the store.
    expect([toast(), store.getState().showMessage.message]).toEqual([null, 'ok'])
  })
})
