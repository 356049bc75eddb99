import {removeUserFromDiscovery} from '#/core/store/actions/discovery'
import {
  getContactRequestsSuccess,
  removeContactRequest,
  removeHighlightedInvitation,
  removeRefusedContactRequest,
  revertProfile,
  revertProfileAttempt,
  revertProfileFail,
  revertProfileSuccess,
} from '#/core/store/actions/invitations'
import {deleteMessagesSuccess, getMessagesSuccess} from '#/core/store/actions/messages'
import {getMyProfile, postLiveless, postLivelessError} from '#/core/store/actions/myProfile'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {removeNotificationByUuid} from '#/core/store/actions/notifications'
import {resetSharedInfo} from '#/core/store/actions/session'
import {removeBlockByUuid} from '#/core/store/actions/settings'
import {
  batchSurveyQuestion,
  batchSurveyQuestionError,
  batchSurveyQuestionSuccess,
} from '#/core/store/actions/statistics'
import {NO, testFailures, toldOutcomes} from '#/core/testing/failures'
import {signedIn} from '#/core/testing/phone'
import type {EndpointName} from '#/service/index'

const [amina, karim, youssef] = [2001, 3001, 3002]
const hiding: EndpointName = 'POST /api/v4/profile/revert/{{uuid}}'

const leavesAllLists = (uuid: number) => [
  removeNotificationByUuid(uuid),
  removeContactRequest(uuid),
  removeRefusedContactRequest(uuid),
  removeBlockByUuid(uuid),
  removeUserFromDiscovery(uuid),
  removeHighlightedInvitation(uuid),
]

describe('a member whom another one hides', () => {
  const result = {message: 'avoid_contact_success'}

  test('leaves the conversations', async () => {
    const phone = await signedIn('amina')
    phone.dispatch(getMessagesSuccess(await phone.client.getMessages({start: 0})))
    const threads = () => phone.state.messages.data ?? []
    const {id} = threads().find(({user}) => user.uuid === karim)!

    const answers = await phone.answersTo(revertProfile(karim, id))
    const followUps = answers.filter(({type}) => !/^GET_MYPROFILE_|UPDATE_SHARED_INFO/.test(type))
    expect(followUps).toEqual([
      revertProfileAttempt(),
      revertProfileSuccess({result, uuid: karim, threadId: id}),
      getMyProfile(amina),
      ...leavesAllLists(karim),
      deleteMessagesSuccess([{uuid: String(karim), id: String(id)}], {success: true}),
      displaySuccess('avoid_contact_success'),
    ])
    expect(threads().some(({user}) => user.uuid === karim)).toBe(false)
    expect(phone.member.hidden).toContain(karim)
  })

  test('leaves the invitations, before it is known whose they are', async () => {
    const phone = await signedIn('amina')
    const invitations = await phone.client.getContactRequests(0, 2)
    phone.dispatch(getContactRequestsSuccess(invitations as never[], ''))
    phone.dispatch(resetSharedInfo())
    expect(await phone.answersTo(revertProfile(youssef))).toEqual([
      revertProfileAttempt(),
      revertProfileSuccess({result, uuid: youssef}),
      ...leavesAllLists(youssef),
      displaySuccess('avoid_contact_success'),
    ])
    const senders = phone.state.contactRequests.data!.map(({from}) => from?.uuid)
    expect(senders).not.toContain(youssef)
    expect(senders).toHaveLength((invitations as never[]).length - 1)
  })

  test('is told to have failed also when the service gives no reason', async () => {
    const phone = await signedIn('amina')
    phone.service.failNext(hiding, {error: ''})
    const failed = revertProfileFail('Error occured while revert profile')
    expect(await phone.answersTo(revertProfile(karim))).toEqual([
      revertProfileAttempt(),
      failed,
      displayError('error_try_again'),
    ])
  })
})

const face = {
  name: 'face.png',
  uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
}

test('a face that blinked verifies the profile', async () => {
  const phone = await signedIn('amina')
  phone.member.faceVerified = false
  const answers = await phone.answersTo(postLiveless({files: [face], isBlink: true}))
  expect(answers.at(-1)).toEqual(displaySuccess('your_profile_is_verified'))
  expect(phone.state.postLiveless.data).toHaveProperty('success')
  expect(phone.member.faceVerified).toBe(true)
})

test('the answer to a survey is kept with its question, for what follows it', async () => {
  const phone = await signedIn('amina')
  const answers = await phone.answersTo(batchSurveyQuestion('yes', 'review_1'))
  const answer = {success: true, message: '', question: 'review_1', chosen: 'yes'}
  expect(answers.slice(1)).toEqual([batchSurveyQuestionSuccess(answer)])
})

testFailures('amina', [
  {
    asked: revertProfile(karim),
    endpoint: hiding,
    ...toldOutcomes(revertProfileFail, 'Error occured while revert profile'),
  },
  {
    asked: postLiveless({files: [face], isBlink: true}),
    endpoint: 'POST /api/v3/face-verify',
    refused: [postLivelessError(NO), displayError(NO)],
    unanswered: [postLivelessError('Error in loading liveless...!!!')],
  },
  {
    asked: batchSurveyQuestion('no', 'review_1'),
    endpoint: 'POST /api/v4/batch-survey',
    ...toldOutcomes(batchSurveyQuestionError, 'Has error Batch Survey'),
  },
])
