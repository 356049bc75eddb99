/*
 * Checks that the success action of a survey answer contains the question and the choice next to
 * the service's reply.
 */
import {batchSurveyQuestion, batchSurveyQuestionSuccess} from '#/core/store/actions/campaigns'
import {signedIn} from '#/core/testing/phone'

test('the answer to a survey is kept with its question, for the next step', async () => {
  const phone = await signedIn('amina')
  const answers = await phone.answersTo(batchSurveyQuestion('yes', 'review_1'))
  const answer = {success: true, message: '', question: 'review_1', chosen: 'yes'}
  // The first action is the attempt; exactly one may follow it.
  expect(answers.slice(1)).toEqual([batchSurveyQuestionSuccess(answer)])
})
