/*
 * Tests how the photo picker behaves around the system's own screens: after Android has ended the
 * app during a photo, with photos that must be rewritten, and while an iPhone's picker slides
 * away. The clocks are replaced first, because the picker relies on them to tell requests and
 * files apart. The tests then compare the addresses it gives and count how often the camera was
 * opened.
 */
import {File, Paths} from 'expo-file-system'
import {type ImagePickerResult, launchCameraAsync, launchImageLibraryAsync} from 'expo-image-picker'
import {Platform} from 'react-native'
import {until} from '#/core/testing/until'
import {camera, fileTime} from '#/e2e/phone/camera'
import {photoPicker} from './photoPicker'
import {pictures} from './pictures'

// An hour passes between two requests. Without a pause the second would be taken for a double tap.
let hours = 0
beforeAll(() => {
  jest.spyOn(performance, 'now').mockImplementation(() => ++hours * 3_600_000)
  // The picker stores the time of a request and later compares it with the modification times of
  // files, so the request's time has to come from fileTime too.
  jest.spyOn(Date, 'now').mockImplementation(fileTime)
})
// At 9 by 9 pixels and without a quality, a JPEG or PNG is passed on unchanged. So the address
// that comes back is still that of the picker's file and can be compared.
beforeEach(() => void jest.spyOn(pictures, 'getSize').mockResolvedValue({width: 9, height: 9}))

const take = async (purpose: string) => (await photoPicker.openCamera({purpose})).assets.map(({uri}) => uri)

test.each([
  ['took a photo', 'the same', 'gives it', 'takesWhileAppEnds', 'conversation 3001'],
  ['took a photo', 'another', 'opens the camera', 'takesWhileAppEnds', 'profile'],
  ['took none', 'the same', 'opens the camera', 'leavesWhileAppEnds', 'conversation 3001'],
] as const)('when Android has ended the app while a member %s, a request for %s purpose %s', async (...row) => {
  const [, , outcome, behaviour, purpose] = row
  const earlier = await take('conversation 3001')
  // This waits only until the camera has been handed its file. The request itself isn't awaited,
  // as the app that made it is taken to have ended.
  const file = await new Promise<File>(resolve => {
    jest.spyOn(camera, 'use').mockImplementationOnce(async given => {
      resolve(given)
      await camera[behaviour](given)
    })
    take('conversation 3001')
  })

  // Clearing forgets the two calls made above, so that the count is that of the next request
  // alone: 0 when the surviving photo is given, 1 when the camera opens.
  const opened = jest.mocked(launchCameraAsync).mockClear()
  const given = await take(purpose)
  expect(opened).toHaveBeenCalledTimes(outcome === 'gives it' ? 0 : 1)
  expect(given).toEqual([outcome === 'gives it' ? file.uri : expect.not.stringMatching(file.uri)])
  expect(given).not.toEqual(earlier)
  // The photo is given only once.
  expect(await take(purpose)).not.toEqual(given)
})

test.each([
  ['a large photo is made smaller', 'image/jpeg', {width: 8000, height: 6000}],
  ['a photo of a type that the service refuses is written as a JPEG', 'image/heic', {width: 800, height: 600}],
])('%s', async (_, mimeType, size) => {
  const large = {uri: 'file:///cache/large.jpg', mimeType, fileSize: 9e6, ...size}
  const copy = {uri: 'file:///cache/small.jpg', name: 'small.jpg', type: 'image/jpeg', size: 5e5}
  jest.mocked(launchImageLibraryAsync).mockResolvedValueOnce({canceled: false, assets: [large]} as ImagePickerResult)
  jest.spyOn(pictures, 'getSize').mockResolvedValue(size)
  jest.spyOn(pictures, 'resize').mockResolvedValue(copy)
  expect((await photoPicker.openLibrary({purpose: 'profile'})).assets).toMatchObject([{uri: copy.uri, type: copy.type}])
})

/** The picker gives a copy, which lies where the package also leaves the photo of an app that ended. */
function chosen(): ImagePickerResult {
  const copy = new File(Paths.cache, 'ImagePicker', 'chosen.png')
  // The name is the same on each call, so a file from an earlier one has to be overwritten.
  copy.create({intermediates: true, overwrite: true})
  copy.write('a photo')
  return {canceled: false, assets: [{uri: copy.uri, width: 9, height: 9}]}
}

test.each<[string, () => ImagePickerResult, number | undefined]>([
  ['chosen', chosen, 1],
  ['cancelled', () => ({canceled: true, assets: null}), 0],
  [
    'not readable',
    () => {
      throw new Error('No file')
    },
    undefined,
  ],
])('when a photo was %s, the app hears so once the picker has gone', async (_, answer, count) => {
  let isShown = false
  const opened = jest.mocked(launchCameraAsync).mockClear()
  // An iPhone's picker answers first, and then slides away.
  jest.mocked(launchImageLibraryAsync).mockImplementationOnce(async () => {
    // While the photo comes from iCloud, the member presses again.
    if (Platform.OS === 'ios') await take('profile')
    isShown = Platform.OS === 'ios'
    // The timer starts before the answer, so the picker also slides away after a failure. Its 500
    // ms end within the 700 ms that the picker waits on an iPhone.
    setTimeout(() => {
      isShown = false
    }, 500)
    return answer()
  })
  // A failure becomes undefined, which keeps it apart from the 0 of a cancelled choice.
  const given = photoPicker.openLibrary({purpose: 'profile'}).then(
    ({assets}) => assets.length,
    () => undefined,
  )
  await until(() => isShown || Platform.OS !== 'ios')
  // The picker has answered but is still visible, so a press now must count as cancelled.
  if (isShown) expect(await take('profile')).toEqual([])
  expect(opened).not.toHaveBeenCalled()
  // The array is filled from left to right, so isShown is read only after the answer has arrived.
  // Read earlier, it could still be true.
  expect([await given, isShown]).toEqual([count, false])
})
