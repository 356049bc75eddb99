/*
 * Pins down how replies are classified: who refused, whether that is final, and what counts as
 * done. The large table sends each fault through a real request, so that `send`, `acknowledgement`
 * and the classifying functions are tested together. The smaller tests pass hand-made replies
 * straight to the functions, for cases where words, status and origin point in different
 * directions.
 */
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {Fault} from '#/service/index'
import {acknowledgement, errorAsData, isGone, isVerdict, messageOf, refuserOf, sessionRefuserOf} from './outcome'
import {RequestFactory} from './request'
import {testService} from './testing/testService'

const given = testService()

class AnyFactory extends RequestFactory {
  /** A change that needs no session. Resolves with the confirmation or the failure. */
  change() {
    // The failure is returned untouched, because `refuserOf` and `isVerdict` need the reply behind
    // it.
    return this.send(ENDPOINTS.EMAIL_CHECKER.EMAIL, {success: acknowledgement, failure: failure => failure})
  }
}

const words = {message: 'Non.'}
const errors = [words]

/**
 * Nobody has refused, so the request may have been carried out, or may be answered later.
 */
const NO_ANSWER = {refuser: undefined, isFinal: false}
const BY_SERVICE = {refuser: 'service', isFinal: true}
const BY_SOMEBODY = {refuser: 'somebody', isFinal: true}
/**
 * A refusal is final only if it has words for the member. A 403 that just says "Forbidden" repeats
 * its status and explains nothing.
 */
const WITHOUT_REASON = {refuser: 'somebody', isFinal: false}

// Neighbouring rows often differ in one detail. The same `errors` come from the service at 400 but
// are no answer at 500 or 401, and a single record counts like a list. Near the end, a good status
// isn't enough: `statusCode: 409` in the body keeps the change from counting as done.
test.each<[Fault, object]>([
  [{drop: 'request'}, NO_ANSWER],
  [{status: 504, body: {message: 'Endpoint request timed out'}}, NO_ANSWER],
  [{status: 500, body: {errors}}, NO_ANSWER],
  [{status: 429, body: words}, NO_ANSWER],
  [{status: 200, page: '<html>Welcome to our hotel</html>'}, NO_ANSWER],
  [{status: 401, body: {errors}}, NO_ANSWER],
  [{status: 400, body: {errors}}, BY_SERVICE],
  [{status: 422, body: {errors: words}}, BY_SERVICE],
  [{status: 200, body: {CONTENT: [], errors}}, BY_SERVICE],
  [{status: 400, body: {error: errors}}, BY_SERVICE],
  [{status: 400, body: words}, BY_SOMEBODY],
  [{status: 403, body: {error: 'Non.'}}, BY_SOMEBODY],
  [{status: 403, body: {error: {code: 7, ...words}}}, BY_SOMEBODY],
  [{status: 200, body: {success: false, ...words}}, BY_SOMEBODY],
  [{status: 200, body: {success: 0, ...words}}, BY_SOMEBODY],
  [{status: 403, body: {}}, WITHOUT_REASON],
  [{status: 403, body: {message: 'Forbidden'}}, WITHOUT_REASON],
  [{status: 403, body: {error: {code: 403, message: 'Forbidden'}}}, WITHOUT_REASON],
  [{status: 404, body: {message: '', error: 'Not Found'}}, WITHOUT_REASON],
  [{status: 400, body: {...words, error: 'Bad Request'}}, BY_SOMEBODY],
  [{status: 404, page: '<html>Not found</html>'}, WITHOUT_REASON],
  [{status: 204}, {isDone: true}],
  [{body: {}}, {isDone: true}],
  [{body: []}, {isDone: true}],
  [{body: {success: words, errors: []}}, {isDone: true}],
  [{body: {CONTENT: null}}, {isDone: true}],
  [{body: words}, {isDone: true}],
  [{status: 200, page: ''}, NO_ANSWER],
  [{body: [7]}, NO_ANSWER],
  [{body: {nonsense: true}}, NO_ANSWER],
  [{body: {success: false}}, NO_ANSWER],
  [{body: {error: words}}, NO_ANSWER],
  [{body: {statusCode: 409, ...words}}, NO_ANSWER],
])('%j means %j', async (fault, meaning) => {
  given.service.failNext('GET /api/v3/email-validator', fault)
  const answer = await new AnyFactory(ClientConfiguration.getInstance()).change()
  // `acknowledgement` gives undefined for a reply it can't accept, and a failed request gives an
  // error. Anything else is done, even the `{}` that stands for a 204.
  const isDone = answer !== undefined && !(answer instanceof Error)
  expect(isDone ? {isDone} : {refuser: refuserOf(answer), isFinal: isVerdict(answer)}).toEqual(meaning)
})

const reply = (status: number, data: unknown) => ({status, data, statusText: '', headers: {}})

test('the words of a service that is down are shown, and those of a server on the way are not', () => {
  // From 500 on nobody counts as having refused, so this is no verdict although `errors` has words
  // to show.
  const result = errorAsData({message: '', response: reply(503, {errors})})
  expect([messageOf(result), isVerdict(result)]).toEqual(['Non.', false])
  // Words outside of `errors` are read only if the request was denied, which a 503 doesn't do, so
  // the general message remains.
  expect(messageOf(errorAsData({message: '', response: reply(503, words)}))).toBe('error_invalid_response_object')
})

// When a session is opened or renewed, the 401 is itself the answer. Other requests may still
// succeed with a new session, so `refuserOf` gives undefined for the same reply.
test('an unknown session counts as a refusal only for requests that open, renew or end one', () => {
  expect(sessionRefuserOf(reply(401, {errors}))).toBe('service')
  expect(sessionRefuserOf(reply(401, {}))).toBe('somebody')
  expect(sessionRefuserOf(reply(401, {error: {code: 401, ...words}}))).toBe('somebody')
  expect(refuserOf(reply(401, {errors}))).toBeUndefined()
})

// The service shows itself by `errors`, or by a `statusCode` equal to the status. A message alone,
// an `error` record or a page may come from a server on the way.
test.each([
  [{errors}, true],
  [{statusCode: 404, ...words}, true],
  [words, false],
  [{error: {code: 404, ...words}}, false],
  ['<html>Not found</html>', false],
])('a 404 with %j tells whether an account is closed: %j', (data, expected) => {
  expect(isGone(reply(404, data))).toBe(expected)
})
