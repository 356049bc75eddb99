import type {Confirmation} from '#/core/api/outcome'
import type {Preference, Subscription} from '#/core/model/account'
import type {TicketCategory} from '#/core/model/support'
import {
  type Blocklist,
  BlocklistActionsTypes,
  type DeletedAccount,
  DeleteMyAccountActionsTypes,
  GetMySubscriptionActionsTypes,
  MyProfilePreferenceActionsTypes,
  type NewEmailReply,
  type StoredLanguage,
  type StoredPreferences,
  SubmitChangePasswordActionsTypes,
  SubmitTicketActionsTypes,
  TicketCategoriesActionsTypes,
  UnsubscribeActionsTypes,
  UpdateUserLanguageTypes,
} from '../actions/settings'
import type {ActionsOf} from '../actionsOf'
import {type Id, knownFields, sameId} from '../collections'
import {initialRequestApiState, type RequestState, requestSlice} from '../requestSlice'

type Action = ActionsOf<typeof import('../actions/settings')>

const initialPreferences: RequestState<Preference> = initialRequestApiState

const preferenceRequest = requestSlice({
  initial: initialPreferences,
  attempt: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ATTEMPT,
  success: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_SUCCESS,
  failure: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ERROR,
})

/** What the member has just switched off must not be announced any more: a change counts at once. */
export function MyProfilePreferenceReducer(state = initialPreferences, action: Action) {
  if (action.type !== MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_SUCCESS) {
    return preferenceRequest(state, action)
  }
  const stored = action.data.CONTENT?.params
  return stored ? {...state, data: {...state.data, ...knownFields(stored)}} : state
}

export const UpdateRefReducer = requestSlice<RequestState<StoredPreferences>>({
  attempt: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ATTEMPT,
  success: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_SUCCESS,
  failure: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ERROR,
})

export const UpdateEmailReducer = requestSlice<RequestState<NewEmailReply>>({
  attempt: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ATTEMPT,
  success: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_SUCCESS,
  failure: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ERROR,
  clear: MyProfilePreferenceActionsTypes.CLEAR_POST_NEW_EMAIL_DATA,
})

export const ChangePasswordReducer = requestSlice<RequestState<Confirmation>>({
  attempt: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ATTEMPT,
  success: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_SUCCESS,
  failure: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ERROR,
})

export const UnsubscribeReducer = requestSlice<RequestState<Confirmation>>({
  attempt: UnsubscribeActionsTypes.UNSUBSCRIBE_ATTEMPT,
  success: UnsubscribeActionsTypes.UNSUBSCRIBE_SUCCESS,
  failure: UnsubscribeActionsTypes.UNSUBSCRIBE_ERROR,
  clear: UnsubscribeActionsTypes.CLEAR_UNSUBSCRIBE_DATA,
})

export const CancelUnsubscribeReducer = requestSlice<RequestState<Confirmation>>({
  attempt: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_ATTEMPT,
  success: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_SUCCESS,
  failure: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_FAIL,
  clear: UnsubscribeActionsTypes.CLEAR_CANCEL_UNSUBSCRIBE,
})

export const UnsubPromotionReducer = requestSlice<RequestState<Confirmation>>({
  attempt: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_ATTEMPT,
  success: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_SUCCESS,
  failure: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_FAIL,
})

export const DeleteAccountReducer = requestSlice<RequestState<DeletedAccount>>({
  attempt: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ATTEMPT,
  success: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_SUCCESS,
  failure: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ERROR,
  successFlag: true,
})

export const TicketCategoryReducer = requestSlice({
  initial: {isFetching: false, categories: [] as TicketCategory[] | null, error: ''},
  attempt: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ATTEMPT,
  success: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_SUCCESS,
  failure: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ERROR,
  resultFrom: 'ticketCategories',
  resultIn: 'categories',
  failureLeaves: null,
})

/** A ticket of a member, or of somebody who isn't signed in. */
export const TicketReducer = requestSlice<RequestState<Confirmation>>({
  attempt: [SubmitTicketActionsTypes.SUBMIT_TICKET_ATTEMPT, SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ATTEMPT],
  success: [SubmitTicketActionsTypes.SUBMIT_TICKET_SUCCESS, SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_SUCCESS],
  failure: [SubmitTicketActionsTypes.SUBMIT_TICKET_ERROR, SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ERROR],
})

export const MySubscriptionReducer = requestSlice({
  initial: {isFetching: false, subscription: null as Subscription | null, error: ''},
  attempt: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ATTEMPT,
  success: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_SUCCESS,
  failure: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ERROR,
  resultFrom: 'subscription',
  resultIn: 'subscription',
})

const initialBlocklist: RequestState<Blocklist> = initialRequestApiState

const blocklistRequest = requestSlice({
  initial: initialBlocklist,
  attempt: BlocklistActionsTypes.GET_BLOCKLIST_ATTEMPT,
  success: BlocklistActionsTypes.GET_BLOCKLIST_SUCCESS,
  failure: BlocklistActionsTypes.GET_BLOCKLIST_ERROR,
  clear: BlocklistActionsTypes.CLEAN_BLOCKLIST,
})

function withoutMember(state: RequestState<Blocklist>, uuid: Id): RequestState<Blocklist> {
  const {data} = state
  if (!data) return state
  const held = Array.isArray(data) ? data : data.blocklist
  const others = held.filter(({profil}) => !sameId(profil.uuid, uuid))
  if (others.length === held.length) return state
  return {...state, data: Array.isArray(data) ? others : {...data, blocklist: others}}
}

export function BlocklistReducer(state = initialBlocklist, action: Action) {
  switch (action.type) {
    case BlocklistActionsTypes.REMOVE_BLOCK_BY_UUID:
    case BlocklistActionsTypes.REMOVE_BLOCKLIST_SUCCESS:
      return withoutMember(state, action.uuid)
    default:
      return blocklistRequest(state, action)
  }
}

/** A request that also keeps whom its last success was about: several screens may each show another member. */
function aboutMember(request: {attempt: string; success: string; failure: string; clear?: string}) {
  const slice = requestSlice<RequestState & {uuid?: Id}>(request)
  return (state: ReturnType<typeof slice> | undefined, action: {type: string; uuid?: Id}) => {
    const next = slice(state, action)
    return action.type === request.success ? {...next, uuid: action.uuid} : next
  }
}

export const BlockPersonReducer = aboutMember({
  attempt: BlocklistActionsTypes.GET_BLOCKPERSON_ATTEMPT,
  success: BlocklistActionsTypes.GET_BLOCKPERSON_SUCCESS,
  failure: BlocklistActionsTypes.GET_BLOCKPERSON_ERROR,
})

export const UnblockPersonReducer = aboutMember({
  attempt: BlocklistActionsTypes.REMOVE_BLOCKLIST_ATTEMPT,
  success: BlocklistActionsTypes.REMOVE_BLOCKLIST_SUCCESS,
  failure: BlocklistActionsTypes.REMOVE_BLOCKLIST_ERROR,
  clear: BlocklistActionsTypes.CLEAR_REMOVE_BLOCKLIST,
})

export const UpdateUserLanguageReducer = requestSlice<RequestState<StoredLanguage>>({
  attempt: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_ATTEMPT,
  success: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_SUCCESS,
  failure: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_FAIL,
  clear: UpdateUserLanguageTypes.CLEAR_UPDATE_USER_LANGUAGE,
})

export const settingsReducers = {
  preference: MyProfilePreferenceReducer,
  updatedReferences: UpdateRefReducer,
  updatedEmail: UpdateEmailReducer,
  updatedPasswd: ChangePasswordReducer,
  cancelledSub: UnsubscribeReducer,
  cancelledUnsub: CancelUnsubscribeReducer,
  unsubPromotion: UnsubPromotionReducer,
  deletedAccount: DeleteAccountReducer,
  ticketCategory: TicketCategoryReducer,
  ticket: TicketReducer,
  subscription: MySubscriptionReducer,
  blacklist: BlocklistReducer,
  blockPerson: BlockPersonReducer,
  unblockPerson: UnblockPersonReducer,
  updateUserLanguage: UpdateUserLanguageReducer,
}
