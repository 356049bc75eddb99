import {useMemo, useSyncExternalStore} from 'react'
import {getDico} from './getDico'
import {translator} from './translator'

/** The code of the member's language. The component renders again when it changes. */
export const useLocale = () => useSyncExternalStore(translator.onChange, () => translator.locale)

/** The translate function for screens. */
export function useDictionary() {
  const locale = useLocale()
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new function for a new language makes memoised parts draw again.
  return useMemo(() => ({getDico: ((key, variables) => getDico(key, variables)) as typeof getDico}), [locale])
}
