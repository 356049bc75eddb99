/**
 * What a build is made with: the brand, the hosts, the keys and tokens that its makers were given.
 * The bundler writes each value in place of its full name, so each is read by that name here and nowhere else.
 * `settings.js` says what each is for and refuses a wrong one; `.env.example` lists them all.
 */

/** A host that was not set gets a name that can never exist, so that every address is well formed all the same. */
const host = (value: string | undefined, role: string) => value || `${role}.invalid`

/**
 * Values are fixed when the module loads. `||` treats an empty value like one that is not set: an
 * empty `EXPO_PUBLIC_API_V2_PROD` gives `api-v2.prod.invalid`, while keys and tokens become an
 * empty string, which callers have to expect. `isStoreBuild` is true for exactly `1`, not for
 * `true`. The two lists differ: `realtimeAccounts` is lowercased and loses empty entries, so
 * `A,,b` gives `a` and `b`, and no value gives an empty list; `tutorialVideos` keeps gaps, so each
 * entry stays at its position, and no value gives one empty entry.
 */
export const settings = {
  brand: process.env.EXPO_PUBLIC_BRAND || 'velunora',
  isStoreBuild: process.env.EXPO_PUBLIC_STORE_BUILD === '1',
  localService: process.env.EXPO_PUBLIC_LOCAL_SERVICE || '',

  apiHosts: {
    prod: {
      v2: host(process.env.EXPO_PUBLIC_API_V2_PROD, 'api-v2.prod'),
      v3: host(process.env.EXPO_PUBLIC_API_V3_PROD, 'api-v3.prod'),
      v4: host(process.env.EXPO_PUBLIC_API_V4_PROD, 'api-v4.prod'),
      payment: host(process.env.EXPO_PUBLIC_PAYMENT_PROD, 'payment.prod'),
    },
    preprod: {
      v2: host(process.env.EXPO_PUBLIC_API_V2_PREPROD, 'api-v2.preprod'),
      v3: host(process.env.EXPO_PUBLIC_API_V3_PREPROD, 'api-v3.preprod'),
      v4: host(process.env.EXPO_PUBLIC_API_V4_PREPROD, 'api-v4.preprod'),
      payment: host(process.env.EXPO_PUBLIC_PAYMENT_PREPROD, 'payment.preprod'),
    },
    stage: {
      v2: host(process.env.EXPO_PUBLIC_API_V2_STAGE, 'api-v2.stage'),
      v3: host(process.env.EXPO_PUBLIC_API_V3_STAGE, 'api-v3.stage'),
      v4: host(process.env.EXPO_PUBLIC_API_V4_STAGE, 'api-v4.stage'),
      payment: host(process.env.EXPO_PUBLIC_PAYMENT_STAGE, 'payment.stage'),
    },
  },
  realtimeHosts: {
    prod: host(process.env.EXPO_PUBLIC_REALTIME_PROD, 'realtime.prod'),
    dev: host(process.env.EXPO_PUBLIC_REALTIME_DEV, 'realtime.dev'),
  },
  realtimeAccounts: (process.env.EXPO_PUBLIC_REALTIME_ACCOUNT || '').toLowerCase().split(',').filter(Boolean),
  staticHost: host(process.env.EXPO_PUBLIC_STATIC_HOST, 'static'),
  stunHost: host(process.env.EXPO_PUBLIC_STUN_HOST, 'stun'),

  webHosts: {
    velunora: {
      PROD: host(process.env.EXPO_PUBLIC_VELUNORA_WEB_PROD, 'www.velunora'),
      PREPROD: host(process.env.EXPO_PUBLIC_VELUNORA_WEB_PREPROD, 'preprod.velunora'),
      STAGE: host(process.env.EXPO_PUBLIC_VELUNORA_WEB_STAGE, 'stage.velunora'),
    },
    quorisant: {
      PROD: host(process.env.EXPO_PUBLIC_QUORISANT_WEB_PROD, 'www.quorisant'),
      PREPROD: host(process.env.EXPO_PUBLIC_QUORISANT_WEB_PREPROD, 'preprod.quorisant'),
      STAGE: host(process.env.EXPO_PUBLIC_QUORISANT_WEB_STAGE, 'stage.quorisant'),
    },
  },
  helpCentre: {
    velunora: process.env.EXPO_PUBLIC_VELUNORA_HELP || 'https://help.velunora.invalid',
    quorisant: process.env.EXPO_PUBLIC_QUORISANT_HELP || 'https://help.quorisant.invalid',
  },
  homeVideo: process.env.EXPO_PUBLIC_HOME_VIDEO || '',
  tutorialVideos: (process.env.EXPO_PUBLIC_TUTORIAL_VIDEOS || '').split(','),
  emailLinkHosts: {
    velunora: host(process.env.EXPO_PUBLIC_VELUNORA_EMAIL_LINKS, 'email.velunora'),
    quorisant: host(process.env.EXPO_PUBLIC_QUORISANT_EMAIL_LINKS, 'email.quorisant'),
  },
  shortLinkHost: host(process.env.EXPO_PUBLIC_SHORT_LINKS, 'short'),
  dynamicLinkHosts: {
    velunora: host(process.env.EXPO_PUBLIC_VELUNORA_DYNAMIC_LINKS, 'links.velunora'),
    quorisant: host(process.env.EXPO_PUBLIC_QUORISANT_DYNAMIC_LINKS, 'links.quorisant'),
  },

  // What was not set shows as a gap, so that nobody takes it for a real company.
  company: {
    name: process.env.EXPO_PUBLIC_COMPANY_NAME || '[company name]',
    form: process.env.EXPO_PUBLIC_COMPANY_FORM || '[company form]',
    capital: process.env.EXPO_PUBLIC_COMPANY_CAPITAL || '[company capital]',
    street: process.env.EXPO_PUBLIC_COMPANY_STREET || '[company street]',
    town: process.env.EXPO_PUBLIC_COMPANY_TOWN || '[company town]',
    register: process.env.EXPO_PUBLIC_COMPANY_REGISTER || '[company register]',
    vat: process.env.EXPO_PUBLIC_COMPANY_VAT || '[company vat]',
    representative: process.env.EXPO_PUBLIC_COMPANY_REPRESENTATIVE || '[company representative]',
    phone: process.env.EXPO_PUBLIC_COMPANY_PHONE || '[company phone]',
    director: process.env.EXPO_PUBLIC_COMPANY_DIRECTOR || '[company director]',
    mediator: process.env.EXPO_PUBLIC_COMPANY_MEDIATOR || '[company mediator]',
    hostName: process.env.EXPO_PUBLIC_HOSTING_NAME || '[hosting name]',
    hostForm: process.env.EXPO_PUBLIC_HOSTING_FORM || '[hosting form]',
    hostRegister: process.env.EXPO_PUBLIC_HOSTING_REGISTER || '[hosting register]',
    hostAddress: process.env.EXPO_PUBLIC_HOSTING_ADDRESS || '[hosting address]',
    hostPhone: process.env.EXPO_PUBLIC_HOSTING_PHONE || '[hosting phone]',
    hostFax: process.env.EXPO_PUBLIC_HOSTING_FAX || '[hosting fax]',
  },
  mailboxes: {
    velunora: {
      contact: process.env.EXPO_PUBLIC_VELUNORA_CONTACT_MAIL || 'contact@velunora.invalid',
      privacy: process.env.EXPO_PUBLIC_VELUNORA_PRIVACY_MAIL || 'privacy@velunora.invalid',
    },
    quorisant: {
      contact: process.env.EXPO_PUBLIC_QUORISANT_CONTACT_MAIL || 'contact@quorisant.invalid',
      privacy: process.env.EXPO_PUBLIC_QUORISANT_PRIVACY_MAIL || 'privacy@quorisant.invalid',
    },
  },

  appStoreIds: {
    velunora: process.env.EXPO_PUBLIC_VELUNORA_APP_STORE_ID || '000000000',
    quorisant: process.env.EXPO_PUBLIC_QUORISANT_APP_STORE_ID || '000000000',
  },
  googleClients: {
    velunora: process.env.EXPO_PUBLIC_VELUNORA_GOOGLE_CLIENT || '',
    quorisant: process.env.EXPO_PUBLIC_QUORISANT_GOOGLE_CLIENT || '',
  },
  stripeKeys: {
    velunora: {
      live: process.env.EXPO_PUBLIC_VELUNORA_STRIPE_LIVE || '',
      test: process.env.EXPO_PUBLIC_VELUNORA_STRIPE_TEST || '',
    },
    quorisant: {
      live: process.env.EXPO_PUBLIC_QUORISANT_STRIPE_LIVE || '',
      test: process.env.EXPO_PUBLIC_QUORISANT_STRIPE_TEST || '',
    },
  },
  gifHost: host(process.env.EXPO_PUBLIC_GIF_HOST, 'gifs'),
  gifKey: process.env.EXPO_PUBLIC_GIF_KEY || '',

  attributionAppToken: {
    android: process.env.EXPO_PUBLIC_ADJUST_ANDROID || '',
    ios: process.env.EXPO_PUBLIC_ADJUST_IOS || '',
  },
  attributionAccessKey: process.env.EXPO_PUBLIC_ADJUST_ACCESS_KEY || '',
  attributionEvents: {
    android: {
      FIRST_OPEN: process.env.EXPO_PUBLIC_ADJUST_ANDROID_FIRST_OPEN || '',
      FREE_TRIAL: process.env.EXPO_PUBLIC_ADJUST_ANDROID_FREE_TRIAL || '',
      REGISTRATION: process.env.EXPO_PUBLIC_ADJUST_ANDROID_REGISTRATION || '',
      MAN_REGISTRATION: process.env.EXPO_PUBLIC_ADJUST_ANDROID_MAN_REGISTRATION || '',
      WOMAN_REGISTRATION: process.env.EXPO_PUBLIC_ADJUST_ANDROID_WOMAN_REGISTRATION || '',
      SUBSCRIPTION_MAN: process.env.EXPO_PUBLIC_ADJUST_ANDROID_SUBSCRIPTION_MAN || '',
      SUBSCRIPTION_WOMAN: process.env.EXPO_PUBLIC_ADJUST_ANDROID_SUBSCRIPTION_WOMAN || '',
      SUBSCRIPTION_CANCELLED: process.env.EXPO_PUBLIC_ADJUST_ANDROID_SUBSCRIPTION_CANCELLED || '',
      REACTIVATION: process.env.EXPO_PUBLIC_ADJUST_ANDROID_REACTIVATION || '',
    },
    ios: {
      FIRST_OPEN: process.env.EXPO_PUBLIC_ADJUST_IOS_FIRST_OPEN || '',
      FREE_TRIAL: process.env.EXPO_PUBLIC_ADJUST_IOS_FREE_TRIAL || '',
      REGISTRATION: process.env.EXPO_PUBLIC_ADJUST_IOS_REGISTRATION || '',
      MAN_REGISTRATION: process.env.EXPO_PUBLIC_ADJUST_IOS_MAN_REGISTRATION || '',
      WOMAN_REGISTRATION: process.env.EXPO_PUBLIC_ADJUST_IOS_WOMAN_REGISTRATION || '',
      SUBSCRIPTION_MAN: process.env.EXPO_PUBLIC_ADJUST_IOS_SUBSCRIPTION_MAN || '',
      SUBSCRIPTION_WOMAN: process.env.EXPO_PUBLIC_ADJUST_IOS_SUBSCRIPTION_WOMAN || '',
      SUBSCRIPTION_CANCELLED: process.env.EXPO_PUBLIC_ADJUST_IOS_SUBSCRIPTION_CANCELLED || '',
      REACTIVATION: process.env.EXPO_PUBLIC_ADJUST_IOS_REACTIVATION || '',
      USER_ACCEPTED_TRACKING: process.env.EXPO_PUBLIC_ADJUST_IOS_USER_ACCEPTED_TRACKING || '',
      USER_REFUSED_TRACKING: process.env.EXPO_PUBLIC_ADJUST_IOS_USER_REFUSED_TRACKING || '',
    },
  },
} as const
