/*
 * Turns the permission to call between two members into a notice and a dialog, and sends the
 * member's answers to the service. The permission comes in through `canSend` and is reduced to a
 * standing, which decides the notice; the parent holds which dialog is open, and
 * `setShowCallRequest` changes it. An answer goes through `send`, and on success a message is
 * added, the permission reloaded and the dialog closed. Hiding a notice is a separate request that
 * also ends in a reload, so what is shown follows the service and not a local flag.
 */
import dayjs from 'dayjs'
import {memo, useEffect, useEffectEvent, useRef} from 'react'
import {useAppSelector, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {type CallRequest, CallRequestState, EHiddenNotice} from '#/core/model/call'
import {type MemberFields, Utilisateur} from '#/core/model/member'
import {requestCall} from '#/core/store/actions/calls'
import {type CanSendPermission, getCanSendMessage, sendMessageXmppSuccess} from '#/core/store/actions/messages'
import {displayTryAgain} from '#/core/store/actions/notices'
import {useUpdateNoticeCall} from '../callRequests'
import {withMicrophone} from '../placeCall'
import {
  CallReceiveFirstModal,
  CallReceiveModal,
  CallRequestCancelModal,
  CallRequestModal,
  CallRequestRefusedModal,
} from './modals'
import {
  CallReceiveAccepted,
  CallReceiveRefused,
  CallRequestAccepted,
  CallRequestDeactivated,
  CallRequestPending,
  CallRequestReactivated,
  CallRequestRefused,
} from './notices'
import {EShowCallRequestModal, isFirstRequest, noticeOf, standingOf} from './permissionRules'

interface CallRequestControllerProps {
  you: MemberFields
  canSend: CanSendPermission
  showCallRequestModal?: EShowCallRequestModal
  setShowCallRequest: (modal?: EShowCallRequestModal) => void
  /** Another dialog or screen is open, so the partner's request waits. */
  isCovered: boolean
  onShowOptions: () => void
}

/**
 * The dialogs in which two members agree to call each other, and the notice about it at the top of the conversation.
 */
export const CallRequestController = memo(function CallRequestController(props: CallRequestControllerProps) {
  const {you, canSend, showCallRequestModal: shown, setShowCallRequest, isCovered, onShowOptions} = props
  const dispatch = useDispatch()
  const ownId = useAppSelector(state => state.sharedInfo.uuid)
  // Must be a number, because `reload` compares it with the active chat by `===`.
  const toUserId = Number(you.uuid)
  const standing = standingOf(canSend.audioCall, ownId, toUserId)
  const onDismiss = () => setShowCallRequest()
  /** The answer may come after the member has opened another conversation, whose permissions must stay. */
  const reload = () => NavigationService.getActiveChat() === toUserId && dispatch(getCanSendMessage(toUserId))
  const tellFailure = () => dispatch(displayTryAgain())

  // The dialog from which the last request was sent. `onSuccess` reads it instead of `shown`,
  // which may have changed while the request was under way.
  const sentFrom = useRef(shown)
  // A ref, not state, so that a second press is stopped even before the next render.
  const isSending = useRef(false)
  const notices = useUpdateNoticeCall()
  const isLoading = useAppSelector(state => state.requestedCall.isFetching)
  const request = useRequestOutcome('requestedCall', {
    onSuccess() {
      isSending.current = false
      const {uuid, thumbnail, entity, name, isHijab, email} = you
      const from = new Utilisateur({uuid, thumbnail, entity, name, isHijab, email})
      // Asking gives the status 'pending'. From the other dialogs the dialog's own name is the
      // status: a request sent from 'cancel' gives 'cancel'.
      const status = sentFrom.current === EShowCallRequestModal.request ? 'pending' : sentFrom.current
      dispatch(sendMessageXmppSuccess({from, update: dayjs().format('YYYY-MM-DD HH:mm:ss'), callState: {status}}, true))
      reload()
      onDismiss()
    },
    onFailure() {
      // The dialog stays open after a failure, so without this reset the member's next press would
      // be ignored.
      isSending.current = false
      // The service may have refused it because an earlier answer has arrived after all.
      reload()
    },
  })

  function send(data: CallRequest) {
    // The service would refuse the request of a second press, and the member would see an error.
    if (isSending.current) return
    isSending.current = true
    sentFrom.current = shown
    request(requestCall(toUserId, data))
  }
  // Nothing is sent unless `withMicrophone` runs the callback. Accepting for good sends the state
  // alone; with 1 the data also holds `times: 1`.
  const acceptRequestAndPermisison = (times?: 1) =>
    withMicrophone(() => send({state: CallRequestState.accept, ...(times && {times})}))
  // The promise settles even if the member has left the conversation meanwhile: a failure is then
  // still told, while `reload` does nothing because another chat, or none, is active.
  const onCloseNotice = (type: EHiddenNotice) => {
    notices.mutateAsync({toUserId, data: {type}}).then(reload, tellFailure)
  }

  // A refusal doesn't go through `send`. Hiding the pending notice is what refuses the request.
  // The dialog closes at once, without waiting for the answer.
  function onRefuse() {
    onDismiss()
    onCloseNotice(EHiddenNotice.STATUS_PENDING)
  }

  // Lets the effects below call the latest `setShowCallRequest` without running again whenever the
  // parent passes a new function.
  const show = useEffectEvent(setShowCallRequest)
  const hasShownFirst = useRef(false)
  const isFirstDue = isFirstRequest(standing) && !isCovered
  // If the screen is covered when the request arrives, the effect runs again once it is uncovered.
  // The ref limits this to one opening per mount; later requests are reached from the call button.
  useEffect(() => {
    if (!isFirstDue || hasShownFirst.current) return
    hasShownFirst.current = true
    show(EShowCallRequestModal.receive_first)
  }, [isFirstDue])

  // The dialog closes when the request is withdrawn.
  const isUnasked = standing.status === 'none'
  // Runs at mount and when the status turns to or from 'none'. A dialog for asking that is opened
  // later, while the status is still 'none', therefore stays open.
  useEffect(() => {
    if (isUnasked) show()
  }, [isUnasked])

  function renderNotice() {
    const opening = (modal: EShowCallRequestModal) => () => setShowCallRequest(modal)
    switch (noticeOf(standing)) {
      case 'pending':
        return <CallRequestPending onShowCancelModal={opening('cancel')} />
      case 'reactivated':
        return <CallRequestReactivated onCloseNotice={onCloseNotice} />
      case 'requestAccepted':
        return <CallRequestAccepted onShowChatOption={onShowOptions} onCloseNotice={onCloseNotice} />
      case 'receiveAccepted':
        return <CallReceiveAccepted onShowChatOption={onShowOptions} onCloseNotice={onCloseNotice} />
      case 'requestRefused':
        return <CallRequestRefused onShowModal={opening('refused')} onCloseNotice={onCloseNotice} />
      case 'receiveRefused':
        return <CallReceiveRefused you={you} openRequestModal={opening('request')} onCloseNotice={onCloseNotice} />
      case 'deactivated':
        return <CallRequestDeactivated onCloseNotice={onCloseNotice} />
      default:
        return null
    }
  }

  // `shown` holds a single name, so no two dialogs are visible together. The dialog for a first
  // request replaces `onDismiss` after the spread, so closing it counts as a refusal.
  const modal = (name: EShowCallRequestModal) => ({visible: shown === name, you, onDismiss})
  return (
    <>
      {renderNotice()}
      <CallRequestModal
        {...modal('request')}
        isLoading={isLoading}
        onSubmit={() => send({state: CallRequestState.ask})}
      />
      <CallRequestCancelModal
        {...modal('cancel')}
        isLoading={isLoading}
        onSubmit={() => send({state: CallRequestState.withdraw})}
      />
      <CallRequestRefusedModal {...modal('refused')} />
      <CallReceiveFirstModal
        {...modal('receive_first')}
        onDismiss={onRefuse}
        onRefuse={onRefuse}
        onAcceptAll={() => acceptRequestAndPermisison()}
        onAcceptOne={() => acceptRequestAndPermisison(1)}
      />
      <CallReceiveModal {...modal('receive')} onAccept={() => acceptRequestAndPermisison()} />
    </>
  )
})
