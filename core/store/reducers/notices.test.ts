/*
 * Replays notice actions and checks the `modal`, `apiError` and `showMessage` branches they leave,
 * with expected values that follow from the order of the actions.
 */
import {
  addModalQueue,
  clearApiError,
  clearModalQueue,
  displayError,
  displaySuccess,
  hideMessage,
  hideNonPremiumRestrict,
  setActiveModal,
  showNonPremiumRestrict,
  updateApiError,
} from '#/core/store/actions/notices'
import {stateAfter} from '#/core/testing/stateAfter'
import {initialModalState} from './notices'

// Closing is written as activating an empty name. That is why 'evolve' may wait again in the third
// row but not in the second, where it is still active.
test.each([
  ['a name waits once', [addModalQueue('evolve'), addModalQueue('evolve')], {active: '', queue: ['evolve']}],
  ['not while it is on screen', [setActiveModal('evolve'), addModalQueue('evolve')], {active: 'evolve', queue: []}],
  [
    'again once it was closed',
    [setActiveModal('evolve'), setActiveModal(''), addModalQueue('evolve')],
    {active: '', queue: ['evolve']},
  ],
  [
    'the others keep their order',
    [addModalQueue('comeback'), addModalQueue('welcome'), addModalQueue('evolve'), setActiveModal('welcome')],
    {active: 'welcome', queue: ['comeback', 'evolve']},
  ],
  [
    'a name that did not wait',
    [addModalQueue('comeback'), setActiveModal('evolve')],
    {active: 'evolve', queue: ['comeback']},
  ],
  ['emptied', [addModalQueue('comeback'), setActiveModal('evolve'), clearModalQueue()], initialModalState],
])('the modals of the main screen are shown one after another: %s', (_, actions, expected) => {
  expect(stateAfter(...actions).modal).toEqual(expected)
})

test('the reason for which the service refuses requests is stored, and can be cleared', () => {
  expect(stateAfter(updateApiError({error: 401, message: 'reconnect'})).apiError).toEqual({
    error: 401,
    message: 'reconnect',
  })
  // A missing text is stored as 0, so the field is present even when the service sent only a code.
  expect(stateAfter(updateApiError({error: 503})).apiError).toEqual({error: 503, message: 0})
  // Clearing ends in `message: 0`, which differs from the untouched initial state, where the field
  // is absent.
  expect(stateAfter(updateApiError({error: 401, message: 'reconnect'}), clearApiError()).apiError).toEqual({
    error: 0,
    message: 0,
  })
})

test('a newer toast replaces the one that is waiting', () => {
  // There is one place for a toast and no queue as there is for modals, so 'saved' is lost once
  // the error arrives.
  const state = stateAfter(displaySuccess('saved'), displayError('zipcode_not_exist'))
  expect(state.showMessage).toMatchObject({message: 'zipcode_not_exist', type: 'error'})
  // Only the text is checked, because hiding empties `message` and leaves `type` at 'error'.
  expect(stateAfter(displayError('zipcode_not_exist'), hideMessage()).showMessage.message).toBe('')
})

test('a member without a membership sees which feature needs one', () => {
  // `type` has two uses: here it names the feature, while for a toast it is 'success' or 'error'.
  expect(stateAfter(showNonPremiumRestrict('photo')).showMessage).toMatchObject({
    nonPremiumRestrict: true,
    type: 'photo',
  })
  expect(stateAfter(showNonPremiumRestrict('photo'), hideNonPremiumRestrict()).showMessage).toMatchObject({
    nonPremiumRestrict: false,
    type: '',
  })
})
