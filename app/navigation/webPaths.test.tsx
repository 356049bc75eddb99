/*
 * Checks where a link in a text leads a visitor and a member. `navigate` and `open` are replaced
 * by spies, so no screen or page really opens.
 */
import {initialState, type RootState} from '#/core/store/rootReducer'
import {links} from '#/platform/web/links'
import {NavigationService} from './NavigationService'
import {followLink} from './webPaths'

/**
 * France stands second in the list, so the expected country has to come from the search by id and
 * not from its position.
 */
const france = {id: 'FR'}
const visitor = {...initialState, countries: {...initialState.countries, data: [{id: 'MA'}, france]}} as RootState
const states = {visitor, member: {...visitor, sharedInfo: {...visitor.sharedInfo, uuid: 7}}}

test.each([
  ['visitor', '/login', [['Login']]],
  ['visitor', '/forgot-password#a', [['ForgotPassword', {loginType: 'EMAIL', selectedCountryPhone: france}]]],
  ['visitor', '/cgu', [['CGU', {hash: ''}]]],
  ['member', '/main/my-account/my-profile#photos#more', [['MyAccountTab', {hash: 'photos'}]]],
  ['member', '/main/messages/', []],
  ['member', '/login', []],
  ['visitor', '/main/messages', []],
] as const)('a %s follows %s', (who, address, moves) => {
  // The spy outlives a case, so the calls of the case before are dropped first.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReset()
  followLink(address, states[who])
  expect(navigate.mock.calls).toEqual(moves)
})

test('a web page is opened by the system', () => {
  const open = jest.spyOn(links, 'open').mockResolvedValue()
  followLink('https://example.test/login', visitor)
  expect(open.mock.calls).toEqual([['https://example.test/login']])
})
