/*
 * Checks the builders for countries, cities and forbidden words: which defaults they fill in,
 * which wire keys they rename and which types they convert.
 */
import {buildCityFromJson, buildCountryFromJson, buildInsultWordFromJson} from './reference'

test('a country with few details', () => {
  // The empty `flag_url` is left out, while the prefix fields and the list get defaults.
  expect(buildCountryFromJson({id: 'FR', name: 'France', flag_url: '', flag_url_circle: '/fr.png'})).toEqual({
    id: 'FR',
    name: 'France',
    flag_url_circle: '/fr.png',
    frenchPrefix: '',
    frenchPrefixSpacing: false,
    highlight_countries: [],
  })
})

test('a country with all its details', () => {
  const country = {id: 'BE', phonePrefix: '32', flag_url_2x: '/be@2.png', french_prefix: 'la', french_prefix_spacing: 1}
  expect(buildCountryFromJson({...country, highlight_countries: ['MA']})).toMatchObject({
    phonePrefix: '32',
    flag_url_high_quality: '/be@2.png',
    frenchPrefix: 'la',
    frenchPrefixSpacing: true,
    highlight_countries: ['MA'],
  })
})

test('the id of a city is a number', () => {
  expect(buildCityFromJson({id: '2800866', name: 'Bruxelles'})).toEqual({id: 2800866, name: 'Bruxelles'})
})

test('forbidden words and phrases', () => {
  const {oneWordObject, phraseWordArray} = buildInsultWordFromJson(['idiot', 'gros mot', 'idiot'])
  // The repeated word is kept once, because words are keys.
  expect(Object.keys(oneWordObject)).toEqual(['idiot'])
  expect(phraseWordArray).toEqual(['gros mot'])
  // On an ordinary object this would find the inherited `Object` function.
  expect(oneWordObject.constructor).toBeUndefined()
})
