import {readdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'
import {PAGE_LANGUAGE, STORE_IN_USE} from '#/platform/storage/pageStorage'

/** The files of the first faces in `app/config/fonts/fontFaces.ts`. */
const FIRST_FONTS = ['work-sans-latin-400', 'work-sans-latin-500', 'work-sans-latin-600', 'lora-latin-600']

/** The texts of a language, as in `fr-0c65….js`. */
const DICTIONARY = /^([a-z]{2})-[0-9a-f]+\.js$/

/**
 * Lets a browser load the fonts of the first picture together with the app's code, not after it. A browser that has
 * opened the app before is probably signed in, so it also loads the shell and its texts at once.
 */
export function preload(build: string) {
  const files = readdirSync(build, {recursive: true}).map(String)
  function addressOf(start: string) {
    const file = files.find(file => path.basename(file).startsWith(start) && !file.endsWith('.map'))
    if (!file) throw new Error(`${build} holds no file ${start}…`)
    return `/${file.replaceAll(path.sep, '/')}`
  }
  const fonts = FIRST_FONTS.map(
    name => `<link rel="preload" as="font" type="font/woff2" crossorigin href="${addressOf(`${name}-normal.`)}" />`,
  )
  const dictionaries = files.flatMap(file => {
    const [name, code] = path.basename(file).match(DICTIONARY) ?? []
    return name && code ? [[code, addressOf(name)]] : []
  })
  const shell = `<script>
    try {
      const load = href =>
        href && document.head.append(Object.assign(document.createElement('link'), {rel: 'preload', as: 'script', href}))
      if (localStorage.getItem('${STORE_IN_USE}')) {
        load('${addressOf('Shell-')}')
        load(${JSON.stringify(Object.fromEntries(dictionaries))}[JSON.parse(localStorage.getItem('${PAGE_LANGUAGE}'))])
      }
    } catch {} // A browser may forbid the page's storage.
  </script>`
  const page = path.join(build, 'index.html')
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${[...fonts, shell].join('\n')}\n</head>`))
}

if (process.argv[1]?.endsWith('preload.ts')) preload(process.argv[2] ?? 'dist')
