/*
 * Lets a mocked library picker return one asset, and expects the photo that comes back to be the
 * resized JPEG copy.
 */
import {photoPicker} from './photoPicker.native'
import {pictures} from './pictures'

/**
 * Jest moves the mock below above the imports, and lets its factory use an outside variable like
 * this one because the name starts with "mock". Each row sets the type here before the picker is
 * opened.
 */
const mockAsset = {uri: 'file:///cache/large.jpg', mimeType: 'image/jpeg', fileSize: 9e6}
jest.mock('expo-image-picker', () => ({
  UIImagePickerPreferredAssetRepresentationMode: {},
  launchImageLibraryAsync: async () => ({assets: [mockAsset]}),
}))

// An hour passes between two requests. Without a pause the second would be taken for a double tap.
let hours = 0
beforeAll(() => void jest.spyOn(performance, 'now').mockImplementation(() => ++hours * 3_600_000))

test.each([
  ['a large photo is made smaller', 'image/jpeg', {width: 8000, height: 6000}],
  ['a photo of a type that the service refuses is written as a JPEG', 'image/heic', {width: 800, height: 600}],
])('%s', async (_, mimeType, size) => {
  mockAsset.mimeType = mimeType
  const copy = {uri: 'file:///cache/small.jpg', name: 'small.jpg', type: 'image/jpeg', size: 5e5}
  jest.spyOn(pictures, 'getSize').mockResolvedValue(size)
  jest.spyOn(pictures, 'resize').mockResolvedValue(copy)
  expect((await photoPicker.openLibrary()).assets).toMatchObject([{uri: copy.uri, type: 'image/jpeg'}])
})
