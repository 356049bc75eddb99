import {execFile} from 'node:child_process'
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'
import {promisify} from 'node:util'
import type {System} from './engine'

const root = path.join(__dirname, '../../..')
const folder = path.join(root, 'dist/phone')

/** In place of the compiler to byte code, which is called as `hermesc -emit-binary -out RESULT SCRIPT`. */
const COPYING = '#!/bin/sh\ncp "$4" "$3"\n'

/**
 * Builds the app as for the stores and returns the files of its scripts. Only the last step is left out, since Node
 * can't run byte code. All else is as in `npm run bundle`, so that the two share their work.
 */
export async function buildScripts(): Promise<Record<System, string>> {
  const compiler = path.join(folder, 'hermes')
  mkdirSync(path.join(compiler, 'build/bin'), {recursive: true})
  writeFileSync(path.join(compiler, 'build/bin/hermesc'), COPYING, {mode: 0o755})
  const output = path.join(folder, 'export')
  const command = [require.resolve('expo/bin/cli'), 'export', '-p', 'android', '-p', 'ios', '--output-dir', output]
  await promisify(execFile)(process.execPath, command, {
    cwd: root,
    env: {
      ...process.env,
      REACT_NATIVE_OVERRIDE_HERMES_DIR: compiler,
      // `.env` may forbid the local service.
      EXPO_NO_DOTENV: '1',
      // Other tests set a made-up key.
      EXPO_PUBLIC_GIF_KEY: undefined,
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      NODE_ENV: 'production',
    },
  })
  const {fileMetadata} = JSON.parse(readFileSync(path.join(output, 'metadata.json'), 'utf8'))
  return {
    android: path.join(output, fileMetadata.android.bundle),
    ios: path.join(output, fileMetadata.ios.bundle),
  }
}
