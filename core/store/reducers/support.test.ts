/*
 * Tests the ticket categories and the sending of tickets through the state that a list of actions
 * leaves behind.
 */
import {
  submitAnonymousCustomerServiceAttempt,
  submitAnonymousCustomerServiceError,
  submitCustomerServiceAttempt,
  submitCustomerServiceSuccess,
  ticketCategoryAttempt,
  ticketCategoryError,
  ticketCategorySuccess,
} from '#/core/store/actions/support'
import {stateAfter} from '#/core/testing/stateAfter'

const categories = [{id: 1, name: 'Payment'}]

test('the ticket categories are empty after a failure, and set by the next success', () => {
  // The success comes first, so that the failure has a list to remove.
  const failed = [ticketCategorySuccess(categories), ticketCategoryAttempt(false), ticketCategoryError('no answer')]
  // The attempt carries false, yet `isFetching` becomes true: this slice doesn't take the flag
  // from the action.
  expect(stateAfter(ticketCategoryAttempt(false)).ticketCategory).toEqual({isFetching: true, categories: [], error: ''})
  expect(stateAfter(...failed).ticketCategory).toEqual({isFetching: false, categories: null, error: 'no answer'})
  // After the null of the failure, the next success stores the given array itself, not a copy.
  expect(stateAfter(...failed, ticketCategorySuccess(categories)).ticketCategory.categories).toBe(categories)
})

test('tickets of members and of visitors use the same slice', () => {
  expect(stateAfter(submitCustomerServiceAttempt(true)).ticket.isFetching).toBe(true)
  expect(stateAfter(submitCustomerServiceAttempt(true), submitCustomerServiceSuccess({})).ticket.isFetching).toBe(false)
  // The actions for visitors are different ones, but their outcome has to appear in the same
  // `ticket`.
  const refused = [submitAnonymousCustomerServiceAttempt(true), submitAnonymousCustomerServiceError('refused')]
  expect(stateAfter(...refused).ticket).toMatchObject({isFetching: false, error: 'refused'})
})
