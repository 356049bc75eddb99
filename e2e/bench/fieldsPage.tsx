/** The page that `fields.ts` measures. A release build has no kit page, and a development build is far slower. */
import {registerRootComponent} from 'expo'
import {useState} from 'react'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {formatCountryData} from '#/app/helpers/choices/countries'
import type {Choice} from '#/app/ui/fields/choices/options'
import {CheckListModal} from '#/app/ui/fields/pickers/CheckListModal'
import {RangeSliderField} from '#/app/ui/fields/sliders/RangeSliderField'

/**
 * Without the fallback, a code that names no region gives `undefined`, not the code itself. It
 * becomes an empty name below and is filtered out.
 */
const names = new Intl.DisplayNames('fr', {type: 'region', fallback: 'none'})
const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']
/**
 * Tries all 676 pairs from AA to ZZ and keeps the first 250 that have a name.
 */
const countries = letters
  .flatMap(first => letters.map(second => first + second))
  .map(id => ({id, name: names.of(id) ?? '', flag_url: '/flag.svg'}))
  .filter(({name}) => name)
  .slice(0, 250)
/**
 * Prepared once when the script loads, so neither opening the list nor rendering the page again
 * repeats this work.
 */
const data = formatCountryData(countries, {section: true})

function Page() {
  const [chosen, choose] = useState<Choice>([])
  // The range begins at both limits, so `fields.ts` can tell by a raised lower value that the drag
  // worked.
  const [range, setRange] = useState([140, 250])
  return (
    <SafeAreaProvider>
      <CheckListModal
        input={{value: chosen, onChange: choose}}
        data={data}
        label="countries"
        multiple
        canSearch
        isFlagItem
      />
      <RangeSliderField input={{value: range, onChange: setRange}} min={140} max={250} unit="both" />
    </SafeAreaProvider>
  )
}

registerRootComponent(Page)
