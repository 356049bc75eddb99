import type {PermissionResponse} from 'expo'
import type {Grant} from './permissions'

/** The answer of a phone module, in the client's words. */
export function grantOf(response: PermissionResponse & {accessPrivileges?: string}): Grant {
  if (response.granted) return response.accessPrivileges === 'limited' ? 'limited' : 'granted'
  return response.canAskAgain ? 'denied' : 'blocked'
}
