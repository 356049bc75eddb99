import {secretStore} from '#/platform/storage/secretStore'
import {ClientConfiguration} from './clientConfiguration'
import {LAST_PASSWORD} from './deviceKeyTable'

/** The sign-in form is filled with what opened the account last. It follows what the member changes in the account. */
export async function renewSignIn({email, password}: {email?: string; password?: string}) {
  try {
    if (!(await secretStore.get(LAST_PASSWORD))) return
    if (password) await secretStore.set(LAST_PASSWORD, password)
    // Those who sign in by pseudonym or by number still can.
    const storage = ClientConfiguration.getInstance().getStorage()
    const login = await storage.getItem('last_login')
    if (email && login?.includes('@')) await storage.setItem('last_login', email)
  } catch {
    // The change itself is made.
  }
}
