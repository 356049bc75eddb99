import type {TextKey} from './translations'
import {translator, type Variables} from './translator'

/**
 * A key that is written out in the code must exist in the dictionaries. A string that is known only at run time, such
 * as one from the service, may be anything.
 */
type Key<K extends string> = K extends unknown
  ? Record<never, 1> extends Record<K, 1> // true for `string` and for texts put together, false for a text written out
    ? K
    : K extends TextKey | `dico.${TextKey}` | ''
      ? K
      : TextKey
  : never

/** A translate function, for helpers that must not depend on a particular one. */
export type Translate = (key: string, variables?: Variables) => string

/** The text of a key in the member's language. An unknown key is returned unchanged. */
export const displayXmppMessage: Translate = (key, variables) => translator.translate(key, variables)

/** The text of a key for a screen. The service adds the prefix "dico." to some keys. */
export function getDico<K extends string>(key?: Key<K> | null, variables?: Variables) {
  return key ? displayXmppMessage(key.replace('dico.', ''), variables) : ''
}
