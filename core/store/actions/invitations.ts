/*
 * Builds the actions for invitations between members: loading the received and the refused ones,
 * answering them, tracking those not yet read, and sending an invitation, a super invitation, a
 * like or a reaction. Received, refused and unread invitations have separate action types, so a
 * change to one doesn't by itself describe a change to the others. A chat message can also answer
 * an invitation, which is what the two real-time updates are for. The types for sending come from
 * `ProfilActionsTypes`, not from the maps declared here.
 */
import type {ContactRequest, Utilisateur} from '#/core/model/member'
import type {Id} from '#/core/store/collections'
import {ProfilActionsTypes} from './profiles'

/**
 * Each key equals its string. Handlers compare the string, so a key and its value have to be
 * renamed together.
 */
export const ContactRequestActionsTypes = {
  GET_CONTACTREQUESTS: 'GET_CONTACTREQUESTS',
  GET_CONTACTREQUESTS_ATTEMPT: 'GET_CONTACTREQUESTS_ATTEMPT',
  GET_CONTACTREQUESTS_SUCCESS: 'GET_CONTACTREQUESTS_SUCCESS',
  GET_CONTACTREQUESTS_FAIL: 'GET_CONTACTREQUESTS_FAIL',
  GET_CONTACTREQUESTS_REFUSED: 'GET_CONTACTREQUESTS_REFUSED',
  GET_CONTACTREQUESTS_REFUSED_ATTEMPT: 'GET_CONTACTREQUESTS_REFUSED_ATTEMPT',
  GET_CONTACTREQUESTS_REFUSED_SUCCESS: 'GET_CONTACTREQUESTS_REFUSED_SUCCESS',
  GET_CONTACTREQUESTS_REFUSED_FAIL: 'GET_CONTACTREQUESTS_REFUSED_FAIL',
  UPDATE_CONTACTREQUEST: 'UPDATE_CONTACTREQUEST',
  UPDATE_CONTACTREQUEST_ATTEMPT: 'UPDATE_CONTACTREQUEST_ATTEMPT',
  UPDATE_CONTACTREQUEST_SUCCESS: 'UPDATE_CONTACTREQUEST_SUCCESS',
  UPDATE_CONTACTREQUEST_FAIL: 'UPDATE_CONTACTREQUEST_FAIL',
  DISPLAY_MODAL_GET_MORE_INVITATION: 'DISPLAY_MODAL_GET_MORE_INVITATION',
  REMOVE_CONTACT_REQUEST: 'REMOVE_CONTACT_REQUEST',
  REMOVE_REFUSED_CONTACT_REQUEST: 'REMOVE_REFUSED_CONTACT_REQUEST',
  UPDATE_REALTIME_CONTACTREQUEST: 'UPDATE_REALTIME_CONTACTREQUEST',
} as const

/** The filter of a man's list; a woman's list always shows everything. */
export type InvitationFilter = '' | 'requested' | 'accepted'

/** 1 accepts, 2 refuses. */
export type InvitationAnswer = 1 | 2

/** `entity` is that of the signed-in member. */
export const getContactRequests = (start = 0, entity = 1, filter: InvitationFilter = '') =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS, start, entity, filter}) as const
/**
 * `start` tells the first page from a later one: `getContactRequestsAttempt(true)` gives start 0,
 * `getContactRequestsAttempt(true, 20)` gives start 20. A screen can use this to show a full
 * loader only for the first page.
 */
export const getContactRequestsAttempt = (isFetching: boolean, start = 0) =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS_ATTEMPT, isFetching, start}) as const
/** `newfeed`: the invitation has just arrived, and isn't a page of the list. */
export const getContactRequestsSuccess = (data: ContactRequest[], filter: InvitationFilter, newfeed?: boolean) =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS_SUCCESS, data, newfeed, filter}) as const
export const getContactRequestsError = (error: string) =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS_FAIL, error}) as const

/**
 * Unlike `getContactRequests`, it has no defaults and no filter, so the caller must give both the
 * position and the entity.
 */
export const getContactRequestsRefused = (start: number, entity: number) =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED, start, entity}) as const
/**
 * Carries no `start`, so a first page can't be told from a later one here.
 */
export const getContactRequestsRefusedAttempt = (isFetching: boolean) =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED_ATTEMPT, isFetching}) as const
/**
 * The page is in `refused`, not in `data` as for the received invitations. A handler shared by
 * both has to read the right field.
 */
export const getContactRequestsRefusedSuccess = (refused: ContactRequest[]) =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED_SUCCESS, refused}) as const
export const getContactRequestsRefusedError = (error: string) =>
  ({type: ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED_FAIL, error}) as const

/**
 * Takes the whole invitation, not just an id, so that it can be handed on with the result.
 * `updateContactRequest(item, 2)` gives {type, item, status: 2}, a refusal.
 */
export const updateContactRequest = (item: ContactRequest, status: InvitationAnswer) =>
  ({type: ContactRequestActionsTypes.UPDATE_CONTACTREQUEST, item, status}) as const
export const updateContactRequestAttempt = (isFetching: boolean) =>
  ({type: ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_ATTEMPT, isFetching}) as const
/** An accepted invitation that opened a conversation comes with its `threadId`. */
export const updateContactRequestSuccess = (item: ContactRequest, status: InvitationAnswer) =>
  ({type: ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_SUCCESS, item, status}) as const
/**
 * Carries only the text. The invitation and the answer that failed aren't repeated, so undoing an
 * early change on screen needs them from elsewhere.
 */
export const updateContactRequestError = (error: string) =>
  ({type: ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_FAIL, error}) as const

/**
 * One action both opens and closes the dialog: true opens it, false closes it.
 */
export const displayModalGetMoreInvitation = (open: boolean) =>
  ({type: ContactRequestActionsTypes.DISPLAY_MODAL_GET_MORE_INVITATION, open}) as const
/**
 * Removes by id and gives no reason, so it doesn't say whether the invitation was accepted,
 * refused or withdrawn.
 */
export const removeContactRequest = (uuid: Id) =>
  ({type: ContactRequestActionsTypes.REMOVE_CONTACT_REQUEST, uuid}) as const
/**
 * Has a type of its own because refused invitations are loaded and reported apart from the others.
 */
export const removeRefusedContactRequest = (uuid: Id) =>
  ({type: ContactRequestActionsTypes.REMOVE_REFUSED_CONTACT_REQUEST, uuid}) as const

/**
 * A chat message to that member ("send") or from them ("received"), which answers the invitation between the two.
 * Without a type it answers any invitation from them.
 */
export interface ChatAnswer {
  uuid: Id
  typeMessage?: 'send' | 'received'
}

/**
 * Picks the two fields out of its argument, so a larger message object can be passed in without
 * its other fields reaching the store. If `typeMessage` is missing, the action still has the key,
 * with the value undefined.
 */
export const updateRealTimeContactRequest = ({uuid, typeMessage}: ChatAnswer) =>
  ({type: ContactRequestActionsTypes.UPDATE_REALTIME_CONTACTREQUEST, uuid, typeMessage}) as const

/** The invitations that the member has not read yet. */
export const HighlightedInvitationsActionsTypes = {
  GET_HIGHLIGHTED_INVITATIONS: 'GET_HIGHLIGHTED_INVITATIONS',
  GET_HIGHLIGHTED_INVITATIONS_ATTEMPT: 'GET_HIGHLIGHTED_INVITATIONS_ATTEMPT',
  GET_HIGHLIGHTED_INVITATIONS_SUCCESS: 'GET_HIGHLIGHTED_INVITATIONS_SUCCESS',
  GET_HIGHLIGHTED_INVITATIONS_FAIL: 'GET_HIGHLIGHTED_INVITATIONS_FAIL',
  RESET_HIGHLIGHTED_INVITATIONS: 'RESET_HIGHLIGHTED_INVITATIONS',
  UPDATE_READ_HIGHLIGHTED_INVITATIONS: 'UPDATE_READ_HIGHLIGHTED_INVITATIONS',
  UPDATE_READ_HIGHLIGHTED_INVITATIONS_ATTEMPT: 'UPDATE_READ_HIGHLIGHTED_INVITATIONS_ATTEMPT',
  UPDATE_READ_HIGHLIGHTED_INVITATIONS_SUCCESS: 'UPDATE_READ_HIGHLIGHTED_INVITATIONS_SUCCESS',
  UPDATE_READ_HIGHLIGHTED_INVITATIONS_FAIL: 'UPDATE_READ_HIGHLIGHTED_INVITATIONS_FAIL',
  UPDATE_REALTIME_HIGHLIGHTED_INVITATION: 'UPDATE_REALTIME_HIGHLIGHTED_INVITATION',
  REMOVE_HIGHLIGHTED_INVITATION: 'REMOVE_HIGHLIGHTED_INVITATION',
} as const

/**
 * `getHighlightedInvitations()` asks for entity 1 without a size. To set only the size, pass
 * undefined first: `getHighlightedInvitations(undefined, 5)` gives entity 1 and size 5.
 */
export const getHighlightedInvitations = (entity = 1, size?: number) =>
  ({type: HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS, entity, size}) as const
export const getHighlightedInvitationsAttempt = (isFetching: boolean) =>
  ({type: HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS_ATTEMPT, isFetching}) as const
/** `newfeed`: the invitation has just arrived. `isEmpty`: all are read. */
export const getHighlightedInvitationsSuccess = (data: ContactRequest[], newfeed?: boolean, isEmpty?: boolean) =>
  ({type: HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS_SUCCESS, data, newfeed, isEmpty}) as const
export const getHighlightedInvitationsError = (error: string) =>
  ({type: HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS_FAIL, error}) as const
/**
 * Has no success or fail counterpart: it isn't a request, unlike
 * `updateReadHighlightedInvitations`.
 */
export const resetHighlightedInvitations = () =>
  ({type: HighlightedInvitationsActionsTypes.RESET_HIGHLIGHTED_INVITATIONS}) as const

/**
 * Names no invitation, so a single one can't be marked as read this way.
 */
export const updateReadHighlightedInvitations = () =>
  ({type: HighlightedInvitationsActionsTypes.UPDATE_READ_HIGHLIGHTED_INVITATIONS}) as const
export const updateReadHighlightedInvitationsAttempt = (isFetching: boolean) =>
  ({type: HighlightedInvitationsActionsTypes.UPDATE_READ_HIGHLIGHTED_INVITATIONS_ATTEMPT, isFetching}) as const
/**
 * Nothing is known about the reply, so don't take a list of the invitations now read from it
 * without checking.
 */
export const updateReadHighlightedInvitationsSuccess = (data: unknown) =>
  ({type: HighlightedInvitationsActionsTypes.UPDATE_READ_HIGHLIGHTED_INVITATIONS_SUCCESS, data}) as const
export const updateReadHighlightedInvitationsError = (error: string) =>
  ({type: HighlightedInvitationsActionsTypes.UPDATE_READ_HIGHLIGHTED_INVITATIONS_FAIL, error}) as const

/**
 * Carries the same fields as `updateRealTimeContactRequest`, and only the type differs. That keeps
 * the unread invitations and the received ones separately addressable for the same message.
 */
export const updateRealTimeHighlightedInvitations = ({uuid, typeMessage}: ChatAnswer) =>
  ({type: HighlightedInvitationsActionsTypes.UPDATE_REALTIME_HIGHLIGHTED_INVITATION, uuid, typeMessage}) as const
export const removeHighlightedInvitation = (uuid: Id) =>
  ({type: HighlightedInvitationsActionsTypes.REMOVE_HIGHLIGHTED_INVITATION, uuid}) as const

/** The service's answer to an invitation or a like. `first_time` is set if the member had never sent one. */
export interface SentInvitation {
  /**
   * Can be a number as well as a boolean, so test whether it is truthy: a comparison with true
   * would miss a 1.
   */
  first_time?: boolean | number
}

/**
 * The member's id is a number throughout the sending actions, whereas the list actions above take
 * an `Id`. `message` is required, but nothing here rejects an empty one.
 */
export const requestContact = (uuid: number, message: string, source?: string) =>
  ({type: ProfilActionsTypes.REQUEST_CONTACT, uuid, message, source}) as const
export const requestContactAttempt = (isFetching: boolean) =>
  ({type: ProfilActionsTypes.REQUEST_CONTACT_ATTEMPT, isFetching}) as const
/**
 * Copies the id out of the reply to the top level, where the failure has it too. {uuid: 7,
 * first_time: 1} becomes {type, data: {uuid: 7, first_time: 1}, uuid: 7}, so a handler can read
 * `action.uuid` in both cases.
 */
export const requestContactSuccess = (data: SentInvitation & {uuid: number}) =>
  ({type: ProfilActionsTypes.REQUEST_CONTACT_SUCCESS, data, uuid: data.uuid}) as const
/**
 * The id is optional, so a handler must cope with a failure that belongs to no known member.
 */
export const requestContactError = (error: string, uuid?: number) =>
  ({type: ProfilActionsTypes.REQUEST_CONTACT_FAIL, error, uuid}) as const
export const clearRequestContact = () => ({type: ProfilActionsTypes.CLEAR_REQUEST_CONTACT}) as const

/**
 * Takes the member's whole profile, where `requestContact` takes only the id. Everything stays
 * nested under `params`.
 */
export const sendSuperInvitation = (params: {
  message: string
  profile: Utilisateur
  source?: string
  isNotReply?: boolean
}) => ({type: ProfilActionsTypes.SEND_SUPER_INVITATION, params}) as const
export const sendSuperInvitationAttempt = () => ({type: ProfilActionsTypes.SEND_SUPER_INVITATION_ATTEMPT}) as const
/**
 * Here the id is only in `data.uuid`. It isn't lifted to the top level as in
 * `requestContactSuccess`.
 */
export const sendSuperInvitationSuccess = (data: SentInvitation & {uuid: number}) =>
  ({type: ProfilActionsTypes.SEND_SUPER_INVITATION_SUCCESS, data}) as const
/**
 * Names no member, unlike the failures of a normal invitation and of a like.
 */
export const sendSuperInvitationFail = (error: string) =>
  ({type: ProfilActionsTypes.SEND_SUPER_INVITATION_FAIL, error}) as const

/** `isNotReply` is passed on to the conversation that the like opens. */
export const likeProfile = (params: {user: Utilisateur; source?: string; message?: string; isNotReply?: boolean}) =>
  ({type: ProfilActionsTypes.LIKE_PROFILE, params}) as const
export const likeProfileAttempt = () => ({type: ProfilActionsTypes.LIKE_PROFILE_ATTEMPT}) as const
/**
 * The id is an argument of its own because the type of the reply to a like, `SentInvitation`, has
 * none.
 */
export const likeProfileSuccess = (data: SentInvitation, uuid: number) =>
  ({type: ProfilActionsTypes.LIKE_PROFILE_SUCCESS, data, uuid}) as const
/**
 * Leave out `uuid` only if the member isn't known; without it the failure can't be tied to a
 * profile.
 */
export const likeProfileError = (error: string, uuid?: number) =>
  ({type: ProfilActionsTypes.LIKE_PROFILE_FAIL, error, uuid}) as const
/**
 * Has its own type, apart from `clearRequestContact`, so the result of a like can be cleared while
 * that of an invitation stays.
 */
export const clearLikeProfile = () => ({type: ProfilActionsTypes.CLEAR_LIKE_PROFILE}) as const

/** A reaction to one of the member's answers, or to the member if there is no `answerId`. */
export interface ProfileReaction {
  uuid: number
  /**
   * The three reactions are a closed set: a new one has to be added here before a caller can send
   * it.
   */
  reactionType: 'like' | 'clap' | 'love'
  answerId?: number
  source?: string
  message?: string
}

/**
 * Neither the success nor the failure repeats the member or the answer, so only this action says
 * what the reaction was for.
 */
export const sendProfileReaction = (params: ProfileReaction) =>
  ({type: ProfilActionsTypes.SEND_PROFILE_REACTION, params}) as const
export const sendProfileReactionAttempt = () => ({type: ProfilActionsTypes.SEND_PROFILE_REACTION_ATTEMPT}) as const
export const sendProfileReactionSuccess = (data: unknown) =>
  ({type: ProfilActionsTypes.SEND_PROFILE_REACTION_SUCCESS, data}) as const
export const sendProfileReactionFail = (error: string) =>
  ({type: ProfilActionsTypes.SEND_PROFILE_REACTION_FAIL, error}) as const
