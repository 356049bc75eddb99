/*
 * Checks where the state of a check box lives, in its parent, in itself or in a form, and when a
 * row reports its own.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {changeForm} from '#/core/store/actions/forms'

import {Field} from '../wrappers/Field'
import {Form} from '../wrappers/Form'
import {CheckBox, NewItemCheckBox} from './CheckBox'

const press = () => fireEvent.click(screen.getByRole('checkbox'))
const isChecked = () => screen.getByRole('checkbox').getAttribute('aria-checked') === 'true'

// `isCheck` is left out, so both boxes start unchecked. The controlled one stays so because its
// parent passes nothing new, yet both report the press once.
test.each([
  [false, true],
  [true, false],
])('controlled by its parent: %s; checked after a press: %s', (isChildrent, expected) => {
  const heard = jest.fn()
  renderWithStore(<CheckBox isChildrent={isChildrent} onPressCheck={heard} />)
  press()
  expect([isChecked(), heard.mock.calls.length]).toEqual([expected, 1])
})

test('in a form it fills an empty field, and follows a value that comes later', () => {
  const Screen = Form({form: 'terms'})(() => <Field name="agreed" component={CheckBox} />)
  const {store} = renderWithStore(<Screen />)
  const value = () => store.getState().form.terms?.values?.agreed
  // Nothing was pressed: the effect of the box has written its unchecked state into the form.
  expect(value()).toBe(false)
  act(() => void store.dispatch(changeForm('terms', 'agreed', true)))
  expect([isChecked(), value()]).toEqual([true, true])
  press()
  expect(value()).toBe(false)
})

test('a row reports its state at first and after each press, not at every render', () => {
  const heard: boolean[] = []
  // Each call makes a new callback, so the rerender shows that a changed `onPressItem` alone
  // causes no report.
  const row = () => <NewItemCheckBox title="Sport" isSelect onPressItem={flag => heard.push(flag)} />
  renderWithStore(row()).rerender(row())
  press()
  expect(heard).toEqual([true, false])
})
