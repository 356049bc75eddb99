import {loadFonts} from '#/app/config/fonts'
import {delay} from '#/app/config/helpers/delay'
import {checkLocale} from '#/app/i18n/language'
import {keyValueStore} from '#/platform/keyValueStore'
import {guarded} from './guarded'

const RETRY_MS = 2000

/** The system draws before it comes to this. */
export const drawn = () => new Promise<void>(resolve => requestAnimationFrame(() => setTimeout(resolve)))

/** The store, the effects and all screens but the welcome: in a browser a file of its own, several times as large. */
export async function loadShell() {
  while (true) {
    try {
      return (await import('#/app/shell/Shell')).Shell
    } catch {
      // The network is away for a moment. A phone has the file.
      await delay(RETRY_MS)
    }
  }
}

async function storedMember() {
  const [token, uuid] = await keyValueStore.multiGet(['token', 'uuid'])
  return token && uuid ? Number(uuid) : null
}

/** Who is signed in (null: nobody), once letters and words are there to draw with. Comes whatever fails. */
export async function prepareFirstPicture() {
  const member = guarded(storedMember, null)
  // Whoever is signed in sees nothing before the shell.
  member.then(uuid => {
    if (uuid !== null) loadShell()
  })
  await Promise.all([guarded(loadFonts, undefined), guarded(checkLocale, undefined)])
  return member
}
