/*
 * Runs the invitation effects on a signed-in phone against a test service and checks what they
 * leave in the store. An action goes out through phone.answersTo, which gives back the actions put
 * in response, and the tests compare those as well as phone.state. The attempt action comes first
 * among the answers, so several checks skip index 0 or count it in their totals. Faults are queued
 * with failNext before the action that is to meet them. Most invitation tests start from invited,
 * whose lookup by handle reads the current list each time.
 */
import {
  getContactRequests,
  getContactRequestsError,
  getContactRequestsRefused,
  getContactRequestsRefusedError,
  getHighlightedInvitations,
  getHighlightedInvitationsError,
  type InvitationAnswer,
  updateContactRequest,
  updateContactRequestError,
  updateReadHighlightedInvitations,
  updateReadHighlightedInvitationsError,
} from '#/core/store/actions/invitations'
import {catchError, displayError, displaySuccess, updateApiError} from '#/core/store/actions/notices'
import {GetStatisticActionsTypes, updateStatistic} from '#/core/store/actions/notifications'
import {reportProfil} from '#/core/store/actions/profiles'
import {signedIn} from '#/core/testing/phone'

/** A woman's phone with the invitations that she has received. */
async function invited() {
  const phone = await signedIn('amina')
  await phone.answersTo(getContactRequests(0, 2))
  // Reads the store at the moment of the call, so the same lookup finds an invitation before it is
  // answered and gives undefined once it has left the list. The exclamation mark only quiets the
  // type checker; it doesn't throw.
  const from = (handle: string) => {
    const {id} = phone.service.member(handle)
    return phone.state.contactRequests.data!.find(invitation => invitation.from?.uuid === id)!
  }
  return {phone, from}
}

describe('an answered invitation', () => {
  test.each([
    ['with a message opens a conversation that begins with it', 'youssef', false],
    ['without a message opens an empty conversation', 'thomas', true],
  ])('%s', async (_, handle, isRead) => {
    const {phone, from} = await invited()
    const invitation = from(handle)
    // Status 1 accepts and 2 refuses, as the effect's comparison with ContactRequestStatus.refused
    // and the refused list below show.
    const answers = await phone.answersTo(updateContactRequest(invitation, 1))
    const [thread, ...others] = phone.state.messages.data
    expect(others).toEqual([])
    expect(thread).toMatchObject({subject: invitation.message, isRead})
    // A conversation with a message keeps the date of the invitation. An empty one gets the
    // current local time instead, so here the two dates must differ.
    expect(thread!.update === invitation.dateUpdated).toBe(!isRead)
    const unread = answers.filter(({type}) => type === GetStatisticActionsTypes.UPDATE_STATISTIC)
    // The unread count is raised for the id of the new conversation, and not at all when there are
    // no words to read.
    expect(unread).toEqual(isRead ? [] : [updateStatistic('message', true, thread!.id)])
    expect(phone.state.updateContactRequests).toMatchObject({status: 1, data: {threadId: thread!.id}})
    expect(from(handle)).toBeUndefined()
  })

  test('that was refused is found among the refused ones', async () => {
    const {phone, from} = await invited()
    const invitation = from('youssef')
    // The two answers are the attempt and the success: a refusal puts neither an unread count nor
    // a conversation.
    expect(await phone.answersTo(updateContactRequest(invitation, 2))).toHaveLength(2)
    expect(phone.state.refusedContactRequests.data).toMatchObject([{id: invitation.id}])
    expect(phone.state.messages.data).toEqual([])
  })

  test.each([
    ['recorded without one', {isSet: true}, 1],
    ['not recorded', {isSet: false, threadId: 77}, 0],
    ['not recorded, written as a digit,', {isSet: '0', threadId: 77}, 0],
  ])('that the service has %s adds no conversation', async (_, CONTENT, counted) => {
    const {phone, from} = await invited()
    phone.service.failNext('PUT /api/v4/invitation/state/{{id}}/{{status}}', {body: {CONTENT}})
    const answers = await phone.answersTo(updateContactRequest(from('youssef'), 1))
    // Attempt and success make 2. A recorded acceptance of an invitation with a message also
    // raises the unread count, so {isSet: true} gives 2 + 1 = 3. With isSet '0' it stays at 2, and
    // thread 77 is ignored although the reply names it.
    expect(answers).toHaveLength(2 + counted)
    expect(from('youssef')).toBeUndefined()
    expect(phone.state.messages.data).toEqual([])
  })

  test('doesn’t cancel the answer that was given just before', async () => {
    const {phone, from} = await invited()
    const answers: [string, InvitationAnswer][] = [
      ['youssef', 1],
      ['samir', 2],
      ['thomas', 1],
    ]
    // All three actions are built before the first is sent, because the lookup would no longer
    // find an invitation that had already been answered.
    const asked = answers.map(([handle, status]) => updateContactRequest(from(handle), status))
    // Sent without waiting in between, so the later answers arrive while the first is still being
    // carried out. If they cancelled it, fewer than the two conversations expected below would
    // open.
    asked.forEach(phone.dispatch)
    await phone.atRest()
    expect(phone.state.messages.data).toHaveLength(2)
    expect(phone.state.refusedContactRequests.data).toHaveLength(1)
  })

  test.each([
    [
      'refuses',
      {error: 'error_try_again'},
      [updateContactRequestError('Has error while update contact request!'), displayError('error_try_again')],
    ],
    [
      'says nothing',
      {status: 200},
      [updateContactRequestError('Has error while update contact requests!'), displayError('error_try_again')],
    ],
  ])('stays in the list when the service %s', async (_, fault, answers) => {
    const {phone, from} = await invited()
    phone.service.failNext('PUT /api/v4/invitation/state/{{id}}/{{status}}', fault)
    const told = await phone.answersTo(updateContactRequest(from('youssef'), 1))
    // Skips the attempt and compares just the error and its toast. After a refusal the effect also
    // reloads the list, and those further actions are left out of the comparison.
    expect(told.slice(1, 1 + answers.length)).toEqual(answers)
    expect(from('youssef')).toBeDefined()
  })

  test('leaves the list when its sender has closed the account', async () => {
    const {phone, from} = await invited()
    // The list was loaded while this account was still open, so the invitation is on screen until
    // the service refuses the answer. The reload that follows the refusal is what removes it,
    // since the error alone keeps it, as the test above shows.
    phone.service.member('youssef').closed = 'deleted'
    expect(await phone.answersTo(updateContactRequest(from('youssef'), 1))).toContainEqual(
      displayError('profile_no_longer_active'),
    )
    expect(from('youssef')).toBeUndefined()
  })
})

test('a man’s list is loaded by its filter, page by page', async () => {
  const phone = await signedIn('karim')
  await phone.answersTo(getContactRequests(0, 1, 'accepted'))
  expect(phone.state.contactRequests).toMatchObject({filter: 'accepted', hasMore: true})
  const held = phone.state.contactRequests.data
  // Asks from position 20 with the same filter. This page adds nothing, so the held invitations
  // must stay as they are while hasMore turns false.
  await phone.answersTo(getContactRequests(20, 1, 'accepted'))
  expect(phone.state.contactRequests).toMatchObject({data: held, hasMore: false})
})

test('new invitations leave the list once they are read', async () => {
  const phone = await signedIn('amina')
  await phone.answersTo(getHighlightedInvitations(2))
  expect(phone.state.highlightedInvitations.data).toHaveLength(2)
  await phone.answersTo(updateReadHighlightedInvitations())
  expect(phone.state.highlightedInvitations.data).toEqual([])
  // The first empty list could come from the phone alone. Loading again shows that the service has
  // marked them as read too.
  await phone.answersTo(getHighlightedInvitations(2))
  expect(phone.state.highlightedInvitations.data).toEqual([])
})

const list = 'GET /api/v4/invitation/list'

const refusedSession = updateApiError({error: 401, message: 'reconnect'})

// A refused session, 401, is followed by further actions, fewer of them for the refused
// invitations, whose failure is handled more quietly. A 500 leads to the failure action alone. No
// row expects a toast.
test.each([
  [getContactRequests(), list, getContactRequestsError, [refusedSession, catchError()]],
  [getContactRequestsRefused(0, 2), list, getContactRequestsRefusedError, [catchError()]],
  [getHighlightedInvitations(), list, getHighlightedInvitationsError, [refusedSession, catchError()]],
  [
    updateReadHighlightedInvitations(),
    'PUT /api/v4/invitation/read',
    updateReadHighlightedInvitationsError,
    [refusedSession, catchError()],
  ],
] as const)('$type fails without a toast', async (asked, endpoint, failure, afterRefusedSession) => {
  const phone = await signedIn('amina')
  // The four effects share this one text, even the one that marks invitations as read.
  const failed = failure('Has error while get contact requests!')
  phone.service.failNext(endpoint, {status: 401, error: 'reconnect'})
  expect((await phone.answersTo(asked)).slice(1)).toEqual([failed, ...afterRefusedSession])
  phone.service.failNext(endpoint, {status: 500, error: 'error_try_again'})
  expect((await phone.answersTo(asked)).slice(1)).toEqual([failed])
})

test.each([
  ['stays among the invitations', 0 as const],
  ['leaves them when also blocked', 1 as const],
])('a reported member %s', async (_, blacklist) => {
  const phone = await signedIn('amina')
  await phone.answersTo(getContactRequests(0, 2))
  await phone.answersTo(getContactRequestsRefused(0, 2))
  const {state} = phone
  // One invitation from each list, so that a report is checked against both. The objects
  // themselves are kept for the comparison at the end.
  const reported = [state.contactRequests.data![0]!, state.refusedContactRequests.data![0]!]
  for (const {from} of reported) {
    const report = {type: 1, description: 'Insistant.', blacklist, to: from!.uuid!}
    expect(await phone.answersTo(reportProfil(report))).toContainEqual(displaySuccess('abuse_reported'))
    expect(phone.state.reportedUser.data?.params).toEqual(report)
  }
  // Reads the lists again after the reports. The check below goes by object identity: without a
  // block both invitations must still be the very same objects, and with one neither may be held.
  const held = [phone.state.contactRequests, phone.state.refusedContactRequests].flatMap(({data}) => data ?? [])
  expect(reported.filter(invitation => held.includes(invitation))).toEqual(blacklist ? [] : reported)
})
