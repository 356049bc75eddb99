/*
 * Reads and changes the member's profile, photos and question answers, and keeps the device's copy
 * of some values in step. Each method hands `send` an endpoint, the parts of the request and two
 * handlers that turn the reply or the failure into the caller's result. Methods that store
 * something call `noteSession` before sending and use the `keep` it returns after the reply, so
 * that a late reply writes nothing once the member has signed out. The object at the end offers
 * the methods to the client, two of them under other names.
 */
import {emptyBody, formBody, jsonBody, multipartBody} from '#/core/api/body'
import {type KeyValues, noteSession, readReferenceLists} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  type Confirmation,
  confirmation,
  errorAsData,
  type Failure,
  fieldErrors,
  isFailure,
  model,
  plainRejection,
  type Reply,
  refusal,
  responseRejection,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {ProfileAnswer, Utilisateur} from '#/core/model/member'
import {buildPictureFromJson, buildProfilFromJson, type ProfileReply} from '#/core/model/profile'
import {copyFields, readEach, section, type Wire, type WireKeys} from '#/core/model/record'
import type {PictureUploadMap, ProfileQuestion, ProfileUpdate} from '#/core/store/actions/myProfile'
import type {LocalFile} from '#/platform/photos/pictures'

/** The member's data that the rest of the app reads from the device. Undefined leaves the stored value unchanged. */
const keysOf = (member: Utilisateur): KeyValues => ({
  header: member.header || undefined,
  thumbnail: member.thumbnail || '',
  uuid: member.uuid || undefined,
  name: member.name ?? undefined,
  profileScore: member.score ?? undefined,
  boost: member.boost ?? undefined,
  emailOk: Boolean(member.emailOk),
  country: member.country ?? '',
  city: member.city ?? '',
  region: member.region ?? '',
  isHijab: Boolean(member.isHijab),
  phoneNumber: member.phoneNumber || '',
  premium: Boolean(member.premium),
  isRidez: Boolean(member.isRidez),
  requestedValidateEmail: member.emailOk ? null : undefined,
})

export class MonProfilFactory extends RequestFactory {
  /** `forcepromo` requests the promotion that a link has promised. */
  async getMyProfile(uuid: number, forcepromo = false) {
    // Has to be ready before the reply arrives, because `buildProfilFromJson` needs the lists to
    // build the member.
    const lists = await readReferenceLists(this.storage)
    // Must come before `send`. If the session were noted after the reply, the values of a member
    // who has left could be written into the store of the next one.
    const keep = await noteSession(this.storage)
    return this.send(ENDPOINTS.PROFIL.PROFIL_V4, {
      path: {uuid},
      query: {timeStamp: Date.now(), forcepromo, v: 2},
      signed: true,
      success: async (reply: Reply<ProfileReply['data']>) => {
        const member = buildProfilFromJson(reply, lists)
        // Waiting here means that a caller who holds the member can already read the new keys. A
        // reply with a score but no city, for example, stores the score and an empty city. A
        // confirmed address also removes `requestedValidateEmail`.
        await keep(keysOf(member))
        return member
      },
      failure: responseRejection,
    })
  }

  /**
   * Resolves to the new profile together with the service's confirmation. Failures come back as
   * data, so callers have to look at the result and can't rely on a rejection.
   */
  async updateMyProfil(uuid: number, changes: ProfileUpdate) {
    const lists = await readReferenceLists(this.storage)
    const keep = await noteSession(this.storage)
    return this.send(ENDPOINTS.PROFIL.UPDATE_PROFIL_V4, {
      path: {uuid},
      signed: true,
      body: formBody(changes),
      success: async (reply: Reply<ProfileReply['data'] & Confirmation>) => {
        const answer = acknowledgement(reply)
        // Without an acknowledgement nothing is stored, and the caller gets `undefined`.
        if (!answer) return undefined
        // The service may confirm a change without repeating the profile.
        const utilisateur = section(answer.CONTENT)?.USER
          ? buildProfilFromJson(reply, lists)
          : await this.getMyProfile(uuid)
        const {profileScore, country, isHijab} = keysOf(utilisateur)
        // Stores three of the values that `keysOf` works out; a changed city, for example, stays
        // as it was on the device. If the profile came from `getMyProfile`, that call has already
        // stored the full set.
        await keep({profileScore, country, isHijab})
        return {utilisateur, success: answer.success}
      },
      failure: errorAsData,
    })
  }

  /**
   * Sends an empty form to the same endpoint as `setDefaultPicture`, but rejects on failure where
   * that method returns the errors as data.
   */
  updateMyAvatar(pictureId: number) {
    return this.send(ENDPOINTS.PROFIL.MEDIAS_MAIN, {
      path: {pictureId},
      signed: true,
      body: emptyBody('form'),
      success: acknowledgement<Confirmation>,
      failure: plainRejection,
    })
  }

  updateFirstname(firstname: string) {
    return this.send(ENDPOINTS.PROFIL.UPDATE_FIRSTNAME, {
      signed: true,
      body: formBody({firstname}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  async sendMailValidation() {
    const keep = await noteSession(this.storage)
    return this.send(ENDPOINTS.PROFIL.EMAIL_VALIDATION, {
      signed: true,
      success: async (reply: Reply<Confirmation>) => {
        const data = acknowledgement(reply)
        // A reply can arrive without being a confirmation, so the flag waits for this check. It
        // stays set until a profile with a confirmed address is read.
        if (!isFailure(data)) await keep({requestedValidateEmail: true})
        return data
      },
      failure: errorAsData,
    })
  }
}

/** Some phones don't give the type of a picked photo, but their picker always returns a JPEG. */
const partsOf = (photos: PictureUploadMap) =>
  Object.entries(photos).flatMap(([place, photo]): [string, LocalFile][] =>
    photo ? [[`pictures[${place}]`, {uri: photo.uri, name: photo.name, type: photo.type || 'image/jpeg'}]] : [],
  )

/** An upload that reaches the time limit counts as a success, since the service may still be processing the photos. */
const uploadFailure = (failure: Failure) =>
  failure.message.startsWith('timeout of') ? {success: {message: 'photos_add_in_moment'}} : errorAsData(failure)

export class PictureFactory extends RequestFactory {
  /**
   * Returns all photos that could be read, whatever their state. As a side effect it renews the
   * stored thumbnail if the photos are the member's own.
   */
  async getPictures(uuid: number) {
    // Read before the request, so that the comparison below uses the member who asked.
    const ownId = await this.storage.getItem('uuid')
    const keep = await noteSession(this.storage)
    return this.send(ENDPOINTS.PROFIL.MEDIAS, {
      path: {uuid},
      query: {show_refused: true, timeStamp: Date.now()},
      signed: true,
      success: model(async ({CONTENT}: {CONTENT: {PICTURES: unknown}}) => {
        const pictures = readEach(CONTENT.PICTURES, buildPictureFromJson)
        // The first approved photo in the service's order wins: with the states DEFAULT, DEFAULT,
        // APPROVED it is the third.
        const shown = pictures.find(({state}) => state === 'APPROVED')
        // Without an approved photo the old thumbnail stays. Both ids are compared as numbers
        // because the stored one is a text.
        if (shown && ownId && Number(ownId) === Number(uuid)) await keep({thumbnail: shown.thumbnail})
        return pictures
      }),
      failure: plainRejection,
    })
  }

  /**
   * `blur` "1" blurs all photos, "0" shows them clearly. Without photos only that setting is changed. `extra` is sent
   * as texts.
   */
  async uploadPictures(photos: PictureUploadMap, blur?: '0' | '1', extra: Readonly<Record<string, string>> = {}) {
    // The address takes the id that the device knows, so the caller can't name another member
    // here.
    const uuid = (await this.storage.getItem('uuid')) ?? ''
    // Parts go out as photos, blur setting, then `extra`. A `blur` of "0" is a non-empty text and
    // therefore still sent; only a missing or empty one leaves the field out.
    return this.send(ENDPOINTS.PROFIL.UPLOAD_PHOTO, {
      path: {uuid},
      signed: true,
      body: multipartBody([...partsOf(photos), ['photo_blurred', blur || undefined], ...Object.entries(extra)]),
      success: confirmation<{success?: {message: string; failed?: unknown}}>,
      failure: uploadFailure,
    })
  }

  deletePicture(pictureId: number) {
    return this.send(ENDPOINTS.PROFIL.MEDIAS_DELETE, {
      path: {pictureId},
      signed: true,
      body: emptyBody('form'),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /**
   * The counterpart of `updateMyAvatar` with a JSON body. Changing the body or the failure handler
   * of one does not change the other.
   */
  setDefaultPicture(pictureId: number) {
    return this.send(ENDPOINTS.PROFIL.MEDIAS_MAIN, {
      path: {pictureId},
      signed: true,
      body: jsonBody({}),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

const GROUP: WireKeys<ProfileQuestion['group']> = {texts: {name: 'name'}, numbers: {id: 'id'}}
const QUESTION: WireKeys<ProfileQuestion> = {texts: {sentence: 'sentence'}, numbers: {id: 'id'}}

/**
 * The group is copied into an object of its own first, because `QUESTION` covers just the flat
 * fields of a question.
 */
const buildQuestion = (wire: Wire): ProfileQuestion =>
  copyFields({group: copyFields({}, wire.group as Wire, GROUP)} as ProfileQuestion, wire, QUESTION)

export class ProfileQuestionAnswerFactory extends RequestFactory {
  /**
   * If a failing reply is empty, `refusal()` takes its place, so the caller gets either a list or
   * a failure that it can show.
   */
  getListQuestionProfile() {
    return this.send(ENDPOINTS.PROFIL.PROFILE_QUESTION_ANSWER.LIST_PROFILE_QUESTION, {
      signed: true,
      success: model((questions: unknown) =>
        isFailure(questions) ? questions || refusal() : readEach(questions, buildQuestion),
      ),
      failure: fieldErrors,
    })
  }

  /** Must contain all answers of the member: a missing one is deleted. */
  postProfileAnswer(answers: readonly Pick<ProfileAnswer, 'question_id' | 'content'>[]) {
    return this.send(ENDPOINTS.PROFIL.PROFILE_QUESTION_ANSWER.PROFILE_ANSWER, {
      signed: true,
      noStore: true,
      body: jsonBody({answers}),
      // An empty acknowledgement becomes a refusal here, so the caller doesn't have to handle
      // `undefined`.
      success: (reply: Reply<Confirmation>) => acknowledgement(reply) ?? refusal(),
      failure: fieldErrors,
    })
  }
}

/**
 * Callers use these keys, not the method names: `getPictures` is offered as `getProfilMedias` and
 * `getListQuestionProfile` as `getListProfilQuestion`.
 */
export const myProfileOperations = {
  getMyProfile: operation(MonProfilFactory, 'getMyProfile'),
  updateMyProfil: operation(MonProfilFactory, 'updateMyProfil'),
  updateMyAvatar: operation(MonProfilFactory, 'updateMyAvatar'),
  updateFirstname: operation(MonProfilFactory, 'updateFirstname'),
  sendMailValidation: operation(MonProfilFactory, 'sendMailValidation'),
  getProfilMedias: operation(PictureFactory, 'getPictures'),
  uploadPictures: operation(PictureFactory, 'uploadPictures'),
  deletePicture: operation(PictureFactory, 'deletePicture'),
  setDefaultPicture: operation(PictureFactory, 'setDefaultPicture'),
  getListProfilQuestion: operation(ProfileQuestionAnswerFactory, 'getListQuestionProfile'),
  postProfileAnswer: operation(ProfileQuestionAnswerFactory, 'postProfileAnswer'),
}
