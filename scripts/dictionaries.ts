import {readFileSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import {languageCodes} from '#/app/i18n/translations'

const FOLDER = join(__dirname, '../app/i18n')

/** In the order in which the dictionaries list their keys. */
const RANGES = ['a-c', 'd', 'e-i', 'j-n', 'o-r', 's-t', 'u-z']

type Texts = Record<string, Partial<Record<string, string>>>

/** Signs that an editor doesn't show, such as a blank that keeps a line together. As escapes they can't get lost unseen. */
const INVISIBLE = /(?! )[\p{Z}\p{Cc}\p{Cf}\p{Mn}]/gu

const escaped = (unit: string) => `\\u${unit.charCodeAt(0).toString(16).padStart(4, '0')}`
const quoted = (text: string) => JSON.stringify(text).replace(INVISIBLE, sign => sign.split('').map(escaped).join(''))

/** The file of each language: every key that has a text in it, one a line. */
export function makeDictionaries() {
  const texts: Texts = {}
  for (const range of RANGES)
    Object.assign(texts, JSON.parse(readFileSync(join(FOLDER, `texts/${range}.json`), 'utf8')))

  return languageCodes.map(code => {
    const lines = Object.entries(texts).flatMap(([key, {[code]: text}]) =>
      text ? `${quoted(key)}: ${quoted(text)}` : [],
    )
    return {
      file: join(FOLDER, `dictionaries/${code}.json`),
      content: `{\n${lines.join(',\n')}\n}\n`.replace('\n\n', '\n'),
    }
  })
}

if (process.argv[1]?.endsWith('dictionaries.ts')) {
  for (const {file, content} of makeDictionaries()) writeFileSync(file, content)
}
