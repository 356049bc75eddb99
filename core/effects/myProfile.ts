/*
 * Loads and saves the signed-in member's profile, photos, first name and profile answers.
 * `monprofilSaga` and `profileQuestions` register the watchers, and the longer requests are built
 * above them. Each request turns a reply into store actions and toasts; those that must not be
 * blindly repeated have a `confirm`, which compares the service's present data with what was
 * asked. There false means not done, undefined means unknown, and an object stands in for the lost
 * reply. Several changes end by loading the profile again, so that the store follows the service.
 */
import {call, cancel, delay, fork, put, select, take} from 'typed-redux-saga'
import {noteSession} from '#/core/api/deviceKeys'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {ClientConfiguration, clientStorage} from '#/core/config/clientConfiguration'
import type {Picture} from '#/core/model/member'
import {isOne, list, section} from '#/core/model/record'
import {
  deletePictureAttempt,
  deletePictureError,
  deletePictureSuccess,
  getListProfileQuestionAttempt,
  getListProfileQuestionError,
  getListProfileQuestionSuccess,
  getMyPictures,
  getMyPicturesAttempt,
  getMyPicturesError,
  getMyPicturesSuccess,
  getMyProfileAttempt,
  getMyProfileError,
  getMyProfileSuccess,
  latePicturesDue,
  MyProfileActionsTypes,
  PictureActionsTypes,
  type PictureUploadFile,
  type PictureUploadMap,
  postProfileAnswerAttempt,
  postProfileAnswerError,
  postProfileAnswerSuccess,
  sendMailValidationAttempt,
  sendMailValidationError,
  sendMailValidationSuccess,
  setDefaultPictureAttempt,
  setDefaultPictureError,
  setDefaultPictureSuccess,
  showGallery,
  updateFirstnameAttempt,
  updateFirstnameError,
  updateFirstnameSuccess,
  updateMyAvatarAttempt,
  updateMyAvatarError,
  updateMyAvatarSuccess,
  updateMyProfilAttempt,
  updateMyProfilError,
  updateMyProfilSuccess,
  uploadPicturesAttempt,
  uploadPicturesError,
  uploadPicturesSuccess,
} from '#/core/store/actions/myProfile'
import {catchError, displayError, displayTryAgain, TRY_AGAIN} from '#/core/store/actions/notices'
import {ProfilActionsTypes} from '#/core/store/actions/profiles'
import {updateSharedInfo} from '#/core/store/actions/session'
import type {RootState} from '#/core/store/rootReducer'
import {readMyProfile, reloadMyProfile, stored} from './device'
import {mayStillHappen, type Sent} from './lostAnswers'
import {
  apiError,
  type Client,
  carryOut,
  quietFailure,
  request,
  successToast,
  toldFailure,
  usualFailure,
} from './request'
import {type ActionOf, inOrder, latest} from './watching'

/**
 * A function, since it serves both as the `nothing` step and as part of `exception`.
 */
const profileFailed = () => getMyProfileError('Error ocured while fethcing My profile information.')

type Upload = ActionOf<typeof PictureActionsTypes.UPLOAD_PICTURES>
type Change = ActionOf<typeof MyProfileActionsTypes.UPDATE_PROFILE>

const UPLOAD_FAILED = 'Error ocured while upload picture'

const loadMyProfile = request({
  attempt: () => getMyProfileAttempt(true),
  *ask(client, {uuid, forcepromo}: ActionOf<typeof MyProfileActionsTypes.GET_MYPROFILE>) {
    // Fetched before the request, so that `keep` belongs to the session that asked. If the member
    // logs out while the profile is on its way, nothing of it is written to the device.
    const keep = yield* call(noteSession, clientStorage())
    return {keep, profile: yield* call([client, 'getMyProfile'], uuid, forcepromo)}
  },
  outdatedBy: [MyProfileActionsTypes.UPDATE_PROFILE_SUCCESS, MyProfileActionsTypes.UPDATE_PHONE_NUMBER],
  // A profile without an id is no profile. It is reported as failed and never reaches the store.
  accepts: ({profile}) => profile.uuid,
  *success({keep, profile}) {
    const {emailOk, country, isHijab, phoneNumber, premium, thumbnail, name} = profile
    yield* put(getMyProfileSuccess(profile))
    // The storage is written only when the name differs from the stored one, so an ordinary load
    // causes no write here. Both keys get the same value.
    if ((yield* stored('login')) !== name) yield* call(keep, {login: name, name})
    const shared = {emailOk, country, isHijab, phoneNumber, premium, thumbnail, name}
    // A confirmed address ends an earlier request for a validation mail. Otherwise the key is left
    // out, because a mail may be on its way and setting false would hide that.
    yield* put(updateSharedInfo(emailOk ? {...shared, requestedValidateEmail: false} : shared))
    // Without a number the stored one is kept.
    if (phoneNumber) yield* call(keep, {phoneNumber})
  },
  nothing: profileFailed,
  exception: failure => [profileFailed(), catchError(), apiError(failure)],
})

/**
 * Each toast waits until the one before it has gone. Two refused photos get a toast each; of more, only the first does.
 */
function* tellRefusedPhotos([first, second, ...more]: string[]) {
  if (!first) return
  yield* delay(4800)
  yield* put(displayError(first))
  // For three refusals `more` holds the third, so it ends here after one toast. For two, `more` is
  // empty and the second follows 9600 ms later.
  if (!second || more.length) return
  yield* delay(9600)
  yield* put(displayError(second))
}

/** The text of a successful upload that reached the time limit: the service may still be processing the photos. */
const STILL_UPLOADING = 'photos_add_in_moment'
/**
 * In milliseconds, the time the service gets to finish before the photos are loaded again.
 */
const LATE_PHOTOS_PAUSE = 10_000

function* showLatePhotos() {
  yield* delay(LATE_PHOTOS_PAUSE)
  yield* put(latePicturesDue())
  // The id is taken from the device only after the pause, and is converted because the action
  // wants a number.
  yield* put(getMyPictures(Number(yield* stored('uuid'))))
}

/**
 * Only true silences the toast. With 'success' the member still learns of the failure, and the
 * error goes to the store in either case.
 */
const notSaved = (message: string, silent?: boolean | 'success') => [
  updateMyProfilError(message),
  silent === true ? undefined : displayError(message),
]

/**
 * Slots without a file drop out, since `flatMap` adds nothing for an empty list.
 */
const filesOf = ({files}: Upload) => Object.values<PictureUploadMap[number]>(files).flatMap(file => file ?? [])

/** Also compares the hash, since a file that is picked again gets another URI. */
const isSameFile = (one: PictureUploadFile, other: PictureUploadFile) =>
  one.uri === other.uri || Boolean(one.hash && one.hash === other.hash)

/** The part of an upload that remains after an earlier upload has arrived. */
function unsentPhotos(upload: Upload, arrived: Upload) {
  // Keeps the slots that hold a file not found among those that arrived. With a in slot 0 and b in
  // slot 1, of which a has arrived, `{1: b}` remains under its old key.
  const isUnsent = ([, file]: [string, PictureUploadMap[number]]) =>
    file && !filesOf(arrived).some(sent => isSameFile(sent, file))
  const files = Object.fromEntries(Object.entries<PictureUploadMap[number]>(upload.files).filter(isUnsent))
  // The blur setting counts too: if all files have arrived but the setting has changed since, an
  // upload without files remains, which carries just the setting. Undefined means that nothing is
  // left to send.
  return Object.keys(files).length || upload.blur !== arrived.blur ? {...upload, files} : undefined
}

/** `before` are the photos that the service had then, if that is known. */
type Sending = Upload & {before?: Picture[]}

/** Whether the photos have arrived, or, if none was sent, whether the blur setting has. */
async function storedPhotos(client: Client, upload: Sending, {before: {sharedInfo}}: Sent) {
  // There are two different `before` here: that of the upload lists the photos, that of `Sent` is
  // the state, from which the member's id is taken. Without files there is no photo to look for,
  // so the setting is compared instead, with '1' for private.
  if (!filesOf(upload).length) {
    const {photoPrivate} = await readMyProfile(client)
    return photoPrivate === (upload.blur === '1') && {}
  }
  // Without the earlier photos a new one can't be told from an old one, so the upload counts as
  // not arrived.
  if (!upload.before) return false
  // One id that wasn't there before is enough. With 1 and 2 known, a list of 1, 2 and 3 shows that
  // the upload has arrived.
  const known = new Set(upload.before.map(({id}) => id))
  const isNew = (await client.getProfilMedias(Number(sharedInfo.uuid))).some(({id}) => !known.has(id))
  return isNew && {}
}

/** Resolves with undefined if they can't be loaded: the upload is sent all the same. */
const readPhotos = (uuid: number) =>
  VelunoraClient.getInstance()
    .getProfilMedias(uuid)
    .catch(() => undefined)

const sendPhotos = request({
  // `before` stays on the phone: it is only there for `confirm`.
  ask: (client, {files, blur, exif}: Sending) => client.uploadPictures(files, blur, exif),
  confirm: storedPhotos,
  // Only uploads with files share the subject 'photos'. One that just sets the blur has none.
  subject: (upload: Sending) => (filesOf(upload).length ? 'photos' : undefined),
  rest: unsentPhotos,
  *success(reply, upload: Sending) {
    const {message, failed} = section(reply.success) ?? {}
    // Reaching the time limit comes in as a success with this text, so it has to be told apart
    // here.
    const isLate = message === STILL_UPLOADING
    // The toast must fit what was sent: an empty upload only changed the setting.
    const done = filesOf(upload).length ? 'success_picture_added' : 'settings_updated'
    yield* carryOut([uploadPicturesSuccess(true, isLate), showGallery(false, 0), successToast(reply, done)])
    // A late upload has no result for the single photos yet, so they are loaded after a pause.
    // Otherwise the reply lists the refused ones, or none.
    if (isLate) yield* showLatePhotos()
    else yield* tellRefusedPhotos((list(failed) ?? []) as string[])
  },
  ...toldFailure(uploadPicturesError, UPLOAD_FAILED),
})

/**
 * Every upload also sets whether the photos are blurred. If the member has made no choice, the service is asked how it
 * is now, since they may have blurred them on another device.
 */
const sendUnchanged = request({
  ask: readMyProfile,
  // The actual upload runs as the success step of this question, with '1' or '0' filled in. If the
  // profile can't be read, nothing is uploaded and the member gets the same error as for a failed
  // upload.
  success: ({photoPrivate}, upload: Sending) => sendPhotos({...upload, blur: photoPrivate ? '1' : '0'}),
  ...toldFailure(uploadPicturesError, UPLOAD_FAILED),
})

/**
 * The sign-up lets a member skip the height and the bio. One that was saved after all would be on the profile although
 * the member has then declined to tell it.
 */
const SKIPPABLE = ['tall', 'summary']

async function savedAnswers(client: Client, answers: Readonly<Record<string, unknown>>) {
  const names = Object.keys(answers)
  // One answer outside the list is enough for false, and then the profile isn't even read.
  if (!names.every(name => SKIPPABLE.includes(name))) return false
  const utilisateur = await readMyProfile(client)
  const {tall, summary, summaryTmp} = utilisateur.myProfilInfo ?? {}
  // `summaryTmp` goes before `summary` if it has a text, so a bio that was just sent is found
  // there as well.
  const saved: typeof answers = {tall, summary: summaryTmp || summary}
  // Counts as saved only if every answer is found with exactly the value that was sent. The result
  // has the shape of a reply, as `saveProfile` reads `utilisateur` from it.
  return names.every(name => saved[name] === answers[name]) && {utilisateur, success: {}}
}

/**
 * Finds out whether a boost, a switch or a skippable answer was saved. A boost must not be paid for twice. The other
 * answers can safely be sent again.
 */
async function savedChange(client: Client, {params}: Change, sent: Sent) {
  // Anything that is neither `me` nor `account` counts as not saved.
  if ('me' in params) return savedAnswers(client, params.me)
  if (!('account' in params)) return false
  const {mise_avant, incognito_enable} = params.account
  const utilisateur = await readMyProfile(client)
  // With `mise_avant` the profile must show a running boost. Without it the change was the
  // incognito switch, whose state must equal the one asked for.
  const isDone = mise_avant ? isOne(utilisateur.boost) : Number(utilisateur.incognitoEnable) === incognito_enable
  // A boost that isn't visible yet may still take effect. The answer is then undefined and not
  // false, because false would allow the boost to be sent, and paid for, again.
  if (!isDone && mise_avant && mayStillHappen(sent)) return undefined
  return isDone && {utilisateur, success: {}}
}

/**
 * Decides on the subject and on the toast. A change of `me` is never a boost.
 */
const isBoost = ({params}: Change) => 'account' in params && Boolean(params.account.mise_avant)

const saveProfile = request({
  attempt: () => updateMyProfilAttempt(true),
  ask: (client, {uuid, params}: Change) => client.updateMyProfil(uuid, params),
  // The reply must contain the saved profile, recognised by its id, because `success` puts it into
  // the store.
  accepts: ({utilisateur}) => utilisateur.uuid,
  confirm: savedChange,
  subject: (change: Change) => (isBoost(change) ? 'boost' : undefined),
  // The saved profile goes first, so that the caller's own action `onSaved` already finds it in
  // the store. Any truthy `silent`, true or 'success', drops the toast here, whereas `notSaved`
  // goes by true alone.
  success: (reply, change: Change) => [
    updateMyProfilSuccess(reply.utilisateur),
    change.onSaved,
    updateSharedInfo({country: reply.utilisateur.country, isHijab: reply.utilisateur.isHijab}),
    change.silent ? undefined : successToast(reply, isBoost(change) ? 'your_profile_is_boosted' : 'settings_updated'),
  ],
  refusal: (message, {silent}) => notSaved(message, silent),
  nothing: ({silent}) => notSaved(TRY_AGAIN, silent),
  exception: (_, {silent}) => [
    updateMyProfilError('Error ocured while update My profile information'),
    silent === true ? undefined : displayTryAgain(),
    catchError(),
  ],
})

export function* monprofilSaga() {
  yield* latest(MyProfileActionsTypes.GET_MYPROFILE, loadMyProfile)

  // A photo deleted or made the main one during the load makes the list outdated, since it may
  // have been read before that change.
  yield* latest(
    PictureActionsTypes.GET_MY_PICTURES,
    request({
      attempt: () => getMyPicturesAttempt(true),
      ask: (client, {uuid}) => client.getProfilMedias(uuid),
      outdatedBy: [PictureActionsTypes.DELETE_PICTURE_SUCCESS, PictureActionsTypes.SET_DEFAULT_PICTURE_SUCCESS],
      success: pictures => getMyPicturesSuccess(pictures),
      ...quietFailure(getMyPicturesError, 'Error ocured while fethcing My profile Medias information'),
    }),
  )

  yield* latest(PictureActionsTypes.UPLOAD_PICTURES, function* upload(photos) {
    const {monprofil, sharedInfo} = yield* select((state: RootState) => state)
    // Put before the photos are read, so that the upload shows as started while that request is
    // still running.
    yield* put(uploadPicturesAttempt(true))
    // Photos in the store serve only if they are known to be loaded. Otherwise they are fetched
    // before the upload, as afterwards old and new ones couldn't be told apart. Without files this
    // is skipped, because then `confirm` looks at the blur setting.
    let before = monprofil.photosStatus === 'known' ? monprofil.photos : undefined
    if (!before && filesOf(photos).length) before = yield* call(readPhotos, Number(sharedInfo.uuid))
    // '0' is a non-empty text and so counts as a choice. Only an upload without any value goes
    // through `sendUnchanged`.
    yield* (photos.blur ? sendPhotos : sendUnchanged)({...photos, before})
  })

  yield* inOrder(MyProfileActionsTypes.UPDATE_PROFILE, function* update(change) {
    // Started before saving, so that it notices each profile that arrives while the change is on
    // its way. It ends with the first one, and `isRunning` tells later whether there was any.
    const load = yield* fork(function* loaded() {
      yield* take(MyProfileActionsTypes.GET_MYPROFILE_SUCCESS)
    })
    // Waits for the whole save, including its toasts. If no profile came meanwhile the fork must
    // be cancelled, since a saga ends only when its forks have, and this one would wait for the
    // next load.
    yield* call(saveProfile, change)
    // A profile that arrived in the meantime may be newer than this one, for example with a new first name.
    if (load.isRunning()) yield* cancel(load)
    else yield* reloadMyProfile()
  })

  yield* latest(
    MyProfileActionsTypes.UPDATE_AVATAR,
    request({
      attempt: () => updateMyAvatarAttempt(true),
      ask: (client, {pictureId}) => client.updateMyAvatar(pictureId),
      success: () => updateMyAvatarSuccess(true),
      ...quietFailure(updateMyAvatarError, 'Error ocured while update avatar'),
    }),
  )

  yield* inOrder(
    PictureActionsTypes.DELETE_PICTURE,
    request({
      attempt: () => deletePictureAttempt(true),
      ask: (client, {id}) => client.deletePicture(id),
      // The deletion has worked if the photo is gone from the member's list. The id is taken from
      // the state at the time of sending, not from the present one.
      async confirm(client, {id}, {before}) {
        const photos = await client.getProfilMedias(Number(before.sharedInfo.uuid))
        return !photos.some(photo => photo.id === id) && {}
      },
      subject: ({id}) => id,
      success: (reply, {id}) => [deletePictureSuccess(id), successToast(reply, 'success_pictures_removed')],
      ...toldFailure(deletePictureError, 'Error ocured while delete picture'),
    }),
  )

  yield* inOrder(
    PictureActionsTypes.SET_DEFAULT_PICTURE,
    request({
      attempt: () => setDefaultPictureAttempt(true),
      ask: (client, {id}) => client.setDefaultPicture(id),
      // The main photo comes first in the service's list, so comparing that one is enough. Without
      // any photo `main` is undefined and the change counts as not made.
      async confirm(client, {id}, {before}) {
        const [main] = await client.getProfilMedias(Number(before.sharedInfo.uuid))
        return main?.id === id && {}
      },
      success: reply => [setDefaultPictureSuccess(true), successToast(reply, 'settings_updated')],
      ...toldFailure(setDefaultPictureError, 'Error ocured while set Default picture'),
    }),
  )

  yield* latest(
    MyProfileActionsTypes.UPDATE_FIRSTNAME,
    request({
      attempt: () => updateFirstnameAttempt(true),
      ask: (client, {firstname}) => client.updateFirstname(firstname),
      // It can be changed only once, so the service would refuse a second attempt.
      async confirm(client, _asked, {before: {monprofil}}) {
        // The flag tells whether a change is still allowed. If it was already off before sending,
        // its being off now proves nothing. If it was on and is now off, the change has been made.
        if (!monprofil.monprofil.displayUpdateFirstname) return false
        return !(await readMyProfile(client)).displayUpdateFirstname && {}
      },
      subject: ({firstname}) => firstname,
      *success(reply) {
        yield* put(updateFirstnameSuccess(reply))
        // The name is part of the profile and of the shared data, and loading the profile updates
        // both.
        yield* reloadMyProfile()
      },
      ...toldFailure(updateFirstnameError, 'Error ocured while update firstname'),
    }),
  )

  yield* latest(
    MyProfileActionsTypes.SEND_MAIL_VALIDATION,
    request({
      attempt: () => sendMailValidationAttempt(true),
      ask: client => client.sendMailValidation(),
      // The shared flag records that a mail was asked for. `loadMyProfile` takes it back once the
      // address is confirmed.
      success: reply => [
        sendMailValidationSuccess(reply),
        updateSharedInfo({requestedValidateEmail: true}),
        successToast(reply, 'validate_email_is_sent'),
      ],
      ...usualFailure(sendMailValidationError, 'Error ocured while send email validation'),
    }),
  )
}

const QUESTIONS_FAILED = 'Error occured while fetching List question Info'

/** On iOS the dialog of the answers needs a moment before a toast can show over it. */
export const IOS_TOAST_DELAY_MS = 500

export function* profileQuestions() {
  yield* latest(
    ProfilActionsTypes.GET_LIST_PROFILE_QUESTION,
    request({
      attempt: () => getListProfileQuestionAttempt(true),
      ask: client => client.getListProfilQuestion(),
      success: questions => getListProfileQuestionSuccess(questions),
      refusal: message => getListProfileQuestionError(message),
      // Failures to load the questions are only stored, with no toast, as the member didn't save
      // anything.
      exception: () => [getListProfileQuestionError(QUESTIONS_FAILED), catchError()],
    }),
  )

  yield* inOrder(
    ProfilActionsTypes.POST_PROFILE_ANSWER,
    request({
      attempt: () => postProfileAnswerAttempt(true),
      ask: (client, {data}) => client.postProfileAnswer(data),
      *success(reply) {
        yield* put(postProfileAnswerSuccess(reply))
        // Without this the profile in the store would still lack the new answers.
        yield* reloadMyProfile()
      },
      *refusal(message) {
        // Stored at once, so the form isn't kept waiting. Only the toast is put off on iOS.
        yield* put(postProfileAnswerError(message))
        if (ClientConfiguration.getInstance().getConfigs()?.deviceOS === 'ios') yield* delay(IOS_TOAST_DELAY_MS)
        yield* put(displayError(message))
      },
      // For a failure without a text of its own: the store gets the fixed text and the member a
      // request to try again, without the iOS pause.
      unexplained: () => [postProfileAnswerError(QUESTIONS_FAILED), displayTryAgain()],
      exception: () => [postProfileAnswerError(QUESTIONS_FAILED), displayTryAgain(), catchError()],
    }),
  )
}
