import type {PermissionResponse} from 'expo'
import type {Grant} from './permissions'

export type Answer = Pick<PermissionResponse, 'granted' | 'canAskAgain'> & {accessPrivileges?: string}

/** The answer of a phone module, in the client's words. */
export function grantOf(response: Answer): Grant {
  if (response.granted) return response.accessPrivileges === 'limited' ? 'limited' : 'granted'
  return response.canAskAgain ? 'denied' : 'blocked'
}
