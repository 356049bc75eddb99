import {execFileSync, spawnSync} from 'node:child_process'
import {existsSync} from 'node:fs'

/** A whole browser, as members have it. */
const browser = {
  names: ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'],
  places: [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
  ],
  debian: 'chromium',
  mac: 'brew install --cask chromium',
}

/** Programs that npm does not bring, with their possible places and the names of their packages. */
const tools = {
  browser: {for: 'the benchmarks', ...browser},
  chromium: {
    for: 'the journeys through the app',
    ...browser,
    // The first has no window, and needs half as much of the processor.
    names: ['chromium-headless-shell', ...browser.names],
    debian: 'chromium-headless-shell',
  },
  prosody: {
    for: 'the tests of the chat against a foreign server',
    names: ['prosody'],
    places: ['/usr/bin/prosody', '/opt/homebrew/bin/prosody', '/usr/local/bin/prosody'],
    debian: 'prosody',
    mac: 'brew install prosody',
  },
} as const

type Tool = keyof typeof tools

const neededByTests: Tool[] = ['chromium', 'prosody']

export function findTool(tool: Tool): string | undefined {
  const onPath = tools[tool].names
    .map(name => spawnSync('sh', ['-c', `command -v ${name}`], {encoding: 'utf8'}).stdout.trim())
    .find(Boolean)
  return process.env[`${tool.toUpperCase()}_PATH`] || onPath || tools[tool].places.find(place => existsSync(place))
}

export function needTool(tool: Tool): string {
  const path = findTool(tool)
  if (path) return path
  throw new Error(`A program is missing. Please install it:\n${howToGet(tool)}`)
}

function howToGet(tool: Tool) {
  const how = process.platform === 'darwin' ? tools[tool].mac : `sudo apt-get install ${tools[tool].debian}`
  return `  ${tool}, for ${tools[tool].for}:  ${how}`
}

/** Installs missing programs where no permission is needed (on Debian as root). Elsewhere it asks for them by name. */
function installMissing() {
  const missing = neededByTests.filter(tool => !findTool(tool))
  if (!missing.length) return
  const mayInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
  if (mayInstall) {
    const packages = missing.map(tool => tools[tool].debian)
    console.log(`Installing ${packages.join(', ')} …`)
    const quietly = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: {...process.env, DEBIAN_FRONTEND: 'noninteractive', RUNLEVEL: '1'},
    }
    execFileSync('apt-get', ['update', '-q'], quietly as object)
    execFileSync('apt-get', ['install', '-qy', '--no-install-recommends', ...packages], quietly as object)
    return
  }
  console.error(`The tests need programs that npm does not bring. Please install:\n${missing.map(howToGet).join('\n')}`)
  process.exit(1)
}

if (process.argv[1]?.endsWith('tools.ts')) installMissing()
