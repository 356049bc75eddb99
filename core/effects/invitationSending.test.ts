/*
 * Checks the three ways to invite a member, a like, a super invitation and a classic invitation,
 * on a signed-in test phone with a simulated service. The tests dispatch an action, wait until the
 * phone is at rest and then compare the actions, the thread list and the service's own records.
 * Several cover invitations in quick succession and answers that get lost, where the outcome
 * depends on the order or on what the service already holds. The tables at the end cover refusals
 * and members without an id.
 */
import {ContactRequest, Utilisateur} from '#/core/model/member'
import {
  getContactRequestsRefusedSuccess,
  likeProfile,
  likeProfileAttempt,
  likeProfileError,
  removeRefusedContactRequest,
  requestContact,
  requestContactAttempt,
  requestContactError,
  sendSuperInvitation,
  sendSuperInvitationAttempt,
  sendSuperInvitationFail,
} from '#/core/store/actions/invitations'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {localTime} from '#/core/store/reducers/threadList'
import {type Phone, signedIn} from '#/core/testing/phone'

/**
 * Carries only the id and the name, which is enough for the effects and for recognizing the member
 * in the thread list.
 */
const profileOf = ({service}: Phone, handle: string) => new Utilisateur({uuid: service.member(handle).id, name: handle})

/**
 * Reduces the thread list to the fields that a new conversation is judged by, so times and ids
 * don't get in the way.
 */
const conversations = ({state}: Phone) =>
  state.messages.data.map(({user, subject, isRead}) => ({with: user.name, subject, isRead}))

test('a member who sends several invitations quickly sees the outcome of each', async () => {
  const phone = await signedIn('amina')
  phone.service.failNext('POST /api/v4/reaction/{{uuid}}/{{type}}', {error: 'error_try_again'})
  // Dispatched without waiting in between, so the second and third like arrive while the first is
  // still being handled.
  for (const handle of ['lukas', 'imran', 'walid']) phone.dispatch(likeProfile({user: profileOf(phone, handle)}))
  await phone.atRest()
  expect(phone.actions).toContainEqual(displayError('error_try_again'))
  // The fault hits one request only, the one for lukas, so two of the three likes succeed and open
  // a conversation.
  expect(phone.actions.filter(({type}) => type === ProfilActionsTypes.LIKE_PROFILE_SUCCESS)).toHaveLength(2)
  const opened = conversations(phone).map(thread => thread.with)
  // Sorted because this test is about which conversations exist, not about their order.
  expect(opened.sort()).toEqual(['imran', 'walid'])
})

test.each([
  ['opens a conversation', {message: 'Bonjour !'}, {subject: 'Bonjour !', isRead: true}],
  ['that leaves their message unanswered opens one still to be read', {isNotReply: true}, {subject: '', isRead: false}],
])('a like %s, and removes the member from the refused invitations', async (_, like, opened) => {
  const phone = await signedIn('amina')
  const user = profileOf(phone, 'lukas')
  // The refused invitation has to be in the store before the like, or its removal would prove
  // nothing.
  phone.dispatch(getContactRequestsRefusedSuccess([new ContactRequest({id: 1, from: user})]))
  await phone.answersTo(likeProfile({user, ...like}))
  // The subject comes from the like's own message and is empty when none was given.
  expect(conversations(phone)).toEqual([{with: 'lukas', ...opened}])
  expect(phone.state.refusedContactRequests.data).toEqual([])
})

test('a like for which the service opens no conversation adds none', async () => {
  const phone = await signedIn('amina')
  // A thread id of 0 counts as no conversation: the like itself still succeeds, but nothing is
  // added to the list.
  phone.service.failNext('POST /api/v4/reaction/{{uuid}}/{{type}}', {body: {CONTENT: {DATA: {threadId: 0}}}})
  await phone.answersTo(likeProfile({user: profileOf(phone, 'lukas')}))
  expect(phone.state.likeProfile.success).toBe(true)
  expect(conversations(phone)).toEqual([])
})

test.each([
  ['a woman’s super invitation opens a conversation', 'amina', 'lukas', 1],
  ['a man’s super invitation waits for the answer', 'karim', 'djamila', 0],
])('%s, and the member’s profile shows how many are left', async (_, handle, other, opened) => {
  const phone = await signedIn(handle)
  const profile = profileOf(phone, other)
  // Read before the invitation is sent, since the service lowers this number on the same member
  // object.
  const left = phone.member.superInvitations
  const answers = await phone.answersTo(sendSuperInvitation({profile, message: 'Bonjour !'}))

  // The profile is requested again before the success is announced, so these two actions come
  // first.
  expect(answers.slice(0, 2)).toEqual([sendSuperInvitationAttempt(), getMyProfile(phone.member.id)])
  expect(phone.member.superInvitations).toBe(left - 1)
  expect(phone.state.sendSuperInvitation.data).toMatchObject({uuid: profile.uuid})
  expect(answers).toContainEqual(removeRefusedContactRequest(profile.uuid!))
  // The times are compared with a tolerance of five seconds. A UTC time taken over unconverted
  // would miss it by the whole offset of the time zone, wherever there is one.
  const threads = phone.state.messages.data
  expect(threads).toHaveLength(opened)
  // The service counts in UTC.
  for (const {update} of threads) expect(Math.abs(Date.parse(update!) - Date.parse(localTime()))).toBeLessThan(5000)
})

test('a classic invitation is sent, with a message only if there is one', async () => {
  const phone = await signedIn('karim')
  const {id} = phone.service.member('djamila')
  const answers = await phone.answersTo(requestContact(id, '', 'recommend'))
  expect(phone.state.requestedContact).toMatchObject({isFetching: false, error: '', data: {uuid: id}})
  // Just the attempt and the success: a classic invitation that succeeds displays no notice.
  expect(answers).toHaveLength(2)
  // An empty message leaves no field in the body at all, not even an empty one.
  expect(phone.service.requestsTo('POST /api/v4/invitation/classic')[0]).toMatchObject({
    body: `id_to=${id}&source=recommend`,
  })
})

test.each([
  ['days old', 'Bonjour !', 5],
  ['with other words', 'Salam', 0],
])('an invitation %s isn’t mistaken for one whose answer was lost', async (_, message, days) => {
  const phone = await signedIn('karim')
  // An invitation that already exists before the test asks for one. The effect looks for an
  // invitation when an answer is lost, and this one must not pass for the new one.
  const older = phone.service.world.contacts.invite({from: 'karim', to: 'djamila', message})
  // Moves the older invitation back by the given days in milliseconds, 432,000,000 for 5 days.
  // With 0 days only its words tell it apart.
  older.created -= days * 24 * 60 * 60 * 1000
  phone.service.failNext('POST /api/v4/invitation/classic', {drop: 'answer'})
  const asked = requestContact(phone.service.member('djamila').id, 'Bonjour !')
  // No matching invitation is found, so the lost answer is shown as a failure and not taken for a
  // success.
  expect(await phone.answersTo(asked)).toContainEqual(displayError('error_invalid_response_object'))
  // The second request gets its answer, and the service refuses because an invitation to her is
  // already waiting.
  expect(await phone.answersTo(asked)).toContainEqual(displayError('wait_for_her_response_your_contact_request'))
})

const SOMEBODY = 2013
const somebody = new Utilisateur({uuid: SOMEBODY})

/**
 * One row for each kind of invitation. The failures of the classic invitation and the like also
 * carry the member's id, that of the super invitation only the text.
 */
const refusals = [
  {
    asked: requestContact(SOMEBODY, ''),
    endpoint: 'POST /api/v4/invitation/classic',
    attempt: requestContactAttempt(true),
    failure: (text: string) => requestContactError(text, SOMEBODY),
    text: 'Error occured while request contact',
  },
  {
    asked: likeProfile({user: somebody}),
    endpoint: 'POST /api/v4/reaction/{{uuid}}/{{type}}',
    attempt: likeProfileAttempt(),
    failure: (text: string) => likeProfileError(text, SOMEBODY),
    text: 'Error occured while like profile',
  },
  {
    asked: sendSuperInvitation({profile: somebody, message: ''}),
    endpoint: 'POST /api/v4/invitation/super',
    attempt: sendSuperInvitationAttempt(),
    failure: sendSuperInvitationFail,
    text: 'Error occured while send super invitation',
  },
] as const

test.each(refusals)('$asked.type: a refusal shows the service’s text, if it has any', async row => {
  const {asked, endpoint, attempt, failure, text} = row
  const phone = await signedIn('karim')
  // The fault applies to one request, so it is set again before the second one below.
  phone.service.failNext(endpoint, {error: 'no_more_invitations'})
  // The text of the service appears twice, in the failure kept in the state and in the notice that
  // is displayed.
  const told = [attempt, failure('no_more_invitations'), displayError('no_more_invitations')]
  expect(await phone.answersTo(asked)).toEqual(told)
  phone.service.failNext(endpoint, {error: ''})
  // Without a text from the service the state gets the effect's own text, while the member sees
  // the general request to try again.
  expect(await phone.answersTo(asked)).toEqual([attempt, failure(text), displayError('error_try_again')])
})

const nobody = new Utilisateur()

test.each([
  [likeProfile({user: nobody}), likeProfileError('[Like profile] Missing uuid')],
  [sendSuperInvitation({profile: nobody, message: ''}), sendSuperInvitationFail('[Super invitation] Missing uuid')],
])('$type: a member without an id can’t be invited', async (asked, failure) => {
  const phone = await signedIn('amina')
  const answers = await phone.answersTo(asked)
  // The attempt comes first here too and is skipped, so that both rows can share one expectation.
  expect(answers.slice(1)).toEqual([failure, displayError('error_invalid_resources_received')])
  // The missing id has to be noticed before anything is sent.
  expect(phone.service.requests).toEqual([])
})
