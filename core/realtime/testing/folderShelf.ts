import {mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import type {Shelf} from '#/platform/storage/orderedStore'

/** Texts in a folder, each in a file. They outlive the process, however suddenly it ends. */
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
      // Whole or not at all, as a phone's store does it.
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
