/*
 * Handles the changes a member makes to the account: suspension, deletion, preferences, language
 * and e-mail address. Each watcher describes its request with an attempt, a call and the actions
 * for each outcome. Where confirm is given, it reads the profile or the preferences back and
 * builds a reply in the form that success expects. Closing an account also leaves a note in the
 * client storage, shared by closing and isClosed, that outlives the app. myProfilePreferecnesSaga
 * starts the watchers of this area together with those for blocking and membership.
 */
import {call, delay, put} from 'typed-redux-saga'
import {isVerdict} from '#/core/api/outcome'
import {canWait, isPatient} from '#/core/api/requestQueue'
import {ClientConfiguration, clientStorage} from '#/core/config/clientConfiguration'
import {renewSignIn} from '#/core/config/lastSignIn'
import type {Preference} from '#/core/model/account'
import {displayError, TRY_AGAIN} from '#/core/store/actions/notices'
import {getAgeFilter} from '#/core/store/actions/search'
import {updateSharedInfo} from '#/core/store/actions/session'
import {
  DeleteMyAccountActionsTypes,
  deleteMyAccountAttempt,
  deleteMyAccountError,
  deleteMyAccountSuccess,
  getUnregisterAttempt,
  getUnregisterError,
  getUnregisterSuccess,
  MyProfilePreferenceActionsTypes,
  myProfilePreferenceError,
  myProfilePreferencesAttempt,
  myProfilePreferencesSuccess,
  putMyProfilePreferencesAttempt,
  putMyProfilePreferencesError,
  putMyProfilePreferencesSuccess,
  SuspendMyAccountActionTypes,
  suspendMyAccountAttempt,
  suspendMyAccountError,
  suspendMyAccountSuccess,
  UnregisterActionsTypes,
  UpdateUserLanguageTypes,
  updateProfileAsPerFieldAttempt,
  updateProfileAsPerFieldError,
  updateProfileAsPerFieldSuccess,
  updateUserLanguageAttempt,
  updateUserLanguageError,
  updateUserLanguageSuccess,
} from '#/core/store/actions/settings'
import {blocking} from './blocking'
import {readMyProfile, reloadMyProfile} from './device'
import {membership} from './membership'
import {type Client, carryOut, errorToast, quietFailure, request, successToast, toldFailure} from './request'
import {inOrder, latest} from './watching'

/** Also shown if the service confirms a change without a text. */
const SAVED = 'settings_updated'

/**
 * What a member can ask for. The storage can also hold 'closed', which is neither of the two.
 */
type Closure = 'suspended' | 'deleted'

/**
 * Stored in case the answer is lost and the app closed: a member who is still signed in to a closed account must be
 * told. A closed account doesn't say how it was closed. If the member has asked for both, "closed" is all that is known.
 */
function* closing<Reply>(how: Closure, ask: () => Promise<Reply>) {
  const earlier = yield* call(() => clientStorage().getItem('closingAccount'))
  // Written before the request goes out, since afterwards might be too late. With 'suspended'
  // stored and a deletion asked for, the note becomes 'closed'; if the same closure is asked for
  // again, it stays as it is.
  yield* call(() => clientStorage().setItem('closingAccount', earlier && earlier !== how ? 'closed' : how))
  const reply = yield* call(ask)
  // The note goes only when the service has decided. If ask throws, this line isn't reached and
  // the note remains for isClosed.
  if (isVerdict(reply)) yield* call(() => clientStorage().removeItem('closingAccount'))
  return reply
}

/**
 * Both signs are needed: vanish above 0 shows that the account is closed, and the note shows how.
 * A stored 'closed' matches neither closure, so it confirms nothing, and a profile without vanish
 * gives NaN, which is not above 0.
 */
const isClosed = async (client: Client, how: Closure) =>
  (await clientStorage().getItem('closingAccount')) === how && Number((await readMyProfile(client)).vanish) > 0

export function* suspendAccountSaga() {
  yield* latest(
    SuspendMyAccountActionTypes.SUSPEND_MY_ACCOUNT,
    request({
      attempt: () => suspendMyAccountAttempt(),
      ask: client => closing('suspended', () => client.suspendMyAccount()),
      confirm: async client => (await isClosed(client, 'suspended')) && {success: {message: 'suspension_success'}},
      success: reply => suspendMyAccountSuccess(reply),
      refusal: message => [suspendMyAccountError(message), errorToast(message)],
      exception: () => [suspendMyAccountError('Error in loading unregister...!!!'), errorToast(TRY_AGAIN)],
    }),
  )
}

/** Deletes the account that a link in an e-mail belongs to. */
export function* unregisterSaga() {
  yield* latest(
    UnregisterActionsTypes.GET_UNREGISTER,
    request({
      attempt: () => getUnregisterAttempt(true),
      ask: (client, {uuid, secret}) => client.getUnregister(uuid, secret),
      success: reply => [getUnregisterSuccess(reply), successToast(reply)],
      refusal: message => [getUnregisterError(message), errorToast(message)],
      // Unlike a refusal, this asks for no toast.
      exception: () => getUnregisterError('Error in loading unregister...!!!'),
    }),
  )
}

/** Whether new messages are announced inside the app, according to the preferences. */
const announcing = ({pushOnlineMessage}: {pushOnlineMessage?: unknown}) =>
  pushOnlineMessage === undefined ? undefined : updateSharedInfo({pushOnlineMessage: Boolean(pushOnlineMessage)})

function* preferences() {
  yield* latest(
    MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES,
    request({
      // The age filter is loaded along with the preferences. If the request for these can wait,
      // the one for the ages is marked in the same way.
      attempt: asked => [
        myProfilePreferencesAttempt(true),
        isPatient(asked) ? canWait(getAgeFilter()) : getAgeFilter(),
      ],
      // A load that was under way when a change was saved may still bring the old values, so the
      // success of a save makes it outdated.
      ask: client => client.getMyProfilePreferecnes(),
      outdatedBy: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_SUCCESS,
      success: preference => [myProfilePreferencesSuccess(preference), announcing(preference)],
      ...quietFailure(myProfilePreferenceError, 'Error occured while fetching Myprofile Info'),
    }),
  )

  // Each request contains all preferences: of two parallel ones the older might arrive last, and overwrite the newer.
  yield* inOrder(
    MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES,
    request({
      attempt: () => putMyProfilePreferencesAttempt(true),
      ask: (client, {data}) => client.postMyProfilePreferences(data),
      async confirm(client, {data}) {
        const params = await client.getMyProfilePreferecnes()
        // Compares as numbers, because a flag may be true on one side and 1 on the other. Only the
        // fields that were sent are checked: {onlyPict: true} is confirmed by onlyPict 1, whatever
        // the other preferences are.
        const isSaved = ([name, value]: [string, unknown]) => Number(params[name as keyof Preference]) === Number(value)
        return Object.entries(data).every(isSaved) && {CONTENT: {params}}
      },
      // The announcement follows the data that was sent. If pushOnlineMessage isn't among them,
      // announcing gives undefined and sharedInfo stays unchanged.
      success: (reply, {data}) => [putMyProfilePreferencesSuccess(reply), announcing(data), successToast(reply, SAVED)],
      ...toldFailure(putMyProfilePreferencesError, 'Error occured while updating Myprofile Info'),
    }),
  )

  yield* latest(
    UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE,
    request({
      attempt: () => updateUserLanguageAttempt(true),
      ask: (client, {language_code}) => client.updateUserLanguage(language_code),
      *success(reply) {
        yield* put(updateUserLanguageSuccess(reply))
        // Set before the pause, so that requests sent during this second already use the new
        // language.
        ClientConfiguration.getInstance().setConfigs({language: reply.CONTENT.params.language_code})
        yield* delay(1000)
        yield* carryOut(successToast(reply, SAVED))
      },
      ...toldFailure(updateUserLanguageError, 'Error occured while updating Myprofile Info'),
    }),
  )
}

function* account() {
  yield* latest(
    MyProfilePreferenceActionsTypes.POST_NEW_EMAIL,
    request({
      attempt: () => updateProfileAsPerFieldAttempt(true),
      ask: (client, {data}) => client.updateProfileAsPerField(data),
      // The empty reply has no CONTENT, so success takes it for a real change and not for an
      // address in use.
      confirm: async (client, {data}) => (await readMyProfile(client)).email === data.email && {},
      *success(reply, {data}) {
        yield* put(updateProfileAsPerFieldSuccess(reply))
        // The service also reports a success for an address that is in use, though nothing has changed. By then the
        // member may have left the form.
        if (reply.CONTENT?.reason === 'existed') {
          yield* put(displayError('this_email_is_already_in_use_by_another_account'))
          return
        }
        // Must come after the check above: otherwise the stored sign-in would take over an address
        // that belongs to somebody else.
        yield* call(renewSignIn, {email: data.email})
        yield* carryOut(successToast(reply, 'your_address_mail_has_been_modified'))
        // Brings the new address into the profile in the store.
        yield* reloadMyProfile()
      },
      ...toldFailure(updateProfileAsPerFieldError, 'Error occured while updating new Email address'),
    }),
  )

  yield* latest(
    DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT,
    request({
      attempt: () => deleteMyAccountAttempt(true),
      ask: (client, {platform}) => closing('deleted', () => client.deleteMyAccount(platform)),
      // Builds the reply with an explicit result of true, the place where a normal answer says
      // that the account is gone.
      confirm: async client => (await isClosed(client, 'deleted')) && {META: {params: {result: true}}},
      success: reply => deleteMyAccountSuccess(reply),
      ...toldFailure(deleteMyAccountError, 'Error occured while delete my account'),
    }),
  )
}

/**
 * The four groups run one after another in the same saga, so each must set up its watchers and
 * return. One that waited for an action itself would keep those behind it from starting.
 */
export function* myProfilePreferecnesSaga() {
  yield* preferences()
  yield* blocking()
  yield* account()
  yield* membership()
}
