import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'

const root = path.join(__dirname, '../..')

/** What these do as they load concerns only their own users, so it may happen at the first use. */
const harmless = [
  // The root component.
  'app/boot/App',
  // Their listeners change only what the module itself holds.
  'app/config/ListUserService',
  'app/config/queryClient',
  'core/effects/renewal',
  'platform/appState',
  'platform/backButton',
  'platform/network',
  'platform/photos/screenCapture',
  // The only users of their date plugins.
  'app/helpers/time/dates',
  'core/config/formatting',
  // Concerns only an open app, whose root component uses it as it loads.
  'platform/vendors/inAppMessages',
  // Silences React's complaints, which begin with the screens.
  'app/shell/start/StartScreen',
]

/** A statement that isn't a declaration. The formatter puts nothing else at the start of a line. */
const STATEMENT =
  /^(?!(?:import|export|const|let|var|type|interface|declare|async|function|class|abstract|enum)\b)[\w$(]/m

const files = ['app', 'core', 'platform']
  .flatMap(folder =>
    readdirSync(path.join(root, folder), {recursive: true}).map(file => path.join(folder, String(file))),
  )
  .filter(file => /\.tsx?$/.test(file) && !/\.(test|phone|d)\.tsx?$|\/testing\//.test(file))
const contentOf = (file: string) => readFileSync(path.join(root, file), 'utf8')
const SYSTEM = /\.(native|android|ios)(?=\.tsx?$)/
/** What others import, whichever system's file it is. */
const nameOf = (file: string) => file.replace(SYSTEM, '').replace(/\.tsx?$/, '')

/** The modules that a file imports only for their effect. */
function importedBy(file: string) {
  const content = contentOf(file)
  return [...content.matchAll(/^import '([#.][^']+)'/gm)].flatMap(([, module = '']) => {
    // The compiler joins the imports of a module, and then it runs at the first use of a name.
    if (content.includes(` from '${module}'`)) return []
    return module.startsWith('#/') ? module.slice(2) : path.join(path.dirname(file), module)
  })
}

test('a module that others need to have run is imported for its effect', () => {
  // The console is part of development builds only.
  const imported = new Set(['index.ts', ...files].filter(file => file !== 'platform/console.ts').flatMap(importedBy))
  const late = files.filter(file => STATEMENT.test(contentOf(file)) && !imported.has(nameOf(file)))
  expect([...new Set(late.map(nameOf))].sort()).toEqual(harmless.sort())
})

test('a system’s own file ends like the general one, or the bundler would take the general one', () => {
  const own = files.filter(file => SYSTEM.test(file))
  expect(own.length).toBeGreaterThan(0)
  expect(own.filter(file => !files.includes(file.replace(SYSTEM, '')))).toEqual([])
})
