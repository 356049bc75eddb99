/*
 * Follows virtual dates from the proposal to their end and checks the list of dates, the notices
 * in the conversation and the toasts. `proposed` creates a date as Amina and returns it from the
 * state, and later steps change it by its id. Where the partner must be the one who proposed, the
 * date is placed directly in the service. The failure table compares complete lists of actions, so
 * an additional toast would make a case fail.
 */
import type {Message} from '#/core/model/conversation'
import {Utilisateur} from '#/core/model/member'
import {getMessagesSuccess} from '#/core/store/actions/messages'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {
  createVirtualdate,
  createVirtualdateAttempt,
  createVirtualdateFail,
  getVirtualdate,
  getVirtualdateAttempt,
  getVirtualdateFail,
  updateVirtualdate,
  updateVirtualdateAttempt,
  updateVirtualdateFail,
  updateVirtualdateSuccess,
} from '#/core/store/actions/virtualDates'
import {type Phone, signedIn} from '#/core/testing/phone'

const [AMINA, KARIM] = [2001, 3001]

const UPDATE = 'PUT /api/v3k8s/updateVirtualDate'

/** A conversation whose last message was a voice message from Karim. */
const lastWord: Message = {
  id: 12,
  subject: 'Message vocal',
  update: '2026-01-02 10:00:00',
  unreadMessage: 0,
  isSuper: false,
  isNotInteract: false,
  isNotReply: false,
  user: new Utilisateur({uuid: KARIM}),
  options: {uuid: 'last', voice_uuid: 'v', voice_length: '00:07'},
}

async function proposed(phone: Phone) {
  await phone.answersTo(createVirtualdate(KARIM))
  // The list in the state is read instead of the reply, which also shows that a new proposal is
  // stored there.
  const [date] = phone.state.virtualdate.data ?? []
  return date!
}

test('a proposal is kept until the date is over', async () => {
  const phone = await signedIn('amina')
  const {id, thread} = await proposed(phone)
  expect(phone.state.showMessage).toMatchObject({type: 'success', message: 'your_invitation_sent'})

  const accepted = await phone.answersTo(updateVirtualdate(id, '1'))
  expect(phone.state.virtualdate.data).toMatchObject([{id, thread, status: 'accepted'}])
  // After the attempt and the success there is only the toast: "accepted" isn't an end, so no
  // notice is added.
  expect(accepted.slice(2)).toEqual([displaySuccess('settings_updated')])

  // Loading the list again must not drop a date that is accepted but not over.
  await phone.answersTo(getVirtualdate())
  expect(phone.state.virtualdate.data).toMatchObject([{id}])
  // Status 2 finishes the date, and the state then no longer lists it.
  await phone.answersTo(updateVirtualdate(id, '2'))
  expect(phone.state.virtualdate.data).toEqual([])
})

const own = {virtualdate_from: AMINA}

// The status sent is a number as text, and the outcome is the word the service answers with: 0
// gives "refused", -1 "cancel" and 2 "finish". Only the cancelled one also says who ended it.
test.each([
  ['0', {virtualdate: 'refused', ...own}],
  ['-1', {virtualdate: 'cancel', ...own, virtualdate_endedby: AMINA}],
  ['2', {virtualdate: 'finish', ...own}],
])('a date that ends by %s adds a notice to the conversation', async (status, outcome) => {
  const phone = await signedIn('amina')
  // The conversation must be in the store first, because the notice borrows its text and options
  // from the last message there.
  phone.dispatch(getMessagesSuccess({messages: [lastWord], linkable: true}))
  const {id, thread} = await proposed(phone)
  await phone.answersTo(updateVirtualdate(id, status))
  const line = {threadId: thread, from: AMINA, to: KARIM, body: 'Message vocal', isRead: false}
  expect(phone.state.messageSent).toMatchObject({isFetching: false, data: line})
  // The ids `uuid` and `voice_uuid` of the last message are gone, while `voice_length` stays
  // beside the outcome.
  expect(phone.state.messageSent.data).toHaveProperty('options', {voice_length: '00:07', ...outcome})
})

test('a date that the partner had proposed adds its notice in the partner’s name', async () => {
  const phone = await signedIn('karim')
  const from = phone.service.member(AMINA)
  const now = Date.now()
  const thread = phone.service.world.conversations.open(AMINA, KARIM).id
  // Karim is signed in on this phone, so Amina's proposal is put into the service's world by hand.
  phone.service.world.dates.push({id: 7, from: AMINA, to: KARIM, thread, status: 'created', created: now, updated: now})
  await phone.answersTo(updateVirtualdate(7, '0'))
  // No conversation was loaded into the store, so the body is empty and the options hold nothing
  // but the outcome. Amina appears as the sender with entity 2, the opposite of Karim's 1.
  expect(phone.state.messageDetail.newMessage).toMatchObject({
    threadId: thread,
    body: '',
    options: {virtualdate: 'refused', virtualdate_from: AMINA},
    from: {uuid: AMINA, name: from.name, entity: 2, thumbnail: ''},
  })
  // A notice in the partner's name is a received message, so nothing may be left looking as if it
  // were being sent.
  expect(phone.state.messageSent.isFetching).toBe(false)
})

// The word must be at the start. "Error: trop tard" loses its prefix and becomes an error, while
// "No Error: all is well" stays whole and is a success.
test.each([
  ['Error: trop tard', displayError('trop tard')],
  ['No Error: all is well', displaySuccess('No Error: all is well')],
])('the text "%s" of a change is shown as an error only if it is one', async (message, toast) => {
  const phone = await signedIn('amina')
  // The status "accepted" adds no notice, so the toast is the last action and can be found with
  // `at(-1)`.
  const body = {data: {id: 7, status: 'accepted'}, success: {message}}
  phone.service.failNext(UPDATE, {body})
  expect((await phone.answersTo(updateVirtualdate(7, '1'))).at(-1)).toEqual(toast)
})

const refused = {error: 'invalid_profile'}

const failed = 'Error occured while fetching virtual date.'

// A refusal passes on the service's own word, and anything unreadable gives the fixed text.
// Loading the list also puts a notice for the member, while creating and changing only record the
// failure. In the last case the empty body is first stored as a success and then fails, because it
// holds no date.
test.each([
  {
    asked: getVirtualdate(),
    endpoint: 'GET /api/v3k8s/virtualDate',
    fault: refused,
    told: [getVirtualdateAttempt(), getVirtualdateFail('invalid_profile'), displayError('invalid_profile')],
  },
  {
    asked: getVirtualdate(),
    endpoint: 'GET /api/v3k8s/virtualDate',
    fault: {page: 'Bad gateway', status: 502},
    told: [getVirtualdateAttempt(), getVirtualdateFail(failed), catchError()],
  },
  {
    asked: createVirtualdate(KARIM),
    endpoint: 'POST /api/v3k8s/virtualDate',
    fault: refused,
    told: [createVirtualdateAttempt(), createVirtualdateFail('invalid_profile')],
  },
  {
    asked: updateVirtualdate(7, '1'),
    endpoint: UPDATE,
    fault: refused,
    told: [updateVirtualdateAttempt(), updateVirtualdateFail('invalid_profile')],
  },
  {
    asked: updateVirtualdate(7, '1'),
    endpoint: UPDATE,
    fault: {body: {}},
    told: [updateVirtualdateAttempt(), updateVirtualdateSuccess({}), updateVirtualdateFail(failed)],
  },
] as const)('$asked.type fails on $fault', async ({asked, endpoint, fault, told}) => {
  const phone = await signedIn('amina')
  phone.service.failNext(endpoint, fault)
  expect(await phone.answersTo(asked)).toEqual(told)
})
