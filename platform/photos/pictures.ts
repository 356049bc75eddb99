import {md5} from 'js-md5'
import {note, simulate} from '../simulation'

/** A file on the device, as the pickers and recorders name it. */
export interface LocalFile {
  uri: string
  name: string
  type: string
}

export interface StoredFile extends LocalFile {
  /** Bytes. */
  size: number
}

export interface Resizing {
  /** The copy keeps its proportions and is no larger than this, nor than the picture. */
  width: number
  height: number
  type: 'image/jpeg' | 'image/png'
  /** From 0 to 1; for a JPEG. */
  quality?: number
}

export interface Pictures {
  /** In pixels, as the picture is seen. Rejects when it can't be loaded. */
  getSize(url: string): Promise<{width: number; height: number}>
  /** Fetches pictures that will be shown soon. */
  preload(urls: string[]): void
  /** Writes a copy into a file of its own. */
  resize(uri: string, how: Resizing): Promise<StoredFile>
  /** Of the content of any file: the same file picked again has the same hash. */
  md5(uri: string): Promise<string>
  /** An address of the same file that is still valid after a restart. Rejects if the file is gone. */
  lastingAddress(uri: string): Promise<string>
  /** The value to put into a form in order to send this file, which needn't be a picture. */
  part(file: LocalFile): Promise<Blob>
  /** Deletes any file that was picked, taken or recorded. May reject. */
  deleteFile(uri: string): Promise<void>
  /**
   * Removes every picture that was seen from the device, and every file that was picked, taken or recorded, except those
   * at the given addresses. Never fails.
   */
  forgetAll(kept?: string[]): Promise<void>
}

const lent = new Set<string>()
const deleted: string[] = []

async function contentOf(uri: string) {
  const content = await fetch(uri)
  if (!content.ok) throw new Error('The file cannot be read')
  return content.blob()
}

/** A browser gives every file a temporary address, whose last part is unique. */
export function storedFile(content: Blob): StoredFile {
  const uri = URL.createObjectURL(content)
  lent.add(uri)
  const ending = content.type.replace(/^.*\//, '.')
  return {uri, name: uri.replace(/^.*\//, '') + ending, type: content.type, size: content.size}
}

function revoke(uri: string) {
  if (lent.delete(uri)) URL.revokeObjectURL(uri)
}

export const pictures: Pictures = {
  async getSize(url) {
    const image = new Image()
    image.src = url
    await image.decode()
    return {width: image.naturalWidth, height: image.naturalHeight}
  },

  preload(urls) {
    for (const url of urls) new Image().src = url
  },

  async resize(uri, {width, height, type, quality}) {
    const picture = await createImageBitmap(await contentOf(uri))
    const scale = Math.min(1, width / picture.width, height / picture.height)
    const canvas = document.createElement('canvas')
    canvas.width = Math.round(picture.width * scale)
    canvas.height = Math.round(picture.height * scale)
    canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
    picture.close()
    const copy = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, type, quality))
    if (!copy) throw new Error('The picture cannot be written')
    return storedFile(copy)
  },

  md5: async uri => md5(await (await contentOf(uri)).arrayBuffer()),

  async lastingAddress(uri) {
    const reader = new FileReader()
    reader.readAsDataURL(await contentOf(uri))
    await new Promise((resolve, reject) => Object.assign(reader, {onload: resolve, onerror: reject}))
    return String(reader.result)
  },

  // A browser sends the bytes that the form holds; a phone reads the named file as it sends it.
  part: async ({uri, name, type}) => new File([await contentOf(uri)], name, {type}),

  async deleteFile(uri) {
    note(deleted, uri)
    revoke(uri)
  },

  // The browser manages its cache of fetched pictures itself.
  async forgetAll(kept = []) {
    for (const uri of lent) if (!kept.includes(uri)) revoke(uri)
  },
}

export const controls = simulate('pictures', {deleted})
