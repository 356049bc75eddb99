import type {ComponentType} from 'react'
import type {getDico} from '#/app/i18n/getDico'
import {useDictionary} from '#/app/i18n/useDictionary'

interface DictionaryInputs {
  getDico: typeof getDico
}

/** Gives a component the translate function. Where a hook will do, take `useDictionary`. */
export const withDictionary =
  () =>
  <Props extends Partial<DictionaryInputs>>(Component: ComponentType<Props>) =>
    function WithDictionary(props: Omit<Props, keyof DictionaryInputs>) {
      return <Component {...(props as Props)} getDico={useDictionary().getDico} />
    }
