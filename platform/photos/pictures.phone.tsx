/*
 * Creates files in the cache and temporary directories, calls `pictures`, and then looks at which
 * files exist and which addresses come back. The sign-out test runs twice over one set of files,
 * first with an address to keep and then with none, so its second half depends on the first. The
 * next test hands over addresses from an earlier place of the app and expects each method to reach
 * the file in its present place. The last one replaces the loading of an image, so it needs no
 * network.
 */
import {Directory, File, Paths} from 'expo-file-system'
import {Image as CachedImage} from 'expo-image'
import {Image, Platform} from 'react-native'
import {pictures} from './pictures'

const ios = Platform.OS === 'ios'
/**
 * Two levels above the cache: from `Library/Caches` in an iPhone's container this leads to the
 * `tmp` directory beside `Library`.
 */
const TMP = new Directory(Paths.cache, '../../tmp')
/**
 * Its place and form of name count as a photo only on iOS, so the sign-out test puts this file
 * among the photos there and among the system's files elsewhere.
 */
const FACE = new File(TMP, '0B1C2D3E-4F5A-6789-ABCD-EF0123456789.jpeg')

const cached = (name: string) => new File(Paths.cache, name)

/**
 * Overwriting lets a file that an earlier run left behind be created again, and `intermediates`
 * makes folders such as `ImagePicker`. The files come back in the order given, so a test can pick
 * one by its position.
 */
function put(...files: File[]) {
  for (const file of files) file.create({intermediates: true, overwrite: true})
  return files
}
/**
 * Filtering keeps the order, so an expected list must name the survivors in the order in which
 * they were passed.
 */
const left = (files: File[]) => files.filter(file => file.exists).map(({uri}) => uri)

test('a sign-out deletes all photos and voice recordings but those to keep, and leaves the files of the system', async () => {
  const clear = [jest.spyOn(CachedImage, 'clearDiskCache'), jest.spyOn(CachedImage, 'clearMemoryCache')]
  // `WebKit/page.jpg` and `ExponentAsset-12.png` are images too, so an ending alone must not
  // decide what is deleted.
  const system = put(
    ...['Cache.db', 'WebKit/page.jpg', 'ExponentAsset-12.png'].map(cached),
    new File(TMP, 'upload'),
    ...(ios ? [] : [FACE]),
  )
  const photos = put(
    ...['ImagePicker/a.jpg', 'ImagePicker/b.png', 'ImageManipulator/c.jpg', 'Audio/d.m4a'].map(cached),
    cached('VisionCamera_1.jpg'),
    ...(ios ? [FACE] : []),
  )
  // The second photo, `ImagePicker/b.png`, is kept. Its neighbours go, so the folder can't simply
  // be removed whole.
  const [, kept] = photos
  await pictures.forgetAll([kept!.uri])
  expect(left([...system, ...photos])).toEqual([...system, kept!].map(({uri}) => uri))
  // Without addresses to keep, the photo that survived the first call goes as well.
  await pictures.forgetAll()
  expect(left([...system, ...photos])).toEqual(system.map(({uri}) => uri))
  // Two sign-outs make two calls for each of the image caches: keeping a file doesn't spare them.
  for (const cache of clear) expect(cache).toHaveBeenCalledTimes(2)
})

/**
 * iOS can give the app's container another path on an update, so an absolute address stored before
 * it no longer leads to the file. Only the part after `Caches/` stays the same.
 */
const OLD = '/var/mobile/Containers/Data/Application/0B1C2D3E/Library/Caches/'

test.each([OLD, `file://${OLD}`])(
  'a file that was stored under %s is found after an update has moved it',
  async old => {
    const [recording] = put(cached('Audio/recording.m4a'))
    // Only the part after the cache directory matches the file that was just created; nothing is
    // put at the old path itself.
    const uri = `${old}Audio/recording.m4a`
    const now = recording!.uri
    expect(await pictures.lastingAddress(uri)).toBe(now)
    expect(await pictures.md5(uri)).toBe(await pictures.md5(now))
    // On a phone a form takes an address instead of the bytes, so it has to be the present one.
    // The name and type pass through as given, even where they differ from the file's own ending.
    expect(await pictures.part({uri, name: 'voice.mp4', type: 'audio/aac'})).toEqual({
      uri: now,
      name: 'voice.mp4',
      type: 'audio/aac',
    })
    // Deleting by the old address has to remove the file at its new place, after which the same
    // address is refused as gone.
    await pictures.deleteFile(uri)
    expect(recording!.exists).toBe(false)
    await expect(pictures.lastingAddress(uri)).rejects.toThrow('gone')
  },
)

test('a member’s photo is measured from the cache that a sign-out empties', async () => {
  // The size comes in points with a scale, and the expected pixels are their product: 100 × 2 =
  // 200 and 150 × 2 = 300.
  jest.spyOn(CachedImage, 'loadAsync').mockResolvedValue({width: 100, height: 150, scale: 2} as never)
  // React Native's own `getSize` would load the photo outside the cache of `expo-image`, which is
  // the one that `forgetAll` clears.
  const own = jest.spyOn(Image, 'getSize')
  expect(await pictures.getSize('https://photos.test/1.jpg')).toEqual({width: 200, height: 300})
  expect(own).not.toHaveBeenCalled()
})
