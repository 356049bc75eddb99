/**
 * Builds the action objects that control modals: a queue for the main screen, a second one for the
 * profile feed, and separate switches for individual tooltips, messages and modals. Both queues
 * offer the same three steps, which are adding a name, setting the active name and clearing. The
 * creators keep no state and display nothing; whatever handles the dispatched object does the
 * work. `as const` keeps each `type` a literal, so a handler can narrow the payload by it.
 */
export const ModalTypes = {
  ADD_MODAL_QUEUE: 'ADD_MODAL_QUEUE',
  SET_ACTIVE_MODAL: 'SET_ACTIVE_MODAL',
  SET_IS_HIGHLIGHT_INVITATION_DISPLAYED: 'SET_IS_HIGHLIGHT_INVITATION_DISPLAYED',
  CLEAR_MODAL_QUEUE: 'CLEAR_MODAL_QUEUE',
} as const

/** The modals that take their turn on the main screen. */
export type MainModal =
  | 'comeback'
  | 'welcome'
  | 'highlightInvitation'
  | 'freeInvitation'
  | 'evolve'
  | 'lastFreeInvitation'
  | 'limitVisitProfile'

export const addModalQueue = (name: MainModal) => ({type: ModalTypes.ADD_MODAL_QUEUE, name}) as const
/** "" ends the active modal. */
export const setActiveModal = (name: MainModal | '') => ({type: ModalTypes.SET_ACTIVE_MODAL, name}) as const
export const setIsHighlightInvitationDisplayed = (displayed: boolean) =>
  ({type: ModalTypes.SET_IS_HIGHLIGHT_INVITATION_DISPLAYED, displayed}) as const
/**
 * Names no modal, so it can't be used to drop a single entry.
 */
export const clearModalQueue = () => ({type: ModalTypes.CLEAR_MODAL_QUEUE}) as const

/**
 * The values carry their own suffix because reducers usually see every action: a string shared
 * with `ModalTypes` would make one dispatch change both queues.
 */
export const SearchScreenModalTypes = {
  ADD_MODAL_QUEUE_SEARCH_SCREEN: 'ADD_MODAL_QUEUE_SEARCH_SCREEN',
  SET_ACTIVE_MODAL_SEARCH_SCREEN: 'SET_ACTIVE_MODAL_SEARCH_SCREEN',
  CLEAR_MODAL_QUEUE_SEARCH_SCREEN: 'CLEAR_MODAL_QUEUE_SEARCH_SCREEN',
} as const

/** The modals that take their turn in the profile feed. */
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
/**
 * The name can be "", which isn't a `FeedModal`, so readers of the active name must accept it too.
 */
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

/**
 * Carries a boolean and no modal name, so it is a different action from
 * `addModalQueue('lastFreeInvitation')`.
 */
export const setLastFreeInvitationModal = (open: boolean) =>
  ({type: SetLastFreeInvitationModalTypes.SET_LAST_FREE_INVITATION_MODAL, open}) as const

/**
 * Two types instead of one `open` flag: `params` exists only on the show action.
 */
export const SubscriptionComparisonTypes = {
  SHOW_SUBSCRIPTION_COMPARISON: 'SHOW_SUBSCRIPTION_COMPARISON',
  HIDE_SUBSCRIPTION_COMPARISON: 'HIDE_SUBSCRIPTION_COMPARISON',
} as const

/** `params` go to the request of the offers, if none are loaded yet. */
export const showSubscriptionComparison = (params: Record<string, unknown> = {deviceOS: 'web'}) =>
  ({type: SubscriptionComparisonTypes.SHOW_SUBSCRIPTION_COMPARISON, params}) as const
export const hideSubscriptionComparison = () =>
  ({type: SubscriptionComparisonTypes.HIDE_SUBSCRIPTION_COMPARISON}) as const
