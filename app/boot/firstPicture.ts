import {loadFirstFonts, loadOtherFonts} from '#/app/config/fonts/fonts'
import {delay} from '#/app/helpers/time/delay'
import {setLanguage, valueLocal} from '#/app/i18n/language'
import {translator} from '#/app/i18n/translator'
import {deviceStorage} from '#/core/config/deviceStorage'
import {appControl} from '#/platform/appControl'
import {appState} from '#/platform/appState'
import {whenActive} from '#/platform/nextActive'
import {isStoreInUse} from '#/platform/storage/pageStorage'
import {guarded} from './guarded'

const RETRY_MS = 2000

/** In milliseconds: how long to wait for idle time. */
const BUSY_LIMIT = 300

/** Resolves once the picture is drawn and pending presses are handled. Some browsers don't report idle time. */
export const drawn = () =>
  new Promise<void>(resolve =>
    requestAnimationFrame(() => {
      if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), {timeout: BUSY_LIMIT})
      else setTimeout(resolve)
    }),
  )

let code: Promise<typeof import('#/app/shell/Shell')> | undefined

function fetchCode() {
  code ??= import('#/app/shell/Shell').catch(error => {
    code = undefined
    throw error
  })
  return code
}

async function fetchShell() {
  const fonts = loadOtherFonts()
  while (true) {
    try {
      const [{Shell}] = await Promise.all([fetchCode(), setLanguage(translator.locale), fonts])
      return Shell
    } catch {
      // This happens only in a browser without a network: a phone has the files installed.
      await delay(RETRY_MS)
    }
  }
}

let shell: ReturnType<typeof fetchShell> | undefined

/**
 * Loads the store, the effects and all screens but the welcome, with their texts and fonts. In a browser these are
 * separate files, several times as large as the welcome.
 */
export function loadShell() {
  shell ??= fetchShell()
  return shell
}

/**
 * An iPhone can't read its storage between its start and the first time it is unlocked, and a push may start the app even
 * then. So what can't be read in the background is read again once the app is in front.
 */
async function stored<T>(read: () => Promise<T>, otherwise: T): Promise<T> {
  const isInFront = appState.current() === 'active'
  try {
    return await read()
  } catch {
    if (isInFront) return otherwise
    await whenActive()
    return stored(read, otherwise)
  }
}

async function memberOfSession() {
  const [token, uuid] = await deviceStorage.multiGet(['token', 'uuid'])
  return token && uuid ? Number(uuid) : null
}

const declareLanguage = () => appControl.declareLanguage(translator.writtenLanguage)

async function prepare() {
  // There is no timeout here: a phone's storage may be slow, which doesn't mean that nobody is signed in.
  const known = Promise.all([stored(memberOfSession, null), stored(valueLocal, translator.locale)])
  // A browser that has opened the app before is probably signed in, so it doesn't wait for its storage, but only until
  // the main file has run. Before that it can't load another one.
  if (isStoreInUse())
    Promise.resolve()
      .then(fetchCode)
      .catch(() => {})
  const letters = guarded(loadFirstFonts, undefined)
  const [member, locale] = await known
  translator.begin(locale)
  declareLanguage()
  translator.onChange(declareLanguage)
  // A signed-in member sees nothing until the shell has loaded.
  if (member !== null) loadShell()
  await letters
  return member
}

/** Resolves with the id of the signed-in member, or null, once the first texts and fonts are loaded. Never rejects. */
export const firstPicture = prepare()
