/**
 * Builds the Redux actions for the maintenance check, the app version, the rating and the install
 * referrer. For each of these, one action asks for the work, and others report its attempt,
 * success or failure. The creators only wrap their arguments and have no effects. "as const" keeps
 * each type a literal, so that code handling an action can narrow it by its type.
 */
export const MaintenanaceActionsTypes = {
  MAINTENANCE_SUCCESS: 'MAINTENANCE_SUCCESS',
  MAINTENANCE_FAIL: 'MAINTENANCE_FAIL',
  MAINTENANCE_ATTEMPT: 'MAINTENANCE_ATTEMPT',
  MAINTENANCE: 'MAINTENANCE',
  CLEAR_MAINTENANCE: 'CLEAR_MAINTENANCE',
} as const

export const checkMaintenanceAction = (showError: boolean) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE, showError}) as const
/**
 * The flag lets one action type report both the beginning and the end of the loading.
 */
export const checkMaintenanceAttempt = (isFetching: boolean) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE_ATTEMPT, isFetching}) as const
/**
 * The answer is typed as unknown, so a reader has to check its shape before using a field.
 */
export const checkMaintenanceSuccess = (data: unknown) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE_SUCCESS, data}) as const
export const checkMaintenanceError = (error: string) =>
  ({type: MaintenanaceActionsTypes.MAINTENANCE_FAIL, error}) as const
export const clearMaintenanceData = () => ({type: MaintenanaceActionsTypes.CLEAR_MAINTENANCE}) as const

/**
 * One table serves three tasks: version, rating and referrer. Types are compared as plain strings
 * across all reducers, so a value here must not occur in another table.
 */
export const GetAppVersionActionsTypes = {
  GET_APP_VERSION: 'GET_APP_VERSION',
  GET_APP_VERSION_ATTEMPT: 'GET_APP_VERSION_ATTEMPT',
  GET_APP_VERSION_SUCCESS: 'GET_APP_VERSION_SUCCESS',
  GET_APP_VERSION_FAIL: 'GET_APP_VERSION_FAIL',
  REQUEST_APP_RATING: 'REQUEST_APP_RATING',
  REQUEST_APP_RATING_ATTEMPT: 'REQUEST_APP_RATING_ATTEMPT',
  REQUEST_APP_RATING_SUCCESS: 'REQUEST_APP_RATING_SUCCESS',
  REQUEST_APP_RATING_FAIL: 'REQUEST_APP_RATING_FAIL',
  PUSH_APP_REFERRER: 'PUSH_APP_REFERRER',
  PUSH_APP_REFERRER_ATTEMPT: 'PUSH_APP_REFERRER_ATTEMPT',
  PUSH_APP_REFERRER_SUCCESS: 'PUSH_APP_REFERRER_SUCCESS',
  PUSH_APP_REFERRER_FAIL: 'PUSH_APP_REFERRER_FAIL',
} as const

export const getAppVersion = (app: string) => ({type: GetAppVersionActionsTypes.GET_APP_VERSION, app}) as const
export const getAppVersionAttempt = (isFetching: boolean) =>
  ({type: GetAppVersionActionsTypes.GET_APP_VERSION_ATTEMPT, isFetching}) as const
/** `isSync`: the phone had seen this version before. */
export const getAppVersionSuccess = (data: {version: string; isSync: boolean}) =>
  ({type: GetAppVersionActionsTypes.GET_APP_VERSION_SUCCESS, data}) as const
/**
 * Takes a text, so a caught Error has to be turned into its message first.
 */
export const getAppVersionError = (error: string) =>
  ({type: GetAppVersionActionsTypes.GET_APP_VERSION_FAIL, error}) as const

/**
 * Travels as a whole in the request for a rating. Every field is required, and the type accepts
 * any number as rating, so keeping to the range is up to whoever fills it in.
 */
export interface AppRatingRecord {
  /** 1 to 5 */
  rating: number
  review: string
  appVersion: string
  appName: string
  deviceOS: string
  deviceOSVersion: string
  /** Local time, "YYYY-MM-DD HH:mm:ss" */
  dateInstallAppVersion: string
  deviceModel: string
  deviceUUID: string
}

export const requestAppRating = (input: AppRatingRecord) =>
  ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING, input}) as const
/**
 * Carries no flag, unlike the attempt for the version: the type alone says that the sending has
 * begun.
 */
export const requestAppRatingAttempt = () => ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING_ATTEMPT}) as const
export const requestAppRatingSuccess = (data: unknown) =>
  ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING_SUCCESS, data}) as const
export const requestAppRatingError = (error: string) =>
  ({type: GetAppVersionActionsTypes.REQUEST_APP_RATING_FAIL, error}) as const

/** Reports to the service where the app was installed from. */
export const pushAppReferrer = (referrer: string) =>
  ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER, referrer}) as const
export const pushAppReferrerAttempt = () => ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER_ATTEMPT}) as const
export const pushAppReferrerSuccess = (data: unknown) =>
  ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER_SUCCESS, data}) as const
/**
 * Has a type of its own, so that a failed report of the referrer isn't mistaken for a failed
 * version check or rating.
 */
export const pushAppReferrerError = (error: string) =>
  ({type: GetAppVersionActionsTypes.PUSH_APP_REFERRER_FAIL, error}) as const
