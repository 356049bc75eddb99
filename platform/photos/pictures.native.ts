import {Directory, File, Paths} from 'expo-file-system'
// biome-ignore lint/style/noRestrictedImports: only for its cache and the size of a picture.
import {Image as CachedImage} from 'expo-image'
import {ImageManipulator, SaveFormat} from 'expo-image-manipulator'
import {Image, Platform} from 'react-native'
import type {Pictures} from './pictures'

const FORMATS = {'image/jpeg': SaveFormat.JPEG, 'image/png': SaveFormat.PNG}

/** Where an iPhone has an app's cache, within the app's own folder. */
const CACHE = '/Library/Caches/'

/**
 * On iOS the client names files by their bare paths. An update of the app moves its folders there, so that an address
 * from before names the old place.
 */
function fileAt(uri: string) {
  const [, cached] = uri.split(CACHE)
  return cached ? new File(Paths.cache, cached) : new File(uri.startsWith('/') ? `file://${uri}` : uri)
}

/** The folders in which the phone's packages leave picked, resized and recorded files. */
const FOLDERS = ['ImagePicker', 'ImageManipulator', 'Audio', 'ExpoAudio']

/** The camera of the face check has no folder of its own, and an iPhone's writes beside the cache. */
const CAMERA_FILE = /^(VisionCamera_.*|[\dA-F-]{36}\.jpe?g)$/i

async function deleteFiles(kept: string[]) {
  const keptNames = kept.map(uri => fileAt(uri).name)
  const places = Platform.OS === 'ios' ? [Paths.cache, new Directory(Paths.cache, '../../tmp')] : [Paths.cache]
  const files = places
    .flatMap(place => place.list())
    .flatMap(entry => {
      if (entry instanceof Directory) return FOLDERS.includes(entry.name) ? entry.list() : []
      return CAMERA_FILE.test(entry.name) ? entry : []
    })
  await Promise.allSettled(files.filter(({name}) => !keptNames.includes(name)).map(async file => file.delete()))
}

export const pictures: Pictures = {
  async getSize(url) {
    if (!/^https?:/.test(url)) return Image.getSize(url)
    // React Native would fetch it once more, and keep it in a cache that can't be emptied.
    const {width, height, scale} = await CachedImage.loadAsync(url)
    return {width: Math.round(width * scale), height: Math.round(height * scale)}
  },

  preload(urls) {
    CachedImage.prefetch(urls).catch(() => {}) // The view that shows the picture loads it again.
  },

  async resize(uri, {width, height, type, quality}) {
    const picture = await ImageManipulator.manipulate(fileAt(uri).uri).renderAsync()
    const scale = Math.min(1, width / picture.width, height / picture.height)
    const copy = await ImageManipulator.manipulate(picture)
      .resize({width: Math.round(picture.width * scale), height: Math.round(picture.height * scale)})
      .renderAsync()
    const saved = await copy.saveAsync({format: FORMATS[type], compress: quality})
    const file = new File(saved.uri)
    return {uri: file.uri, name: file.name, type, size: file.size}
  },

  async md5(uri) {
    const digest = fileAt(uri).info({md5: true}).md5
    if (!digest) throw new Error('The file cannot be read')
    return digest
  },

  async lastingAddress(uri) {
    const file = fileAt(uri)
    if (!file.exists) throw new Error('The file is gone')
    return file.uri
  },

  part: async file => ({...file, uri: fileAt(file.uri).uri}) as unknown as Blob,

  async deleteFile(uri) {
    const file = fileAt(uri)
    if (file.exists) file.delete()
  },

  async forgetAll(kept = []) {
    await Promise.allSettled([CachedImage.clearMemoryCache(), CachedImage.clearDiskCache(), deleteFiles(kept)])
  },
}
