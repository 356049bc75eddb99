const {execFileSync} = require('node:child_process')
const {existsSync, readdirSync, statSync} = require('node:fs')
const path = require('node:path')

const root = path.join(__dirname, '..')
const bundle = path.join(root, 'dist/journeys')
const sources = ['index.ts', 'app.config.js', 'metro.config.js', 'package.json', 'app', 'assets', 'core', 'platform']

function newest(file) {
  const stat = statSync(file)
  if (!stat.isDirectory()) return stat.mtimeMs
  return Math.max(stat.mtimeMs, ...readdirSync(file).map(name => newest(path.join(file, name))))
}

/** Makes the browser's development build once for all journeys, if the app changed since the last one. */
module.exports = async () => {
  const page = path.join(bundle, 'index.html')
  const changed = Math.max(...sources.map(name => newest(path.join(root, name))))
  if (existsSync(page) && statSync(page).mtimeMs > changed) return
  execFileSync('npx', ['expo', 'export', '--dev', '-p', 'web', '--output-dir', bundle], {
    cwd: root,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: {...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', NODE_ENV: 'development'},
  })
}
