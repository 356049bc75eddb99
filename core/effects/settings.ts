import {call, delay, put} from 'typed-redux-saga'
import {refusal} from '#/core/api/outcome'
import {canWait, isPatient} from '#/core/api/requestQueue'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {getAgeFilter} from '#/core/store/actions/discovery'
import {removeContactRequest, removeRefusedContactRequest} from '#/core/store/actions/invitations'
import {getCanSendMessage, updateReplyMessage} from '#/core/store/actions/messages'
import {catchError, displayError, displaySuccess} from '#/core/store/actions/notices'
import {updateSharedInfo} from '#/core/store/actions/session'
import * as actions from '#/core/store/actions/settings'
import {deviceStore, reloadMyProfile, stored} from './device'
import {carryOut, quietFailure, request, successToast, toldFailure, usualFailure} from './request'
import {type ActionOf, inOrder, latest} from './watching'

/** Whether messages are announced inside the app, when the preferences say so. */
const announcing = ({pushOnlineMessage}: {pushOnlineMessage?: unknown}) =>
  pushOnlineMessage === undefined ? undefined : updateSharedInfo({pushOnlineMessage: Boolean(pushOnlineMessage)})

function* preferences() {
  yield* latest(
    actions.MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES,
    request({
      attempt: asked => [
        actions.myProfilePreferencesAttempt(true),
        isPatient(asked) ? canWait(getAgeFilter()) : getAgeFilter(),
      ],
      ask: client => client.getMyProfilePreferecnes(),
      success: preference => [actions.myProfilePreferencesSuccess(preference), announcing(preference)],
      ...quietFailure(actions.myProfilePreferenceError, 'Error occured while fetching Myprofile Info'),
    }),
  )

  // Each names all preferences: of two side by side the older one might arrive last, and win.
  yield* inOrder(
    actions.MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES,
    request({
      attempt: () => actions.putMyProfilePreferencesAttempt(true),
      ask: (client, {data}) => client.postMyProfilePreferences(data),
      accepts: reply => reply.success,
      success: (reply, {data}) => [
        actions.putMyProfilePreferencesSuccess(reply),
        announcing(data),
        successToast(reply),
      ],
      ...toldFailure(actions.putMyProfilePreferencesError, 'Error occured while updating Myprofile Info'),
    }),
  )

  yield* latest(
    actions.UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE,
    request({
      attempt: () => actions.updateUserLanguageAttempt(true),
      ask: (client, {language_code}) => client.updateUserLanguage(language_code),
      accepts: reply => reply.success,
      *success(reply) {
        const language = reply.CONTENT?.params?.language_code
        yield* put(actions.updateUserLanguageSuccess(reply))
        if (language) ClientConfiguration.getInstance().setConfigs({language})
        yield* delay(1000)
        yield* carryOut(successToast(reply))
      },
      ...toldFailure(actions.updateUserLanguageError, 'Error occured while updating Myprofile Info'),
    }),
  )
}

export const getBlocklist = request({
  attempt: () => actions.blocklistAttempt(true),
  *ask(client, {params}: ActionOf<typeof actions.BlocklistActionsTypes.GET_BLOCKLIST>) {
    return yield* call([client, 'getBlocklist'], yield* stored('login'), params)
  },
  success: blocklist => actions.blocklistSuccess(blocklist),
  exception: () => [actions.blocklistError('Error occured while fetching Myprofile blocklist'), catchError()],
})

/** The service tells of an unblocked member in a bare text or in the usual record. */
function unblockedToast({success}: {success?: unknown}) {
  return typeof success === 'string' && success ? displaySuccess(success) : successToast({success})
}

function* blocking() {
  yield* latest(actions.BlocklistActionsTypes.GET_BLOCKLIST, getBlocklist)

  yield* latest(
    actions.BlocklistActionsTypes.GET_BLOCKPERSON,
    request({
      attempt: () => actions.blockPersonAttempt(true),
      ask: (client, {uuid}) => client.blockPerson(uuid),
      accepts: reply => reply.success,
      success: (reply, {uuid}) => [
        actions.blockPersonSuccess(reply, uuid),
        actions.getBlocklist({lockUserId: uuid}),
        successToast(reply),
        getCanSendMessage(uuid),
        removeContactRequest(uuid),
        removeRefusedContactRequest(uuid),
        updateReplyMessage(0, uuid, false),
      ],
      ...toldFailure(actions.blockPersonError, 'Error occured while block this person'),
    }),
  )

  yield* latest(
    actions.BlocklistActionsTypes.REMOVE_BLOCKLIST,
    request({
      attempt: () => actions.removeBlocklistAttempt(true),
      *ask(client, {item}) {
        return yield* call([client, 'removeBlocklist'], yield* stored('login'), Number(item.profil.uuid))
      },
      success(reply, {item}) {
        const uuid = Number(item.profil.uuid)
        return [
          actions.removeBlocklistSuccess(reply, uuid),
          getCanSendMessage(uuid),
          unblockedToast(reply),
          updateReplyMessage(0, uuid, true, true),
        ]
      },
      ...toldFailure(actions.removeBlocklistError, 'Error occured while remove Myprofile blocklist'),
    }),
  )
}

/** Why an account has to stay may stand in a field of its own, beside errors that then say nothing. */
function withItsReason<Reply>(reply: Reply) {
  const {error} = Object(reply) as {error?: unknown}
  return typeof error === 'string' && error ? refusal(error) : reply
}

function* account() {
  yield* latest(
    actions.MyProfilePreferenceActionsTypes.POST_NEW_EMAIL,
    request({
      attempt: () => actions.updateProfileAsPerFieldAttempt(true),
      ask: (client, {data}) => client.updateProfileAsPerField(data),
      accepts: reply => reply.success,
      *success(reply) {
        yield* put(actions.updateProfileAsPerFieldSuccess(reply))
        // An address that is in use comes as a success too, though nothing has changed. The member may have left the form.
        if (reply.CONTENT?.reason === 'existed') {
          yield* put(displayError('this_email_is_already_in_use_by_another_account'))
          return
        }
        yield* carryOut(successToast(reply))
        yield* reloadMyProfile()
      },
      ...toldFailure(actions.updateProfileAsPerFieldError, 'Error occured while updating new Email address'),
    }),
  )

  yield* latest(
    actions.DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT,
    request({
      attempt: () => actions.deleteMyAccountAttempt(true),
      ask: async (client, {platform}) => withItsReason(await client.deleteMyAccount(platform)),
      success: reply => actions.deleteMyAccountSuccess(reply),
      ...toldFailure(actions.deleteMyAccountError, 'Error occured while delete my account'),
    }),
  )
}

/** The paid pass, and the card that pays for it. */
function* membership() {
  const notLeft = 'error_service_unavailable'
  const notKept = 'Error occured while cancel unsubscribe my account'

  yield* latest(
    actions.UnsubscribeActionsTypes.UNSUBSCRIBE,
    request({
      attempt: () => actions.unsubscribeAttempt(true),
      ask: (client, {passwd, feedbackId}) => client.unsubscribe(passwd, feedbackId),
      success: reply => actions.unsubscribeSuccess(reply),
      refusal: message => actions.unsubscribeError(message),
      unexplained: () => actions.unsubscribeError(notLeft),
      exception: () => [actions.unsubscribeError(notLeft), catchError()],
    }),
  )

  yield* latest(
    actions.UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE,
    request({
      attempt: () => actions.cancelUnsubscribeAttempt(),
      ask: (client, {passwd}) => client.cancelUnsubscribe(passwd),
      accepts: reply => reply.success,
      success: reply => [actions.cancelUnsubscribeSuccess(reply), successToast(reply)],
      ...usualFailure(actions.cancelUnsubscribeFail, notKept),
    }),
  )

  yield* latest(
    actions.UnsubscribeActionsTypes.POST_UNSUB_PROMOTION,
    request({
      attempt: () => actions.postUnsubPromotionAttempt(),
      ask: client => client.postUnsubPromotion(),
      success: reply => [actions.postUnsubPromotionSuccess(reply), successToast(reply)],
      ...usualFailure(actions.postUnsubPromotionFail, notKept),
    }),
  )

  yield* latest(
    actions.PaymentInfoActionsTypes.GET_PAYMENT_INFO,
    request({
      attempt: () => actions.getPaymentInfoAttempt(),
      ask: client => client.getPaymentInfo(),
      success: info => actions.getPaymentInfoSuccess(info),
      ...usualFailure(actions.getPaymentInfoFail, 'Error occured while fetching payment info data'),
    }),
  )

  yield* latest(
    actions.PaymentInfoActionsTypes.PUT_PAYMENT_INFO,
    request({
      attempt: () => actions.setPaymentInfoAttempt(),
      ask: (client, {value}) => client.setPaymentInfo(value),
      success: ({data}) => actions.setPaymentInfoSuccess(data),
      ...usualFailure(actions.setPaymentInfoFail, 'Error occured while update payment info'),
    }),
  )
}

export function* myProfilePreferecnesSaga() {
  yield* preferences()
  yield* blocking()
  yield* account()
  yield* membership()
}

/** Ends, withdraws or refuses the virtual date with a member who is being blocked. Quorisant has no virtual dates. */
export async function updateVirtualDateWhenBlockPerson(uuid: number) {
  if (ClientConfiguration.getInstance().getConfigs()?.appname?.toLowerCase() === 'quorisant') return
  const client = VelunoraClient.getInstance()
  const dates = await client.getVirtualdate()
  if (!Array.isArray(dates) || !dates.length) return

  const own = Number(await deviceStore().getItem('uuid'))
  const pair = [own, uuid]
  const date = dates.find(({from, to}) => from !== to && pair.includes(from) && pair.includes(to))
  if (date?.status === 'accepted') await client.updateVirtualdate(date.id, 2)
  if (date?.status === 'created') await client.updateVirtualdate(date.id, date.from === own ? -1 : 0)
}
