type Owner = 'member' | 'account' | 'phone'

/**
 * Everything that the app keeps on the device, and whose it is. A sign-out wipes the member's keys. The account's stay,
 * for its member to come back, until it is closed; the phone's stay for whoever comes next. A `*` stands for a part
 * that varies, as the row's comment says.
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
  lastLogin: 'member',
  phoneNumber: 'member',
  // The address for pushes that the service has confirmed for this member
  fcmToken: 'member',
  // The own profile, for the next start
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
  // Where the member is, and whom they have looked at
  aroundMe: 'member',
  latitude: 'member',
  longitude: 'member',
  lastFetchLocation: 'member',
  distance: 'member',
  lastLogin24: 'member',
  visitedProfiles: 'member',
  // What the member has been shown, or has begun
  firstLoad: 'member',
  welcomeIsDue: 'member',
  showEvolve: 'member',
  lastFreeInvitationShow: 'member',
  canShowSuperInvitation: 'member',
  // For what the member was taking a photo
  photoPurpose: 'member',
  paymentAmount: 'member',
  appliedPromoCode: 'member',
  deeplink_url: 'member',
  last_statistic: 'member',
  // Whether "suspended" or "deleted" was asked for. It stays while the answer is missing.
  closingAccount: 'member',
  // A message that the service may not have yet, by its place in the conversation
  'unsentMessage.*': 'member',
  // The words to the customer service that may not have arrived
  unsentTicket: 'member',

  // The installation
  envSet: 'phone',
  envSetSource: 'phone',
  platform: 'phone',
  deviceIdentifier: 'phone',
  app_version: 'phone',
  forceUpdate: 'phone',
  firstLaunched: 'phone',
  RN_APP_STATE: 'phone',
  locationBlocked: 'phone',
  checkonly: 'phone',
  // The token and puk of a session that has ended here and, as far as is known, not at the service; by time
  'endedSession.*': 'phone',
  // That the address for pushes was that of a member who has left
  pushAddressIsOld: 'phone',
  // The language, and the service's lists in it
  language: 'phone',
  origins: 'phone',
  languages: 'phone',
  // Where the installation came from
  referralId: 'phone',
  adjust_attribution: 'phone',
  SEO_VNA: 'phone',
  // What a push asked for while the app was in the background
  shouldFetchMyProfile: 'phone',
  shouldReloadApp: 'phone',
  // What the sign-in form is filled with, and which form a forgotten password was asked in
  last_login: 'account',
  last_login_phone: 'account',
  type_save_forgot_password: 'phone',
  save_data_email_sms_code: 'phone',
  save_data_phone_sms_code: 'phone',
  // Guides and greetings that are shown once. The misspelt names are on members' phones.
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
  // A purchase that the service has confirmed and the store not yet closed, by transaction
  'confirmedPurchase.*': 'phone',
  // How often the service has refused a purchase to the member who paid, and when, by transaction
  'refusedPurchase.*': 'phone',
  // What was ordered in the App Store and waits for somebody's consent
  deferredOrders: 'phone',
  // The member for whom a pass was ordered in the App Store, by the order's token
  'purchaseBuyer.*': 'phone',
  // A card payment that is not known to be paid or cancelled, by member's number and item
  'openCardPayment.*': 'phone',
  // The variant that an experiment gave, by experiment
  '*_variant': 'phone',
  // The edits of the profile that the service may not have yet, by member's number. They wait for the next sign-in.
  'unsavedEdits.*': 'account',
  // That a member was asked to complete the profile, by member's number
  'show_evolve_first_my_profile_*': 'account',
  // The limits on asking for codes and trying them, by purpose: signing out must not lift them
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

/** The member's keys whose whole name is known. */
export const fixedMemberKeys = memberRows.filter(row => !row.includes('*')) as DeviceKey[]

const isIn = (rows: string[], key: DeviceKey) =>
  rows.some(row => {
    const [start = '', end] = row.split('*')
    return end === undefined ? key === row : key.startsWith(start) && key.endsWith(end)
  })

export const isMemberKey = (key: DeviceKey) => isIn(memberRows, key)
export const isAccountKey = (key: DeviceKey) => isIn(accountRows, key)

/** Where the last password lies in the secret store. It goes with the account's keys. */
export const LAST_PASSWORD = 'last_password'
