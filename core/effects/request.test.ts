/*
 * Checks that a refusal without a text still ends in an action whose error asks to try again. Each
 * row pairs an action with the endpoint that is made to refuse it.
 */
import {createPaymentIntent, deleteMessages, setRevealPhoto, suspendMyAccount} from '#/core/store/actions'
import {signedIn} from '#/core/testing/phone'

const requests = [
  {asked: suspendMyAccount(), endpoint: 'POST /api/v4/account/suspend'},
  {asked: createPaymentIntent({pass: '213', referer: 'android'}), endpoint: 'POST /api/v4/payment/create-intent'},
  {asked: setRevealPhoto(2002, 'on'), endpoint: 'POST /api/v4/reveal-photo/{{uuid}}'},
  {asked: deleteMessages([{uuid: '2002', id: '1'}]), endpoint: 'DELETE /api/v4/thread'},
] as const

test.each(requests)('$asked.type, refused without a text, fails with a default text', async ({asked, endpoint}) => {
  const phone = await signedIn('amina')
  // An entry without a text and an empty list must both lead to the default text.
  for (const errors of [[{code: 12}], []]) {
    phone.service.failNext(endpoint, {status: 200, body: {errors}})
    const answers = await phone.answersTo(asked)
    expect(answers).toContainEqual(expect.objectContaining({error: expect.stringMatching(/try.again/)}))
    expect(answers.filter(({type}) => type.endsWith('_SUCCESS'))).toEqual([])
  }
})
