import {Directory, File, Paths} from 'expo-file-system'
// biome-ignore lint/style/noRestrictedImports: only for its cache and the size of a picture.
import {Image as CachedImage} from 'expo-image'
import {ImageManipulator, SaveFormat} from 'expo-image-manipulator'
import {Image, Platform} from 'react-native'
import type {Pictures} from './pictures'

const FORMATS = {'image/jpeg': SaveFormat.JPEG, 'image/png': SaveFormat.PNG}

/** On iOS the client names files by their bare paths. */
const fileAt = (uri: string) => new File(uri.startsWith('/') ? `file://${uri}` : uri)

/** The folders in which the phone's packages leave picked, resized and recorded files. */
const FOLDERS = ['ImagePicker', 'ImageManipulator', 'Audio', 'ExpoAudio']

/** The camera of the face check has no folder of its own, and an iPhone's writes beside the cache. */
const CAMERA_FILE = /^(VisionCamera_.*|[\dA-F-]{36}\.jpe?g)$/i

function deleteFiles() {
  const places = Platform.OS === 'ios' ? [Paths.cache, new Directory(Paths.cache, '../../tmp')] : [Paths.cache]
  for (const entry of places.flatMap(place => place.list())) {
    if (entry instanceof Directory ? FOLDERS.includes(entry.name) : CAMERA_FILE.test(entry.name)) entry.delete()
  }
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

  lastingAddress: async uri => uri,

  part: async file => file as unknown as Blob,

  async forgetAll() {
    await Promise.allSettled([
      CachedImage.clearMemoryCache(),
      CachedImage.clearDiskCache(),
      Promise.resolve().then(deleteFiles),
    ])
  },
}
