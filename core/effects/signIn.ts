/*
 * Signs a member in by password, link or social account and gives a success the same welcome in
 * all three cases. The three `request` workers differ in how they ask and what they do first;
 * `signInEnds` supplies their common outcome, which puts the success action and then runs
 * `welcome`. `signIn` picks the worker by action type, and one `latest` watches the three types
 * together. `signinSaga` also sets up the watchers for the notifier's token and the e-mail
 * confirmation, and ends with `realTimeSaga`.
 */
import type {Action} from 'redux'
import {call, put} from 'typed-redux-saga'
import {isFailure} from '#/core/api/outcome'
import {ClientConfiguration, clientStorage} from '#/core/config/clientConfiguration'
import type {Utilisateur} from '#/core/model/member'
import {closeXmpp} from '#/core/realtime/line/connection'
import {realTimeSaga} from '#/core/realtime/watchers'
import {getContactRequests, getHighlightedInvitations} from '#/core/store/actions/invitations'
import {getMessages, resetMessageDetailCache, resetMessages} from '#/core/store/actions/messages'
import {getMyPictures, getMyProfile} from '#/core/store/actions/myProfile'
import {catchError} from '#/core/store/actions/notices'
import {
  DeeplinkSigninActionsTypes,
  DeeplinkSigninGoogleAppleActionsTypes,
  type getDeeplinkAuthGoogleApple,
  getDeeplinkAuthGoogleAppleAttempt,
  getDeeplinkAuthGoogleAppleError,
  getDeeplinkAuthGoogleAppleSuccess,
  type getDeeplinkSignin,
  getDeeplinkSigninError,
  getDeeplinkSigninSuccess,
  type getSignin,
  getSigninAttempt,
  getSigninError,
  getSigninSuccess,
  getSigninXmpp,
  SigninActionsTypes,
  saveSharedInfo,
  showRatingApp,
  showUpdateApp,
  updateNotifierAttempt,
  updateNotifierError,
  updateNotifierSuccess,
} from '#/core/store/actions/session'
import {getMyProfilePreferences} from '#/core/store/actions/settings'
import {
  UpdateEmailConfirmActionsTypes,
  updateEmailConfirmAttempt,
  updateEmailConfirmError,
  updateEmailConfirmSuccess,
} from '#/core/store/actions/verification'
import {stored} from './device'
import {guarded} from './guarded'
import {resetLocalStorage} from './logout'
import {errorToast, request, usualFailure} from './request'
import {takeUpEdits} from './unsavedEdits'
import {latest, type Worker} from './watching'

interface Fraud {
  fraud: true
}

const configs = () => ClientConfiguration.getInstance().getConfigs()

/** A field that the sign-in reply lacks stays empty until the profile arrives, which is already requested. */
const sharedInfoOf = (member: Utilisateur) => ({
  uuid: member.uuid || null,
  entity: member.entity || null,
  name: member.username || '',
  email: member.email || '',
  emailOk: member.emailOk ?? null,
  premium: member.premium || null,
  pushOnlineMessage: member.pushOnlineMessage ?? null,
  thumbnail: member.thumbnail || '',
  phoneNumber: member.phoneNumber || '',
})

/**
 * The order of the puts matters and the tests compare it: the summary comes first, so whatever the
 * later actions set off can already find the member there, and the prompts come last.
 */
function* welcome(member: Utilisateur, mayPrompt: boolean) {
  const uuid = Number(member.uuid)
  const entity = Number(member.entity)
  yield* put(saveSharedInfo(sharedInfoOf(member)))
  // The `yield*` waits for `guarded` to return, so the requests below start only after that. The
  // start of the app forks its corresponding step instead.
  yield* guarded(takeUpEdits)
  yield* put(getMyProfile(uuid))
  yield* put(getMyPictures(uuid))
  yield* put(getMyProfilePreferences())
  yield* put(getMessages())
  yield* put(getSigninXmpp())
  yield* put(getContactRequests(0, entity, ''))
  yield* put(getHighlightedInvitations(entity))
  // Both conditions have to hold: the service asks for the prompt, and the configuration has the
  // field this way of signing in depends on.
  if (mayPrompt && member.authInformation?.showUpdateApp) yield* put(showUpdateApp())
  if (mayPrompt && member.authInformation?.showRatingApp) yield* put(showRatingApp())
}

/**
 * The outcome of every sign-in. The prompts for an update and a rating appear only if the client's configuration has
 * the field `promptedBy`.
 */
const signInEnds = (
  succeeded: (signin: Utilisateur) => Action,
  failed: (error: string, fraud?: boolean) => Action,
  promptedBy: 'deviceOS' | 'appversion',
) => ({
  // A reply counts if it reports fraud or names a member. The fraud test comes first, because such
  // a reply has no `uuid` to look at.
  accepts: (reply: Fraud | Utilisateur) => 'fraud' in reply || reply.uuid,
  *success(reply: Fraud | Utilisateur) {
    if ('fraud' in reply) {
      // A flagged account ends as a failure with the fraud mark, and the `return` keeps it from
      // being welcomed.
      yield* put(failed('', true))
      return
    }
    yield* put(succeeded(reply))
    yield* welcome(reply, Boolean(configs()?.[promptedBy]))
  },
  exception: () => [failed('Username or Password incorrect!'), catchError()],
})

/** Following a link ends the previous session, whether the link is still valid or not. */
function* leaveSession() {
  yield* call(closeXmpp)
  // It may be the same member, who followed a link in an e-mail.
  yield* call(resetLocalStorage, true)
  yield* put(resetMessages())
  yield* put(resetMessageDetailCache())
}

/**
 * Unlike the other two ways, this one doesn't call `leaveSession`, and a refusal goes to the form
 * alone, without a toast.
 */
const byPassword: Worker<typeof SigninActionsTypes.GET_SIGNIN> = request({
  attempt: () => getSigninAttempt(true),
  ask: (client, {details: {username, password}}) =>
    client.signIn(username, password, configs()?.appversion, configs()?.deviceOS),
  ...signInEnds(getSigninSuccess, getSigninError, 'deviceOS'),
  refusal: message => getSigninError(message),
})

const byLink: Worker<typeof DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN> = request({
  // The attempt is a generator so that it can end the old session before `ask` sends the request.
  // Whatever the reply is, it then finds a device that has already been reset.
  *attempt() {
    yield* put(getSigninAttempt(true))
    yield* leaveSession()
  },
  ask: (client, {details: {uuid, secret}, reactivate}) => client.deeplinkSignIn(uuid, secret, reactivate),
  ...signInEnds(getDeeplinkSigninSuccess, getDeeplinkSigninError, 'appversion'),
  refusal: message => [getDeeplinkSigninError(message), errorToast(message)],
})

const bySocialAccount: Worker<typeof DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE> = request({
  *attempt() {
    yield* put(getDeeplinkAuthGoogleAppleAttempt(true))
    yield* leaveSession()
  },
  ask: (client, {userid, userPuk, authid}) => client.deeplinkSignInGoogleApple(userid, userPuk, authid),
  ...signInEnds(getDeeplinkAuthGoogleAppleSuccess, getDeeplinkAuthGoogleAppleError, 'appversion'),
  refusal: message => [getDeeplinkAuthGoogleAppleError(message), errorToast(message)],
})

/**
 * One worker for three types is what makes the sign-ins exclusive. With a watcher for each type, a
 * slow reply to a password could still welcome the first member after a link had signed in the
 * second.
 */
function* signIn(
  action: ReturnType<typeof getSignin | typeof getDeeplinkSignin | typeof getDeeplinkAuthGoogleApple>,
): Generator {
  // A further type added to the union would end up in `default`, so it needs a case of its own.
  switch (action.type) {
    case SigninActionsTypes.GET_SIGNIN:
      return yield* byPassword(action)
    case DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN:
      return yield* byLink(action)
    default:
      return yield* bySocialAccount(action)
  }
}

export function* signinSaga() {
  yield* latest(
    [
      SigninActionsTypes.GET_SIGNIN,
      DeeplinkSigninActionsTypes.GET_DEEPLINK_SIGNIN,
      DeeplinkSigninGoogleAppleActionsTypes.GET_DEEPLINK_SIGNIN_GOOGLE_APPLE,
    ],
    signIn,
    {outlivesLogout: true},
  )

  yield* latest(
    SigninActionsTypes.UPDATE_NOTIFIER,
    request({
      attempt: () => updateNotifierAttempt(),
      *ask(client, {params}) {
        // The member is read before the request and again after it. If '2001' asked and '2002' is
        // signed in when the reply comes, the texts differ and the token isn't stored. With nobody
        // signed in it isn't stored either.
        const member = yield* stored('uuid')
        const reply = yield* call([client, 'updateNotifier'], params)
        // The token counts as sent only if the service has confirmed it for this member. Otherwise it is sent again.
        if (!isFailure(reply) && member && member === (yield* stored('uuid'))) {
          yield* call(() => clientStorage().setItem('fcmToken', params.token))
        }
        // A failure is passed on too, because `request` chooses between success and refusal by
        // this value.
        return reply
      },
      success: reply => updateNotifierSuccess(reply),
      refusal: message => updateNotifierError(message),
      exception: () => [updateNotifierError(), catchError()],
    }),
    {outlivesLogout: true},
  )

  yield* latest(
    UpdateEmailConfirmActionsTypes.UPDATE_EMAIL_CONFIRM,
    request({
      attempt: () => updateEmailConfirmAttempt(true),
      *ask(client, {email}) {
        // Both values are read from the device when the request is made, so the action only has to
        // carry the address.
        const puk = yield* stored('puk')
        const uuid = yield* stored('uuid')
        return yield* call([client, 'updateEmailConfirm'], uuid ?? '', puk ?? '', email)
      },
      success: reply => updateEmailConfirmSuccess(reply),
      ...usualFailure(updateEmailConfirmError, 'Have error while updating email confirm'),
    }),
  )

  yield* realTimeSaga()
}
