/*
 * Checks the form and network wrappers through what a member would see, with a real store around
 * each screen. The helper `form` builds a screen with one field and a submit button, and `heard`
 * collects what its two submit callbacks receive. The form tests type, submit, rerender and close
 * such screens, while the last two tests build their own.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react'
import {useEffect, useEffectEvent} from 'react'
import {Text} from 'react-native'
import {getDico} from '#/app/i18n/getDico'
import {renderWithStore} from '#/app/testing/renderWithStore'
import type {FormValues} from '#/core/store/actions/forms'
import {catchError} from '#/core/store/actions/notices'
import {controls as network} from '#/platform/network'
import {checkNetwork} from './checkNetwork'
import {Field, type FieldBinding} from './Field'
import {Form, type FormInputs} from './Form'

/**
 * The smallest control that `Field` can draw: it shows its error only once touched, as the binding
 * asks of it.
 */
function Input({input, meta, label}: FieldBinding<string> & {label: string}) {
  return (
    <>
      <input aria-label={label} value={input.value} onChange={event => input.onChange(event.target.value)} />
      {meta.touched && meta.error && <Text>{meta.error}</Text>}
    </>
  )
}

const SEND = 'Envoyer'
const type = (label: string, value: string) => fireEvent.change(screen.getByLabelText(label), {target: {value}})
const submit = () => fireEvent.click(screen.getByText(SEND))

/**
 * `hidden` has an error as long as it has no value, but no field on screen bears that name. A
 * submit that still succeeds proves that only the fields on screen can refuse it.
 */
const validate = ({email, hidden}: FormValues) => ({email: email ? '' : 'empty', hidden: hidden ? '' : 'never shown'})
/**
 * Counts how often the screen function runs. All tests share it, so a test must clear it before it
 * counts.
 */
const draws = jest.fn()

/** A form with one field on screen, and the values that it sent. */
function form(options: Partial<Parameters<typeof Form>[0]> = {}) {
  // Gets the sent values after an accepted submit, and the text of the email error after a refused
  // one.
  const heard: unknown[] = []
  const Screen = Form({form: 'Contact', initialValues: {email: 'amina@example.org'}, validate, ...options})(
    ({handleSubmit}: Pick<FormInputs, 'handleSubmit'>) => {
      draws()
      return (
        <>
          <Field name="email" component={Input} label="E-mail" />
          <button
            type="button"
            onClick={handleSubmit(
              values => heard.push(values),
              errors => heard.push(errors.email),
            )}
          >
            {SEND}
          </button>
        </>
      )
    },
  )
  return {Screen, heard}
}

test('errors show from the first submit on, and follow what is typed', () => {
  const {Screen, heard} = form()
  renderWithStore(<Screen />)
  type('E-mail', '')
  expect(screen.queryByText('empty')).toBeNull()
  submit()
  // The refused submit touched the field, so its error appears now, though the value was already
  // empty before.
  expect([screen.queryByText('empty') !== null, heard]).toEqual([true, ['empty']])
  type('E-mail', 'lina@example.org')
  expect(screen.queryByText('empty')).toBeNull()
  submit()
  expect(heard).toEqual(['empty', {email: 'lina@example.org'}])
})

test('typing draws the field again, not the screen', () => {
  const {Screen} = form()
  renderWithStore(<Screen />)
  // Forgets the first drawing, so that 0 calls below means that typing alone drew nothing but the
  // field.
  draws.mockClear()
  type('E-mail', 'lina@example.org')
  expect([(screen.getByLabelText('E-mail') as HTMLInputElement).value, draws.mock.calls.length]).toEqual([
    'lina@example.org',
    0,
  ])
})

test.each([
  [{}, 'amina@example.org'],
  [{destroyOnUnmount: false}, 'lina@example.org'],
])('a form with %j that is closed and opened again shows "%s"', (options, email) => {
  const {Screen} = form(options)
  const {rerender} = renderWithStore(<Screen />)
  type('E-mail', 'lina@example.org')
  rerender(<Text>Other</Text>)
  rerender(<Screen />)
  expect((screen.getByLabelText('E-mail') as HTMLInputElement).value).toBe(email)
})

test('a form stays while a second screen still shows it', () => {
  const {Screen} = form()
  // The keys keep "below" mounted while "above" comes and goes. The holder count thus runs 1, 2, 1
  // and never reaches 0, which would discard the values.
  const screens = (...keys: string[]) => (
    <>
      {keys.map(key => (
        <Screen key={key} />
      ))}
    </>
  )
  const {rerender} = renderWithStore(screens('below'))
  rerender(screens('below', 'above'))
  fireEvent.change(screen.getAllByLabelText('E-mail')[1]!, {target: {value: 'lina@example.org'}})
  rerender(screens('below'))
  expect((screen.getByLabelText('E-mail') as HTMLInputElement).value).toBe('lina@example.org')
})

test('new initial values replace what was typed only with `enableReinitialize`', () => {
  for (const enableReinitialize of [false, true]) {
    const {Screen} = form({enableReinitialize})
    const {rerender, unmount} = renderWithStore(<Screen initialValues={{email: 'a'}} />)
    type('E-mail', 'b')
    // A new object with the same content is no new initial value: "b" must survive here even with
    // `enableReinitialize`.
    rerender(<Screen initialValues={{email: 'a'}} />)
    expect((screen.getByLabelText('E-mail') as HTMLInputElement).value).toBe('b')
    rerender(<Screen initialValues={{email: 'c'}} />)
    expect((screen.getByLabelText('E-mail') as HTMLInputElement).value).toBe(enableReinitialize ? 'c' : 'b')
    // The next pass looks up the same label, which would be found twice if this screen were still
    // mounted.
    unmount()
  }
})

test('a failed request has an alert only while offline, and then each time', async () => {
  const Screen = checkNetwork()(() => <Text>Accueil</Text>)
  const {store} = renderWithStore(<Screen />)
  // The asynchronous `act` lets the awaited network lookup finish before the expectations run.
  const fail = () => act(async () => store.dispatch(catchError()))
  await fail()
  expect([screen.queryByText(getDico('network_error')), store.getState().catchError.error]).toEqual([null, false])

  network.goesOff()
  // The second pass proves that pressing OK also reset the stored error, so the next exception is
  // a change again.
  for (const _time of [1, 2]) {
    await fail()
    expect(screen.queryByText(getDico('network_error'))).toBeTruthy()
    fireEvent.click(screen.getByText('OK'))
    await waitFor(() => expect(screen.queryByText(getDico('network_error'))).toBeNull())
    expect(store.getState().catchError.error).toBe(false)
  }
})

// Guards the plain component inside the memoised one in `Form`. If the effect event kept the props
// of the first render, `seen` would be "payment" twice.
test('a delayed action of a form screen sees the current props', () => {
  const seen: string[] = []
  const Screen = Form({form: 'Contact'})(({about}: {about: string} & Partial<FormInputs>) => {
    const note = useEffectEvent(() => seen.push(about))
    // biome-ignore lint/correctness/useExhaustiveDependencies: runs at each change
    useEffect(() => void note(), [about])
    return null
  })
  const {rerender} = renderWithStore(<Screen about="payment" />)
  rerender(<Screen about="photos" />)
  expect(seen).toEqual(['payment', 'photos'])
})
