/*
 * Builds the requests one member makes about another: showing, reporting, inviting, reacting,
 * visiting, ending contact, finding similar members, smiling and translating a presentation. Each
 * method describes its request (path, query or body, flags) and passes it to send with two
 * functions: success turns the reply into the caller's value, failure decides what an error
 * becomes. getProfil and smile first read the device's storage, so they are async before anything
 * is sent. The table at the end ties each class and method name to the name under which the
 * operation is offered.
 */
import {emptyBody, formBody} from '#/core/api/body'
import {readReferenceLists} from '#/core/api/deviceKeys'
import {operation} from '#/core/api/operation'
import {
  acknowledgement,
  bodyAsResult,
  type Confirmation,
  errorAsData,
  fieldErrors,
  model,
  plainRejection,
  type Reply,
  responseRejection,
} from '#/core/api/outcome'
import {RequestFactory} from '#/core/api/request'
import {ENDPOINTS} from '#/core/config/endpoints'
import type {SimilarCriteria} from '#/core/model/member'
import {buildListedMember, buildProfilFromJson, type ProfileReply} from '#/core/model/profile'
import {readEach} from '#/core/model/record'
import type {ProfileReaction, SentInvitation} from '#/core/store/actions/invitations'
import type {AbuseReport, ProfileRequest} from '#/core/store/actions/profiles'

/**
 * What both kinds of invitation, classic and super, return under success.data.
 */
interface Invitation extends SentInvitation {
  /** The conversation that is now open; 0 if the invitation still has to be answered. */
  threadId: number
  message: string
  /** In UTC. */
  messageTime: string
}

/**
 * The success part is optional, so a caller has to check it before reading the conversation or the
 * message.
 */
interface InvitationReply {
  success?: {message: string; data: Invitation}
}

/**
 * Here the conversation sits under CONTENT.DATA, not under success.data as in InvitationReply.
 * Each level may be absent, so read it with optional chaining.
 */
interface ReactionReply extends Confirmation, SentInvitation {
  /** A like may open a conversation. */
  CONTENT?: {DATA?: {threadId?: number; message?: string}}
}

/**
 * Both fields are optional: the type doesn't promise a translation, even beside a success flag.
 */
interface TranslationReply {
  success?: boolean
  translation?: string
}

export class ProfilFactory extends RequestFactory {
  /** Rejects if the member can't be shown; the reply of a 409 gives the reason. */
  async getProfil({uuid, isBack, source, preload}: ProfileRequest) {
    // Read before sending, because the success function below is synchronous and needs the lists
    // to build the profile. The profile is therefore built with the lists as they were when the
    // request was made.
    const lists = await readReferenceLists(this.storage)
    // The time stamp gives each call its own URL. An empty source or a false preload becomes
    // undefined, whereas is_back is passed as true or false even if the caller leaves it out.
    return this.send(ENDPOINTS.PROFIL.PROFIL_V4, {
      path: {uuid},
      query: {
        timeStamp: Date.now(),
        is_back: Boolean(isBack),
        v: 2,
        source: source || undefined,
        preload: preload || undefined,
      },
      signed: true,
      // A reply without data resolves to null and doesn't reject, so callers must handle null as
      // well as the rejection. The data is wrapped again because the builder takes an object with
      // a data key.
      success: (reply: Reply<ProfileReply['data'] | undefined>) =>
        reply.data ? buildProfilFromJson({data: reply.data}, lists) : null,
      failure: plainRejection,
    })
  }

  /**
   * The report goes into the form as it is, so a field added to AbuseReport also becomes part of
   * the request. Errors go through errorAsData, not through the plainRejection of getProfil, so
   * callers can't treat the two alike.
   */
  reportProfil(report: AbuseReport) {
    return this.send(ENDPOINTS.PROFIL.REPORT, {
      signed: true,
      noStore: true,
      body: formBody(report),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /**
   * The recipient travels in the body, not in the path. An empty message or source is turned into
   * undefined, so '' and a missing argument build the same request.
   */
  requestContact(id_to: number, message?: string, source?: string) {
    return this.send(ENDPOINTS.CONTACT.CLASSIC_REQUEST, {
      signed: true,
      noStore: true,
      body: formBody({id_to, message: message || undefined, source: source || undefined}),
      success: acknowledgement<InvitationReply>,
      failure: errorAsData,
    })
  }

  /**
   * The reaction type is part of the path, beside the member's uuid. An answerId of 0 is dropped
   * like a missing one, since || replaces any falsy value. Errors pass through fieldErrors, unlike
   * those of the other methods of this class.
   */
  sendProfileReaction({uuid, reactionType, answerId, source, message}: ProfileReaction) {
    return this.send(ENDPOINTS.PROFIL.REACTION.SEND_REACTION, {
      path: {uuid, type: reactionType},
      signed: true,
      noStore: true,
      body: formBody({
        answer_id: answerId || undefined,
        source: source || undefined,
        message: message || undefined,
      }),
      success: acknowledgement<ReactionReply>,
      failure: fieldErrors,
    })
  }

  /**
   * Both arguments are plain numbers, so the compiler won't notice if a caller swaps the member
   * and the question.
   */
  reportProfileContent(user_id: number, question_id: number) {
    return this.send(ENDPOINTS.PROFIL.REPORT_CONTENT, {
      signed: true,
      noStore: true,
      body: formBody({user_id, question_id}),
      success: acknowledgement<Confirmation & {message?: string}>,
      failure: errorAsData,
    })
  }

  /**
   * The message comes first here, while requestContact takes the recipient first. It is also
   * required and passed on even if empty; only source is reduced to undefined.
   */
  sendSuperInvitation(message: string, id_to: number, source?: string) {
    return this.send(ENDPOINTS.CONTACT.SEND_SUPER_INVITATION, {
      signed: true,
      noStore: true,
      body: formBody({message, id_to, source: source || undefined}),
      success: acknowledgement<InvitationReply>,
      failure: errorAsData,
    })
  }

  /** Reports a visit to the service; the daily limit of visits is stored on the device. */
  updateVisit(uuid: number, source?: string) {
    // The source goes into the query, and the form body has no fields of its own.
    return this.send(ENDPOINTS.PROFIL.VISIT, {
      path: {uuid},
      encodedQuery: {source: source || undefined},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }

  /** Ends the contact: neither member can find the other any more. */
  revertProfile(uuid: number) {
    return this.send(ENDPOINTS.PROFIL.REVERT_PROFILE, {
      path: {uuid},
      signed: true,
      noStore: true,
      body: emptyBody('form'),
      success: acknowledgement<{message?: string}>,
      failure: errorAsData,
    })
  }
}

export class SimilarsFactory extends RequestFactory {
  getProfilSimilars(criteria: SimilarCriteria) {
    // The endpoint entry also holds the page size, so it serves both as the target and as the
    // source of the size parameter below.
    const {SIMILAR} = ENDPOINTS.PROFIL
    return this.send(SIMILAR, {
      bracketQuery: {search: criteria, order: 'SIMILAR', size: SIMILAR.size, timeStamp: Date.now()},
      signed: true,
      success: model(({CONTENT}: {CONTENT: {USERS: unknown}}) => readEach(CONTENT.USERS, buildListedMember)),
      failure: errorAsData,
    })
  }
}

export class SmileFactory extends RequestFactory {
  async smile(uuid: number) {
    // The path names the sender by the stored login as well as the recipient by uuid, so storage
    // must be read before the request can be described.
    const pseudo = (await this.storage.getItem('login')) ?? ''
    return this.send(ENDPOINTS.PROFIL.SMILE, {
      path: {pseudo, uuid},
      signed: true,
      success: acknowledgement<Confirmation>,
      failure: errorAsData,
    })
  }
}

export class BioTranslationFactory extends RequestFactory {
  /** The member's presentation, translated into the reader's language. */
  getBioTranslation(uuid: number) {
    // The reader's language isn't an argument, and the request built here doesn't name it.
    return this.send(ENDPOINTS.PROFIL.TRANSLATE_BIO, {
      path: {uuid},
      signed: true,
      body: emptyBody('form'),
      success: bodyAsResult<TranslationReply>,
      failure: responseRejection,
    })
  }
}

/**
 * The second argument is a method name given as a string, so renaming a method means changing it
 * here too. Two keys differ from their methods: sendSmile calls smile, and getTranslation calls
 * getBioTranslation.
 */
export const profilesOperations = {
  getProfil: operation(ProfilFactory, 'getProfil'),
  reportProfil: operation(ProfilFactory, 'reportProfil'),
  requestContact: operation(ProfilFactory, 'requestContact'),
  sendProfileReaction: operation(ProfilFactory, 'sendProfileReaction'),
  reportProfileContent: operation(ProfilFactory, 'reportProfileContent'),
  sendSuperInvitation: operation(ProfilFactory, 'sendSuperInvitation'),
  updateVisit: operation(ProfilFactory, 'updateVisit'),
  revertProfile: operation(ProfilFactory, 'revertProfile'),
  getProfilSimilars: operation(SimilarsFactory, 'getProfilSimilars'),
  sendSmile: operation(SmileFactory, 'smile'),
  getTranslation: operation(BioTranslationFactory, 'getBioTranslation'),
}
