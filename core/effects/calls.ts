/*
 * Asks the service for permission to call a member, or to accept or withdraw such a permission,
 * and reports the outcome to the store. The `confirm` step looks up the current permission and
 * judges from it whether the requested change has taken place.
 */
import {isFailure} from '#/core/api/outcome'
import {CallRequestState} from '#/core/model/call'
import {CallTypes, requestCallAttempt, requestCallError, requestCallSuccess} from '#/core/store/actions/calls'
import {sameId} from '#/core/store/collections'
import {request, toldFailure} from './request'
import {inOrder} from './watching'

/** Only the permission to call: the call screen handles the calls themselves. */
export function* callPermissionSaga() {
  yield* inOrder(
    CallTypes.REQUEST_CALL,
    request({
      attempt: () => requestCallAttempt(),
      ask: (client, {toUserId, data}) => client.requestCall({toUserId, data}),
      async confirm(client, {toUserId, data}, {before}) {
        const permissions = await client.getCanSendMessage(toUserId)
        // Without readable permissions the outcome stays unconfirmed.
        if (isFailure(permissions) || !permissions.audio_call) return undefined
        const {status, request_by} = permissions.audio_call
        // What proves each request. For `ask`, a status other than 'none' isn't enough: the other
        // member may have asked meanwhile, so `request_by` must be the member's own uuid, taken
        // from the state before the request.
        const isDone = {
          [CallRequestState.ask]: status !== 'none' && sameId(request_by, before.sharedInfo.uuid),
          [CallRequestState.accept]: status === 'accepted',
          [CallRequestState.withdraw]: status === 'none',
        }
        // A `data.state` outside these three finds no entry and therefore confirms nothing.
        return isDone[data.state] && {success: true}
      },
      // A permission for one call isn't the one for all.
      subject: ({toUserId, data}) => JSON.stringify([toUserId, data]),
      success: reply => requestCallSuccess(reply),
      ...toldFailure(requestCallError, 'Error occured while requesting the permission to call'),
    }),
  )
}
