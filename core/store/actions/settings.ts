import type {Confirmation} from '#/core/api/outcome'
import type {PaymentInfo, Preference, Subscription} from '#/core/model/account'
import type {BlocklistItem} from '#/core/model/member'
import type {TicketCategory} from '#/core/model/support'
import type {Id} from '../collections'

export const MyProfilePreferenceActionsTypes = {
  GET_MYPROFILEPREFERENCES: 'GET_MYPROFILEPREFERENCES',
  GET_MYPROFILEPREFERENCES_ATTEMPT: 'GET_MYPROFILEPREFERENCES_ATTEMPT',
  GET_MYPROFILEPREFERENCES_SUCCESS: 'GET_MYPROFILEPREFERENCES_SUCCESS',
  GET_MYPROFILEPREFERENCES_ERROR: 'GET_MYPROFILEPREFERENCES_ERROR',
  PUT_MYPROFILEPREFERENCES: 'PUT_MYPROFILEPREFERENCES',
  PUT_MYPROFILEPREFERENCES_ATTEMPT: 'PUT_MYPROFILEPREFERENCES_ATTEMPT',
  PUT_MYPROFILEPREFERENCES_SUCCESS: 'PUT_MYPROFILEPREFERENCES_SUCCESS',
  PUT_MYPROFILEPREFERENCES_ERROR: 'PUT_MYPROFILEPREFERENCES_ERROR',
  POST_NEW_EMAIL: 'POST_NEW_EMAIL',
  POST_NEW_EMAIL_ATTEMPT: 'POST_NEW_EMAIL_ATTEMPT',
  POST_NEW_EMAIL_SUCCESS: 'POST_NEW_EMAIL_SUCCESS',
  POST_NEW_EMAIL_ERROR: 'POST_NEW_EMAIL_ERROR',
  CLEAR_POST_NEW_EMAIL_DATA: 'CLEAR_POST_NEW_EMAIL_DATA',
} as const

export const getMyProfilePreferences = () => ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES}) as const
export const myProfilePreferencesAttempt = (isFetching: boolean) =>
  ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ATTEMPT, isFetching}) as const
export const myProfilePreferencesSuccess = (data: Preference) =>
  ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_SUCCESS, data}) as const
export const myProfilePreferenceError = (error: string) =>
  ({type: MyProfilePreferenceActionsTypes.GET_MYPROFILEPREFERENCES_ERROR, error}) as const

/** `params` are the preferences as the service now holds them. */
export interface StoredPreferences extends Confirmation {
  CONTENT?: {params?: Preference}
}

/** All preferences, the unchanged ones too. */
export const putMyProfilePreferences = (data: Preference) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES, data}) as const
export const putMyProfilePreferencesAttempt = (isFetching: boolean) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ATTEMPT, isFetching}) as const
export const putMyProfilePreferencesSuccess = (data: StoredPreferences, success?: unknown) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_SUCCESS, data, success}) as const
export const putMyProfilePreferencesError = (error: string) =>
  ({type: MyProfilePreferenceActionsTypes.PUT_MYPROFILEPREFERENCES_ERROR, error}) as const

/** `reason` is "existed" when the address belongs to another account. */
export interface NewEmailReply extends Confirmation {
  CONTENT?: {reason?: string}
}

export const updateProfileAsPerField = (data: {email: string; password: string}) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL, data}) as const
export const updateProfileAsPerFieldAttempt = (isFetching: boolean) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ATTEMPT, isFetching}) as const
export const updateProfileAsPerFieldSuccess = (data: NewEmailReply, success?: unknown) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_SUCCESS, data, success}) as const
export const updateProfileAsPerFieldError = (error: string) =>
  ({type: MyProfilePreferenceActionsTypes.POST_NEW_EMAIL_ERROR, error}) as const
export const clearUpdateProfileAsPerField = () =>
  ({type: MyProfilePreferenceActionsTypes.CLEAR_POST_NEW_EMAIL_DATA}) as const

export const BlocklistActionsTypes = {
  GET_BLOCKLIST: 'GET_BLOCKLIST',
  GET_BLOCKLIST_ATTEMPT: 'GET_BLOCKLIST_ATTEMPT',
  GET_BLOCKLIST_SUCCESS: 'GET_BLOCKLIST_SUCCESS',
  GET_BLOCKLIST_ERROR: 'GET_BLOCKLIST_ERROR',
  CLEAN_BLOCKLIST: 'CLEAN_BLOCKLIST',
  GET_BLOCKPERSON: 'GET_BLOCKPERSON',
  GET_BLOCKPERSON_ATTEMPT: 'GET_BLOCKPERSON_ATTEMPT',
  GET_BLOCKPERSON_SUCCESS: 'GET_BLOCKPERSON_SUCCESS',
  GET_BLOCKPERSON_ERROR: 'GET_BLOCKPERSON_ERROR',
  REMOVE_BLOCKLIST: 'REMOVE_BLOCKLIST',
  REMOVE_BLOCKLIST_ATTEMPT: 'REMOVE_BLOCKLIST_ATTEMPT',
  REMOVE_BLOCKLIST_SUCCESS: 'REMOVE_BLOCKLIST_SUCCESS',
  REMOVE_BLOCKLIST_ERROR: 'REMOVE_BLOCKLIST_ERROR',
  CLEAR_REMOVE_BLOCKLIST: 'CLEAR_REMOVE_BLOCKLIST',
  REMOVE_BLOCK_BY_UUID: 'REMOVE_BLOCK_BY_UUID',
} as const

/** A page of the list; or, once `lockUserId` was blocked, its beginning. */
export interface BlocklistQuery {
  start?: number
  size?: number
  lockUserId?: Id
}

/** The beginning of the list after a block comes with the member who was blocked. */
export type Blocklist = BlocklistItem[] | {lockUserId: string; blocklist: BlocklistItem[]}

export const getBlocklist = (params?: BlocklistQuery) => ({type: BlocklistActionsTypes.GET_BLOCKLIST, params}) as const
export const blocklistAttempt = (isFetching: boolean) =>
  ({type: BlocklistActionsTypes.GET_BLOCKLIST_ATTEMPT, isFetching}) as const
export const blocklistSuccess = (data: Blocklist) =>
  ({type: BlocklistActionsTypes.GET_BLOCKLIST_SUCCESS, data}) as const
export const blocklistError = (error: string) => ({type: BlocklistActionsTypes.GET_BLOCKLIST_ERROR, error}) as const
export const cleanBlocklist = () => ({type: BlocklistActionsTypes.CLEAN_BLOCKLIST}) as const

export const blockPerson = (uuid: Id) => ({type: BlocklistActionsTypes.GET_BLOCKPERSON, uuid}) as const
export const blockPersonAttempt = (isFetching: boolean) =>
  ({type: BlocklistActionsTypes.GET_BLOCKPERSON_ATTEMPT, isFetching}) as const
export const blockPersonSuccess = (data: Confirmation, uuid: Id) =>
  ({type: BlocklistActionsTypes.GET_BLOCKPERSON_SUCCESS, data, uuid}) as const
export const blockPersonError = (error: string) => ({type: BlocklistActionsTypes.GET_BLOCKPERSON_ERROR, error}) as const

/** Unblocks that member. */
export const removeBlocklist = (item: BlocklistItem) => ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST, item}) as const
export const removeBlocklistAttempt = (isFetching: boolean) =>
  ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST_ATTEMPT, isFetching}) as const
export const removeBlocklistSuccess = (data: unknown, uuid: Id) =>
  ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST_SUCCESS, data, uuid}) as const
export const removeBlocklistError = (error: string) =>
  ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST_ERROR, error}) as const
export const clearRemoveBlocklist = () => ({type: BlocklistActionsTypes.CLEAR_REMOVE_BLOCKLIST}) as const
/** One of the two has hidden the other: there is nobody left to unblock. */
export const removeBlockByUuid = (uuid: Id) => ({type: BlocklistActionsTypes.REMOVE_BLOCK_BY_UUID, uuid}) as const

export const TicketCategoriesActionsTypes = {
  GET_TICKET_CATEGORIES: 'GET_TICKET_CATEGORIES',
  GET_TICKET_CATEGORIES_ATTEMPT: 'GET_TICKET_CATEGORIES_ATTEMPT',
  GET_TICKET_CATEGORIES_SUCCESS: 'GET_TICKET_CATEGORIES_SUCCESS',
  GET_TICKET_CATEGORIES_ERROR: 'GET_TICKET_CATEGORIES_ERROR',
} as const

export const getTicketCategories = () => ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES}) as const
export const ticketCategoryAttempt = (isFetching: boolean) =>
  ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ATTEMPT, isFetching}) as const
export const ticketCategorySuccess = (ticketCategories: TicketCategory[]) =>
  ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_SUCCESS, ticketCategories}) as const
export const ticketCategoryError = (error: string) =>
  ({type: TicketCategoriesActionsTypes.GET_TICKET_CATEGORIES_ERROR, error}) as const

export const SubmitTicketActionsTypes = {
  SUBMIT_TICKET: 'SUBMIT_TICKET',
  SUBMIT_TICKET_ATTEMPT: 'SUBMIT_TICKET_ATTEMPT',
  SUBMIT_TICKET_SUCCESS: 'SUBMIT_TICKET_SUCCESS',
  SUBMIT_TICKET_ERROR: 'SUBMIT_TICKET_ERROR',
  SUBMIT_ANONYMOUS_TICKET: 'SUBMIT_ANONYMOUS_TICKET',
  SUBMIT_ANONYMOUS_TICKET_ATTEMPT: 'SUBMIT_ANONYMOUS_TICKET_ATTEMPT',
  SUBMIT_ANONYMOUS_TICKET_SUCCESS: 'SUBMIT_ANONYMOUS_TICKET_SUCCESS',
  SUBMIT_ANONYMOUS_TICKET_ERROR: 'SUBMIT_ANONYMOUS_TICKET_ERROR',
} as const

/** `data` is the form that the screen has built. */
export const submitCustomerService = (data: FormData) => ({type: SubmitTicketActionsTypes.SUBMIT_TICKET, data}) as const
export const submitCustomerServiceAttempt = (isFetching: boolean) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_TICKET_ATTEMPT, isFetching}) as const
export const submitCustomerServiceSuccess = (data: Confirmation) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_TICKET_SUCCESS, data}) as const
export const submitCustomerServiceError = (error: string) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_TICKET_ERROR, error}) as const

/** From somebody who isn't signed in. */
export const submitAnonymousCustomerService = (data: FormData) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET, data}) as const
export const submitAnonymousCustomerServiceAttempt = (isFetching: boolean) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ATTEMPT, isFetching}) as const
export const submitAnonymousCustomerServiceSuccess = (data: Confirmation) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_SUCCESS, data}) as const
export const submitAnonymousCustomerServiceError = (error: string) =>
  ({type: SubmitTicketActionsTypes.SUBMIT_ANONYMOUS_TICKET_ERROR, error}) as const

export const SubmitChangePasswordActionsTypes = {
  SUBMIT_CHANGE_PASSWORD: 'SUBMIT_CHANGE_PASSWORD',
  SUBMIT_CHANGE_PASSWORD_ATTEMPT: 'SUBMIT_CHANGE_PASSWORD_ATTEMPT',
  SUBMIT_CHANGE_PASSWORD_SUCCESS: 'SUBMIT_CHANGE_PASSWORD_SUCCESS',
  SUBMIT_CHANGE_PASSWORD_ERROR: 'SUBMIT_CHANGE_PASSWORD_ERROR',
} as const

/** The current password and the new one. */
export const submitChangePassword = (data: {passwd: string; new_data: string}) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD, data}) as const
export const submitChangePasswordAttempt = (isFetching: boolean) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ATTEMPT, isFetching}) as const
export const submitChangePasswordSuccess = (data: Confirmation, success?: unknown) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_SUCCESS, data, success}) as const
export const submitChangePasswordError = (error: string) =>
  ({type: SubmitChangePasswordActionsTypes.SUBMIT_CHANGE_PASSWORD_ERROR, error}) as const

export const GetMySubscriptionActionsTypes = {
  GET_MY_SUBSCIPTION: 'GET_MY_SUBSCIPTION',
  GET_MY_SUBSCIPTION_ATTEMPT: 'GET_MY_SUBSCIPTION_ATTEMPT',
  GET_MY_SUBSCIPTION_SUCCESS: 'GET_MY_SUBSCIPTION_SUCCESS',
  GET_MY_SUBSCIPTION_ERROR: 'GET_MY_SUBSCIPTION_ERROR',
} as const

export const getMySubscription = () => ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION}) as const
export const getMySubscriptionAttempt = (isFetching: boolean) =>
  ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ATTEMPT, isFetching}) as const
export const getMySubscriptionSuccess = (subscription: Subscription) =>
  ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_SUCCESS, subscription}) as const
export const getMySubscriptionError = (error: string) =>
  ({type: GetMySubscriptionActionsTypes.GET_MY_SUBSCIPTION_ERROR, error}) as const

export const DeleteMyAccountActionsTypes = {
  DELETE_MY_ACCOUNT: 'DELETE_MY_ACCOUNT',
  DELETE_MY_ACCOUNT_ATTEMPT: 'DELETE_MY_ACCOUNT_ATTEMPT',
  DELETE_MY_ACCOUNT_SUCCESS: 'DELETE_MY_ACCOUNT_SUCCESS',
  DELETE_MY_ACCOUNT_ERROR: 'DELETE_MY_ACCOUNT_ERROR',
} as const

/** `security` opens the page on which the former member says why. */
export interface DeletedAccount {
  META?: {params?: {result?: unknown; security?: string}}
}

export const deleteMyAccount = (platform?: string) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT, platform}) as const
export const deleteMyAccountAttempt = (isFetching: boolean) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ATTEMPT, isFetching}) as const
export const deleteMyAccountSuccess = (data: DeletedAccount) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_SUCCESS, data}) as const
export const deleteMyAccountError = (error: string) =>
  ({type: DeleteMyAccountActionsTypes.DELETE_MY_ACCOUNT_ERROR, error}) as const

export const UnsubscribeActionsTypes = {
  UNSUBSCRIBE: 'UNSUBSCRIBE',
  UNSUBSCRIBE_ATTEMPT: 'UNSUBSCRIBE_ATTEMPT',
  UNSUBSCRIBE_SUCCESS: 'UNSUBSCRIBE_SUCCESS',
  UNSUBSCRIBE_ERROR: 'UNSUBSCRIBE_ERROR',
  CLEAR_UNSUBSCRIBE_DATA: 'CLEAR_UNSUBSCRIBE_DATA',
  CANCEL_UNSUBSCRIBE: 'CANCEL_UNSUBSCRIBE',
  CANCEL_UNSUBSCRIBE_ATTEMPT: 'CANCEL_UNSUBSCRIBE_ATTEMPT',
  CANCEL_UNSUBSCRIBE_SUCCESS: 'CANCEL_UNSUBSCRIBE_SUCCESS',
  CANCEL_UNSUBSCRIBE_FAIL: 'CANCEL_UNSUBSCRIBE_FAIL',
  CLEAR_CANCEL_UNSUBSCRIBE: 'CLEAR_CANCEL_UNSUBSCRIBE',
  POST_UNSUB_PROMOTION: 'POST_UNSUB_PROMOTION',
  POST_UNSUB_PROMOTION_ATTEMPT: 'POST_UNSUB_PROMOTION_ATTEMPT',
  POST_UNSUB_PROMOTION_SUCCESS: 'POST_UNSUB_PROMOTION_SUCCESS',
  POST_UNSUB_PROMOTION_FAIL: 'POST_UNSUB_PROMOTION_FAIL',
} as const

/** Ends the paid pass. The password is "" when the member confirms by a word instead. */
export const unsubscribe = (passwd: string, feedbackId?: Id) =>
  ({type: UnsubscribeActionsTypes.UNSUBSCRIBE, passwd, feedbackId}) as const
export const unsubscribeAttempt = (isFetching: boolean) =>
  ({type: UnsubscribeActionsTypes.UNSUBSCRIBE_ATTEMPT, isFetching}) as const
export const unsubscribeSuccess = (data: Confirmation) =>
  ({type: UnsubscribeActionsTypes.UNSUBSCRIBE_SUCCESS, data}) as const
export const unsubscribeError = (error: string) => ({type: UnsubscribeActionsTypes.UNSUBSCRIBE_ERROR, error}) as const
export const clearUnsubscribeData = () => ({type: UnsubscribeActionsTypes.CLEAR_UNSUBSCRIBE_DATA}) as const
/** Puts nothing: the reason goes with `unsubscribe` itself. */
export const sendUnsubscribeFeedback = (..._reason: unknown[]) => undefined

/** Keeps the pass after all. */
export const cancelUnsubscribe = (passwd: string) =>
  ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE, passwd}) as const
export const cancelUnsubscribeAttempt = () => ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_ATTEMPT}) as const
export const cancelUnsubscribeSuccess = (data: Confirmation) =>
  ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_SUCCESS, data}) as const
export const cancelUnsubscribeFail = (error: string) =>
  ({type: UnsubscribeActionsTypes.CANCEL_UNSUBSCRIBE_FAIL, error}) as const
export const clearCancelUnsubscribe = () => ({type: UnsubscribeActionsTypes.CLEAR_CANCEL_UNSUBSCRIBE}) as const

/** Takes the better price that a leaving member is offered. */
export const postUnsubPromotion = () => ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION}) as const
export const postUnsubPromotionAttempt = () => ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_ATTEMPT}) as const
export const postUnsubPromotionSuccess = (data: Confirmation) =>
  ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_SUCCESS, data}) as const
export const postUnsubPromotionFail = (error: string) =>
  ({type: UnsubscribeActionsTypes.POST_UNSUB_PROMOTION_FAIL, error}) as const

export const PaymentInfoActionsTypes = {
  GET_PAYMENT_INFO: 'GET_PAYMENT_INFO',
  GET_PAYMENT_INFO_ATTEMPT: 'GET_PAYMENT_INFO_ATTEMPT',
  GET_PAYMENT_INFO_SUCCESS: 'GET_PAYMENT_INFO_SUCCESS',
  GET_PAYMENT_INFO_FAIL: 'GET_PAYMENT_INFO_FAIL',
  PUT_PAYMENT_INFO: 'PUT_PAYMENT_INFO',
  PUT_PAYMENT_INFO_ATTEMPT: 'PUT_PAYMENT_INFO_ATTEMPT',
  PUT_PAYMENT_INFO_SUCCESS: 'PUT_PAYMENT_INFO_SUCCESS',
  PUT_PAYMENT_INFO_FAIL: 'PUT_PAYMENT_INFO_FAIL',
} as const

export const getPaymentInfo = () => ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO}) as const
export const getPaymentInfoAttempt = () => ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO_ATTEMPT}) as const
export const getPaymentInfoSuccess = (data: PaymentInfo) =>
  ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO_SUCCESS, data}) as const
export const getPaymentInfoFail = (error: string) =>
  ({type: PaymentInfoActionsTypes.GET_PAYMENT_INFO_FAIL, error}) as const

/** 1 keeps the card for the next payment. */
export const setPaymentInfo = (value: 0 | 1) => ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO, value}) as const
export const setPaymentInfoAttempt = () => ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_ATTEMPT}) as const
export const setPaymentInfoSuccess = (data: PaymentInfo) =>
  ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_SUCCESS, data}) as const
export const setPaymentInfoFail = (error: string) =>
  ({type: PaymentInfoActionsTypes.PUT_PAYMENT_INFO_FAIL, error}) as const

export const UpdateUserLanguageTypes = {
  UPDATE_USER_LANGUAGE: 'UPDATE_USER_LANGUAGE',
  UPDATE_USER_LANGUAGE_ATTEMPT: 'UPDATE_USER_LANGUAGE_ATTEMPT',
  UPDATE_USER_LANGUAGE_SUCCESS: 'UPDATE_USER_LANGUAGE_SUCCESS',
  UPDATE_USER_LANGUAGE_FAIL: 'UPDATE_USER_LANGUAGE_FAIL',
  CLEAR_UPDATE_USER_LANGUAGE: 'CLEAR_UPDATE_USER_LANGUAGE',
} as const

/** With the language that the service now writes to the member in. */
export interface StoredLanguage extends Confirmation {
  CONTENT?: {params?: {language_code?: string}}
}

export const updateUserLanguage = (language_code: string) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE, language_code}) as const
export const updateUserLanguageAttempt = (isFetching: boolean) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_ATTEMPT, isFetching}) as const
export const updateUserLanguageSuccess = (data: StoredLanguage) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_SUCCESS, data}) as const
export const updateUserLanguageError = (error: string) =>
  ({type: UpdateUserLanguageTypes.UPDATE_USER_LANGUAGE_FAIL, error}) as const
export const clearUpdateUserLanguageSuccess = () =>
  ({type: UpdateUserLanguageTypes.CLEAR_UPDATE_USER_LANGUAGE}) as const
