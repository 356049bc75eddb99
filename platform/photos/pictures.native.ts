import {File} from 'expo-file-system'
import {Image as CachedImage} from 'expo-image'
import {ImageManipulator, SaveFormat} from 'expo-image-manipulator'
import {Image} from 'react-native'
import type {Pictures} from './pictures'

const FORMATS = {'image/jpeg': SaveFormat.JPEG, 'image/png': SaveFormat.PNG}

/** On iOS the client names files by their bare paths. */
const fileAt = (uri: string) => new File(uri.startsWith('/') ? `file://${uri}` : uri)

export const pictures: Pictures = {
  getSize: url => Image.getSize(url),

  preload(urls) {
    CachedImage.prefetch(urls).catch(() => {}) // Whoever shows the picture asks for it again.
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

  part: async file => file as unknown as Blob,
}
