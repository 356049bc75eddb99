const {execFileSync} = require('node:child_process')
const {createHash} = require('node:crypto')
const {existsSync, readdirSync, readFileSync, statSync, writeFileSync} = require('node:fs')
const path = require('node:path')
const {buildSync} = require('esbuild')

const root = path.join(__dirname, '..')
const bundle = path.join(root, 'dist/journeys')
const stamp = path.join(bundle, 'made-from')
const sources = [
  ...['index.ts', 'app.config.js', 'babel.config.js', 'metro.config.js', 'settings.js', 'package.json', 'version.json'],
  ...['app', 'assets', 'core', 'platform', 'public', 'e2e/beforeStart.ts', 'e2e/bundle.js'],
]
const notInBundle = /\.(test|native|android|ios)\.tsx?$|[\\/]testing$/

function filesIn(file) {
  if (notInBundle.test(file) || !existsSync(file)) return []
  return statSync(file).isDirectory() ? readdirSync(file).flatMap(name => filesIn(path.join(file, name))) : [file]
}

/** Uses the files' content, not their dates: a rebase gives new dates to many unchanged files. */
function fingerprint() {
  const hash = createHash('sha1')
  for (const file of sources.flatMap(name => filesIn(path.join(root, name)))) {
    hash.update(file).update(readFileSync(file))
  }
  return hash.digest('hex')
}

function buildApp() {
  const command = [require.resolve('expo/bin/cli'), 'export', '--dev', '-p', 'web', '--output-dir', bundle]
  execFileSync(process.execPath, command, {
    cwd: root,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: {
      ...process.env,
      // `.env` has settings for the real service. With those, the app wouldn't listen to the local one.
      EXPO_NO_DOTENV: '1',
      EXPO_PUBLIC_GIF_KEY: '0'.repeat(32),
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      NODE_ENV: 'development',
    },
  })
}

/** A page of a few kilobytes without the app. A journey opens it to store what the app will find at its start. */
function buildBeforeStart(folder = bundle) {
  buildSync({
    entryPoints: [path.join(__dirname, 'beforeStart.ts')],
    outdir: folder,
    bundle: true,
    define: {__DEV__: 'true', 'process.env': '{}'},
  })
  const page =
    '<!DOCTYPE html><link rel="icon" href="data:,"><div id="root"></div><script src="/beforeStart.js"></script>'
  writeFileSync(path.join(folder, 'beforeStart.html'), page)
}

/** Makes the browser's development build once for all journeys, if the app changed since the last one. */
module.exports = async () => {
  const now = fingerprint()
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === now) return
  buildApp()
  buildBeforeStart()
  writeFileSync(stamp, now)
}

module.exports.buildBeforeStart = buildBeforeStart
