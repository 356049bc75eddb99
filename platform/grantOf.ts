import type {PermissionResponse} from 'expo'
import type {Grant} from './permissions'

export type Answer = Pick<PermissionResponse, 'granted' | 'canAskAgain'> & {accessPrivileges?: string}

/** Translates the answer of a phone module into a `Grant`. */
export function grantOf(response: Answer): Grant {
  if (response.granted) return response.accessPrivileges === 'limited' ? 'limited' : 'granted'
  return response.canAskAgain ? 'denied' : 'blocked'
}
