import {readdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'
import {STORE_IN_USE} from '#/platform/storage/pageStorage'

/** The files of the first faces in `app/config/fontFaces.ts`. */
const FIRST_FONTS = ['work-sans-latin-400', 'work-sans-latin-500', 'work-sans-latin-600', 'lora-latin-600']

/**
 * Lets a browser fetch the letters of the first picture together with the app's code, not after it. One that has been
 * here before, and so is likely signed in, fetches the shell at once too.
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
  const shell = `<script>
    try {
      const link = {rel: 'preload', as: 'script', href: '${addressOf('Shell-')}'}
      if (localStorage.getItem('${STORE_IN_USE}')) document.head.append(Object.assign(document.createElement('link'), link))
    } catch {} // A browser may forbid the page's storage.
  </script>`
  const page = path.join(build, 'index.html')
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${[...fonts, shell].join('\n')}\n</head>`))
}

if (process.argv[1]?.endsWith('preload.ts')) preload(process.argv[2] ?? 'dist')
