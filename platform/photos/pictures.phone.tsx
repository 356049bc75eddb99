import {Image as CachedImage} from 'expo-image'
import {Image, Platform} from 'react-native'
import {pictures} from './pictures'

const ios = Platform.OS === 'ios'
const CACHE = 'file:///app/Library/Caches'
const TMP = 'file:///app/tmp'
const UUID = '0B1C2D3E-4F5A-6789-ABCD-EF0123456789'

const mockFiles = new Set<string>()

jest.mock('expo-file-system', () => {
  const {posix} = jest.requireActual<typeof import('node:path')>('node:path')
  class Entry {
    uri: string
    constructor(...parts: (string | Entry)[]) {
      const [first, ...rest] = parts.map(part => (typeof part === 'string' ? part : part.uri))
      this.uri = `file://${posix.join(first!.replace('file://', ''), ...rest)}`
    }
    get name() {
      return posix.basename(this.uri)
    }
    delete() {
      for (const file of mockFiles) if (`${file}/`.startsWith(`${this.uri}/`)) mockFiles.delete(file)
    }
  }
  class File extends Entry {}
  class Directory extends Entry {
    list() {
      const inside = [...mockFiles].filter(file => file.startsWith(`${this.uri}/`))
      const names = new Set(inside.map(file => file.slice(this.uri.length + 1)))
      return [...names].map(name => {
        const [first, ...rest] = name.split('/')
        return rest.length ? new Directory(this, first!) : new File(this, first!)
      })
    }
  }
  return {File, Directory, Paths: {cache: new Directory('file:///app/Library/Caches')}}
})

test('a sign-out deletes all photos and voice recordings, and leaves the files of the system', async () => {
  const clear = [jest.spyOn(CachedImage, 'clearDiskCache'), jest.spyOn(CachedImage, 'clearMemoryCache')]
  const kept = [`${CACHE}/Cache.db`, `${CACHE}/WebKit/page.jpg`, `${CACHE}/ExponentAsset-12.png`, `${TMP}/upload`]
  const photos = [
    'ImagePicker/a.jpg',
    'ImagePicker/b.png',
    'ImageManipulator/c.jpg',
    'Audio/d.m4a',
    'VisionCamera_1.jpg',
  ]
  const face = `${TMP}/${UUID}.jpeg`
  for (const file of [...kept, ...photos.map(name => `${CACHE}/${name}`), face]) mockFiles.add(file)
  await pictures.forgetAll()
  expect([...mockFiles]).toEqual(ios ? kept : [...kept, face])
  for (const cache of clear) expect(cache).toHaveBeenCalledTimes(1)
})

test('a member’s photo is measured from the cache that a sign-out empties', async () => {
  jest.spyOn(CachedImage, 'loadAsync').mockResolvedValue({width: 100, height: 150, scale: 2} as never)
  const own = jest.spyOn(Image, 'getSize')
  expect(await pictures.getSize('https://photos.test/1.jpg')).toEqual({width: 200, height: 300})
  expect(own).not.toHaveBeenCalled()
})
