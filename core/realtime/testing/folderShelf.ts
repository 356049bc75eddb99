import {mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import type {Shelf} from '#/platform/storage/orderedStore'

/** Stores each text in a file of the folder. They survive even if the process is killed. */
export function folderShelf(folder: string): Shelf {
  mkdirSync(folder, {recursive: true})
  const fileOf = (key: string) => join(folder, encodeURIComponent(key))

  function read(key: string) {
    try {
      return readFileSync(fileOf(key), 'utf8')
    } catch {
      return null
    }
  }
  return {
    read: async keys => keys.map(read),
    async write(key, text) {
      // Written completely or not at all, as in a phone's storage.
      const draft = join(folder, '.draft')
      writeFileSync(draft, text)
      renameSync(draft, fileOf(key))
    },
    async remove(keys) {
      for (const key of keys) rmSync(fileOf(key), {force: true})
    },
    keys: async () =>
      readdirSync(folder)
        .filter(name => name !== '.draft')
        .map(decodeURIComponent),
  }
}
