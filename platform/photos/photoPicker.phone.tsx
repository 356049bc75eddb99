import * as ImagePicker from 'expo-image-picker'
import {photoPicker} from './photoPicker'
import {pictures} from './pictures'

const photo = (name: string) => ({uri: `file:///cache/${name}.jpg`, mimeType: 'image/jpeg', width: 9, height: 9})
const found = (name: string) => ({canceled: false, assets: [photo(name)]}) as ImagePicker.ImagePickerSuccessResult

// An hour passes between two requests. Without a pause the second would be taken for a double tap.
let hours = 0
beforeAll(() => void jest.spyOn(performance, 'now').mockImplementation(() => ++hours * 3_600_000))

test.each([
  ['the same', 'conversation 3001', 'outlived'],
  ['another', 'profile', 'new'],
])('after Android has ended the app, a request for %s purpose ("%s") gives the %s photo', async (_, purpose, given) => {
  jest.spyOn(pictures, 'getSize').mockResolvedValue({width: 9, height: 9})
  const camera = jest.spyOn(ImagePicker, 'launchCameraAsync').mockResolvedValue(found('new'))
  const kept = jest.spyOn(ImagePicker, 'getPendingResultAsync').mockResolvedValue(null)
  await photoPicker.openCamera({purpose: 'conversation 3001'})
  camera.mockClear()

  kept.mockResolvedValueOnce(found('outlived'))
  const {assets} = await photoPicker.openCamera({purpose})
  expect(assets.map(({fileName}) => fileName)).toEqual([`${given}.jpg`])
  expect(camera).toHaveBeenCalledTimes(given === 'new' ? 1 : 0)
})
