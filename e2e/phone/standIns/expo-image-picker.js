import {randomUUID} from 'node:crypto'
import {File, Paths} from 'expo-file-system'
import {camera} from '../camera'

function newFile() {
  const file = new File(Paths.cache, 'ImagePicker', `${randomUUID()}.jpeg`)
  file.create({intermediates: true})
  return file
}

/** Android's package gives the camera a file of its own. It copies the photo, and then deletes that file. */
async function launchCameraAsync() {
  const taken = newFile()
  try {
    await camera.use(taken)
    if (!taken.size) return {canceled: true, assets: null}
    const copy = newFile()
    copy.write(taken.bytesSync())
    return {canceled: false, assets: [{uri: copy.uri, mimeType: 'image/jpeg', fileSize: copy.size}]}
  } finally {
    taken.delete()
  }
}

module.exports = {
  ...jest.requireActual('expo-image-picker'),
  launchCameraAsync: jest.fn(launchCameraAsync),
  launchImageLibraryAsync: jest.fn(async () => ({canceled: true, assets: null})),
}
