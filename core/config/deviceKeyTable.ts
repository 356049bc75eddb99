type Owner = 'member' | 'account' | 'phone'

/**
 * All keys that the app stores on the device, and their owners. A sign-out deletes the member's keys. The account's
 * keys are kept for the member's return, until the account is closed. The phone's keys are kept for the next member
 * too. A `*` stands for a variable part, which the comment of the key describes.
 */
const OWNERS = {
  // The session
  name: 'member',
  login: 'member',
  email: 'member',
  uuid: 'member',
  premium: 'member',
  puk: 'member',
  token: 'member',
  vdt: 'member',
  entity: 'member',
  offerId: 'member',
  LAST_RENEW_TOKEN: 'member',
  // For how much time of use every renewal of the session has been refused
  sessionRefusedMs: 'member',
  lastLogin: 'member',
  phoneNumber: 'member',
  // The push address that the service has confirmed for this member
  fcmToken: 'member',
  // The member's own profile, for the next start
  thumbnail: 'member',
  header: 'member',
  profileScore: 'member',
  boost: 'member',
  emailOk: 'member',
  requestedValidateEmail: 'member',
  pushOnlineMessage: 'member',
  country: 'member',
  city: 'member',
  region: 'member',
  isHijab: 'member',
  isRidez: 'member',
  // The member's position, and the profiles they have visited
  aroundMe: 'member',
  latitude: 'member',
  longitude: 'member',
  lastFetchLocation: 'member',
  distance: 'member',
  lastLogin24: 'member',
  visitedProfiles: 'member',
  // Hints that the member has seen, and tasks that they have started
  firstLoad: 'member',
  welcomeIsDue: 'member',
  showEvolve: 'member',
  lastFreeInvitationShow: 'member',
  canShowSuperInvitation: 'member',
  // The purpose for which the member was taking a photo, and the time
  photoPurpose: 'member',
  paymentAmount: 'member',
  appliedPromoCode: 'member',
  deeplink_url: 'member',
  last_statistic: 'member',
  // "suspended" or "deleted", if the member has requested that, or "closed" for both. Kept until the service has answered.
  closingAccount: 'member',
  // A message that the service may not have yet, by its place in the conversation
  'unsentMessage.*': 'member',
  // A message to the customer service that may not have arrived, by the number of the member who wrote it
  'unsentTicket.*': 'member',
  // The same for a report about another member
  'unsentReport.*': 'member',

  // The installation
  envSet: 'phone',
  envSetSource: 'phone',
  platform: 'phone',
  deviceIdentifier: 'phone',
  app_version: 'phone',
  forceUpdate: 'phone',
  firstLaunched: 'phone',
  // Set while the app restarts itself
  ownRestart: 'phone',
  RN_APP_STATE: 'phone',
  locationBlocked: 'phone',
  checkonly: 'phone',
  // The token and puk of a session that has ended here, but perhaps not at the service; by time
  'endedSession.*': 'phone',
  // Set if the push address belonged to a member who has signed out
  pushAddressIsOld: 'phone',
  // The language, and the service's lists in that language
  language: 'phone',
  origins: 'phone',
  languages: 'phone',
  // Where the app was installed from
  referralId: 'phone',
  adjust_attribution: 'phone',
  SEO_VNA: 'phone',
  // What a push has requested while the app was in the background
  shouldFetchMyProfile: 'phone',
  shouldReloadApp: 'phone',
  // The values for the sign-in form, and the form in which a forgotten password was requested
  last_login: 'account',
  last_login_phone: 'account',
  type_save_forgot_password: 'phone',
  save_data_email_sms_code: 'phone',
  save_data_phone_sms_code: 'phone',
  // Guides and greetings that are shown once. Misspelt names stay, since members' phones already have these keys.
  appTourDisplayed: 'phone',
  superInvitationDisplayed: 'phone',
  incognitoTooltilDisplayed: 'phone',
  callGuideDisplay: 'phone',
  noon_free_invitatiton: 'phone',
  register_success_free_invitation: 'phone',
  register_success_free_invitation_show_popup: 'phone',
  // The phone's app store
  countryCodeGoogleAccount: 'phone',
  dataAlertPayWithoutGooglePlay: 'phone',
  // A purchase that the service has confirmed, but the store hasn't finished yet; by transaction
  'confirmedPurchase.*': 'phone',
  // How often, and when, the service has refused a paid purchase; by transaction
  'refusedPurchase.*': 'phone',
  // Orders in the App Store that wait for approval, for example by a parent
  deferredOrders: 'phone',
  // The member whom purchases from the phone's store belong to, by the token of the order
  'purchaseBuyer.*': 'phone',
  // For a member who has deleted their account on this phone, by the member's number
  'closedAccount.*': 'phone',
  // A card payment that may still be open, by the member's number and the item
  'openCardPayment.*': 'phone',
  // The variant of an experiment that was assigned, by experiment
  '*_variant': 'phone',
  // The profile edits that the service may not have yet, by the member's number. They wait for the next sign-in.
  'unsavedEdits.*': 'account',
  // Set if a member was asked to complete the profile, by the member's number
  'show_evolve_first_my_profile_*': 'account',
  // The limits on requesting and trying codes, by purpose. Signing out must not reset them.
  'request_id_*': 'phone',
  'request_date_*': 'phone',
  'number_request_date_*': 'phone',
  'phone_number_request_time_*': 'account',
  'time_request_sms_code_*': 'phone',
  'number_request_sms_code_*': 'phone',
} as const satisfies Record<string, Owner>

type KeysOf<Row> = Row extends `${infer Start}*${infer End}` ? `${Start}${string}${End}` : Row

export type DeviceKey = KeysOf<keyof typeof OWNERS>

const rowsOf = (wanted: Owner) => Object.entries(OWNERS).flatMap(([row, owner]) => (owner === wanted ? [row] : []))
const memberRows = rowsOf('member')
const accountRows = rowsOf('account')

/** The member's keys without a variable part. */
export const fixedMemberKeys = memberRows.filter(row => !row.includes('*')) as DeviceKey[]

const isIn = (rows: string[], key: DeviceKey) =>
  rows.some(row => {
    const [start = '', end] = row.split('*')
    return end === undefined ? key === row : key.startsWith(start) && key.endsWith(end)
  })

export const isMemberKey = (key: DeviceKey) => isIn(memberRows, key)
export const isAccountKey = (key: DeviceKey) => isIn(accountRows, key)

/** The starts of the keys of unsent messages: to other members, and to the customer service. */
export const UNSENT_MESSAGE = 'unsentMessage.'
export const UNSENT_TICKET = 'unsentTicket.'

/** Whether the key holds words that the service may not have. They outlive a session that the service ends. */
export const isUnsent = (key: DeviceKey) => key.startsWith('unsent')

/** The key of the last password in the secret store. It is deleted together with the account's keys. */
export const LAST_PASSWORD = 'last_password'
