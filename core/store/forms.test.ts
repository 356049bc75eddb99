/*
 * Tests the form slice by replaying actions from the initial state, and then reads the result
 * through `fieldOf` and `isChanged`. The cases cover the life of a form, the defaults of an unset
 * field and what counts as a change.
 */
import {stateAfter} from '#/core/testing/stateAfter'
import {changeForm, discardForms, fillForm, resetForm, touchForm} from './actions/forms'
import {fieldOf, isChanged} from './forms'

const ages = {from: 25, to: 35}
const filled = fillForm('SearchFilterForm', {ages, city: 'Lyon'})

test('a form exists from its first value until it is discarded', () => {
  const {form} = stateAfter(changeForm('signup', 'entity', 2), changeForm('signup', 'signUpLogin', 'Amina'))
  expect(form.signup?.values).toEqual({entity: 2, signUpLogin: 'Amina'})
  // `other` never existed, so discarding it has no effect, and the filled search form stays as it
  // was.
  expect(stateAfter(changeForm('signup', 'entity', 2), filled, discardForms('signup', 'other')).form).toEqual({
    SearchFilterForm: stateAfter(filled).form.SearchFilterForm,
  })
})

test('a field is "" until it is set, and shows its error after a submit', () => {
  const errors = {email: 'email_invalid'}
  // A form that doesn't exist yet can be read too, so a control can be drawn before the first
  // value is set.
  expect(fieldOf(undefined, 'email', errors)).toEqual({value: '', touched: false, error: 'email_invalid'})
  const {form} = stateAfter(changeForm('LoginForm', 'email', 'amina'), touchForm('LoginForm', ['email'], true))
  expect(fieldOf(form.LoginForm, 'email', errors)).toEqual({value: 'amina', touched: true, error: 'email_invalid'})
  expect(form.LoginForm?.submitFailed).toBe(true)
})

// Each row runs after `filled`. Copied `ages` count as unchanged because values are compared by
// content, and an unset `job` equals "". Refilling replaces the starting values too, so Paris is
// then no change.
test.each([
  ['as filled', [], false],
  ['another value', [changeForm('SearchFilterForm', 'city', 'Paris')], true],
  ['the same value, picked anew', [changeForm('SearchFilterForm', 'ages', {...ages})], false],
  ['an empty text in a field that was never set', [changeForm('SearchFilterForm', 'job', '')], false],
  ['changed and reset', [changeForm('SearchFilterForm', 'city', 'Paris'), resetForm('SearchFilterForm')], false],
  ['refilled with what it holds', [fillForm('SearchFilterForm', {city: 'Paris'})], false],
])('changed or not: %s', (_, actions, expected) => {
  expect(isChanged(stateAfter(filled, ...actions).form.SearchFilterForm)).toBe(expected)
})
