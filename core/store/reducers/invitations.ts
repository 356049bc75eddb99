/*
 * Keeps the received, refused and highlighted invitations, and the states of the requests that
 * answer or send one. A successful answer reaches four of these reducers: it leaves the received
 * and highlighted lists, enters or leaves the refusals, and is recorded as the last answer. Chat
 * messages and removed members also take entries out of the lists, and a changed photo is copied
 * into them. Ids may come as numbers or texts, so these changes compare them with `sameId`.
 */
import {ContactRequest, ContactRequestStatus, Utilisateur} from '#/core/model/member'
import {
  type ChatAnswer,
  ContactRequestActionsTypes,
  HighlightedInvitationsActionsTypes,
  type InvitationAnswer,
  type InvitationFilter,
  type SentInvitation,
} from '#/core/store/actions/invitations'
import {ProfilActionsTypes, type profilPhotoChanged} from '#/core/store/actions/profiles'
import type {ActionsOf} from '#/core/store/actionsOf'
import {type Id, sameId, withChangedEntries, withoutEntries} from '#/core/store/collections'
import {popupSlice} from '#/core/store/popupSlice'
import {aboutMember, initialRequestApiState, type RequestState, requestSlice} from '#/core/store/requestSlice'
import {localTime} from './threadList'

type Action = ActionsOf<typeof import('#/core/store/actions/invitations')> | ReturnType<typeof profilPhotoChanged>

interface InvitationList {
  isFetching: boolean
  /** Null until the list is loaded. */
  data: ContactRequest[] | null
  error: string
}

const initialInvitationList: InvitationList = {isFetching: false, data: null, error: ''}

/** The invitations of a page that aren't in the list yet. */
function newcomers(page: ContactRequest[], held: ContactRequest[]) {
  // Only the ids of the list go into the set, so the page is filtered with one lookup per
  // invitation and keeps its order.
  const known = new Set(held.map(({id}) => id))
  return page.filter(({id}) => !known.has(id))
}

/** Also true for an invitation without a sender, since nobody could open or answer it. */
const mayBeFrom =
  (uuid: Id) =>
  ({from}: ContactRequest) =>
    !Number(from?.uuid) || sameId(from?.uuid, uuid)

/** The list with the present photo of that member. */
const withPhoto = <State extends {data: ContactRequest[] | null}>(
  state: State,
  {uuid, photo}: ReturnType<typeof profilPhotoChanged>,
): State =>
  withChangedEntries(
    state,
    ({from}) => sameId(from?.uuid, uuid),
    invitation => new ContactRequest({...invitation, from: new Utilisateur({...invitation.from, ...photo})}),
  )

/** A message to a member answers the invitation from them; a message from them answers the invitation to them. */
const isAnsweredBy =
  ({uuid, typeMessage}: ChatAnswer) =>
  ({from, initBy}: ContactRequest) =>
    sameId(from?.uuid, uuid) && (!typeMessage || Number(initBy) === (typeMessage === 'send' ? 2 : 1))

interface ReceivedInvitations extends InvitationList {
  hasMore: boolean
  filter: InvitationFilter
  /** While the first page is being reloaded: the ids of the invitations that it will replace. */
  outdated?: ContactRequest['id'][]
}

/**
 * `hasMore` is true before anything is loaded, so that a first page can be asked for.
 */
const initialReceivedInvitations: ReceivedInvitations = {...initialInvitationList, hasMore: true, filter: ''}

export function GetContactRequestReducer(state = initialReceivedInvitations, action: Action): ReceivedInvitations {
  switch (action.type) {
    case ContactRequestActionsTypes.GET_CONTACTREQUESTS_ATTEMPT:
      // The list is kept until the page arrives, so that a failed load doesn't look like an empty list.
      return {...state, isFetching: true, error: '', outdated: action.start ? undefined : state.data?.map(({id}) => id)}
    case ContactRequestActionsTypes.GET_CONTACTREQUESTS_SUCCESS: {
      // Drops the outdated invitations when the reloaded first page arrives, but keeps those that
      // came in meanwhile. With [1, 2] outdated and 3 arrived since, `held` is [3], and the page
      // [2] makes the list [3, 2]. A new arrival removes nothing, as the reload isn't finished.
      const held = (state.data ?? []).filter(({id}) => action.newfeed || !state.outdated?.includes(id))
      const arrived = newcomers(action.data, held)
      const {filter} = action
      // The request stays open for the page that is still loading. Otherwise the next page would replace it.
      if (action.newfeed) return {...state, data: [...arrived, ...held], error: '', filter}
      // `outdated` is left out on purpose, since the reload is over. A page that brings only known
      // invitations ends the list, even if it was full.
      return {isFetching: false, data: [...held, ...arrived], error: '', hasMore: arrived.length > 0, filter}
    }
    case ContactRequestActionsTypes.GET_CONTACTREQUESTS_FAIL:
      // The list and `hasMore` stay, so the same page can be asked for again. The next attempt
      // sets `outdated` anew.
      return {...state, isFetching: false, error: action.error}
    case ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_SUCCESS:
      // Every answer removes the invitation, whether it was accepted or refused.
      return withoutEntries(state, ({id}) => sameId(id, action.item.id))
    case ContactRequestActionsTypes.REMOVE_CONTACT_REQUEST:
      return withoutEntries(state, mayBeFrom(action.uuid))
    case ContactRequestActionsTypes.UPDATE_REALTIME_CONTACTREQUEST:
      // Only invitations in the answered direction go: after a sent message those with `initBy` 2,
      // after a received one those with 1. Without `typeMessage` all invitations linked to the
      // member go.
      return withoutEntries(state, isAnsweredBy(action))
    case ProfilActionsTypes.PROFIL_PHOTO_CHANGED:
      return withPhoto(state, action)
    default:
      return state
  }
}

/**
 * `status` is the answer that was given, and null as long as none is known to have succeeded or
 * after a failure.
 */
interface AnswerState extends RequestState<ContactRequest> {
  status: InvitationAnswer | null
}

export const initialUpdateContactRequestState: AnswerState = {...initialRequestApiState, status: null}

/**
 * The success action carries the invitation in `item`, from where it becomes `data`. A failure
 * sets `data` to null, so the invitation of the previous answer isn't taken for the result of this
 * one.
 */
const answerRequest = requestSlice({
  initial: initialUpdateContactRequestState,
  attempt: ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_ATTEMPT,
  success: ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_SUCCESS,
  failure: ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_FAIL,
  resultFrom: 'item',
  failureLeaves: null,
})

export function UpdateContactRequestReducer(state = initialUpdateContactRequestState, action: Action): AnswerState {
  switch (action.type) {
    case ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_SUCCESS:
      // The shared slice handles loading, data and error; only the outcome flag and the answer are
      // added on top.
      return {...answerRequest(state, action), success: true, status: action.status}
    case ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_FAIL:
      return {...answerRequest(state, action), success: false, status: null}
    default:
      return answerRequest(state, action)
  }
}

const initialRefusedInvitations: RequestState<ContactRequest[]> = initialRequestApiState

const refusedRequest = requestSlice({
  initial: initialRefusedInvitations,
  attempt: ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED_ATTEMPT,
  success: ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED_SUCCESS,
  failure: ContactRequestActionsTypes.GET_CONTACTREQUESTS_REFUSED_FAIL,
  resultFrom: 'refused',
})

/** The invitation as an entry of the list of refusals. It isn't known yet whether its sender has seen the answer. */
function refusedNow({threadIsReadByRecipient: _, ...invitation}: ContactRequest) {
  // Builds a new invitation, so the one in the action, which other reducers also receive, stays
  // unchanged. The date is that of this device.
  return new ContactRequest({...invitation, dateUpdated: localTime()})
}

/** The newest refusal comes first. */
export function GetContactRequestRefusedReducer(state = initialRefusedInvitations, action: Action) {
  switch (action.type) {
    case ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_SUCCESS: {
      const {item, status} = action
      // The old entry goes first in any case, so an invitation that is refused again moves to the
      // top instead of standing there twice. If the refusals aren't loaded yet, the list starts
      // out empty.
      const others = (state.data ?? []).filter(({id}) => !sameId(id, item.id))
      // With [3] in the list, refusing '2' gives ['2', 3], while accepting 3 gives an empty list.
      return {...state, data: status === ContactRequestStatus.refused ? [refusedNow(item), ...others] : others}
    }
    case ContactRequestActionsTypes.REMOVE_REFUSED_CONTACT_REQUEST:
      return withoutEntries(state, mayBeFrom(action.uuid))
    case ProfilActionsTypes.PROFIL_PHOTO_CHANGED:
      return withPhoto(state, action)
    default:
      return refusedRequest(state, action)
  }
}

/**
 * Deals with a plain load, its failure and the reset. New arrivals and the empty answer are
 * handled in the reducer before it gets here.
 */
const highlightedRequest = requestSlice({
  initial: initialInvitationList,
  attempt: HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS_ATTEMPT,
  success: HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS_SUCCESS,
  failure: HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS_FAIL,
  clear: HighlightedInvitationsActionsTypes.RESET_HIGHLIGHTED_INVITATIONS,
})

export function GetHighlightedInvitationsReducer(state = initialInvitationList, action: Action): InvitationList {
  switch (action.type) {
    case HighlightedInvitationsActionsTypes.GET_HIGHLIGHTED_INVITATIONS_SUCCESS: {
      // Checked first, so it wins over any invitations in the same action. The empty list means
      // that none are unread, whereas null means not loaded.
      if (action.isEmpty) return {isFetching: false, data: [], error: ''}
      const held = state.data ?? []
      // An arrival goes in front and leaves `isFetching` alone, because a load may still be under
      // way. A plain load replaces the whole list without looking for duplicates.
      return action.newfeed
        ? {...state, data: [...newcomers(action.data, held), ...held], error: ''}
        : highlightedRequest(state, action)
    }
    case ContactRequestActionsTypes.UPDATE_CONTACTREQUEST_SUCCESS:
      return withoutEntries(state, ({id}) => sameId(id, action.item.id))
    case HighlightedInvitationsActionsTypes.UPDATE_REALTIME_HIGHLIGHTED_INVITATION:
      return withoutEntries(state, isAnsweredBy(action))
    case HighlightedInvitationsActionsTypes.REMOVE_HIGHLIGHTED_INVITATION:
      // Unlike the received list, this one keeps invitations without a sender, so `mayBeFrom`
      // can't be used here.
      return withoutEntries(state, ({from}) => sameId(from?.uuid, action.uuid))
    case ProfilActionsTypes.PROFIL_PHOTO_CHANGED:
      return withPhoto(state, action)
    default:
      return highlightedRequest(state, action)
  }
}

export const ModalGetMoreInvitationReducer = popupSlice({
  sets: [ContactRequestActionsTypes.DISPLAY_MODAL_GET_MORE_INVITATION],
})

/**
 * The result of sending an invitation, together with the uuid of the member it concerns.
 */
type Sent = RequestState<SentInvitation & {uuid: number}>

export const RequestContactReducer = aboutMember<Sent>({
  attempt: ProfilActionsTypes.REQUEST_CONTACT_ATTEMPT,
  success: ProfilActionsTypes.REQUEST_CONTACT_SUCCESS,
  failure: ProfilActionsTypes.REQUEST_CONTACT_FAIL,
  clear: ProfilActionsTypes.CLEAR_REQUEST_CONTACT,
})

export const SendSuperInvitationReducer = requestSlice<Sent>({
  attempt: ProfilActionsTypes.SEND_SUPER_INVITATION_ATTEMPT,
  success: ProfilActionsTypes.SEND_SUPER_INVITATION_SUCCESS,
  failure: ProfilActionsTypes.SEND_SUPER_INVITATION_FAIL,
})

interface LikeProfileState {
  isFetching: boolean
  data: SentInvitation | null
  error: string
  success: boolean
  /** The member of the last like whose outcome is known. */
  uuid?: Id | null
}

/**
 * `uuid` is null until the outcome of a like is known.
 */
export const initialLikeProfileState: LikeProfileState = {
  isFetching: false,
  data: null,
  error: '',
  success: false,
  uuid: null,
}

/**
 * The outcome is stored with its member, so a profile can tell whether the like was its own.
 * `successFlag` goes with the `success` field that this state has in addition.
 */
export const LikeProfileReducer = aboutMember({
  initial: initialLikeProfileState,
  attempt: ProfilActionsTypes.LIKE_PROFILE_ATTEMPT,
  success: ProfilActionsTypes.LIKE_PROFILE_SUCCESS,
  failure: ProfilActionsTypes.LIKE_PROFILE_FAIL,
  clear: ProfilActionsTypes.CLEAR_LIKE_PROFILE,
  successFlag: true,
})

export const SendProfileReactionReducer = requestSlice({
  attempt: ProfilActionsTypes.SEND_PROFILE_REACTION_ATTEMPT,
  success: ProfilActionsTypes.SEND_PROFILE_REACTION_SUCCESS,
  failure: ProfilActionsTypes.SEND_PROFILE_REACTION_FAIL,
})

/**
 * The keys are the names of the slices in the root state, as in `state.contactRequests`, so
 * renaming one changes what every reader of that slice has to use.
 */
export const invitationsReducers = {
  contactRequests: GetContactRequestReducer,
  updateContactRequests: UpdateContactRequestReducer,
  refusedContactRequests: GetContactRequestRefusedReducer,
  displayModalGetMoreInvitation: ModalGetMoreInvitationReducer,
  highlightedInvitations: GetHighlightedInvitationsReducer,
  requestedContact: RequestContactReducer,
  sendSuperInvitation: SendSuperInvitationReducer,
  likeProfile: LikeProfileReducer,
  sendProfileReaction: SendProfileReactionReducer,
}
