/*
 * Checks what the root reducer keeps and what it drops when one member gives way to another. The
 * cases fold plain actions over the initial state with stateAfter, so they need no store and no
 * effects. Apart from the first test, they fill the slices with Amina's actions, add one last
 * action and look at the result.
 */
import {Utilisateur} from '#/core/model/member'
import {
  addModalQueue,
  displayError,
  setIsHighlightInvitationDisplayed,
  updateApiError,
} from '#/core/store/actions/notices'
import {getCountriesSuccess} from '#/core/store/actions/reference'
import {
  clearUserData,
  getDeeplinkSigninSuccess,
  getSigninSuccess,
  logoutSuccess,
  saveSharedInfo,
  updateSharedInfo,
} from '#/core/store/actions/session'
import {stateAfter} from '#/core/testing/stateAfter'
import {fillForm} from './actions/forms'
import {rootReducer} from './rootReducer'

test('an action that no slice handles returns the same state', () => {
  const state = stateAfter(displayError('error_try_again'))
  // Identity is compared here, so even an equal copy of the state would fail.
  expect(rootReducer(state, {type: 'NOBODY_KNOWS'})).toBe(state)
})

const amina = new Utilisateur({uuid: 1001})
const leila = new Utilisateur({uuid: 1002})
const countries = [{id: 'FR', name: 'France'}]

/** Amina's data in the store: texts, a waiting modal, and lists that are the same for all members. */
const aminaWasHere = [
  getSigninSuccess(amina),
  saveSharedInfo({uuid: 1001, email: 'amina@example.org'}),
  fillForm('LoginForm', {password: 'secret'}),
  addModalQueue('evolve'),
  setIsHighlightInvitationDisplayed(true),
  getCountriesSuccess(countries),
  updateApiError({error: 503}),
]

describe('the next member finds no data of the previous one', () => {
  test.each([
    ['after a logout', logoutSuccess()],
    ['after a sign-out on this phone only', clearUserData()],
    ['when a link signs another member in', getDeeplinkSigninSuccess(leila)],
  ])('%s', (_, leaving) => {
    const {countries: kept, apiError, ...others} = stateAfter(...aminaWasHere, leaving)
    // The expected state comes from the leaving action alone, since that action may itself write
    // to slices. Whatever else differs is left over from Amina.
    const {countries: _list, apiError: _error, ...untouched} = stateAfter(leaving)
    expect(others).toEqual(untouched)
    expect(kept.data).toBe(countries)
    expect(apiError.error).toBe(503)
  })

  test('but signing in again keeps the same member’s data', () => {
    // The stored uuid and the one signing in are both 1001, so no slice is reset.
    const state = stateAfter(...aminaWasHere, getSigninSuccess(amina))
    expect(state.sharedInfo.email).toBe('amina@example.org')
    expect(state.modal.queue).toEqual(['evolve'])
  })
})

test('a field that a summary lacks is not changed', () => {
  const state = stateAfter(...aminaWasHere, updateSharedInfo({email: undefined, premium: true}))
  expect(state.sharedInfo).toMatchObject({email: 'amina@example.org', premium: true, country: 'France'})
})
