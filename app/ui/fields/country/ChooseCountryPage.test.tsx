/*
 * Renders the country page with a store that is filled by success actions or left empty, then
 * checks its search, order and requests. `Page` holds the open state as a parent would, so closing
 * and opening again pass through the page's own callbacks.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react'
import {useState} from 'react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import type {Country} from '#/core/model/reference'
import {
  CountriesActionsTypes,
  getCountriesSuccess,
  getCountryCodeSuccess,
  IGetCountryCodeActionsTypes,
} from '#/core/store/actions/reference'
import {ChooseCountryPage} from './ChooseCountryPage'

/**
 * "FR" occurs in two of the names, France and Guyane française, so a search for it must find both.
 */
const countries: Country[] = [
  {id: 'BE', name: 'Belgique', phonePrefix: '32'},
  {id: 'EE', name: 'Estonie', phonePrefix: '372'},
  {id: 'FR', name: 'France', phonePrefix: '33'},
  {id: 'GF', name: 'Guyane française', phonePrefix: '594'},
]
const OPEN = 'Ouvrir'
const chosen = jest.fn()

function Page() {
  const [open, setOpen] = useState(true)
  return (
    <>
      <ChooseCountryPage open={open} onClickCountry={setOpen} onSelectedCountry={chosen} />
      <button type="button" onClick={() => setOpen(true)}>
        {OPEN}
      </button>
    </>
  )
}

/**
 * Looks for all matches because the own country appears twice. The ids follow the order of
 * `countries`, not that of the screen.
 */
const shown = () => countries.filter(({name}) => screen.queryAllByText(name).length).map(({id}) => id)
const search = (value: string) => fireEvent.change(screen.getByLabelText('Rechercher'), {target: {value}})

test('typing narrows the list, which is complete again at the next opening', async () => {
  renderWithStore(<Page />, getCountriesSuccess(countries), getCountryCodeSuccess({countryCode: 'fr'}))
  // France stands once as the current position and once in its section. The code "fr" finds it
  // despite its lower case.
  expect([screen.getAllByText('France').length, screen.queryByText('Position actuelle') !== null]).toEqual([2, true])
  search('FR')
  expect([shown(), screen.queryByText('Position actuelle')]).toEqual([['FR', 'GF'], null])
  search('FRx')
  expect(shown()).toEqual(['FR', 'GF'])
  // As a regular expression a lone "[" would be invalid. Here it must act as plain text that
  // matches nothing, which keeps the last results.
  search('[')
  expect(shown()).toEqual(['FR', 'GF'])

  fireEvent.click(screen.getByText('Guyane française'))
  expect(chosen).toHaveBeenCalledWith(countries[3])
  // The rows may leave the screen some time after the tap, hence the wait.
  await waitFor(() => expect(shown()).toEqual([]))
  fireEvent.click(screen.getByText(OPEN))
  expect(shown()).toEqual(['BE', 'EE', 'FR', 'GF'])
})

test('a country that the service sends twice is listed once, in alphabetical order', () => {
  // The list starts with France and holds it again after Estonie, so both the repetition and the
  // order need correcting. No country code is set, as the block for the current position would
  // show one name twice.
  renderWithStore(<Page />, getCountriesSuccess([countries[2]!, ...countries]))
  expect(screen.getAllByText(/^(Belgique|Estonie|France)$/).map(({textContent}) => textContent)).toEqual([
    'Belgique',
    'Estonie',
    'France',
  ])
})

test('the page requests missing lists once', () => {
  const {sent} = renderWithStore(<Page />)
  // Comparing the whole list makes a repeated request fail as well as a missing one.
  expect(sent.map(({type}) => type)).toEqual([
    CountriesActionsTypes.GET_COUNTRIES,
    IGetCountryCodeActionsTypes.GET_COUNTRY_CODE,
  ])
})

test.each([
  ['francaise', ['GF']],
  ['ÉSTO', ['EE']],
])('accents don’t count in "%s"', (typed, found) => {
  renderWithStore(<Page />, getCountriesSuccess(countries))
  search(typed)
  expect(shown()).toEqual(found)
})
