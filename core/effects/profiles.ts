/*
 * Turns profile actions into service requests and puts the outcomes into the store. profilSaga
 * sets up the watchers; bioTranslationSaga is a separate entry that it doesn't start. Requests are
 * described to `request` as hooks for the attempt, the question and the outcomes, except in
 * preload, a plain generator that joins two requests into one outcome. A member found gone is
 * announced with PROFIL_IS_GONE, and a watcher here then forgets the partner.
 */
import type {Action} from 'redux'
import {call, put, race, select, take} from 'typed-redux-saga'
import {isGone, isVerdict, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {isLimitVisit} from '#/core/config/visitLimiter'
import {
  getPicturesAttempt,
  getPicturesError,
  getPicturesSuccess,
  PictureActionsTypes,
} from '#/core/store/actions/myProfile'
import {addModalQueue, catchError, DisplayMessageTypes, displayError} from '#/core/store/actions/notices'
import {XmppNotificationActionsTypes} from '#/core/store/actions/notifications'
import {
  BioTranslationActionTypes,
  getBioTranslationAttempt,
  getBioTranslationFail,
  getBioTranslationSuccess,
  getProfilAttempt,
  getProfilError,
  getProfilSimilarsAttempt,
  getProfilSimilarsError,
  getProfilSimilarsSuccess,
  getProfilSuccess,
  ProfilActionsTypes,
  preloadProfileAttempt,
  preloadProfileError,
  preloadProfileSuccess,
  profilIsGone,
  profilMayBeBack,
  reportProfilAttempt,
  reportProfilError,
  reportProfileContentAttempt,
  reportProfileContentFail,
  reportProfileContentSuccess,
  reportProfilSuccess,
} from '#/core/store/actions/profiles'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {reloadMyProfile} from './device'
import {invitationSendingSaga} from './invitationSending'
import {reactions} from './invitations'
import {profileQuestions} from './myProfile'
import {forgetPartner, lookForReturn, REPORTED, sentAgain, shutOut, withBlock} from './parting'
import {type Client, carryOut, quietFailure, request, successToast, toldFailure} from './request'
import {type ActionOf, every, inOrder, latest} from './watching'

const PROFILE_FAILED = 'Error occured while fetching Myprofile Info'
const PRELOAD_FAILED = 'Error ocured while fethcing profile & Medias information'

const loadProfile = request({
  attempt: () => getProfilAttempt(true),
  ask: (client, {payload}: ActionOf<'GET_PROFIL'>) => client.getProfil(payload),
  *success(profil, {payload}) {
    yield* put(getProfilSuccess(profil))
    // Going back to a skipped profile costs a credit, and the member's own profile holds the number of credits.
    if (payload.isBack) yield* reloadMyProfile()
  },
  nothing: () => getProfilError(PROFILE_FAILED),
  *exception(failure, {payload}) {
    // A gone member brings no toast and no catchError, just the stored error and the announcement
    // that has the partner forgotten.
    if (isGone(failure)) {
      yield* put(getProfilError('gone'))
      return yield* put(profilIsGone(payload.uuid))
    }
    // A verdict, such as a 409 with the message invalid_profile, is shown in the service's words
    // and stored as 'conflict'. Other failures, such as a 500, store this saga's text and go to
    // catchError.
    yield* carryOut(
      isVerdict(failure)
        ? [displayError(messageOf(failure)), getProfilError('conflict')]
        : [getProfilError(PROFILE_FAILED), catchError()],
    )
    // The credit may be spent even though the answer was lost.
    if (payload.isBack) yield* reloadMyProfile()
  },
})

const loadPhotos = request({
  attempt: () => getPicturesAttempt(true),
  ask: (client, {uuid}: ActionOf<'GET_PICTURES'>) => client.getProfilMedias(uuid),
  success: photos => getPicturesSuccess(photos),
  ...quietFailure(getPicturesError, 'Error ocured while fethcing My profile Medias information'),
})

/**
 * The load's own success is GET_PROFIL_SUCCESS too. If it also counted, it would end the race
 * before loadProfile had reloaded the member's own profile for isBack. With 3001 asked for, a
 * success for 3001 is passed over and one for 3002 matches.
 */
const showsSomebodyElse = (uuid: number) => (action: Action) =>
  action.type === ProfilActionsTypes.GET_PROFIL_SUCCESS &&
  !sameId((action as ActionOf<'GET_PROFIL_SUCCESS'>).profil.uuid, uuid)

/**
 * Asks for the photos after the profile and keeps nothing unless both calls succeed: a failure of
 * either goes to the same catch. An empty profile ends with the preload error but without
 * catchError, as nothing was thrown.
 */
function* preload({uuid, source}: ActionOf<'PRELOAD_PROFILE'>) {
  const client = VelunoraClient.getInstance()
  yield* put(preloadProfileAttempt())
  try {
    const profil = yield* call([client, 'getProfil'], {uuid, source, preload: true})
    const photos = yield* call([client, 'getProfilMedias'], uuid)
    // Object.assign adds the photos to the profile object itself, not to a copy.
    yield* put(profil ? preloadProfileSuccess(Object.assign(profil, {photos})) : preloadProfileError(PRELOAD_FAILED))
  } catch (failure) {
    if (isGone(failure)) yield* put(profilIsGone(uuid))
    yield* put(preloadProfileError(PRELOAD_FAILED))
    yield* put(catchError())
  }
}

/**
 * Gives withBlock the member's id only if the report also blocks: with blacklist 1 and to 3001 it
 * passes 3001, with blacklist 0 it passes 0.
 */
const report = (client: Client, {params}: ActionOf<'REPORT_PROFIL'>) =>
  withBlock(client, client.reportProfil(params), params.blacklist && params.to)

/**
 * The steps run in turn, so each of them has to return: one that kept waiting would leave the
 * watchers below it unset.
 */
export function* profilSaga() {
  yield* invitationSendingSaga()
  yield* reactions()
  yield* profileQuestions()

  // To show a preloaded member, the feed dispatches the success actions itself. Requests for the member before them
  // must end then: their answers would replace the profile that is shown, or mark it as failed.
  yield* latest(ProfilActionsTypes.GET_PROFIL, function* profile(asked) {
    yield* race([call(loadProfile, asked), take(showsSomebodyElse(asked.payload.uuid))])
  })
  yield* latest(PictureActionsTypes.GET_PICTURES, function* photos(asked) {
    // Here the load's own success ends the race as well. A step added to loadPhotos after its
    // success might be cancelled before it is done.
    yield* race([call(loadPhotos, asked), take(PictureActionsTypes.GET_PICTURES_SUCCESS)])
  })
  yield* latest(ProfilActionsTypes.PRELOAD_PROFILE, preload)
  yield* every(ProfilActionsTypes.PROFIL_IS_GONE, ({uuid}) => forgetPartner(uuid))
  yield* inOrder(ProfilActionsTypes.PROFIL_MAY_BE_BACK, lookForReturn)
  yield* every(XmppNotificationActionsTypes.DISPLAY_XMPP_NOTIFICATION, function* news({notification: {id_from}}) {
    const {closedAccounts} = yield* select((state: RootState) => state)
    // includes compares strictly, so an id that arrives as text, such as '3001', would never match
    // the number 3001.
    const sender = Number(id_from)
    if (closedAccounts.includes(sender)) yield* put(profilMayBeBack(sender))
  })

  yield* latest(
    ProfilActionsTypes.GET_PROFIL_SIMILARS,
    request({
      attempt: () => getProfilSimilarsAttempt(true),
      ask: (client, {criteria}) => client.getProfilSimilars(criteria),
      success: similars => getProfilSimilarsSuccess(similars),
      refusal: message => getProfilSimilarsError(message),
      exception: () => [getProfilSimilarsError(PROFILE_FAILED), catchError()],
    }),
  )

  yield* latest(DisplayMessageTypes.LIMIT_VISIT_PROFILE, function* visit({redirect}) {
    if (yield* call(isLimitVisit)) yield* put(addModalQueue('limitVisitProfile'))
    else redirect()
  })

  yield* inOrder(
    ProfilActionsTypes.REPORT_PROFIL,
    request({
      attempt: () => reportProfilAttempt(true),
      ask: report,
      confirm: (client, asked) => sentAgain(report(client, asked)),
      *success(reply, {params}) {
        yield* carryOut([reportProfilSuccess({...reply.success, params}), successToast(reply, REPORTED)])
        // Runs after a successful report alone, and not when blacklist is 0: such a report ends
        // with the toast.
        if (params.blacklist) yield* shutOut(Number(params.to))
      },
      ...toldFailure(reportProfilError, 'Error occured while report user'),
    }),
  )

  yield* inOrder(
    ProfilActionsTypes.REPORT_PROFILE_CONTENT,
    request({
      attempt: () => reportProfileContentAttempt(),
      ask: (client, {uuid, questionId}) => client.reportProfileContent(uuid, questionId),
      confirm: (client, {uuid, questionId}) => sentAgain(client.reportProfileContent(uuid, questionId)),
      success: reply => [reportProfileContentSuccess(reply), successToast(reply, REPORTED)],
      ...toldFailure(reportProfileContentFail, 'Error occured while report profile content'),
    }),
    {passesHanging: true},
  )
}

export function* bioTranslationSaga() {
  yield* latest(
    BioTranslationActionTypes.GET_BIO_TRANSLATION,
    request({
      attempt: () => getBioTranslationAttempt(),
      ask: (client, {uuid}) => client.getTranslation(uuid),
      // A reply needs both: success with an empty or missing translation gives a falsy value here
      // and isn't accepted.
      accepts: reply => reply.success && reply.translation,
      success: (reply, {uuid}) => getBioTranslationSuccess(reply, uuid),
      ...toldFailure(getBioTranslationFail, 'Get bio translate fail'),
    }),
  )
}
