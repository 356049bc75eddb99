/*
 * Checks the sheet that offers the camera and the library: which permissions and file types let a
 * photo through, that extra presses are ignored while one is being handled, and that a late photo
 * is dropped after cancelling. The platform modules are replaced by spies, and promises that the
 * test resolves by hand fix the order of events.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {useState} from 'react'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {press, pressLabel, see, shown} from '#/app/testing/screenOnTop'
import {Touchable} from '#/app/ui/kit/uiKit'
import {type Grant, controls as permission, permissions} from '#/platform/permissions'
import {type PickResult, photoPicker} from '#/platform/photos/photoPicker'
import {pictures} from '#/platform/photos/pictures'
import {UploadOptionsModal} from './UploadOptionsModal'

// The last column is the text of the refusal, or undefined where the photo must reach the preview.
// A blocked permission stops the iOS library and the Android camera but not the Android library.
// Limited access is enough, an empty type passes, and a GIF is refused.
test.each([
  ['android', 'choose_in_library', 'blocked', 'image/png', undefined],
  ['ios', 'choose_in_library', 'blocked', 'image/png', /Velunora/],
  ['android', 'take_picture', 'blocked', 'image/png', /Velunora/],
  ['ios', 'take_picture', 'limited', '', undefined],
  ['ios', 'take_picture', 'granted', 'image/gif', /jpg/i],
] as const)(
  'on %s, %s with the permission %s and a photo of type "%s" shows the error: %s',
  async (os, source, grant, type, refusal) => {
    const picked = {assets: [{uri: 'blob:one', fileName: 'one', fileSize: 1, type}]}
    jest.spyOn(photoPicker, 'openCamera').mockResolvedValue(picked)
    jest.spyOn(photoPicker, 'openLibrary').mockResolvedValue(picked)
    // The hash can't be computed in any row, yet an accepted photo still reaches the preview, with
    // an empty `hash`.
    jest.spyOn(pictures, 'md5').mockRejectedValue(new Error('The file cannot be read'))
    permission.are('camera', grant)
    permission.are('photos', grant)
    const [close, preview] = [jest.fn(), jest.fn()]
    await renderInApp(<UploadOptionsModal isUploadOptionShow closeUploadOption={close} previewPhoto={preview} />, {os})

    await press(source)
    await (refusal ? screen.findByText(refusal) : until(() => preview.mock.calls.length))
    expect(close).toHaveBeenCalled()
    // On a refusal the preview must not have been called at all, not merely called with other
    // values.
    expect(preview.mock.calls).toEqual(refusal ? [] : [[{name: 'one', uri: 'blob:one', size: 1, type, hash: ''}]])

    // A second press must close the sheet again, which shows that neither outcome leaves it
    // locked.
    close.mockClear()
    await press(source)
    await until(() => close.mock.calls.length)
  },
)

test.each([
  ['cancels', async (): Promise<PickResult> => ({assets: []})],
  ['chooses a photo that cannot be read', () => Promise.reject(new Error('No file'))],
])('on an iPhone, more presses do nothing until the member %s, and then work again', async (_, answer) => {
  // Placeholders until the promises below are made. A promise runs its function at once, so both
  // are the real resolvers before the first tap.
  let [grant, choose] = [(_: Grant) => {}, () => {}]
  const asked = new Promise<Grant>(resolve => {
    grant = resolve
  })
  const chosen = new Promise<void>(resolve => {
    choose = resolve
  })
  // Makes the sheet ask for the permission, and the request then stays open until `grant` is
  // called.
  permission.are('photos', 'denied')
  jest.spyOn(permissions, 'request').mockReturnValue(asked)
  // Spying again on a method that is already a spy returns the same one, so calls of earlier tests
  // have to be cleared before counting.
  const open = jest.spyOn(photoPicker, 'openLibrary').mockClear()
  open.mockImplementation(() => chosen.then(answer))
  const close = jest.fn()
  await renderInApp(<UploadOptionsModal isUploadOptionShow closeUploadOption={close} previewPhoto={jest.fn()} />, {
    os: 'ios',
  })
  const tap = () => fireEvent.click(shown('choose_in_library')[0]!)

  await see('choose_in_library')
  await act(async () => {})
  // Both taps happen in one go, before the request can be answered.
  act(() => {
    tap()
    tap()
  })
  grant('granted')
  await until(() => open.mock.calls.length)
  // The photo may come from iCloud, which takes seconds.
  tap()
  choose()
  await until(() => close.mock.calls.length)
  // Three taps, two during the request and one while the library was open, led to one opening and
  // one closing.
  expect([open.mock.calls.length, close.mock.calls.length]).toEqual([1, 1])

  await press('choose_in_library')
  await until(() => open.mock.calls.length === 2 && close.mock.calls.length === 2)
})

/**
 * Holds the open state for real, so the sheet can be cancelled and opened again as in the app.
 */
function ButtonWithSheet({preview}: {preview: () => void}) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Touchable accessibilityLabel="add" onPress={() => setOpen(true)} />
      <UploadOptionsModal isUploadOptionShow={isOpen} closeUploadOption={() => setOpen(false)} previewPhoto={preview} />
    </>
  )
}

test('a photo that arrives from iCloud after the member has cancelled is not shown', async () => {
  // Collects one resolver for each opening of the library, so the test decides when a photo
  // arrives.
  const answers: ((photo: PickResult) => void)[] = []
  jest.spyOn(photoPicker, 'openLibrary').mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  const preview = jest.fn()
  await renderInApp(<ButtonWithSheet preview={preview} />)
  async function choose() {
    await pressLabel('add')
    await press('choose_in_library')
  }

  await choose()
  await until(() => answers.length)
  await press('cancel')
  await until(() => !shown('choose_in_library').length)
  // Answers the first opening, although the sheet has been closed since.
  await act(async () => answers[0]!({assets: [{uri: 'blob:one', fileName: 'one', fileSize: 1, type: 'image/png'}]}))
  // The sheet accepts another choice only once it has dealt with the first.
  await choose()
  // The second opening stays unanswered, so a call of the preview could come only from the
  // cancelled choice.
  await until(() => answers.length === 2)
  expect(preview).not.toHaveBeenCalled()
})
