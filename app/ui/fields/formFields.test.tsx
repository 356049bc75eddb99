/*
 * Tests the form controls through a real store: a control is drawn as the field "it" of a form,
 * pressed or typed into, and then the stored value is compared with the expected one. Most cases
 * are about the edges between a picker's draft and the form's answer: what a cancel keeps, what a
 * late or repeated answer replaces, and in which shape a value is stored. The helpers below find
 * controls by their text or role. Since a picker may still be on screen after a press, tests wait
 * with `closed` where they go on to open it again.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react'
import type {ReactNode} from 'react'
import {getDico} from '#/app/i18n/getDico'
import {modalFlag} from '#/app/navigation/modalFlag'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {changeForm} from '#/core/store/actions/forms'
import {InlineLink} from '../kit/primitives/InlineLink'
import {BaseText} from '../kit/primitives/textStyles'
import {Field} from '../kit/wrappers/Field'
import {Form} from '../kit/wrappers/Form'
import * as fields from './formFields'

/**
 * The form's name is also the key under which `open` reads and changes the value in the store.
 */
const Screen = Form({form: 'Fields'})(({children}: {children: ReactNode; initialized?: boolean}) => children)

/** Draws a form whose field "it" starts with the given value. */
function open(field: ReactNode, first?: unknown) {
  const formOf = (children: ReactNode) => <Screen initialValues={{it: first}}>{children}</Screen>
  const {store, rerender} = renderWithStore(formOf(field))
  // `value` reads the store and not the screen, `set` changes the answer from outside the control,
  // and `redraw` passes new props while the control keeps its state.
  return {
    value: () => store.getState().form.Fields?.values.it,
    set: (value: unknown) => act(() => void store.dispatch(changeForm('Fields', 'it', value))),
    redraw: (next: ReactNode) => rerender(formOf(next)),
  }
}

/**
 * The id 0 is here on purpose in effect: it is falsy, yet has to work as a real choice.
 */
const data = [
  {id: 0, name: 'Zéro'},
  {id: 3, name: 'Trois'},
  {id: 5, name: 'Cinq'},
]
const row = {name: 'it', label: 'Question'}
const [STORE, OTHER] = [getDico('to_register'), 'Autre']

/**
 * Takes the last match in the document, because a text can occur more than once, as in a field and
 * in its open picker. It throws if there is no match.
 */
const press = (text: string) => fireEvent.click(screen.getAllByText(text).at(-1)!)
const closed = () => waitFor(() => expect(screen.queryByLabelText('icon-back')).toBeNull())
/**
 * The texts of the checked controls, including those hidden from assistive technology.
 */
const chosen = (role: string) =>
  screen.queryAllByRole(role, {checked: true, hidden: true}).map(node => node.textContent)
const thumbs = () => screen.getAllByRole('slider', {hidden: true})
/**
 * The positions in the order of the thumbs, not of their values, so a crossed range shows as [40,
 * 35].
 */
const stands = () => thumbs().map(thumb => Number(thumb.getAttribute('aria-valuenow')))

describe('a choice picker', () => {
  // The id 12 is not among the options. Going back leaves [3, 12] untouched and forgets the press
  // on "Cinq". After the second round 12 is dropped and 0 is added, which gives [3, 0].
  test('changes the form only by its button, and drops options that are no longer offered', async () => {
    const heard = jest.fn()
    const form = open(
      <Field {...row} component={fields.CheckListModal} data={data} multiple onChangeCallback={heard} />,
      [3, 12],
    )
    press('Question')
    press('Cinq')
    expect(modalFlag.get()).toBe(true)
    fireEvent.click(screen.getByLabelText('icon-back'))
    await closed()
    expect([form.value(), modalFlag.get()]).toEqual([[3, 12], false])

    press('Question')
    press('Zéro')
    press(STORE)
    // The callback was called once, with the stored list as its one argument, so the cancelled
    // round did not reach it.
    expect([form.value(), heard.mock.calls]).toEqual([[3, 0], [[[3, 0]]]])
    await closed()
    // The names follow the order of the options, while the stored ids follow the order of
    // choosing.
    expect(screen.getByText('Zéro, Trois')).toBeTruthy()
  })

  // The old value decides the shape of the new one. A list stays a list: the id 99 becomes [99],
  // and null becomes []. Any other value is replaced by the bare id. An undefined id leaves the
  // answer as it was.
  test.each([
    [null, [12], []],
    [null, 99, null],
    [99, [], [99]],
    [99, '', 99],
    [undefined, [12], [12]],
  ])('with no valid choice offers the extra button, whose id %j turns %j into %j', async (id, first, expected) => {
    const bottomOption = {id, title: OTHER}
    const form = open(
      <Field {...row} component={fields.ChipListModal} data={data} multiple bottomOption={bottomOption} />,
      first,
    )
    press('Question')
    expect(screen.queryByText(STORE)).toBeNull()
    press(OTHER)
    await closed()
    expect(form.value()).toEqual(expected)
  })

  // The answer 99 is tried in a list and bare. In both cases choosing 5 removes it, and the result
  // is a list.
  test.each([[[99]], [99]])('replaces the private answer %j when a chip is chosen', async first => {
    const chips = [...data, {id: 99, name: 'no_sports'}]
    const form = open(
      <Field {...row} component={fields.UpdateFieldMyProfile} type="ChipList" data={chips} multiple />,
      first,
    )
    press('Question')
    press('Cinq')
    press(STORE)
    await closed()
    expect(form.value()).toEqual([5])
  })

  // At opening there are no options, so the stored 3 matches none. It must not be dropped then, or
  // the result would be [5] instead of [3, 5].
  test('keeps the answer when its options load after it was opened', async () => {
    const picker = (options: typeof data) => (
      <Field {...row} component={fields.CheckListModal} data={options} multiple />
    )
    const form = open(picker([]), [3])
    press(row.label)
    form.redraw(picker(data))
    press('Cinq')
    press(STORE)
    expect(form.value()).toEqual([3, 5])
    await closed()
  })

  test('of tiles opens with an answer that the form received late', () => {
    const form = open(<Field {...row} component={fields.UpdateFieldMyProfile} type="CheckBox" data={data} />)
    form.set(5)
    press('Question')
    expect(chosen('radio')).toEqual(['Cinq'])
  })

  test('finds a name whatever its accents, and says when nothing was found', async () => {
    open(<Field {...row} component={fields.CheckListModal} data={data} canSearch />)
    press('Question')
    const search = (value: string) => fireEvent.change(screen.getByLabelText(getDico('search')), {target: {value}})
    search('ZER')
    await waitFor(() => expect(screen.queryByText('Cinq')).toBeNull())
    expect(screen.getByText('Zéro')).toBeTruthy()
    search('x')
    await screen.findByText(getDico('no_data_found'))
  })
})

// PageUp moves a thumb by 10 here, from 30 to 40. The second `set` brings a new array with the
// same numbers, so the drag must survive it. The thumbs have then crossed, and the range is stored
// in ascending order.
test('a dragged range outlives a reload of the same answer, and gives way to a new one', async () => {
  const picker = () => <Field {...row} component={fields.ListRangeModal} isYou />
  const form = open(picker(), [25, 40])
  press('Question')
  fireEvent.keyDown(thumbs()[1]!, {key: 'PageUp'})
  form.set([30, 35])
  expect(stands()).toEqual([30, 35])

  fireEvent.keyDown(thumbs()[0]!, {key: 'PageUp'})
  form.set([30, 35])
  form.redraw(picker())
  expect(stands()).toEqual([40, 35])
  press(STORE)
  await closed()
  expect(form.value()).toEqual([35, 40])
})

// End moves the upper thumb to its limit while the lower one is at 18. The store button then gives
// way to the one for keeping the answer private.
test('a range that covers the whole span is not stored as a wish', () => {
  open(<Field {...row} component={fields.ListRangeModal} isYou />, [18, 40])
  press('Question')
  fireEvent.keyDown(thumbs()[1]!, {key: 'End'})
  expect(screen.queryByText(STORE)).toBeNull()
  expect(screen.getByText(getDico('keep_it_for_myself'))).toBeTruthy()
})

test('a free text survives a cancel, and is stored trimmed and decomposed', async () => {
  const form = open(<Field {...row} component={fields.ListInputModal} min={5} />, 'Salam')
  press('Question')
  fireEvent.change(screen.getByLabelText('Question'), {target: {value: '\u00e9t\u00e9 '}})
  // Counted in decomposed form: each é is two characters, so with the t and the trailing space
  // there are 6.
  expect(screen.getByText('6/5')).toBeTruthy()
  press(getDico('cancel'))
  await closed()
  expect(form.value()).toBe('Salam')
  // The draft outlived the cancel: it is stored now without being typed again.
  press('Question')
  press(STORE)
  await closed()
  expect(form.value()).toBe('e\u0301te\u0301')
})

// The default must reach the form as well as the thumb, so both are compared.
test.each([
  [undefined, [160]],
  [[182], [182]],
])('a slider writes its default into an empty field only: %j becomes %j', (first, expected) => {
  const form = open(
    <Field name="it" component={fields.RangeSliderField} min={140} max={250} defaultValue={[160]} isSingle />,
    first,
  )
  expect([form.value(), stands()]).toEqual([expected, expected])
})

// The options are reversed so that the first id is 5. With 0 in front, the second case could not
// tell a kept 0 from an overwritten one. The value 12 is kept although no option has it.
test.each([
  [undefined, 5],
  [0, 0],
  [12, 12],
])('a select takes its first option when that arrives, into an empty field only: %j becomes %j', (first, expected) => {
  const form = open(<Field name="it" component={fields.PickerBordered} />, first)
  form.redraw(<Field name="it" component={fields.PickerBordered} data={[...data].reverse()} />)
  expect(form.value()).toBe(expected)
  expect(screen.queryByText('NaN')).toBeNull()
})

// An empty string must not count as the id 0, although `Number('')` is 0.
test('a selectable list follows its form, also when that is emptied', () => {
  const form = open(<Field name="it" component={fields.ListItemSelectCustom} data={data} showValidate={false} />, 3)
  fireEvent.click(screen.getByLabelText('option-0'))
  expect([form.value(), chosen('radio')]).toEqual([0, ['Zéro']])
  form.set('')
  expect([form.value(), chosen('radio')]).toEqual(['', []])
})

// The form starts with the number 3 and ends with the string '5', and both have to check their
// option.
test('a radio group stores its ids as strings, and accepts strings and numbers', () => {
  const form = open(<Field name="it" component={fields.RadioGroupField} data={data} />, 3)
  expect(chosen('radio')).toEqual(['Trois'])
  press('Cinq')
  expect([form.value(), chosen('radio')]).toEqual(['5', ['Cinq']])
})

// The link's press must not reach the label around it, so the value is still undefined after it.
// The next two presses, on the label and on the plain words, turn the box on and off.
test('a press on the label ticks the check box, but a press on a link in it only opens the link', () => {
  const follow = jest.fn()
  const words = (
    <BaseText>
      J’accepte <InlineLink onPress={follow}>les conditions</InlineLink>
    </BaseText>
  )
  const form = open(<Field {...row} component={fields.CheckboxField} labelAsElement={words} />)
  press('les conditions')
  expect([form.value(), follow.mock.calls.length]).toEqual([undefined, 1])
  press('Question')
  expect(form.value()).toBe(true)
  press('J’accepte')
  expect(form.value()).toBe(false)
})
