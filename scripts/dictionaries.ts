import {readFileSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import {type LanguageCode, languageCodes} from '#/app/i18n/translations'

const FOLDER = join(__dirname, '../app/i18n')

/** In the order in which the dictionaries list their keys. */
const RANGES = ['a-c', 'd', 'e-i', 'j-n', 'o-r', 's-t', 'u-z']

/** The texts of the welcome. A browser gets them with the app, and the rest of a language after the first picture. */
const WELCOME = [
  'continuing_accept_general_conditions_and_our_privacy_policy_we_protect_your_data',
  'i_log_in',
  'i_register',
  'title_home',
]

type Texts = Record<string, Partial<Record<string, string>>>

/** Characters that an editor doesn't show, such as non-breaking spaces. Escaped, they can't get lost. */
const INVISIBLE = /(?! )[\p{Z}\p{Cc}\p{Cf}\p{Mn}]/gu

const escaped = (unit: string) => `\\u${unit.charCodeAt(0).toString(16).padStart(4, '0')}`
const quoted = (text: string) => JSON.stringify(text).replace(INVISIBLE, sign => sign.split('').map(escaped).join(''))

const contentOf = (lines: string[]) => `{\n${lines.join(',\n')}\n}\n`.replace('\n\n', '\n')

/** Makes a file for each language with one text per line, and a file with the welcome in all languages. */
export function makeDictionaries() {
  const texts: Texts = {}
  for (const range of RANGES)
    Object.assign(texts, JSON.parse(readFileSync(join(FOLDER, `texts/${range}.json`), 'utf8')))

  const linesOf = (keys: string[], code: LanguageCode) =>
    keys.flatMap(key => {
      const text = texts[key]?.[code]
      return text ? `${quoted(key)}: ${quoted(text)}` : []
    })
  const welcome = languageCodes.flatMap(code => {
    const lines = linesOf(WELCOME, code)
    return lines.length ? `${quoted(code)}: {${lines.join(', ')}}` : []
  })
  return [
    ...languageCodes.map(code => ({
      file: join(FOLDER, `generated/${code}.json`),
      content: contentOf(linesOf(Object.keys(texts), code)),
    })),
    {file: join(FOLDER, 'generated/welcome.json'), content: contentOf(welcome)},
  ]
}

if (process.argv[1]?.endsWith('dictionaries.ts')) {
  for (const {file, content} of makeDictionaries()) writeFileSync(file, content)
}
