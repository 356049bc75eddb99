import type {TextKey} from './translations'
import {translator, type Variables} from './translator'

/**
 * A key written into the code must be one of the dictionaries'. A text that is known only at run time, from the service
 * or put together, may be anything.
 */
type Key<K extends string> = K extends unknown
  ? Record<never, 1> extends Record<K, 1> // true for `string` and for texts put together, false for a text written out
    ? K
    : K extends TextKey | `dico.${TextKey}` | ''
      ? K
      : TextKey
  : never

/** What helpers take that work with any translation. */
export type Translate = (key: string, variables?: Variables) => string

/** The text of a key in the member's language. What no dictionary holds comes back unchanged. */
export const displayXmppMessage: Translate = (key, variables) => translator.translate(key, variables)

/** The text that a screen shows for a key. The service writes "dico." before some of its keys. */
export function getDico<K extends string>(key?: Key<K> | null, variables?: Variables) {
  return key ? displayXmppMessage(key.replace('dico.', ''), variables) : ''
}
