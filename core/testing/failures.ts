import type {Action} from 'redux'
import {ActionTypesStates} from '#/core/config/constants'
import {catchError, displayError, displayTryAgain} from '#/core/store/actions/notices'
import type {EndpointName} from '#/service/index'
import {signedIn} from './phone'

/** The service's words in a refusal. */
export const NO = 'error_try_again'

interface FailingRequest {
  asked: Action
  endpoint: EndpointName
  /** What is put after the attempt when the service says no … */
  refused: Action[]
  /** … and when it answers with nothing at all. */
  unanswered: Action[]
}

/** A refusal is told in the service's words, in a toast too; for no answer there is a text of our own, which nobody sees. */
export const usualOutcomes = (failure: (error: string) => Action, text: string) => ({
  refused: [failure(NO), displayError(NO)],
  unanswered: [failure(text), catchError()],
})

/** For no answer there is a toast as well. */
export const toldOutcomes = (failure: (error: string) => Action, text: string) => ({
  refused: [failure(NO), displayError(NO)],
  unanswered: [failure(text), displayTryAgain(), catchError()],
})

export const testFailures = (handle: string, requests: FailingRequest[]) =>
  test.each(requests)('$asked.type fails', async ({asked, endpoint, refused, unanswered}) => {
    const phone = await signedIn(handle)
    const outcomes = async () =>
      (await phone.answersTo(asked)).filter(({type}) => !type.endsWith(ActionTypesStates.ATTEMPT))
    phone.service.failNext(endpoint, {error: NO})
    expect(await outcomes()).toEqual(refused)
    phone.service.failNext(endpoint, {status: 200})
    expect(await outcomes()).toEqual(unanswered)
  })
