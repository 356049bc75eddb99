/*
 * Sends actions for invitations through the root reducer and compares the ids that remain in the
 * received, refused and highlighted lists. `firstPage` and `lists` prepare the state, and each
 * case adds its own actions after them. One answer or message can touch several lists, so some
 * tests check more than one slice of the same state. The states of a like and of a bio translation
 * are covered at the end.
 */
import {ContactRequest, Utilisateur} from '#/core/model/member'
import {
  clearLikeProfile,
  getContactRequestsAttempt,
  getContactRequestsError,
  getContactRequestsRefusedSuccess,
  getContactRequestsSuccess,
  getHighlightedInvitationsAttempt,
  getHighlightedInvitationsSuccess,
  likeProfileAttempt,
  likeProfileSuccess,
  removeContactRequest,
  removeHighlightedInvitation,
  resetHighlightedInvitations,
  updateContactRequestAttempt,
  updateContactRequestError,
  updateContactRequestSuccess,
  updateRealTimeContactRequest,
  updateRealTimeHighlightedInvitations,
} from '#/core/store/actions/invitations'
import {getBioTranslationAttempt, getBioTranslationSuccess} from '#/core/store/actions/profiles'
import {initialState, rootReducer} from '#/core/store/rootReducer'
import {stateAfter} from '#/core/testing/stateAfter'

/**
 * Without `uuid` the invitation has no sender, which the received and the highlighted list treat
 * differently when a member is removed.
 */
const invitation = (id: number, uuid?: number, initBy?: number) =>
  new ContactRequest({id, initBy, from: uuid ? new Utilisateur({uuid}) : undefined})

const idsOf = (list: ContactRequest[] | null) => list?.map(({id}) => id)

/**
 * The ids of the invitations differ from those of their senders, so a reducer that confused the
 * two would fail here.
 */
const [one, two, three] = [invitation(1, 11), invitation(2, 12), invitation(3, 13)]

const firstPage = [getContactRequestsAttempt(true), getContactRequestsSuccess([one, two], '')]

describe('the received invitations', () => {
  // When the first page is loaded again, 1 and 2 are marked as outdated. The page [2] then
  // replaces both, and since 2 counts as new, `hasMore` stays true. The page [2, 1] without such a
  // reload adds nobody and ends the list.
  test.each([
    ['a page goes behind', [getContactRequestsSuccess([two, three], '')], [1, 2, 3], true],
    ['a page without a new one is the last', [getContactRequestsSuccess([two, one], '')], [1, 2], false],
    ['a failed page changes nothing', [getContactRequestsError('no answer')], [1, 2], true],
    ['one that has just arrived stands first', [getContactRequestsSuccess([three], '', true)], [3, 1, 2], true],
    ['one that is there already stays in its place', [getContactRequestsSuccess([two], '', true)], [1, 2], true],
    ['the next page leaves the list in sight', [getContactRequestsAttempt(true, 20)], [1, 2], true],
    [
      'the first page starts afresh',
      [getContactRequestsAttempt(true), getContactRequestsSuccess([two], '')],
      [2],
      true,
    ],
    [
      'a failed first page keeps the list',
      [getContactRequestsAttempt(true), getContactRequestsError('no')],
      [1, 2],
      true,
    ],
  ])('%s', (_, actions, ids, hasMore) => {
    const {contactRequests} = stateAfter(...firstPage, ...actions)
    expect([idsOf(contactRequests.data), contactRequests.hasMore]).toEqual([ids, hasMore])
  })

  test('one that arrives while a page is loading does not end the request', () => {
    // The list is still empty when the request starts, so nothing is marked as outdated, and
    // invitation 2 arrives ahead of the page.
    const arrived = [getContactRequestsAttempt(true), getContactRequestsSuccess([two], '', true)]
    expect(stateAfter(...arrived).contactRequests.isFetching).toBe(true)
    const {contactRequests} = stateAfter(...arrived, getContactRequestsSuccess([one, two], 'requested'))
    expect(contactRequests).toMatchObject({isFetching: false, filter: 'requested'})
    // Invitation 2 is already held and keeps its place in front; the page only adds 1 behind it.
    expect(idsOf(contactRequests.data)).toEqual([2, 1])
  })
})

describe('an answer', () => {
  beforeEach(() => {
    // The refusal is stamped with the current local time, so the clock has to stand still. Months
    // count from zero here: 2 is March, which appears as 03 in the expected text.
    jest.useFakeTimers({now: new Date(2024, 2, 5, 14, 30)})
  })
  afterEach(() => {
    jest.useRealTimers()
  })

  // Leaves 1 and 2 among the received invitations and 3 among the refused ones.
  const lists = [...firstPage, getContactRequestsRefusedSuccess([three])]

  test('a refused invitation moves to the top of the refusals', () => {
    // The service sends the id as a text here.
    const item = new ContactRequest({...two, id: '2' as unknown as number, dateUpdated: '2024-01-01 08:00:00'})
    const state = stateAfter(...lists, updateContactRequestAttempt(true), updateContactRequestSuccess(item, 2))
    // The text '2' has to match the number 2, or the refused invitation would stay in this list.
    expect(idsOf(state.contactRequests.data)).toEqual([1])
    expect(idsOf(state.refusedContactRequests.data)).toEqual(['2', 3])
    // The date comes from the clock and replaces the one that the service sent with the item.
    expect(state.refusedContactRequests.data?.[0]).toMatchObject({from: two.from, dateUpdated: '2024-03-05 14:30:00'})
    expect(state.updateContactRequests).toMatchObject({isFetching: false, success: true, data: item, status: 2})
  })

  test('a refusal can be withdrawn', () => {
    // Status 1 isn't a refusal, so 3 leaves the refusals. It isn't added to the received
    // invitations either.
    const state = stateAfter(...lists, updateContactRequestSuccess(three, 1))
    expect(state.refusedContactRequests.data).toEqual([])
    expect(idsOf(state.contactRequests.data)).toEqual([1, 2])
  })

  test('a failed answer changes neither list, and clears the previous answer', () => {
    const state = stateAfter(...lists, updateContactRequestSuccess(one, 1), updateContactRequestError('no answer'))
    expect(state.updateContactRequests).toMatchObject({data: null, success: false, status: null, error: 'no answer'})
    // Invitation 1 is missing because of the successful answer before; the failure itself removes
    // nothing.
    expect(idsOf(state.contactRequests.data)).toEqual([2])
    expect(idsOf(state.refusedContactRequests.data)).toEqual([3])
  })
})

/**
 * All three are linked to member 14 and differ only in `initBy`: 2, 1 and none.
 */
const [theyBegan, iBegan, unclear] = [invitation(4, 14, 2), invitation(5, 14, 1), invitation(6, 14)]

const [another, nobodys] = [invitation(7, 15, 2), invitation(8)]

const mixed = [theyBegan, iBegan, unclear, another, nobodys]

// Removing member 14 also takes invitation 8, which has no sender, out of the received list, but
// not out of the highlighted one. A sent message removes only 4, where `initBy` is 2, and a
// received one only 5, where it is 1. Invitation 6 has no `initBy` and stays in both cases.
test.each([
  ['a member who goes', removeContactRequest(14), removeHighlightedInvitation('14'), [7], [7, 8]],
  [
    'a message to them',
    updateRealTimeContactRequest({uuid: 14, typeMessage: 'send'}),
    updateRealTimeHighlightedInvitations({uuid: 14, typeMessage: 'send'}),
    [5, 6, 7, 8],
    [5, 6, 7, 8],
  ],
  [
    'a message from them',
    updateRealTimeContactRequest({uuid: 14, typeMessage: 'received'}),
    updateRealTimeHighlightedInvitations({uuid: 14, typeMessage: 'received'}),
    [4, 6, 7, 8],
    [4, 6, 7, 8],
  ],
])('%s removes their invitations', (_, fromReceived, fromHighlighted, received, highlighted) => {
  const lists = [getContactRequestsSuccess(mixed, ''), getHighlightedInvitationsSuccess(mixed)]
  const state = stateAfter(...lists, fromReceived, fromHighlighted)
  expect(idsOf(state.contactRequests.data)).toEqual(received)
  expect(idsOf(state.highlightedInvitations.data)).toEqual(highlighted)
  // An unknown member leaves the very same state object, not just an equal one.
  expect(rootReducer(state, removeHighlightedInvitation(99))).toBe(state)
})

// A plain load takes over the page as it is, even with 3 twice, while a new arrival adds only what
// is missing, in front. The flag for an empty list wins over the page that comes with it. After a
// reset `data` is null, for which `idsOf` gives undefined.
test.each([
  ['the service names them all', [getHighlightedInvitationsSuccess([three, three])], [3, 3]],
  ['one has just arrived', [getHighlightedInvitationsSuccess([three, one], true)], [3, 1, 2]],
  ['all are read', [getHighlightedInvitationsSuccess([three], false, true)], []],
  ['not loaded', [resetHighlightedInvitations(), getHighlightedInvitationsAttempt(true)], undefined],
])('the unread invitations: %s', (_, actions, ids) => {
  const {data} = stateAfter(getHighlightedInvitationsSuccess([one, two]), ...actions).highlightedInvitations
  expect(idsOf(data)).toEqual(ids)
})

test('the states of a like and of a translation contain their member', () => {
  const liked = [likeProfileAttempt(), likeProfileSuccess({first_time: true}, 2001)]
  expect(stateAfter(...liked).likeProfile).toMatchObject({isFetching: false, data: {first_time: true}, uuid: 2001})
  // Clearing returns the initial object itself, so no trace of member 2001 is left.
  expect(stateAfter(...liked, clearLikeProfile()).likeProfile).toBe(initialState.likeProfile)
  const translated = [getBioTranslationAttempt(), getBioTranslationSuccess({translation: 'I like the sea.'}, 2001)]
  expect(stateAfter(...translated).bioTranslation).toMatchObject({data: {translation: 'I like the sea.'}, uuid: 2001})
})
