/*
 * Shows the languages of the app as one radio group, where the row whose id equals `chosen` is
 * checked. It keeps no state of its own: a press hands the id to `onChoose`, and the mark moves
 * when the caller passes a new `chosen`.
 */
import {View} from 'react-native'
import {useDictionary} from '#/app/i18n/useDictionary'
import {type AppLanguage, ItemLanguageApp} from './countryItems'

interface LanguageListProps {
  languages: readonly AppLanguage[]
  chosen: string
  onChoose: (id: string) => void
}

export function LanguageList({languages, chosen, onChoose}: LanguageListProps) {
  const {getDico} = useDictionary()
  return (
    <View role="radiogroup" aria-label={getDico('select_you_language')}>
      {languages.map((language, index) => (
        <ItemLanguageApp
          key={language.id}
          data={language}
          index={index}
          dataLength={languages.length}
          checked={language.id === chosen}
          onPress={({id}) => onChoose(id)}
        />
      ))}
    </View>
  )
}
