export const ModalTypes = {
  ADD_MODAL_QUEUE: 'ADD_MODAL_QUEUE',
  SET_ACTIVE_MODAL: 'SET_ACTIVE_MODAL',
  SET_IS_HIGHLIGHT_INVITATION_DISPLAYED: 'SET_IS_HIGHLIGHT_INVITATION_DISPLAYED',
  CLEAR_MODAL_QUEUE: 'CLEAR_MODAL_QUEUE',
} as const

/** The modals that are shown one after another on the main screen. */
export type MainModal =
  | 'comeback'
  | 'welcome'
  | 'highlightInvitation'
  | 'freeInvitation'
  | 'evolve'
  | 'lastFreeInvitation'
  | 'limitVisitProfile'

export const addModalQueue = (name: MainModal) => ({type: ModalTypes.ADD_MODAL_QUEUE, name}) as const
/** "" closes the active modal. */
export const setActiveModal = (name: MainModal | '') => ({type: ModalTypes.SET_ACTIVE_MODAL, name}) as const
export const setIsHighlightInvitationDisplayed = (displayed: boolean) =>
  ({type: ModalTypes.SET_IS_HIGHLIGHT_INVITATION_DISPLAYED, displayed}) as const
export const clearModalQueue = () => ({type: ModalTypes.CLEAR_MODAL_QUEUE}) as const

export const SearchScreenModalTypes = {
  ADD_MODAL_QUEUE_SEARCH_SCREEN: 'ADD_MODAL_QUEUE_SEARCH_SCREEN',
  SET_ACTIVE_MODAL_SEARCH_SCREEN: 'SET_ACTIVE_MODAL_SEARCH_SCREEN',
  CLEAR_MODAL_QUEUE_SEARCH_SCREEN: 'CLEAR_MODAL_QUEUE_SEARCH_SCREEN',
} as const

/** The modals that are shown one after another in the profile feed. */
export type FeedModal =
  | 'limitFreeInvitation'
  | 'backRemainWarning'
  | 'notMatch'
  | 'superInvitationTooltip'
  | 'superInvitationLeft'
  | 'appTour'
  | 'incognitoTooltip'
  | 'firstInvitation'

export const addModalQueueSearchScreen = (name: FeedModal) =>
  ({type: SearchScreenModalTypes.ADD_MODAL_QUEUE_SEARCH_SCREEN, name}) as const
export const setActiveModalSearchScreen = (name: FeedModal | '') =>
  ({type: SearchScreenModalTypes.SET_ACTIVE_MODAL_SEARCH_SCREEN, name}) as const
export const clearModalQueueSearchScreen = () =>
  ({type: SearchScreenModalTypes.CLEAR_MODAL_QUEUE_SEARCH_SCREEN}) as const

export const IncognitoTooltipTypes = {
  DISPLAY_INCOGNITO_TOOLTIP: 'DISPLAY_INCOGNITO_TOOLTIP',
} as const

export const displayIncognitoTooltip = (open: boolean) =>
  ({type: IncognitoTooltipTypes.DISPLAY_INCOGNITO_TOOLTIP, open}) as const

export const BatchLandingMessageTypes = {
  SET_BATCH_LANDING_MESSAGE_SHOW: 'SET_BATCH_LANDING_MESSAGE_SHOW',
} as const

export const setBatchLandingMessageShow = (open: boolean) =>
  ({type: BatchLandingMessageTypes.SET_BATCH_LANDING_MESSAGE_SHOW, open}) as const

export const SetLastFreeInvitationModalTypes = {
  SET_LAST_FREE_INVITATION_MODAL: 'SET_LAST_FREE_INVITATION_MODAL',
} as const

export const setLastFreeInvitationModal = (open: boolean) =>
  ({type: SetLastFreeInvitationModalTypes.SET_LAST_FREE_INVITATION_MODAL, open}) as const

export const CatchErrorTypes = {
  CATCH_ERROR: 'CATCH_ERROR',
  ACKNOWLEDGE_ERROR: 'ACKNOWLEDGE_ERROR',
} as const

export const catchError = () => ({type: CatchErrorTypes.CATCH_ERROR}) as const
export const acknowledgeError = () => ({type: CatchErrorTypes.ACKNOWLEDGE_ERROR}) as const

export const SystemErrorTypes = {
  UPDATE_API_ERROR: 'UPDATE_API_ERROR',
} as const

/** The reason for which the service refuses requests: an HTTP status or a code of its own. 0 if there is none. */
export interface ApiError {
  error: number
  message?: string
}

export const updateApiError = (data: ApiError | null) => ({type: SystemErrorTypes.UPDATE_API_ERROR, data}) as const
export const clearApiError = () => updateApiError(null)

export const DisplayMessageTypes = {
  SHOW_SUCCESS_MESSAGE: 'SHOW_SUCCESS_MESSAGE',
  SHOW_ERROR_MESSAGE: 'SHOW_ERROR_MESSAGE',
  HIDE_MESSAGE: 'HIDE_MESSAGE',
  LIMIT_VISIT_PROFILE: 'LIMIT_VISIT_PROFILE',
  UPDATE_LIMIT_VISIT_PROFILE: 'UPDATE_LIMIT_VISIT_PROFILE',
  SHOW_EMAIL_VALIDATE_WARNING: 'SHOW_EMAIL_VALIDATE_WARNING',
  HIDE_EMAIL_VALIDATE_WARNING: 'HIDE_EMAIL_VALIDATE_WARNING',
  UPDATE_NON_PREMIUM_RESTRICT: 'UPDATE_NON_PREMIUM_RESTRICT',
} as const

/** The feature that a member without a membership tried to use. */
export type RestrictedFeature = 'advance_search' | 'photo' | 'smile'

/** The text of a failure without one of its own. Screens recognise a failure by its text, so it must not be empty. */
export const TRY_AGAIN = 'error_try_again'

/** For a request without an answer, if it can't be found out whether it arrived. */
export const PERHAPS_ARRIVED = 'perhaps_arrived'

/** The payment has arrived, but the purchase hasn't been credited yet. */
export const PAID_NOT_CREDITED = 'paid_not_credited'

/** The service refuses to credit a purchase that was paid. Only the support team can help now. */
export const PAID_REFUSED = 'paid_refused'

/** `message` is a dictionary key, with or without "dico.", or a translated text. */
export const displaySuccess = (message: string) => ({type: DisplayMessageTypes.SHOW_SUCCESS_MESSAGE, message}) as const
export const displayError = (message: string) => ({type: DisplayMessageTypes.SHOW_ERROR_MESSAGE, message}) as const
/** Shows a failure whose reason wouldn't help the member. */
export const displayTryAgain = () => displayError(TRY_AGAIN)
export const hideMessage = () => ({type: DisplayMessageTypes.HIDE_MESSAGE}) as const

/** Asks for a visit to another member's profile: `redirect` runs if today's limit allows it. */
export const limitVisitProfile = (redirect: () => void) =>
  ({type: DisplayMessageTypes.LIMIT_VISIT_PROFILE, redirect}) as const
export const showLimitVisitProfile = () =>
  ({type: DisplayMessageTypes.UPDATE_LIMIT_VISIT_PROFILE, status: true}) as const
export const hideLimitVisitProfile = () =>
  ({type: DisplayMessageTypes.UPDATE_LIMIT_VISIT_PROFILE, status: false}) as const

export const showEmailValidateWarning = () => ({type: DisplayMessageTypes.SHOW_EMAIL_VALIDATE_WARNING}) as const
export const hideEmailValidateWarning = () => ({type: DisplayMessageTypes.HIDE_EMAIL_VALIDATE_WARNING}) as const

export const showNonPremiumRestrict = (mesType: RestrictedFeature) =>
  ({type: DisplayMessageTypes.UPDATE_NON_PREMIUM_RESTRICT, status: true, mesType}) as const
export const hideNonPremiumRestrict = () =>
  ({type: DisplayMessageTypes.UPDATE_NON_PREMIUM_RESTRICT, status: false, mesType: ''}) as const
