import type {ComponentType} from 'react'
import type {getDico} from '#/app/i18n/getDico'
import {useDictionary} from '#/app/i18n/useDictionary'

interface DictionaryInputs {
  getDico: typeof getDico
}

/** Passes the translate function to a component. Prefer `useDictionary` where a hook is possible. */
export const withDictionary =
  () =>
  <Props extends Partial<DictionaryInputs>>(Component: ComponentType<Props>) =>
    function WithDictionary(props: Omit<Props, keyof DictionaryInputs>) {
      return <Component {...(props as Props)} getDico={useDictionary().getDico} />
    }
