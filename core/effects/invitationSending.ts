/*
 * Sends likes, super invitations and classic invitations, and brings the store up to date with the
 * outcome. For likes and super invitations the saga announces the attempt and checks that the
 * member has an id before it hands over to the request; a classic invitation goes to its request
 * directly. After a success the member leaves the refused invitations, and a conversation is added
 * if the service opened one; the classic invitation only records its result. When an answer is
 * lost, a confirm step looks for the invitation at the service, so that one that did arrive isn't
 * reported as failed.
 */
import type {Action} from 'redux'
import {put, select} from 'typed-redux-saga'
import {convertTimeLocale} from '#/core/config/formatting'
import {
  likeProfileAttempt,
  likeProfileError,
  likeProfileSuccess,
  removeRefusedContactRequest,
  requestContactAttempt,
  requestContactError,
  requestContactSuccess,
  sendSuperInvitationAttempt,
  sendSuperInvitationFail,
  sendSuperInvitationSuccess,
} from '#/core/store/actions/invitations'
import {addLaterThreadIntoStore} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import {updateStatistic} from '#/core/store/actions/notifications'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {localTime} from '#/core/store/reducers/threadList'
import type {RootState} from '#/core/store/rootReducer'
import {contactMade, invitationMade, otherWords} from './contact'
import {reloadMyProfile} from './device'
import {updateRealTimeInvitation} from './messages'
import {request, toldFailure} from './request'
import {type ActionOf, inOrder} from './watching'

const LIKE_FAILED = 'Error occured while like profile'
const SUPER_INVITATION_FAILED = 'Error occured while send super invitation'

/**
 * The parameters of the action together with an id that is certain to exist. The sagas below check
 * the id and add it, so the requests needn't handle a member without one.
 */
type Addressed<Type extends 'LIKE_PROFILE' | 'SEND_SUPER_INVITATION'> = ActionOf<Type>['params'] & {uuid: number}

/**
 * Has no attempt of its own, because the saga has already announced it before checking the id.
 */
const sendLike = request({
  ask: (client, {uuid, source, message}: Addressed<'LIKE_PROFILE'>) =>
    client.sendProfileReaction({uuid, source, message, reactionType: 'like'}),
  // Wraps the contact that was found in the shape of a normal reply, so that success reads both in
  // the same way. If none was found, the empty result is passed on as it is.
  async confirm(client, like, sent) {
    const DATA = await contactMade(client, like, sent)
    return DATA && {CONTENT: {DATA}}
  },
  subject: ({uuid}) => uuid,
  rest: otherWords,
  *success(reply, {uuid, user, isNotReply}) {
    // A reply without data gives no thread id and an empty message; the like then counts as a
    // success without a conversation.
    const {threadId, message = ''} = reply.CONTENT?.DATA ?? {}
    // Taken once, so that the creation and the last update of the new thread are exactly equal.
    const now = localTime()
    const opened = {
      from: user,
      dateCreated: now,
      dateUpdated: now,
      threadId,
      message,
      threadIsRead: !isNotReply,
      isSuper: false,
      isNotReply: Boolean(isNotReply),
    }
    yield* put(likeProfileSuccess(reply, uuid))
    yield* put(removeRefusedContactRequest(uuid))
    // A missing thread id and 0 both mean that the service opened no conversation.
    if (threadId) yield* put(addLaterThreadIntoStore(opened))
    // A like that leaves the member's message unanswered opens an unread thread, so the number of
    // messages has to grow with it.
    if (threadId && isNotReply) yield* put(updateStatistic('message', true, threadId))
    yield* updateRealTimeInvitation({uuid, typeMessage: 'send'})
  },
  ...toldFailure((text, {uuid}: Addressed<'LIKE_PROFILE'>) => likeProfileError(text, uuid), LIKE_FAILED),
})

const sendSuperInvitation = request({
  ask: (client, {message, uuid, source}: Addressed<'SEND_SUPER_INVITATION'>) =>
    client.sendSuperInvitation(message, uuid, source),
  confirm: invitationMade,
  subject: ({uuid}) => uuid,
  rest: otherWords,
  *success(reply, {uuid, profile, isNotReply}) {
    // The member has one super invitation less.
    yield* reloadMyProfile()
    // The id comes after the reply in the object, so it wins over a field of the same name there.
    yield* put(sendSuperInvitationSuccess({...reply, uuid}))
    yield* put(removeRefusedContactRequest(uuid))
    yield* updateRealTimeInvitation({uuid, typeMessage: 'send'})

    // A woman's super invitation opens the conversation, a man's waits for the answer.
    const entity = yield* select(({sharedInfo}: RootState) => sharedInfo.entity)
    // Missing if the reply carries no data about a conversation, in which case none is added.
    const opened = reply.success?.data
    // What follows concerns only the new conversation. Steps that a man's super invitation needs
    // as well must stay above this line.
    if (Number(entity) !== 2 || !opened) return
    // The service gives the time in UTC, while the thread list works with local time.
    const sentAt = convertTimeLocale(opened.messageTime)
    yield* put(
      addLaterThreadIntoStore({
        from: profile,
        dateCreated: sentAt,
        dateUpdated: sentAt,
        threadId: opened.threadId,
        message: opened.message,
        threadIsRead: true,
        isNotReply: Boolean(isNotReply),
      }),
    )
  },
  ...toldFailure(sendSuperInvitationFail, SUPER_INVITATION_FAILED),
})

/**
 * Ends an invitation without sending anything: the failure goes into the state, and the notice
 * tells the member.
 */
function* refuseWithoutMember(failure: Action) {
  yield* put(failure)
  yield* put(displayError('error_invalid_resources_received'))
}

/**
 * Invitations are sent one after another, so that a member who sends two quickly sees both outcomes. The screen of a
 * super invitation waits for its outcome, so that none has to pass one that hangs.
 */
export function* invitationSendingSaga() {
  yield* inOrder(
    ProfilActionsTypes.REQUEST_CONTACT,
    request({
      // Unlike the other two, this action carries the id itself, so there is no check before the
      // request and the attempt can be announced here.
      attempt: () => requestContactAttempt(true),
      ask: (client, {uuid, message, source}) => client.requestContact(uuid, message, source),
      confirm: invitationMade,
      subject: ({uuid}) => uuid,
      rest: otherWords,
      // The data may be missing, and then only the id remains. It is written last, so the id that
      // was asked for is the one that is kept.
      success: (reply, {uuid}) => requestContactSuccess({...reply.success?.data, uuid}),
      ...toldFailure(
        (text, {uuid}: {uuid: number}) => requestContactError(text, uuid),
        'Error occured while request contact',
      ),
    }),
    {passesHanging: true},
  )

  yield* inOrder(
    ProfilActionsTypes.LIKE_PROFILE,
    function* like({params}) {
      // Announced before the check, so that a missing id also appears as an attempt followed by a
      // failure.
      yield* put(likeProfileAttempt())
      const {uuid} = params.user
      // An id of 0 is treated like a missing one.
      if (uuid) yield* sendLike({...params, uuid})
      else yield* refuseWithoutMember(likeProfileError('[Like profile] Missing uuid'))
    },
    {passesHanging: true},
  )

  // Without passesHanging, unlike the other two: a second super invitation waits for the outcome
  // of the first.
  yield* inOrder(ProfilActionsTypes.SEND_SUPER_INVITATION, function* superInvitation({params}) {
    yield* put(sendSuperInvitationAttempt())
    const {uuid} = params.profile
    if (uuid) yield* sendSuperInvitation({...params, uuid})
    else yield* refuseWithoutMember(sendSuperInvitationFail('[Super invitation] Missing uuid'))
  })
}
