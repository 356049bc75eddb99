import {screen} from '@testing-library/react'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {press} from '#/app/testing/screenOnTop'
import {controls as permission} from '#/platform/permissions'
import {photoPicker} from '#/platform/photos/photoPicker'
import {pictures} from '#/platform/photos/pictures'
import {UploadOptionsModal} from './UploadOptionsModal'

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
    jest.spyOn(pictures, 'md5').mockRejectedValue(new Error('The file cannot be read'))
    permission.are('camera', grant)
    permission.are('photos', grant)
    const [close, preview] = [jest.fn(), jest.fn()]
    await renderInApp(<UploadOptionsModal isUploadOptionShow closeUploadOption={close} previewPhoto={preview} />, {os})

    await press(source)
    await (refusal ? screen.findByText(refusal) : until(() => preview.mock.calls.length))
    expect(close).toHaveBeenCalled()
    expect(preview.mock.calls).toEqual(refusal ? [] : [[{name: 'one', uri: 'blob:one', size: 1, type, hash: ''}]])
  },
)
