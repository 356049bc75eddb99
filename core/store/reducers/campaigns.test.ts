/*
 * Checks what the campaign reducers store when an answer has no content.
 */
import {
  postCampaignLogsAttempt,
  postCampaignLogsFail,
  postCampaignLogsSuccess,
  sendFirebaseClickEventSuccess,
} from '#/core/store/actions/campaigns'
import {stateAfter} from '#/core/testing/stateAfter'

test('a report that the service answers without content has no result', () => {
  expect(stateAfter(postCampaignLogsFail('no answer'), postCampaignLogsSuccess()).campaignLogs).toEqual({
    isFetching: false,
    data: null,
    error: '',
  })
  // The attempt action brings its own flag, so an attempt can leave isFetching false.
  expect(stateAfter(postCampaignLogsAttempt(false)).campaignLogs.isFetching).toBe(false)
  // The shared request reducer stores the missing payload as undefined, whereas campaignLogs stays
  // null.
  expect(stateAfter(sendFirebaseClickEventSuccess()).firebaseClickEvent.data).toBeUndefined()
})
