/*
 * Tests the phone field together with a parent that owns the country. Typing goes through the real
 * input, caret included, and the result is read from the screen and from the store, which holds
 * country code, prefix and formatted number as one value. The country can change in three ways: by
 * the parent, in the field's picker, or through the prefix of a pasted number. The tests fix which
 * of these keep the number.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react'
import {useState} from 'react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Field} from '#/app/ui/kit/wrappers/Field'
import {Form, type FormInputs} from '#/app/ui/kit/wrappers/Form'
import type {Country} from '#/core/model/reference'
import {fillForm} from '#/core/store/actions/forms'
import {getCountriesSuccess} from '#/core/store/actions/reference'
import {InputPhone} from './InputPhone'

const SEND = 'Envoyer'
const FRANCE: Country = {id: 'FR', name: 'France', phonePrefix: '33'}
const BELGIUM: Country = {id: 'BE', name: 'Belgique', phonePrefix: '32'}

const field = () => screen.getByLabelText<HTMLInputElement>('input-phone')
const prefix = () => screen.getByLabelText('country-code').textContent

/**
 * Replaces the whole text, as an input event does, and sets the caret with it. Without `caret` it
 * stands at the end.
 */
function type(value: string, caret = value.length) {
  act(() => field().focus())
  fireEvent.change(field(), {target: {value, selectionStart: caret, selectionEnd: caret}})
}

/**
 * Fails for any input, so whether the error is visible depends on the form's state and not on the
 * number.
 */
const validate = () => ({phone: 'please_enter_a_valid_phone_number'})

/** Holds the country, as the app's screens do. */
const Screen = Form({form: 'Phone', validate})(
  ({handleSubmit, first}: Pick<FormInputs, 'handleSubmit'> & {first?: Country}) => {
    // The field reports a choice through `setCountry` and gets it back as props. The button named
    // after France sets the country from outside, like one that loads late.
    const [country, setCountry] = useState(first)
    return (
      <>
        <Field
          name="phone"
          component={InputPhone}
          countryCode={country?.id}
          areaCode={country?.phonePrefix}
          onSelectedCountry={setCountry}
        />
        <button type="button" onClick={() => setCountry(FRANCE)}>
          {FRANCE.name}
        </button>
        <button type="button" onClick={handleSubmit(() => {})}>
          {SEND}
        </button>
      </>
    )
  },
)

/**
 * The store gets both countries, so the picker has rows to show and a pasted prefix has a country
 * to match.
 */
function open(first?: Country, stored?: object) {
  const {store} = renderWithStore(
    <Screen first={first} />,
    getCountriesSuccess([BELGIUM, FRANCE]),
    ...(stored ? [fillForm('Phone', {phone: stored})] : []),
  )
  return {store, value: () => store.getState().form.Phone?.values.phone}
}

test('a number is formatted as it is typed, and the caret stays beside the same digit', () => {
  const {value} = open(FRANCE)
  type('6')
  expect(field().value).toBe('06')
  type('0612345')
  expect(value()).toEqual({countryCode: 'FR', areaCode: '+33', valueInput: '06 12 34 5'})
  // A 9 was typed after "06 ", so the caret is at 4, right behind it. Regrouping moves the later
  // digits but not the 9, and the caret stays at 4.
  type('06 912 34 5', 4)
  expect([field().value, field().selectionStart]).toEqual(['06 91 23 45', 4])
  // The x is removed, so the caret goes back from 5 to 4 and is still behind the 9.
  type('06 9x1 23 45', 5)
  expect([field().value, field().selectionStart]).toEqual(['06 91 23 45', 4])
})

test('choosing another country empties the number; the first country that loads does not', async () => {
  const {value} = open()
  // Typed while no country is known. When France arrives the digits are kept, and get their
  // leading zero and spaces.
  type('612345678')
  fireEvent.click(screen.getByText('France'))
  expect(value()).toEqual({countryCode: 'FR', areaCode: '+33', valueInput: '06 12 34 56 78'})

  fireEvent.click(screen.getByLabelText('country-code'))
  fireEvent.click(screen.getByText('Belgique'))
  expect([prefix(), value()]).toEqual(['+32', {countryCode: 'BE', areaCode: '+32', valueInput: ''}])
  await waitFor(() => expect(screen.queryByText('Belgique')).toBeNull())
})

test('a number that the app filled in is shown, also when it comes late', () => {
  const stored = {countryCode: 'FR', areaCode: '+33', valueInput: '06 12 34 56 78'}
  const {store} = open(FRANCE, stored)
  expect(field().value).toBe('06 12 34 56 78')
  // Filling the form again changes the value without any typing, and the field has to follow.
  act(() => void store.dispatch(fillForm('Phone', {phone: {...stored, valueInput: '07 12 34 56 78'}})))
  expect(field().value).toBe('07 12 34 56 78')
})

test('a pasted number brings its country', () => {
  const {value} = open(FRANCE)
  type('+33 6 12 34 56 78')
  expect([prefix(), field().value]).toEqual(['+33', '06 12 34 56 78'])
  // The prefix 32 belongs to Belgium, so country and number change together. The number must
  // survive here, unlike when the country is chosen by hand.
  type('+32470123456')
  expect([prefix(), value()]).toEqual(['+32', {countryCode: 'BE', areaCode: '+32', valueInput: '470 12 34 56'}])
})

test('the error shows from the first submit on', () => {
  open(FRANCE)
  const error = () => screen.queryByText('Saisissez un numéro de téléphone valide')
  // Leaving the field is not enough to show the error, although the value is already invalid.
  fireEvent.blur(field())
  expect(error()).toBeNull()
  fireEvent.click(screen.getByText(SEND))
  expect(error()).toBeTruthy()
})
