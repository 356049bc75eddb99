import {File, Paths} from 'expo-file-system'

const PHOTO = 'a photo'

/** A phone's own camera, which writes the photo into the file that another app names. */
export const camera = {
  /** What the member does in it. If the system ends the app meanwhile, the camera's answer reaches nobody. */
  use: file => file.write(PHOTO),
  takesWhileAppEnds(file) {
    file.write(PHOTO)
    return new Promise(() => {})
  },
  leavesWhileAppEnds: () => new Promise(() => {}),
}

/** The time of the file system in memory, which counts its changes. */
export function fileTime() {
  const file = new File(Paths.cache, 'clock')
  file.create({overwrite: true})
  return Number(file.modificationTime)
}
