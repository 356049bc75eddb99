import {Utilisateur} from '#/core/model/member'
import {stateAfter} from '#/core/testing/stateAfter'
import {
  blocklistSuccess,
  cancelUnsubscribeAttempt,
  deleteMyAccountAttempt,
  deleteMyAccountError,
  deleteMyAccountSuccess,
  getMySubscriptionSuccess,
  myProfilePreferencesSuccess,
  putMyProfilePreferencesSuccess,
  removeBlockByUuid,
  removeBlocklistSuccess,
  submitAnonymousCustomerServiceAttempt,
  submitAnonymousCustomerServiceError,
  submitCustomerServiceAttempt,
  submitCustomerServiceSuccess,
  ticketCategoryAttempt,
  ticketCategoryError,
  ticketCategorySuccess,
} from '../actions/settings'
import {rootReducer} from '../rootReducer'

const categories = [{id: 1, name: 'Payment'}]

test('the ticket categories: none after a failure, and again after the next success', () => {
  const failed = [ticketCategorySuccess(categories), ticketCategoryAttempt(false), ticketCategoryError('no answer')]
  expect(stateAfter(ticketCategoryAttempt(false)).ticketCategory).toEqual({isFetching: true, categories: [], error: ''})
  expect(stateAfter(...failed).ticketCategory).toEqual({isFetching: false, categories: null, error: 'no answer'})
  expect(stateAfter(...failed, ticketCategorySuccess(categories)).ticketCategory.categories).toBe(categories)
})

const blocked = (uuid: unknown) => ({profil: new Utilisateur({uuid: uuid as number}), time: new Date(0)})
const entries = [blocked('42'), blocked(43)]

test.each([
  ['who has hidden the signed-in one', removeBlockByUuid(42)],
  ['who is unblocked', removeBlocklistSuccess({success: true}, 42)],
])('a member %s leaves the block list, also when it came with a block', (_, action) => {
  const [, other] = entries
  expect(stateAfter(blocklistSuccess(entries), action).blacklist.data).toEqual([other])
  const {data} = stateAfter(blocklistSuccess({lockUserId: '43', blocklist: entries}), action).blacklist
  expect(data).toEqual({lockUserId: '43', blocklist: [other]})
  const withoutThem = stateAfter(blocklistSuccess([other!]))
  expect(rootReducer(withoutThem, removeBlockByUuid(42))).toBe(withoutThem)
})

test('what the member has switched off is off at once, and the rest stays', () => {
  const read = myProfilePreferencesSuccess({pushOnlineVisit: true, pushOnlineMessage: true})
  const stored = putMyProfilePreferencesSuccess({CONTENT: {params: {pushOnlineVisit: false}}})
  expect(stateAfter(read, stored).preference.data).toEqual({pushOnlineVisit: false, pushOnlineMessage: true})
  expect(stateAfter(read, putMyProfilePreferencesSuccess({})).preference.data).toMatchObject({pushOnlineVisit: true})
})

test('an account is deleted only when the last request says so', () => {
  const deleted = [deleteMyAccountAttempt(true), deleteMyAccountSuccess({META: {params: {security: 'abc'}}})]
  expect(stateAfter(...deleted).deletedAccount).toMatchObject({isFetching: false, success: true, error: ''})
  const {deletedAccount} = stateAfter(...deleted, deleteMyAccountAttempt(true), deleteMyAccountError('refused'))
  expect(deletedAccount).toMatchObject({success: false, error: 'refused'})
})

test('tickets of members and of others end in one place', () => {
  expect(stateAfter(submitCustomerServiceAttempt(true)).ticket.isFetching).toBe(true)
  expect(stateAfter(submitCustomerServiceAttempt(true), submitCustomerServiceSuccess({})).ticket.isFetching).toBe(false)
  const refused = [submitAnonymousCustomerServiceAttempt(true), submitAnonymousCustomerServiceError('refused')]
  expect(stateAfter(...refused).ticket).toMatchObject({isFetching: false, error: 'refused'})
})

test('the pass has a field of its own, and keeping it is a request like the others', () => {
  const subscription = {name: 'Plus', kind: 'google'}
  expect(stateAfter(getMySubscriptionSuccess(subscription)).subscription.subscription).toBe(subscription)
  expect(stateAfter(cancelUnsubscribeAttempt()).cancelledUnsub.isFetching).toBe(true)
})
