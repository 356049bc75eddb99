import {readdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'

/** The files of the first faces in `app/config/fontFaces.ts`. */
const FIRST = ['work-sans-latin-400', 'work-sans-latin-500', 'work-sans-latin-600', 'lora-latin-600']

/** Lets a browser fetch the letters of the first picture together with the app's code, not after it. */
export function preloadFonts(build: string) {
  const files = readdirSync(path.join(build, 'assets'), {recursive: true}).map(String)
  const links = FIRST.map(name => {
    const file = files.find(file => path.basename(file).startsWith(`${name}-normal.`))
    if (!file) throw new Error(`${build} holds no font ${name}`)
    const address = `/assets/${file.replaceAll(path.sep, '/')}`
    return `<link rel="preload" as="font" type="font/woff2" crossorigin href="${address}" />`
  })
  const page = path.join(build, 'index.html')
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${links.join('\n')}\n</head>`))
}

if (process.argv[1]?.endsWith('preloadFonts.ts')) preloadFonts(process.argv[2] ?? 'dist')
