import type {Action} from 'redux'
import {ActionTypesStates} from '#/core/config/constants'
import {catchError, displayError, displayTryAgain} from '#/core/store/actions/notices'
import type {EndpointName} from '#/service/index'
import {signedIn} from './phone'

/** The service's text in a refusal. */
export const NO = 'error_try_again'

interface FailingRequest {
  asked: Action
  endpoint: EndpointName
  /** The actions after the attempt if the service refuses … */
  refused: Action[]
  /** … and if its answer is empty. */
  unanswered: Action[]
}

/**
 * A refusal stores the service's text and shows it as a toast. An empty answer stores a text of our own, without a
 * toast.
 */
export const usualOutcomes = (failure: (error: string) => Action, text: string) => ({
  refused: [failure(NO), displayError(NO)],
  unanswered: [failure(text), catchError()],
})

/** Here an empty answer shows a toast as well. */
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
