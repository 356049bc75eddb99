import {APP_BUNDLE_ID_QUORISANT, checkAppQuorisant} from '#/core/config/brand'
import {WEBAPP_TYPE} from '#/core/config/constants'
import {device} from '#/platform/device'
import {settings} from '#/platform/settings'
import {environmentInForce} from './environment'

export {VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER} from '#/core/model/answerTables'
export {ADJUST_CALLBACK_ACCESS_KEY, ADJUST_EVENTS, ANALYTIC_EVENTS} from './LogService'
export {
  FEMALE_STEP_UPDATE_MY_PROFILE,
  getNextStep,
  getValueProcessStep,
  MALE_STEP_UPDATE_MY_PROFILE,
  StepScreenRegister,
} from './registrationSteps'
export * from './theme'
export {APP_BUNDLE_ID_QUORISANT}

const APP_BUNDLE_ID = 'com.harnwick.velunora'

// The brand and the system can't change while the app runs.
const brand = checkAppQuorisant() ? 'quorisant' : 'velunora'
const isIos = device.os === 'ios'

const sitesOf = ({STAGE, PREPROD, PROD}: Record<'STAGE' | 'PREPROD' | 'PROD', string>) => ({
  STAGE: `https://${STAGE}`,
  PREPROD: `https://${PREPROD}`,
  PROD: `https://${PROD}`,
})

const velunoraSites = sitesOf(settings.webHosts.velunora)
const quorisantSites = sitesOf(settings.webHosts.quorisant)

/** The web sites of the current brand, without a trailing slash. */
export const WEB_URL = brand === 'quorisant' ? quorisantSites : velunoraSites

/** The address to which a card payment returns. */
export const SCHEMA_URL = WEB_URL.PROD

export const CONSTANTS = {
  APP_BUNDLE_ID,

  /** The service's numbers for the systems. */
  WEBAPP_TYPE_ANDROID: 2,
  WEBAPP_TYPE_IOS: 3,

  LINK_CGU: `${velunoraSites.PROD}/cgu`,
  LINK_CGU_QUORISANT: `${quorisantSites.PROD}/terms-of-use`,
  LINK_PRIVACY: `${velunoraSites.PROD}/politique-de-confidentialite`,
  LINK_PRIVACY_QUORISANT: `${quorisantSites.PROD}/privacy-policy`,

  /** Sign in with Apple runs in a browser on Android. These names and addresses are registered with Apple. */
  VELUNORA_IDENTIFIER_SERVICE_ID_SIGN_IN_APPLE: 'com.velunora.signin',
  QUORISANT_IDENTIFIER_SERVICE_ID_SIGN_IN_APPLE: 'com.quorisant.signin',
  VELUNORA_REDIRECT_SIGN_IN_APPLE_FOR_ANDROID: `${velunoraSites.PROD}/`,
  QUORISANT_REDIRECT_SIGN_IN_APPLE_FOR_ANDROID: `${quorisantSites.STAGE}/`,
} as const

export const CLIENT_ID_GOOGLE_SIGN_IN_VELUNORA = settings.googleClients.velunora
export const CLIENT_ID_GOOGLE_SIGN_IN_QUORISANT = settings.googleClients.quorisant

/** The video behind the signed-out home screen. */
export const URL_BACKGROUND_HOME = settings.homeVideo

/** Google's explanation of payments outside its store. */
export const LINK_GOOGLE_PLAY_HELP = 'https://support.google.com/googleplay/answer/11174377'

/** The publishable key for card payments: the live key in production, otherwise the test key. */
export async function getStripeAPIPublishableKey() {
  const {mode} = await environmentInForce()
  const {live, test} = settings.stripeKeys[brand]
  return mode === 'prod' || mode === 'preprod' ? live : test
}

const inStore = (appStoreId: string, bundleId: string) =>
  isIos ? `itms-apps://apps.apple.com/fr/app/id${appStoreId}` : `market://details?id=${bundleId}`

const onStoreSite = (appStoreId: string, bundleId: string) =>
  isIos ? `https://apps.apple.com/us/app/id${appStoreId}` : `https://play.google.com/store/apps/details?id=${bundleId}`

const {appStoreIds} = settings

/** The page of each brand's app in the phone's own store app. */
export const appLink = inStore(appStoreIds.velunora, APP_BUNDLE_ID)
export const quorisantAppLink = inStore(appStoreIds.quorisant, APP_BUNDLE_ID_QUORISANT)

/** The same pages on the store's web site. */
export const REFERRAL_LINK_VLN = onStoreSite(appStoreIds.velunora, APP_BUNDLE_ID)
export const REFERRAL_LINK_QRS = onStoreSite(appStoreIds.quorisant, APP_BUNDLE_ID_QUORISANT)
export const getReferralLink = () => (checkAppQuorisant() ? REFERRAL_LINK_QRS : REFERRAL_LINK_VLN)
export const REFERRAL_INVITATIONS = 10

export const DISTANCE_KM_MIN = 0
export const DISTANCE_KM_MAX = 250

/** In seconds: a profile can be invited only this long after it was opened. */
export const LOVE_DELAY = 10

/** Free invitations a day, if the service sends no number. */
export const FREE_INVITATION_VLN = 15
export const FREE_INVITATION_QRS = 10
export const LAST_FREE_INVITATION = 0

export const DISPLAY_PICTURES = 6

/** The pattern for phone numbers of countries that have none of their own. Each 9 is a digit. */
export const FORMAT_PHONE = '9 99 99 99 99 99 99'

export const SECT_COUNTRYS = ['GB']

/** The countries of the European Union, where Greece has the code EL, and Iceland, Liechtenstein and Norway. */
export const LIST_COUNTRY_CODE_EU =
  'BE BG CZ DK CY LV LT LU ES FR HR IT PL PT RO SI HU MT NL AT IS LI NO SK FI SE DE EE IE EL'.split(' ')

export const TYPE_FILTER = {
  AGE_FILTER: 'AGE_FILTER',
  PHOTO_FILTER: 'PHOTO_FILTER',
  COUNTRY_FILTER: 'COUNTRY_FILTER',
} as const

/** The legal pages of the current brand. */
export const LEGAL_LINKS =
  brand === 'quorisant'
    ? {terms: CONSTANTS.LINK_CGU_QUORISANT, privacy: CONSTANTS.LINK_PRIVACY_QUORISANT}
    : {terms: CONSTANTS.LINK_CGU, privacy: CONSTANTS.LINK_PRIVACY}

/** Products that are sold individually. */
export const NAME_PRODUCTONS = {
  INCOGNITO_MODE: 'INCOGNITO_MODE',
  SUPER_INVITATION: 'SUPER_INVITATION',
  BOOST_PROFILE: 'BOOST_PROFILE',
  BACK_PROFILE: 'BACK_PROFILE',
} as const

export const UPDATE = 'UPDATE'
export const SEARCH = 'SEARCH'
export const SAVE = 'SAVE'
export const RENAME = 'RENAME'
export const EDIT = 'EDIT'
export const REMOVE = 'REMOVE'

/** How the account of a returning member was restored. */
export const REACTIVATION_TYPE = {SUSPENDED: 'suspended', DELETED: 'deleted', EXISTED: 'existed'} as const

/** The packs of "back", by their ids in the stores. */
export const BACK_PRODDUCTS_VELUNORA = ['backmp3', 'backmp2', 'backmp1']
export const BACK_PRODDUCTS_QUORISANT = isIos ? ['backqrs1', 'backqrs2', 'backqrs3'] : ['backp1', 'backp2', 'backp3']

const FREE_TRIALS = {velunora: {android: '330', ios: '123'}, quorisant: {android: '1330', ios: '1123'}}

/** The offer of three free days. */
export const OFFER_3D_FREE = FREE_TRIALS[brand][device.os]

/** The character before the decimals of a price. */
export const getDelimiter = (price: string) => ['.', ',', ' '].find(sign => price.includes(sign)) ?? '.'

/** The service's number for this app's system. */
export const deviceType = device.os === 'ios' ? WEBAPP_TYPE.IOS : WEBAPP_TYPE.ANDROID
