import {photoPicker} from './photoPicker.native'
import {pictures} from './pictures'

const mockAsset = {uri: 'file:///cache/large.jpg', mimeType: 'image/jpeg', fileSize: 9e6}
jest.mock('expo-image-picker', () => ({
  UIImagePickerPreferredAssetRepresentationMode: {},
  launchImageLibraryAsync: async () => ({assets: [mockAsset]}),
}))

test('a large photo is made smaller', async () => {
  const copy = {uri: 'file:///cache/small.jpg', name: 'small.jpg', type: 'image/jpeg', size: 5e5}
  jest.spyOn(pictures, 'getSize').mockResolvedValue({width: 8000, height: 6000})
  jest.spyOn(pictures, 'resize').mockResolvedValue(copy)
  expect((await photoPicker.openLibrary()).assets).toMatchObject([{uri: copy.uri}])
})
