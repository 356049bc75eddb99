import {secretStore} from '#/platform/storage/secretStore'
import {ClientConfiguration} from './clientConfiguration'
import {LAST_PASSWORD} from './deviceKeyTable'

/** Updates the stored values of the sign-in form after the member has changed the e-mail address or the password. */
export async function renewSignIn({email, password}: {email?: string; password?: string}) {
  try {
    if (!(await secretStore.get(LAST_PASSWORD))) return
    if (password) await secretStore.set(LAST_PASSWORD, password)
    // A stored pseudonym or phone number stays valid, so only an e-mail address is replaced.
    const storage = ClientConfiguration.getInstance().getStorage()
    const login = await storage.getItem('last_login')
    if (email && login?.includes('@')) await storage.setItem('last_login', email)
  } catch {
    // The account itself has been changed, so a failure here is ignored.
  }
}
