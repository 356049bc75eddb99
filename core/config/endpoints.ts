/*
 * Holds the table of server calls as plain data, plus a fallback version. Most calls sit in a
 * named group, but `MAINTENANCE` and `COUNTRY_CODE` stand at the top level, `PROFIL` contains
 * further groups, and `DESTIN` also holds bare numbers, so code that walks the table can't assume
 * one depth or shape. A path alone doesn't identify a call: `/api/v4/preferences` is both read
 * with `get` and written with `put`. Some addresses already carry a query, such as `?type=promo`,
 * so further parameters have to be joined with `&`. The slash that closes a prefix matters, since
 * `/api/v3k8s/virtualDate` also begins with `/api/v3`.
 */
import {settings} from '#/platform/settings'

/**
 * The common start of the three `GIPHY` addresses. It names no scheme, and its leading `//` is
 * what sets these calls apart from the paths that begin with a single slash. With `as const` the
 * type keeps the fixed parts of the text instead of widening to `string`, so the addresses built
 * from it below keep them too. The host is read once, when this module is first imported; a later
 * change of `settings.gifHost` has no effect on the table. `GET_BY_ID` uses this address as it
 * stands, without a slot, so filling slots can't add an id to it.
 */
const GIFS = `//${settings.gifHost}/v1/gifs` as const

/**
 * Every server call: the verb, the path with its `{{name}}` slots, and the page size of lists. The start of a path
 * decides the server: "/api/v4/", "/api/v3/", "/mobile-payment" …; an address that begins with "//" belongs to another
 * company.
 */
export const ENDPOINTS = {
  AUTH: {
    SIGN_IN: {method: 'post', url: '/api/gate/{{login}}.json'},
    SIGN_UP: {method: 'post', url: '/api/pool/.json?new_key_signup=true'},
    RENEW_TOKEN: {method: 'get', url: '/api/gate/{{login}}.json'},
    RENEW_PASSWORD: {method: 'post', url: '/api/password/.json'},
    SIGN_OUT: {method: 'get', url: '/api/v4/gate/logout'},
    RESET_PASSWD: {method: 'get', url: '/api/v4/reset-password'},
    NOTIFIER: {method: 'post', url: '/api/v4/notififer'},
    VPN: {method: 'get', url: '/api/v4/checkvpn'},
  },
  DEEPLINK: {
    DEEPLINK: {method: 'get', url: '/api/deeplink/{{userid}}/{{puk}}.json'},
    UNSUSCRIBE: {method: 'get', url: '/api/email/unsubscribe/{{userid}}/{{puk}}/{{aboid}}/{{cs}}'},
    UPDATE_EMAIL: {method: 'get', url: '/api/email/update/{{userid}}/{{puk}}/{{email}}'},
    APP_REFERRER: {method: 'post', url: '/api/v3/appInstallReferrer'},
    LOGIN_APPLE_GOOGLE: {method: 'get', url: '/api/deeplink/{{userid}}/{{userPuk}}.json?authid={{authid}}'},
  },
  DISCOVERY: {
    LIST_V4: {method: 'get', url: '/api/v4/users/poolnolimit', size: 10},
    RECOMMEND: {method: 'get', url: '/api/v4/users/recommend', size: 10},
    NEAR_ONLINE: {method: 'get', url: '/api/v4/users/online', size: 10},
    REVERSE_MATCH: {method: 'get', url: '/api/v4/users/reverse-match', size: 10},
    RECENT_REGISTERED: {method: 'get', url: '/api/v4/users/just-registered', size: 10},
  },
  USER_NOTIFICATIONS: {
    NOTIFICATIONS: {method: 'get', url: '/api/v4/notification', size: 20, timelimit: 0},
    READ_NOTIFICATION: {method: 'put', url: '/api/v4/notification/{{id}}'},
    READ_ALL_NOTIFICATION: {method: 'put', url: '/api/v4/notification/all'},
  },
  PROFIL: {
    PROFIL_V4: {method: 'get', url: '/api/v4/profile/{{uuid}}'},
    UPDATE_PROFIL_V4: {method: 'put', url: '/api/v4/profile/{{uuid}}'},
    MEDIAS: {method: 'get', url: '/api/v4/photos/{{uuid}}'},
    MEDIAS_MAIN: {method: 'put', url: '/api/v4/photos/main/{{pictureId}}'},
    MEDIAS_DELETE: {method: 'delete', url: '/api/v4/photos/single/{{pictureId}}'},
    BAN: {method: 'post', url: '/api/v4/blacklist/ban/{{uuid}}'},
    GET_BAN: {method: 'get', url: '/api/v4/users/bans', size: 100},
    DELETE_BAN: {method: 'delete', url: '/api/v4/users/bans'},
    REPORT: {method: 'post', url: '/api/link/report/0.json'},
    STAR_TIME: {method: 'get', url: '/api/v4/account/statistic'},
    SMILE: {method: 'post', url: '/api/pond/{{pseudo}}/smile/{{uuid}}'},
    UPLOAD_PHOTO: {method: 'post', url: '/api/medias/{{uuid}}.json'},
    GET_TICKETS_CATEGORIES: {method: 'get', url: '/api/v4/tickets/categories'},
    POST_TICKETS: {method: 'post', url: '/api/v4/tickets'},
    OFFER_LIST: {method: 'get', url: '/api/v4/offers/list'},
    OFFER_LIST_PROMO: {method: 'get', url: '/api/v4/offers/list?type=promo'},
    DELETE_ACCOUNT: {method: 'delete', url: '/api/v4/account/unregister'},
    DELETE_PASS: {method: 'post', url: '/api/v4/account/unsub'},
    DELETE_CANCEL_PASS_REQUEST: {method: 'post', url: '/api/v4/account/cancel-unsub'},
    SEND_UNSUB_FEEDBACK: {method: 'post', url: '/api/v4/unsubscribe/feedback'},
    VALIDATE_PURCHASE_IOS: {method: 'post', url: '/api/bill.json'},
    VALIDATE_PURCHASE_ANDROID: {method: 'post', url: '/api/v3/googlePayCheck'},
    CHANGE_PASSWD: {method: 'post', url: '/api/v4/account/password'},
    CHANGE_EMAIL: {method: 'post', url: '/api/v4/account/email?requirepwd=true'},
    SIMILAR: {method: 'get', url: '/api/v4/users/pool', size: 10},
    SUBSCRIPTION: {method: 'get', url: '/api/v4/account/all'},
    UPDATE_FIRSTNAME: {method: 'post', url: '/api/v4/account/username'},
    EMAIL_VALIDATION: {method: 'post', url: '/api/v4/account/validate-email'},
    RESTORE_IOS: {method: 'post', url: '/api/restore.json'},
    SUSPEND_ACCOUNT: {method: 'post', url: '/api/v4/account/suspend'},
    TRANSLATE_BIO: {method: 'get', url: '/api/v4/translate/bio/{{uuid}}'},
    UNSUB_PROMOTION: {method: 'post', url: '/api/v4/payment/unsub-promotion'},
    PROFILE_QUESTION_ANSWER: {
      LIST_PROFILE_QUESTION: {method: 'get', url: '/api/v4/profile-questions'},
      PROFILE_ANSWER: {method: 'post', url: '/api/v4/profile-questions/answer'},
    },
    REACTION: {
      SEND_REACTION: {method: 'post', url: '/api/v4/reaction/{{uuid}}/{{type}}'},
    },
    VALIDATE_IAP_PRODUCT: {method: 'post', url: '/api/v4/appstore/product-verify/{{type}}'},
    REPORT_CONTENT: {method: 'post', url: '/api/v4/profile/report/content'},
    APPLE_UUID: {method: 'post', url: '/api/v4/appstore/apple-uuid'},
    VISIT: {method: 'put', url: '/api/v4/visit/{{uuid}}'},
    ALL_PRODUCTIONS: {method: 'get', url: '/api/v4/appstore/products'},
    REVERT_PROFILE: {method: 'post', url: '/api/v4/profile/revert/{{uuid}}'},
    PROMO_PRODUCTION: {method: 'get', url: '/api/v4/appstore/product/{{product_id}}'},
  },
  DESTIN: {
    REQUESTS_MAN: {method: 'get', url: '/api/v4/invitation/list'},
    REQUESTS_WOMAN: {method: 'get', url: '/api/v4/invitation/list'},
    READ_HIGHLIGHTED_INVITATIONS: {method: 'put', url: '/api/v4/invitation/read'},
    REQUESTS_QUERY_SIZE: 20,
    REFUSED_QUERY_SIZE: 20,
    REFUSED_QUERY_STATUS: 2,
  },
  MESSAGE: {
    MESSAGES: {method: 'get', url: '/api/v4/thread/list', size: 20},
    MESSAGE_DETAIL: {method: 'get', url: '/api/v4/thread/{{threadId}}/{{uuid}}'},
    VELUNORA_MESSAGE_DETAIL: {method: 'get', url: '/api/v4/service-messages/{{type}}'},
    VELUNORA_DELETE_MESSAGE: {method: 'delete', url: '/api/v4/service-messages/{{type}}/{{id}}'},
    READ_VELUNORA_MESSAGE_DETAIL: {method: 'put', url: '/api/v4/service-messages/{{type}}/{{id}}'},
    SEND_MESSAGE: {method: 'post', url: '/api/thread/{{threadId}}/{{uuid}}.json'},
    DELETE_MESSAGES: {method: 'delete', url: '/api/v4/thread'},
    CAN_SEND: {method: 'get', url: '/api/v3/canXmpp/{{uuid}}'},
    GET_INSPIRATION_MESSAGE: {method: 'get', url: '/api/v3/chatInspiration'},
    SET_INSPIRATION_MESSAGE: {method: 'post', url: '/api/v3/chatInspiration'},
    CREATE_VIRTUAL_DATE: {method: 'post', url: '/api/v3k8s/virtualDate'},
    GET_VIRTUAL_DATE: {method: 'get', url: '/api/v3k8s/virtualDate'},
    UPDATE_VIRTUAL_DATE: {method: 'put', url: '/api/v3k8s/updateVirtualDate'},
    SEND_VOICE_MESSAGE: {method: 'post', url: '/api/v3/voiceMessage'},
    GET_VOICE_MESSAGE: {method: 'get', url: '/api/v3/voiceMessage'},
    REVEAL_PHOTO: {method: 'post', url: '/api/v4/reveal-photo/{{uuid}}'},
  },
  CONTACT: {
    CLASSIC_REQUEST: {method: 'post', url: '/api/v4/invitation/classic'},
    ACCEPT_REQUEST: {method: 'put', url: '/api/v4/invitation/state/{{id}}/{{status}}'},
    SEND_SUPER_INVITATION: {method: 'post', url: '/api/v4/invitation/super'},
  },
  REGION: {
    GET_REGION_BY_COUNTRY: {method: 'get', url: '/api/v4/atlas/{{country}}/regions'},
  },
  REPORTS: {
    POST_MESSAGE_REPORT: {method: 'post', url: '/api/link/report/{{threadId}}.json'},
    PICTURE_MESSAGE: {method: 'post', url: '/api/v3/ephemeralPicReport'},
    VOICE_MESSAGE: {method: 'post', url: '/api/v3/reportVoiceMessage'},
  },
  COUNTRY: {
    COUNTRY: {method: 'get', url: '/api/v4/atlas/countries'},
    ZIPCODECITIES: {method: 'get', url: '/api/v4/atlas/{{country}}/{{zipcode}}/zipcode/cities'},
    REGION_CITIES: {method: 'get', url: '/api/v4/atlas/{{country}}/{{region}}/cities'},
    GEOLOCATION: {method: 'get', url: '/api/v4/atlas/location'},
  },
  FILTERS: {
    GET_FILTERS: {method: 'get', url: '/api/v4/filters/{{pseudo}}'},
    POST_FILTERS: {method: 'post', url: '/api/v4/filters/{{pseudo}}'},
    UPDATE_FILTERS_BY_ID: {method: 'put', url: '/api/v4/filters/{{pseudo}}/{{time}}'},
    DELETE_FILTERS_BY_ID: {method: 'delete', url: '/api/v4/filters/{{pseudo}}/{{time}}'},
    GET_AGE_FILTER: {method: 'get', url: '/api/v3/ageFilter'},
    POST_AGE_FILTER: {method: 'post', url: '/api/v3/ageFilter'},
    COUNTRY_FILTER: {method: 'post', url: '/api/v4/pays-filter'},
  },
  PAYMENT: {
    MOBILE_PAYMENT: {method: 'post', url: '/mobile-payment/index.php'},
    MOBILE_PAYMENT_EXPRESS: {method: 'post', url: '/mobile-payment/index_express2.php'},
    GET_PAYMENT_INFO: {method: 'get', url: '/api/v3/payment-info'},
    PUT_PAYMENT_INFO: {method: 'post', url: '/api/v3/payment-info/{{value}}'},
    CHECK_PAYMENT: {method: 'get', url: '/api/v4/payment/can'},
  },
  PREF: {
    PUT_PREF: {method: 'put', url: '/api/v4/preferences'},
    GET_PREF: {method: 'get', url: '/api/v4/preferences'},
  },
  TESTIMONIES: {
    GET_TESTIMONIES: {method: 'get', url: '/api/v4/testimonials'},
    POST_TESTIMONY: {method: 'post', url: '/api/v4/testimonials'},
  },
  INTERVIEWS: {
    GET_INTERVIEWS: {method: 'get', url: '/api/interviews.json'},
  },
  GIPHY: {
    GET_BY_SEARCH: {method: 'get', url: `${GIFS}/search`},
    GET_BY_TRENDING: {method: 'get', url: `${GIFS}/trending`},
    GET_BY_ID: {method: 'get', url: `${GIFS}`},
  },
  EPHEMERAL: {
    GET_PICTURE: {method: 'get', url: '/api/ephemeral'},
    CAN_SEND: {method: 'get', url: '/api/v3/ephemeralCanSend'},
    TAKE_SCREENSHOT: {method: 'post', url: '/api/ephemeral-screenshot.json'},
  },
  UNREGISTER: {
    GET_STATUS: {method: 'get', url: '/api/email/unregister/{{uuid}}/{{secret}}'},
  },
  META: {
    GET_VERSION: {method: 'get', url: '/api/v3/appVersion'},
    RATING_REQUEST: {method: 'post', url: '/api/rating.json'},
  },
  ALLO_PASS: {
    CHECK_CODE: {method: 'get', url: '/api/allopass/{{code}}'},
    GET_TEXT: {method: 'get', url: '/api/allopass-text'},
  },
  EMAIL_CHECKER: {
    EMAIL: {method: 'get', url: '/api/v3/email-validator'},
  },
  FIREBASE_CLICK_EVENT: {
    SEND: {method: 'post', url: '/api/v3/firebaseClickEvent'},
  },
  CAMPAIGN_LOGS: {
    POST: {method: 'post', url: '/api/campaignlogs.json'},
  },
  ORIGINS: {
    ORIGINS_LIST: {method: 'get', url: '/api/v4/geonames/origins'},
  },
  LANGUAGES: {
    LANGUAGES_LIST: {method: 'get', url: '/api/v4/geonames/languages'},
  },
  MAINTENANCE: {method: 'get', url: '/api/v4/check-maintenance'},
  VERIFY_PHONE_NUMBER: {
    CHECK_PHONE: {method: 'post', url: '/api/v4/verify/request'},
    CHECK_SMS: {method: 'post', url: '/api/v4/verify/check'},
    RESEND_SMS_CODE: {method: 'post', url: '/api/v4/verify/next'},
  },
  USERNAME: {
    VERIFY_USERNAME: {method: 'post', url: '/api/v4/verify/username'},
  },
  COUNTRY_CODE: {method: 'get', url: '/api/v4/atlas/countryCodeByIP'},
  FORGOT_PASSWORD: {
    REQUEST_PHONE: {method: 'post', url: '/api/v4/verify/phone/request'},
    REQUEST_EMAIL: {method: 'post', url: '/api/v4/verify/email/request'},
    CHECK_PHONE: {method: 'post', url: '/api/v4/verify/phone/check'},
    CHECK_EMAIL: {method: 'post', url: '/api/v4/verify/email/check'},
    RESEND_CODE_EMAIL: {method: 'post', url: '/api/v4/verify/email/next'},
    RESEND_CODE_PHONE: {method: 'post', url: '/api/v4/verify/phone/next'},
  },
  STRIPE_PAYMENT: {
    CREATE_PAYMENT_INTENT: {method: 'post', url: '/api/v4/payment/create-intent'},
    UPDATE_PAYMENT_INTENT: {method: 'post', url: '/api/v4/payment/update'},
    CONFIRM_PAYMENT: {method: 'post', url: '/api/v4/payment/confirm'},
    CONFIRM_PAYMENT_PRODUCTION: {method: 'post', url: '/api/v4/product-payment/confirm'},
    CREATE_PAYMENT_PRODUCTION_INTENT: {method: 'post', url: '/api/v4/product-payment/create-intent'},
    UPDATE_PAYMENT_PRODUCTION_INTENT: {method: 'post', url: '/api/v4/product-payment/update-intent'},
  },
  MEASUREMENT_SYSTEM: {
    GET_MEASUREMENT_SYSTEM: {method: 'get', url: '/api/v4/atlas/measurement-systems'},
  },
  CHECK_LOCATION: {
    SIGNUP: {method: 'post', url: '/api/v4/atlas/check-localization'},
  },
  CHECK_AUTHENTICATE: {
    SOCIAL: {method: 'post', url: '/api/v4/authentication/{{type}}'},
  },
  INSULT_WORDS: {
    GET_WORDS: {method: 'get', url: '/api/v4/insult-words'},
  },
  LIVELESS: {
    FACE_VERIFY: {method: 'post', url: '/api/v3/face-verify'},
  },
  BATCH: {
    BATCH_EVENT_QUESTION: {method: 'post', url: '/api/v4/batch-survey'},
  },
  PRODUCT_PAYMENT: {
    APPLY_WINNER_OFFER: {method: 'post', url: '/api/v4/product-payment/apply-winner-offer'},
  },
  PROMO_CODE: {
    CHECK_PROMO_CODE: {method: 'post', url: '/api/v4/subscribe/check-code'},
    SETUP_INTENT: {method: 'post', url: '/api/v4/subscribe/setup-intent'},
  },
  CALL: {
    VERIFY_REQUEST: {method: 'post', url: '/api/v4/call/verify/{{toUserId}}'},
    HIDDEN_NOTICE: {method: 'put', url: '/api/v4/call/hide-notice/{{toUserId}}'},
    ACTIVATE_DEACTIVATE_AUDIO_CALL: {method: 'put', url: '/api/v4/call/access/{{toUserId}}'},
    NEW_SESSION: {method: 'post', url: '/api/v3/calls'},
    ADD_TRACK: {method: 'post', url: '/api/v3/calls/{{callId}}/tracks'},
    END_CALL: {method: 'put', url: '/api/v3/calls/{{callId}}/end'},
    ACCEPT_CALL: {method: 'put', url: '/api/v3/calls/{{callId}}/accept'},
    FEEDBACK: {method: 'post', url: '/api/v4/call/feedback/{{toUserId}}'},
    RENEGOTIATE: {method: 'put', url: '/api/v3/calls/{{callId}}/renegotiate'},
  },
} as const

/** The version that is used until the service has sent its own. */
export const APP_VERSION = {RESPONSIVE: '2.0.32'} as const
