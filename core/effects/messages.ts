/*
 * Turns the actions for conversations, service messages, reports, photo reveals and suggestions
 * into service calls, and the replies into store updates and toasts. `messageSaga` and
 * `chatInspirationSaga` register a watcher for each action type, and `request` takes the steps of
 * one call as callbacks: `attempt`, then `ask`, then one of the outcomes. Where a change has a
 * `confirm`, that step finds out what became of it when the answer was lost. The outcomes return
 * actions, of which undefined stands for none, or run as generators when their steps must follow
 * one another.
 */
import {call, put, select} from 'typed-redux-saga'
import {isFailure} from '#/core/api/outcome'
import type {CanSendReply} from '#/core/model/permissions'
import {isNo, section} from '#/core/model/record'
import {inbox} from '#/core/realtime/incoming/inbox'
import {threadChanges} from '#/core/realtime/incoming/partners'
import {localId} from '#/core/realtime/outgoing/localId'
import {
  type ChatAnswer,
  updateRealTimeContactRequest,
  updateRealTimeHighlightedInvitations,
} from '#/core/store/actions/invitations'
import {
  type CanSendPermission,
  ChatInspirationActionsTypes,
  deleteMessagesAttempt,
  deleteMessagesError,
  deleteMessagesSuccess,
  deleteServiceMessageAttempt,
  deleteServiceMessageError,
  deleteServiceMessageSuccess,
  getInspirationMsgAttempt,
  getInspirationMsgSuccess,
  getMessagesAttempt,
  getMessagesError,
  getMessagesSuccess,
  getServiceMessageSuccess,
  MessageActionsTypes,
  readServiceMessageAttempt,
  readServiceMessageError,
  readServiceMessageSuccess,
  refreshMessageDetail,
  reportMessageAttempt,
  reportMessageError,
  reportMessageSuccess,
  reportVoiceMessageAttempt,
  reportVoiceMessageError,
  reportVoiceMessageSuccess,
  sendMessageAttempt,
  sendMessageError,
  sendMessageSuccess,
  setCanSendMessage,
  setInspirationMsgAttempt,
  setInspirationMsgSuccess,
  setRevealPhotoAttempt,
  setRevealPhotoFail,
  setRevealPhotoSuccess,
} from '#/core/store/actions/messages'
import {catchError, displayError, displaySuccess, displayTryAgain} from '#/core/store/actions/notices'
import {updateStatistic} from '#/core/store/actions/notifications'
import {renewToken} from '#/core/store/actions/session'
import {type Id, sameId} from '#/core/store/collections'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {loadConversation, refreshQuietly} from './conversation'
import {REPORTED, reloadPermissions, sentAgain, shutOut, withBlock} from './parting'
import {apiError, type Client, carryOut, request, successToast, toldFailure} from './request'
import {type ActionOf, every, inOrder, latest} from './watching'

/**
 * Either of these makes a list of service messages that is still being loaded outdated, because it
 * may have been read before the change.
 */
const {DEL_SERVICE_MESSAGE_SUCCESS, READ_SERVICE_MESSAGE_SUCCESS} = MessageActionsTypes

const MAN = 1
const DATABASE_ERROR = 'error_while_updating_database'
const LIST_FAILED = 'Error ocured while fetching list threads'
const DELETE_FAILED = 'Have error while delete messages, please try again!'
const REPORT_FAILED = 'Have error while report message, please try again!'
const VOICE_REPORT_FAILED = 'Have error while report voice message, please try again!'

/**
 * A message between two members answers the invitation between them. A woman's list only holds invitations that wait for
 * her answer, and there are no messages before it.
 */
export function* updateRealTimeInvitation({uuid, typeMessage}: ChatAnswer) {
  // `entity` is compared as a number, so a stored '1' counts like 1.
  const isMan = yield* select(({sharedInfo}: RootState) => Number(sharedInfo.entity) === MAN)
  // For a man who answers '3001' the type goes along with the number 3001. For a woman only the
  // number does, and both lists get the same answer.
  const answer = {uuid: Number(uuid), typeMessage: isMan ? typeMessage : undefined}
  yield* put(updateRealTimeHighlightedInvitations(answer))
  yield* put(updateRealTimeContactRequest(answer))
}

/** Leaves out what the reply doesn't mention. */
function permissionsOf(uuid: Id, reply: CanSendReply): CanSendPermission {
  // A spread of undefined adds no keys: a reply with just `voice: {can: true, message: 'ok'}`
  // gives `voice` and `voiceMessage`, but no `ephemeral` or `audioCall`. `forceApi`, `emailOk` and
  // `canReport` are set in any case, and the last two become false when the reply lacks them.
  const {xmpp, ephemeral, virtualdate, voice, blur_avatar, insults_word_experiment_id, audio_call} = reply
  // `force_api` is taken out first, since the other fields of `xmpp` are copied under their own
  // names.
  const {force_api, ...general} = xmpp ?? {}
  return {
    uuid,
    ...general,
    forceApi: force_api,
    ...(ephemeral && {ephemeral: Boolean(ephemeral.can_send), ephemeralMessage: ephemeral.message || ''}),
    ...(virtualdate && {canVirtualdate: virtualdate.can, canVirtualdateMsg: virtualdate.message}),
    ...(voice && {voice: voice.can, voiceMessage: voice.message}),
    ...(blur_avatar && {canBlurAvatar: blur_avatar.can, blurAvatarState: blur_avatar.message}),
    ...(insults_word_experiment_id && {insultsWordExperimentId: insults_word_experiment_id}),
    ...(audio_call && {audioCall: audio_call}),
    emailOk: Boolean(reply.email_ok),
    canReport: Boolean(reply.can_report),
  }
}

/**
 * The last argument is the member to block, or a falsy value if the report comes without a block.
 * Both `ask` and `confirm` use this function, so a repeated report carries the same block as the
 * first.
 */
const report = (client: Client, {threadId, params}: ActionOf<typeof MessageActionsTypes.REPORT_MESSAGE>) =>
  withBlock(client, client.reportMessage(threadId, params), params.blacklist && params.to)

/**
 * Does the same as `report`, but the parameters for the block and the member have other names
 * here.
 */
const reportVoice = (client: Client, {params}: ActionOf<typeof MessageActionsTypes.REPORT_VOICE_MESSAGE>) =>
  withBlock(client, client.reportVoiceMessage(params), params.is_block && params.id_to)

/** Doesn't send messages: the real-time layer does. */
export function* messageSaga() {
  yield* latest(
    MessageActionsTypes.GET_MESSAGES,
    request({
      attempt: () => getMessagesAttempt(true),
      // `filter` is left out of the query when the action has none. The default of `start` counts
      // for the request alone: `success` reads `start` without one, so it may pass on undefined.
      ask: (client, {start = 0, filter}) => client.getMessages({start, ...(filter && {filter})}),
      outdatedBy: threadChanges,
      success: (reply, {start, filter}) => getMessagesSuccess(reply, start, filter),
      nothing: () => getMessagesError(LIST_FAILED),
      // The list gets its error first, then the failure itself is reported, for example as 401
      // with the service's text. No toast is asked for here.
      exception: failure => [getMessagesError(LIST_FAILED), apiError(failure), catchError()],
    }),
  )
  yield* latest(MessageActionsTypes.GET_MESSAGE_DETAIL, loadConversation)
  yield* latest(MessageActionsTypes.REFRESH_MESSAGE_DETAIL, refreshQuietly)
  yield* latest(
    MessageActionsTypes.GET_CAN_SEND_MESSAGE,
    request({
      ask: (client, {uuid}) => client.getCanSendMessage(uuid),
      // A reply without `xmpp` says nothing about writing to the partner. It goes to `nothing`,
      // which leaves the permissions in the store as they are.
      accepts: reply => reply.xmpp,
      // The permissions are stored before the token is renewed, which happens only if this reply
      // asks for it.
      success: (reply, {uuid}) => [
        setCanSendMessage(permissionsOf(uuid, reply)),
        reply.should_reset_token ? renewToken() : undefined,
      ],
      nothing: () => undefined,
      exception: failure => [apiError(failure), catchError()],
    }),
  )

  yield* every(
    MessageActionsTypes.DELETE_MESSAGES,
    request({
      attempt: () => deleteMessagesAttempt(true),
      *ask(client, {ids}) {
        // Taken before the request goes out, so that the deletion is noted with the place it had
        // when the member asked for it, and not with a later one from when the reply came.
        const place = localId()
        const reply = yield* call([client, 'deleteMessages'], ids)
        // A refusal concerns the whole request, so then no partner is noted and the conversations
        // stay. Otherwise each partner is noted with the same place, before `success` takes the
        // conversations off the list.
        if (!isFailure(reply)) for (const {uuid} of ids) inbox().noteDeletion(Number(uuid), place)
        return reply
      },
      success: (reply, {ids}) => [
        deleteMessagesSuccess(ids, reply),
        updateStatistic('message', false, Number(ids[0]?.id)),
        displaySuccess('success_thread_removed'),
      ],
      ...toldFailure(deleteMessagesError, DELETE_FAILED),
    }),
  )
  yield* inOrder(
    MessageActionsTypes.REPORT_MESSAGE,
    request({
      attempt: () => reportMessageAttempt(true),
      ask: report,
      // There is no list of reports to look into, so a report whose answer was lost is made once
      // more, and `sentAgain` judges the second reply.
      confirm: (client, asked) => sentAgain(report(client, asked)),
      *success(reply, {params}) {
        // The report is stored and the toast asked for before the partner is shut out, and the
        // latter only happens if the member also chose to block. A plain report leaves the
        // conversation alone.
        yield* carryOut([reportMessageSuccess(reply), successToast(reply, REPORTED)])
        if (params.blacklist) yield* shutOut(Number(params.to))
      },
      ...toldFailure(reportMessageError, REPORT_FAILED),
    }),
  )
  yield* inOrder(
    MessageActionsTypes.REPORT_VOICE_MESSAGE,
    request({
      attempt: () => reportVoiceMessageAttempt(true),
      ask: reportVoice,
      confirm: (client, asked) => sentAgain(reportVoice(client, asked)),
      *success(reply, {params}) {
        yield* carryOut([
          reportVoiceMessageSuccess(reply),
          successToast(reply, 'your_report_voice_successful_submited'),
        ])
        // As for a written message, shutting the partner out comes last and depends on the block,
        // here `is_block`.
        if (params.is_block) yield* shutOut(Number(params.id_to))
      },
      ...toldFailure(reportVoiceMessageError, VOICE_REPORT_FAILED),
    }),
    {passesHanging: true},
  )

  yield* latest(
    MessageActionsTypes.GET_SERVICE_MESSAGES,
    request({
      ask: (client, {serviceType}) => client.getServiceMessage(serviceType),
      outdatedBy: [DEL_SERVICE_MESSAGE_SUCCESS, READ_SERVICE_MESSAGE_SUCCESS],
      success: messages => getServiceMessageSuccess(messages),
      // A reply that can't be used leaves the service messages as they were, without an error.
      nothing: () => undefined,
      exception: () => catchError(),
    }),
  )
  yield* every(
    MessageActionsTypes.DEL_SERVICE_MESSAGE,
    request({
      attempt: () => deleteServiceMessageAttempt(),
      ask: (client, {id, serviceType}) => client.deleteServiceMessage(id, serviceType),
      // The message itself tells what happened: if it is no longer in the list, the deletion has
      // worked. The result is then shaped like a reply of the service, because `success` looks
      // into `CONTENT`. If the message is still there the result is false, and if the list can't
      // be loaded that failure is handed on.
      async confirm(client, {id, serviceType}) {
        const messages = await client.getServiceMessage(serviceType)
        if (isFailure(messages)) return messages
        // Ids are compared with `sameId` and not with `===`, as the two sides come from different
        // places, the reply and the action.
        return !messages.some(message => sameId(message.id, id)) && {CONTENT: {success: true}}
      },
      subject: ({id}) => id,
      // A reply that counts as a success can still say no in `CONTENT.success`. Then the message
      // must not be removed from the store, and the member is told of the error.
      success: ({CONTENT}, {id}) =>
        isNo(CONTENT?.success)
          ? [deleteServiceMessageError(DATABASE_ERROR), displayError(DATABASE_ERROR)]
          : [deleteServiceMessageSuccess({...CONTENT, id}), displaySuccess('message_service_deleted')],
      // The store keeps the English text, while the toast gets the key
      // `error_while_updating_database`.
      exception: () => [deleteServiceMessageError(DELETE_FAILED), displayError(DATABASE_ERROR), catchError()],
    }),
  )
  yield* every(
    MessageActionsTypes.READ_SERVICE_MESSAGE,
    request({
      attempt: () => readServiceMessageAttempt(),
      ask: (client, {id, serviceType}) => client.readServiceMessage(id, serviceType),
      // `id` comes after the spread, so the id that was asked for wins over one in `CONTENT`.
      success: ({CONTENT}, {id}) => readServiceMessageSuccess({...CONTENT, id}),
      nothing: () => readServiceMessageError(DATABASE_ERROR),
      exception: () => [readServiceMessageError('Have error while read messages!'), catchError()],
    }),
  )

  yield* inOrder(
    MessageActionsTypes.SET_REVEAL_PHOTO,
    request({
      // Changing the setting also puts a notice into the conversation, so two attempts begin here.
      // Both must be ended: `refusal` and `exception` therefore report an error for the photo and
      // one for the message.
      attempt: () => [setRevealPhotoAttempt(), sendMessageAttempt(true)],
      ask: (client, {uuid, state}) => client.revealPhoto(uuid, state),
      // Has three results: undefined if the permissions can't tell, false if the service still has
      // the other state, and an empty reply if the state is the wanted one. That empty reply has
      // no `message`, so `success` then takes the way that reloads the conversation.
      async confirm(client, {uuid, state}) {
        const permissions = await client.getCanSendMessage(uuid)
        if (isFailure(permissions) || !permissions.blur_avatar) return undefined
        return permissions.blur_avatar.message === state && {}
      },
      *success(reply, {uuid, state}) {
        // The new state is stored before the permissions are reloaded. If that reload fails, the
        // photos are still shown as the member has just set them.
        yield* put(setRevealPhotoSuccess(reply, uuid, state))
        yield* reloadPermissions(uuid)
        yield* carryOut(successToast(reply, 'settings_updated'))
        // The service writes its time in UTC. Shown as it is, it would seem to be from hours ago.
        if (section(reply.message)) return yield* put(sendMessageSuccess({...reply.message!, datetime: localTime()}))
        // The conversation is reloaded for the notice that the service adds to it.
        const {cache} = yield* select((state: RootState) => state)
        // The cache is keyed by the partner's id as text. Without a loaded conversation there is
        // no thread id and nothing to refresh, as the notice comes with the next load.
        const threadId = cache.precacheMessageDetail[String(uuid)]?.id
        if (threadId) yield* put(refreshMessageDetail(threadId, uuid))
      },
      refusal: message => [setRevealPhotoFail(message), displayError(message), sendMessageError(message)],
      exception: () => [
        sendMessageError(VOICE_REPORT_FAILED),
        setRevealPhotoFail(VOICE_REPORT_FAILED),
        displayTryAgain(),
        catchError(),
      ],
    }),
  )
}

/** Suggestions are optional: a refusal isn't shown, and the next conversation asks again. */
export function* chatInspirationSaga() {
  yield* latest(
    ChatInspirationActionsTypes.GET_INSPIRATION_MSG,
    request({
      attempt: () => getInspirationMsgAttempt(),
      // Takes nothing from the action: the suggestions are asked for without naming a partner.
      ask: client => client.getInspirations(),
      success: messages => getInspirationMsgSuccess(messages),
      refusal: () => undefined,
      exception: () => catchError(),
    }),
  )
  yield* latest(
    ChatInspirationActionsTypes.SET_INSPIRATION_MSG,
    request({
      attempt: () => setInspirationMsgAttempt(),
      // Tells the service which suggestion was meant. As with loading, a refusal leaves no trace,
      // and only an exception is handed to `catchError`.
      ask: (client, {id}) => client.setInspiration(id),
      success: reply => setInspirationMsgSuccess(reply),
      refusal: () => undefined,
      exception: () => catchError(),
    }),
  )
}
