/*
 * Checks what the app does when a phone number is confirmed by a code and when a face is sent for
 * verification, with a test phone whose service holds the members. `answersTo` dispatches an
 * action and gives back the actions that followed, in order, so the tests compare these lists as
 * well as the state, the storage and the service's members. The tests of a code start with
 * `codeSentTo`, because a check needs the request id that the first step left in the state. The
 * table at the end covers refused and unanswered requests.
 */
import {revertProfile, revertProfileFail} from '#/core/store/actions/blocking'
import {batchSurveyQuestion, batchSurveyQuestionError} from '#/core/store/actions/campaigns'
import {updatePhoneNumber} from '#/core/store/actions/myProfile'
import {displayError, displaySuccess} from '#/core/store/actions/notices'
import {getDeeplinkSignin, renewToken, updateSharedInfo} from '#/core/store/actions/session'
import {
  checkPhoneNumber,
  checkSmsCodeInUse,
  checkSmsCodeVerify,
  checkSmsCodeVerifyAttempt,
  checkSmsCodeVerifyError,
  checkSmsCodeVerifySuccess,
  postLiveless,
  postLivelessError,
  resendSmsCodeVerify,
  setReactivateUser,
} from '#/core/store/actions/verification'
import {NO, testFailures, toldOutcomes} from '#/core/testing/failures'
import {aPhone, type Phone, signedIn} from '#/core/testing/phone'
import type {EndpointName} from '#/service'

const NEW_NUMBER = '+33699999999'

/** The member requests a code and reads it in the message. */
async function codeSentTo(phone: Phone, number: string) {
  await phone.answersTo(checkPhoneNumber(number))
  // The id comes from the state and the code from the service, since the app itself never holds
  // the code. An empty string stands in if either is absent.
  const request = phone.state.checkPhoneNumberVerify.data?.request_id ?? ''
  return {request, code: phone.service.codeFor(number) ?? ''}
}

test('a member who changes the number confirms it by the code, and the whole app has the new one', async () => {
  const phone = await signedIn('amina')
  const {request, code} = await codeSentTo(phone, NEW_NUMBER)
  const put = await phone.answersTo(checkSmsCodeVerify(code, request, NEW_NUMBER, false, true))

  // The success comes before the number is taken over, and the new token is asked for last. The
  // slice stops after these five, so what follows `renewToken` is left open.
  expect(put.slice(0, 5)).toEqual([
    checkSmsCodeVerifyAttempt(true),
    checkSmsCodeVerifySuccess({success: {message: 'your_number_change_successfully'}}),
    updatePhoneNumber(NEW_NUMBER),
    updateSharedInfo({phoneNumber: NEW_NUMBER}),
    renewToken(),
  ])
  expect(await phone.storage.getItem('phoneNumber')).toBe(NEW_NUMBER)
  expect(phone.service.member('amina').phone).toBe(NEW_NUMBER)
})

test('a number that belongs to another member is refused', async () => {
  const phone = await signedIn('amina')
  const number = phone.service.member('karim').phone
  const {request, code} = await codeSentTo(phone, number)
  const put = await phone.answersTo(checkSmsCodeVerify(code, request, number, false, true))
  // The slice skips the attempt. `checkSmsCodeInUse` stands alone, so the reply didn't reach the
  // branch that takes over the number; the empty storage below confirms it.
  expect(put.slice(1)).toEqual([checkSmsCodeInUse({email: 'karim@velunora.test'})])
  expect(await phone.storage.getItem('phoneNumber')).toBeNull()
})

test('a number from an earlier account signs that member in', async () => {
  const phone = await aPhone()
  const {id, puk, phone: number} = phone.service.member('amina')
  const {request, code} = await codeSentTo(phone, number)
  // Without `isUpdate` the number isn't being changed, so a known number leads to a sign-in
  // instead of the refusal in the test above.
  const put = await phone.answersTo(checkSmsCodeVerify(code, request, number))
  // The account is noted before the sign-in starts. Position 0 is the attempt, and the actions of
  // the sign-in itself come after position 2.
  expect(put.slice(1, 3)).toEqual([
    setReactivateUser({id, puk, reason: 'existed'} as never),
    getDeeplinkSignin({uuid: id, secret: puk}, true),
  ])
  expect(phone.state.sharedInfo.uuid).toBe(id)
})

// The middle value is `showError`. `undefined` falls back to the default `true` and gives a toast;
// `false` gives none, but the error still reaches the state.
test.each([
  ['told', undefined, [displayError('please_enter_valid_code')]],
  ['left to the form that asked', false, []],
])('a wrong code is %s, with the time of the attempt', async (_what, showError, toasts) => {
  const phone = await aPhone()
  const {request} = await codeSentTo(phone, NEW_NUMBER)
  const put = await phone.answersTo(checkSmsCodeVerify('0000', request, NEW_NUMBER, showError))
  // The time comes from the clock, so only its form is compared, as in "2026-01-02 10:00:00".
  const time = expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)
  expect(put.slice(1)).toEqual([checkSmsCodeVerifyError('please_enter_valid_code', time), ...toasts])
})

test('a code can be sent again', async () => {
  const phone = await aPhone()
  const {request} = await codeSentTo(phone, NEW_NUMBER)
  await phone.answersTo(resendSmsCodeVerify(request))
  // The same request id must remain after resending, or the check that follows would ask about
  // another request.
  expect(phone.state.resendSmsCodeVerify.data).toMatchObject({request_id: request})
})

const karim = 3001

const hiding: EndpointName = 'POST /api/v4/profile/revert/{{uuid}}'

const face = {
  name: 'face.png',
  uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
}

test('a face that blinked verifies the profile', async () => {
  const phone = await signedIn('amina')
  // Starts from an unverified profile, so that the last expectation can only hold if the service
  // has changed it.
  phone.member.faceVerified = false
  const answers = await phone.answersTo(postLiveless({files: [face], isBlink: true}))
  expect(answers.at(-1)).toEqual(displaySuccess('your_profile_is_verified'))
  expect(phone.state.postLiveless.data).toHaveProperty('success')
  expect(phone.member.faceVerified).toBe(true)
})

// Each entry names the request and the actions expected when the service refuses it or gives no
// usable answer. The face check lists its own outcomes because they differ: a refusal also shows a
// toast, while a missing answer only puts the error into the state.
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
