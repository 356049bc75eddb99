/*
 * Runs the fields in a real form with a store, and drives them through their accessibility labels
 * as a user would. Texts come in by two routes, typed into the input or dispatched to the store,
 * and the password tests depend on that difference. The last test renders a field without a form.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Field} from '#/app/ui/kit/wrappers/Field'
import {Form, type FormInputs} from '#/app/ui/kit/wrappers/Form'
import {changeForm, fillForm} from '#/core/store/actions/forms'
import {InputBordered, type InputBorderedProps} from './InputBordered'
import {InputTextOutline} from './InputTextOutline'

const SEND = 'Envoyer'
const input = (label = 'name') => screen.getByLabelText<HTMLInputElement>(label)
const type = (value: string, label = 'name') => fireEvent.change(input(label), {target: {value}})
/**
 * Queries instead of getting, because a missing eye is an expected result: null, not a thrown
 * error.
 */
const eye = () => screen.queryByLabelText('eye-icon')

function open(props: InputBorderedProps) {
  // An empty string means no fault, so "Amina" passes and an empty name fails.
  const validate = ({name}: {name?: string}) => ({name: name ? '' : 'error_email_can_not_be_empty'})
  const Screen = Form({form: 'Fields', validate})(({handleSubmit}: Pick<FormInputs, 'handleSubmit'>) => (
    <>
      <Field name="name" component={InputBordered} accessibilityLabel="name" {...props} />
      <Field name="other" component={InputTextOutline} label="other" />
      <button type="button" onClick={handleSubmit(() => {})}>
        {SEND}
      </button>
    </>
  ))
  return renderWithStore(<Screen />).store
}

test('a text that the app sets is shown, and the clear button empties it', () => {
  const store = open({isClearable: true})
  // `void` keeps the result of the dispatch from `act`, which would treat a promise as
  // asynchronous work.
  act(() => void store.dispatch(fillForm('Fields', {name: 'Amina', other: 'Lina'})))
  expect([input().value, input('other').value]).toEqual(['Amina', 'Lina'])
  fireEvent.click(screen.getByLabelText('clear-icon'))
  expect([input().value, store.getState().form.Fields?.values.name]).toEqual(['', ''])
})

test('the field is marked as faulty from the first submit on, until its text is valid', () => {
  open({})
  fireEvent.focus(input())
  fireEvent.blur(input())
  expect(screen.queryByLabelText('has-error')).toBeNull()
  fireEvent.click(screen.getByText(SEND))
  // While the field is faulty its label is "has-error", so it has to be found by that. Finding it
  // as "name" afterwards proves that the mark is gone.
  type('Amina', 'has-error')
  expect(input().value).toBe('Amina')
})

test('the eye appears with the first character, and shows and hides the password', () => {
  const heard = jest.fn()
  open({type: 'password', secureEye: true, onCallBackSecureTextEntry: heard})
  expect([eye(), input().type]).toEqual([null, 'password'])
  type('s')
  fireEvent.click(eye()!)
  // `eyeOff` is true while the text is visible, so the two flags are opposites.
  expect([input().type, heard.mock.lastCall]).toEqual(['text', [{eyeOff: true, secureTextEntry: false}]])
  fireEvent.click(eye()!)
  expect(input().type).toBe('password')
})

// An edit that keeps the first or the last character may still contain part of the old text:
// "secretx" and "s" keep the first, "ecret" the last. "anew" shares neither with "secret", so it
// counts as typed.
test.each([
  ['secretx', false],
  ['ecret', false],
  ['s', false],
  ['anew', true],
])('a password that the app filled in stays secret: "%s" in place of "secret" can be shown: %s', (typed, canShow) => {
  const store = open({type: 'password', secureEye: true, isFilledSecret: true})
  // Dispatched to the store and not typed, so the field receives the text as one that the app
  // filled in.
  act(() => void store.dispatch(changeForm('Fields', 'name', 'secret')))
  expect(eye()).toBeNull()
  type(typed)
  expect(eye() !== null).toBe(canShow)
})

test.each(['x', '', 'abcdef'])('"undo" after typing "%s" over a filled-in password does not reveal it', typed => {
  const store = open({type: 'password', secureEye: true, isFilledSecret: true})
  act(() => void store.dispatch(changeForm('Fields', 'name', 'secret')))
  type(typed)
  // After an empty text there is no eye to press. In the other cases the password is made visible
  // first, so the test shows that it gets hidden again.
  if (eye()) fireEvent.click(eye()!)
  type('secret')
  expect([eye(), input().type]).toEqual([null, 'password'])
})

test('outside a form it reports each text and shows it', () => {
  const heard = jest.fn()
  // Nothing passes a value back here, so the field has to keep the typed text itself.
  renderWithStore(<InputBordered accessibilityLabel="name" onChange={heard} />)
  type('Amina')
  expect([input().value, heard.mock.calls]).toEqual(['Amina', [['Amina']]])
})
