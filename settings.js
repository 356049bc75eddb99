/**
 * Every build setting: what it is, what it must look like, and whether a build for the stores needs it.
 * `platform/settings.ts` reads them for the app. `.env.example` is this table again: `node settings.js > .env.example`.
 */

const stores = {needed: true}
/** Only a build of that brand needs it. */
const velunora = {...stores, brand: 'velunora'}
/**
 * Spread into an entry, this sets both `needed` and `brand`. `faultsOf` then misses the setting
 * only when the brand being built is this one, though a value that is given has its form checked
 * in either case.
 */
const quorisant = {...stores, brand: 'quorisant'}

const host = {
  form: /^[a-z0-9]([a-z0-9.-]*[a-z0-9])?(:\d+)?$/i,
  as: 'a host name like "api.example.org", without "https://" and without a path',
}
/**
 * Unlike `host`, this takes the whole address and insists on https. Something must follow the two
 * slashes; a path may come after it, but no white space.
 */
const address = {form: /^https:\/\/[^\s/]+(\/\S*)?$/, as: 'a web address that begins with "https://"'}
/**
 * The first character must not be a space, and since "." does not match a line break, a value of
 * two lines fails. Having no brand, these are needed in a store build of either brand.
 */
const particular = is => ({is, form: /^\S.*$/, as: 'one line, shown as it is in every language', ...stores})
/**
 * Sets no `needed` itself: the entries below add it together with their brand. The part after "@"
 * must have at least one dot.
 */
const mailbox = whose => ({
  is: `the mailbox of ${whose}`,
  form: /^[\w.+-]+@[\w-]+(\.[\w-]+)+$/,
  as: 'an e-mail address',
})
/**
 * Digits alone, 6 to 12 of them, so pasting the whole address of the page fails.
 */
const appStoreId = {form: /^\d{6,12}$/, as: 'the number in the address of its App Store page'}
/**
 * Anchored at both ends, so neither a scheme in front nor a space behind gets through.
 */
const googleClient = {
  form: /^\d+-[a-z0-9]{32}\.apps\.googleusercontent\.com$/,
  as: 'a web client identifier as Google gives it, ending in ".apps.googleusercontent.com"',
}
/**
 * `kind` is part of the pattern, so a key that begins with "pk_test_" is refused where the live
 * one belongs, and the other way round. It goes into the expression unescaped, so pass plain
 * letters.
 */
const cardKey = kind => ({
  form: new RegExp(`^pk_${kind}_[A-Za-z0-9]{99}$`),
  as: `a publishable key: "pk_${kind}_" and 99 letters and digits. A secret key ("sk_…") must never be in an app`,
})
/**
 * Twice as long as an event's token, so the form check notices when the two are swapped.
 */
const appToken = {form: /^[a-z0-9]{12}$/, as: '12 small letters and digits'}
/**
 * The Android and iPhone entries pass the same event text, so in a fault only the setting's name
 * tells them apart.
 */
const eventToken = event => ({
  is: `the token of the event "${event}"`,
  form: /^[a-z0-9]{6}$/,
  as: '6 small letters and digits',
})

/** These go into the native projects, not into the scripts. */
const vendorSettings = name => {
  // Has to equal the value of EXPO_PUBLIC_BRAND, since `faultsOf` compares the two: "Velunora"
  // becomes "velunora".
  const brand = name.toLowerCase()
  const prefix = name.toUpperCase()
  // The names are built from the brand, such as VELUNORA_BATCH, and `requires` uses the same
  // prefix, so each brand's Batch keys depend on that brand's own Firebase folder.
  return {
    [`${prefix}_FIREBASE`]: {
      is: `${name}'s Firebase project: push, analytics, crash reports, remote configuration`,
      form: /^\S.*$/,
      as: `the path of a folder with "google-services.json" and "GoogleService-Info.plist", such as "keys/${brand}"`,
      brand,
      ...stores,
    },
    [`${prefix}_BATCH`]: {
      is: `${name}'s keys for messages inside the app (Batch)`,
      form: /^[A-Za-z0-9]{20,}:[A-Za-z0-9]{20,}$/,
      as: `the Android app's SDK key, ":" and the iPhone app's`,
      requires: `${prefix}_FIREBASE`,
      brand,
      ...stores,
    },
    [`${prefix}_FACEBOOK`]: {
      is: `${name}'s app at Facebook, for signing in`,
      form: /^\d{10,20}:[a-f0-9]{32}$/,
      as: `the app's number, ":" and its client token. The app's secret must never be in an app`,
      brand,
      ...stores,
    },
  }
}

/**
 * Section title, then setting name, then its description. The order here is the order of the
 * example file, and the titles become its headings. `is` and `as` are put into sentences and into
 * one-line remarks, so keep them free of line breaks. Where an entry spreads several objects, the
 * later one wins for a key that both have.
 */
const sections = {
  'The app': {
    EXPO_PUBLIC_BRAND: {
      is: 'the brand that the app is built for',
      form: /^(velunora|quorisant)$/,
      as: '"velunora" or "quorisant"',
      example: 'velunora',
    },
    BUILD_NUMBER: {
      is: 'the number of this build: the stores want a higher one with every upload',
      form: /^[1-9]\d*$/,
      as: 'a whole number',
    },
    EXPO_PUBLIC_STORE_BUILD: {
      is: 'that this build is for the stores: it talks to the servers named here and to no others',
      form: /^1$/,
      as: '"1"',
      ...stores,
    },
    EXPO_PUBLIC_LOCAL_SERVICE: {
      is: 'the address of the local service, for `npm start` and development builds',
      form: /^http:\/\/[^\s/:]+:\d+$/,
      as: 'an address of this machine with a port, such as "http://192.168.1.20:4100"',
    },
  },

  "The service's servers": {
    EXPO_PUBLIC_API_V2_PROD: {is: 'the production host of the version-2 API', ...host, ...stores},
    EXPO_PUBLIC_API_V3_PROD: {is: 'the production host of the version-3 API', ...host, ...stores},
    EXPO_PUBLIC_API_V4_PROD: {is: 'the production host of the version-4 API', ...host, ...stores},
    EXPO_PUBLIC_PAYMENT_PROD: {is: 'the production host of the payment pages', ...host, ...stores},
    EXPO_PUBLIC_REALTIME_PROD: {is: 'the real-time server of production and pre-production', ...host, ...stores},
    EXPO_PUBLIC_API_V2_PREPROD: {is: 'the pre-production host of the version-2 API', ...host},
    EXPO_PUBLIC_API_V3_PREPROD: {is: 'the pre-production host of the version-3 API', ...host},
    EXPO_PUBLIC_API_V4_PREPROD: {is: 'the pre-production host of the version-4 API', ...host},
    EXPO_PUBLIC_PAYMENT_PREPROD: {is: 'the pre-production host of the payment pages', ...host},
    EXPO_PUBLIC_API_V2_STAGE: {is: 'the staging host of the version-2 API', ...host},
    EXPO_PUBLIC_API_V3_STAGE: {is: 'the staging host of the version-3 API', ...host},
    EXPO_PUBLIC_API_V4_STAGE: {is: 'the staging host of the version-4 API', ...host},
    EXPO_PUBLIC_PAYMENT_STAGE: {is: 'the staging host of the payment pages', ...host},
    EXPO_PUBLIC_REALTIME_DEV: {is: 'the real-time server of development and staging', ...host},
    EXPO_PUBLIC_REALTIME_ACCOUNT: {
      is: "all addresses on the real-time server from which the service writes to members. Messages and events may have different ones. Without it, every address there that isn't a member's counts as the service",
      form: /^[\w.-]+(,[\w.-]+)*$/,
      as: 'names with commas between them: what stands before the "@", or before the server\'s name as in "pubsub.", or "-" for the server itself',
    },
    EXPO_PUBLIC_STATIC_HOST: {is: 'the host of pictures that the app shows, such as flags', ...host, ...stores},
    EXPO_PUBLIC_STUN_HOST: {
      is: 'the STUN server through which two phones find each other for a call',
      ...host,
      ...stores,
    },
  },

  'Web sites and links': {
    EXPO_PUBLIC_VELUNORA_WEB_PROD: {is: "the host of Velunora's web site", ...host, ...velunora},
    EXPO_PUBLIC_VELUNORA_WEB_PREPROD: {is: "the host of Velunora's pre-production web site", ...host},
    EXPO_PUBLIC_VELUNORA_WEB_STAGE: {is: "the host of Velunora's staging web site", ...host},
    EXPO_PUBLIC_QUORISANT_WEB_PROD: {is: "the host of Quorisant's web site", ...host, ...quorisant},
    EXPO_PUBLIC_QUORISANT_WEB_PREPROD: {is: "the host of Quorisant's pre-production web site", ...host},
    EXPO_PUBLIC_QUORISANT_WEB_STAGE: {
      is: "the host of Quorisant's staging web site, to which Apple's sign-in returns on Android",
      ...host,
      ...quorisant,
    },
    EXPO_PUBLIC_VELUNORA_HELP: {is: "the first page of Velunora's help centre", ...address, ...velunora},
    EXPO_PUBLIC_QUORISANT_HELP: {is: "the first page of Quorisant's help centre", ...address, ...quorisant},
    EXPO_PUBLIC_HOME_VIDEO: {is: 'the video (MP4) behind the welcome screen', ...address, ...stores},
    EXPO_PUBLIC_TUTORIAL_VIDEOS: {
      is: 'the YouTube videos of the discovery tab: for men and for women in French, then in Spanish, then in English',
      form: /^[\w-]{11}(,[\w-]{11}){5}$/,
      as: 'six video ids with commas between them',
      ...stores,
    },
    EXPO_PUBLIC_VELUNORA_EMAIL_LINKS: {is: "the host of the links in Velunora's e-mails", ...host, ...velunora},
    EXPO_PUBLIC_QUORISANT_EMAIL_LINKS: {is: "the host of the links in Quorisant's e-mails", ...host, ...quorisant},
    EXPO_PUBLIC_SHORT_LINKS: {is: 'the host of short links into the app', ...host, ...stores},
    EXPO_PUBLIC_VELUNORA_DYNAMIC_LINKS: {is: "the host of Velunora's dynamic links", ...host, ...velunora},
    EXPO_PUBLIC_QUORISANT_DYNAMIC_LINKS: {is: "the host of Quorisant's dynamic links", ...host, ...quorisant},
  },

  'The company behind the app, as the legal texts name it': {
    EXPO_PUBLIC_COMPANY_NAME: particular("the company's name"),
    EXPO_PUBLIC_COMPANY_FORM: particular("the company's legal form, abbreviated"),
    EXPO_PUBLIC_COMPANY_CAPITAL: particular("the company's share capital, with its currency"),
    EXPO_PUBLIC_COMPANY_STREET: particular("the company's street and number"),
    EXPO_PUBLIC_COMPANY_TOWN: particular("the company's postcode and town"),
    EXPO_PUBLIC_COMPANY_REGISTER: particular("the company's trade register, number and activity code"),
    EXPO_PUBLIC_COMPANY_VAT: particular("the company's European VAT number"),
    EXPO_PUBLIC_COMPANY_REPRESENTATIVE: particular('who represents the company'),
    EXPO_PUBLIC_COMPANY_PHONE: particular("the customers' number, its price and its hours"),
    EXPO_PUBLIC_COMPANY_DIRECTOR: particular('the publication director, with form of address'),
    EXPO_PUBLIC_COMPANY_MEDIATOR: particular("the consumer mediator's name and address"),
    EXPO_PUBLIC_HOSTING_NAME: particular("the hosting firm's name"),
    EXPO_PUBLIC_HOSTING_FORM: particular("the hosting firm's legal form and capital"),
    EXPO_PUBLIC_HOSTING_REGISTER: particular("the hosting firm's trade register and activity code"),
    EXPO_PUBLIC_HOSTING_ADDRESS: particular("the hosting firm's address"),
    EXPO_PUBLIC_HOSTING_PHONE: particular("the hosting firm's number and its price"),
    EXPO_PUBLIC_HOSTING_FAX: particular("the hosting firm's fax number"),
    EXPO_PUBLIC_VELUNORA_CONTACT_MAIL: {...mailbox("Velunora's customer service"), ...velunora},
    EXPO_PUBLIC_VELUNORA_PRIVACY_MAIL: {...mailbox("Velunora's data protection"), ...velunora},
    EXPO_PUBLIC_QUORISANT_CONTACT_MAIL: {...mailbox("Quorisant's customer service"), ...quorisant},
    EXPO_PUBLIC_QUORISANT_PRIVACY_MAIL: {...mailbox("Quorisant's data protection"), ...quorisant},
  },

  'App stores, sign-in, card payment, GIFs': {
    EXPO_PUBLIC_VELUNORA_APP_STORE_ID: {is: "Velunora's number in the App Store", ...appStoreId, ...velunora},
    EXPO_PUBLIC_QUORISANT_APP_STORE_ID: {
      is: "Quorisant's number in the App Store. Velunora needs it too, since it can send its members there",
      ...appStoreId,
      ...stores,
    },
    EXPO_PUBLIC_VELUNORA_GOOGLE_CLIENT: {is: "Velunora's client for Google's sign-in", ...googleClient, ...velunora},
    EXPO_PUBLIC_QUORISANT_GOOGLE_CLIENT: {is: "Quorisant's client for Google's sign-in", ...googleClient, ...quorisant},
    EXPO_PUBLIC_VELUNORA_STRIPE_LIVE: {is: "Velunora's key for card payments", ...cardKey('live'), ...velunora},
    EXPO_PUBLIC_VELUNORA_STRIPE_TEST: {is: "Velunora's key for trying card payments", ...cardKey('test')},
    EXPO_PUBLIC_QUORISANT_STRIPE_LIVE: {is: "Quorisant's key for card payments", ...cardKey('live'), ...quorisant},
    EXPO_PUBLIC_QUORISANT_STRIPE_TEST: {is: "Quorisant's key for trying card payments", ...cardKey('test')},
    EXPO_PUBLIC_GIF_HOST: {is: 'the host of the GIF search', ...host, ...stores},
    EXPO_PUBLIC_GIF_KEY: {
      is: 'the key of the GIF search',
      form: /^[A-Za-z0-9]{32}$/,
      as: '32 letters and digits',
      ...stores,
    },
  },

  "Vendors' kits: without its setting a kit is left out of the app": {
    ...vendorSettings('Velunora'),
    ...vendorSettings('Quorisant'),
  },

  'Attribution: which advertisement brought a member (Adjust)': {
    EXPO_PUBLIC_ADJUST_ACCESS_KEY: {
      is: 'the key that goes with every event',
      form: /^[A-Za-z0-9]{80}$/,
      as: '80 letters and digits',
      ...stores,
    },
    EXPO_PUBLIC_ADJUST_ANDROID: {is: "the Android app's token", ...appToken, ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_FIRST_OPEN: {...eventToken('first open'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_FREE_TRIAL: {...eventToken('free trial'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_REGISTRATION: {...eventToken('registration'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_MAN_REGISTRATION: {...eventToken('registration of a man'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_WOMAN_REGISTRATION: {...eventToken('registration of a woman'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_SUBSCRIPTION_MAN: {...eventToken('subscription of a man'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_SUBSCRIPTION_WOMAN: {...eventToken('subscription of a woman'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_SUBSCRIPTION_CANCELLED: {...eventToken('subscription cancelled'), ...stores},
    EXPO_PUBLIC_ADJUST_ANDROID_REACTIVATION: {...eventToken('reactivation'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS: {is: "the iPhone app's token", ...appToken, ...stores},
    EXPO_PUBLIC_ADJUST_IOS_FIRST_OPEN: {...eventToken('first open'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_FREE_TRIAL: {...eventToken('free trial'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_REGISTRATION: {...eventToken('registration'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_MAN_REGISTRATION: {...eventToken('registration of a man'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_WOMAN_REGISTRATION: {...eventToken('registration of a woman'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_SUBSCRIPTION_MAN: {...eventToken('subscription of a man'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_SUBSCRIPTION_WOMAN: {...eventToken('subscription of a woman'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_SUBSCRIPTION_CANCELLED: {...eventToken('subscription cancelled'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_REACTIVATION: {...eventToken('reactivation'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_USER_ACCEPTED_TRACKING: {...eventToken('tracking accepted'), ...stores},
    EXPO_PUBLIC_ADJUST_IOS_USER_REFUSED_TRACKING: {...eventToken('tracking refused'), ...stores},
  },
}

/**
 * One flat table for looking settings up by name. A name used in two sections would keep only its
 * later description here, while `exampleFile`, which reads `sections`, would print both.
 */
const settings = Object.assign({}, ...Object.values(sections))

/** The faults of a set of values, each a sentence that names the setting. */
function faultsOf(values, forStores) {
  // `||` makes an empty value count as unset too. A misspelt brand is kept, matches no branded
  // setting and is reported by the form check of EXPO_PUBLIC_BRAND itself.
  const builtBrand = values.EXPO_PUBLIC_BRAND || 'velunora'
  // A setting without a brand takes the one being built, so it counts for both. For "quorisant",
  // EXPO_PUBLIC_VELUNORA_HELP may be absent, but EXPO_PUBLIC_API_V2_PROD may not. Each setting
  // adds one sentence or none, in the order of the table; names in `values` that the table lacks
  // are not looked at.
  return Object.entries(settings).flatMap(([name, {is, form, as, needed, requires, brand = builtBrand}]) => {
    const value = values[name]
    const isNeeded = forStores && needed && brand === builtBrand
    // This must come before the form check: `test` would turn undefined into the text "undefined",
    // which the form of `particular` accepts. An empty value counts as missing, so the unfilled
    // lines of a copied example file are no fault outside a store build.
    if (!value) return isNeeded ? [`${name} is missing: ${is}. A build for the stores needs it: ${as}.`] : []
    // Checked in each kind of build: a BUILD_NUMBER of "012" is wrong even during development.
    // Several settings share one expression, so give none the `g` or `y` flag, with which `test`
    // would remember its position from one value to the next.
    if (!form.test(value)) return [`${name} is wrong: ${is}. It must be ${as}.`]
    // Applies outside store builds as well. VELUNORA_BATCH without VELUNORA_FIREBASE is reported
    // under the name of the missing Firebase setting; a store build of that brand then names it
    // twice, once for itself and once here.
    return requires && !values[requires] ? [`${requires} is missing: ${name} doesn't work without it.`] : []
  })
}

/**
 * Goes through `sections` and not the flat `settings`, because it needs the titles. It returns the
 * text and leaves the writing to the caller.
 */
function exampleFile() {
  const lines = [
    '# Copy this file to .env and fill in what you have. Without any of it the app runs against the local service.',
    '# A build for the stores needs those marked with *. Those of one brand count for that brand only.',
  ]
  for (const [title, entries] of Object.entries(sections)) {
    lines.push('', `# --- ${title} ---`)
    // Starts undefined in each section, so the first entry below a heading gets its form line even
    // if the section before ended with the same form.
    let form
    for (const [name, {is, as, needed, example = ''}] of Object.entries(entries)) {
      // Neighbours with the same form share one line about it. The hosts from
      // EXPO_PUBLIC_API_V2_PROD to EXPO_PUBLIC_REALTIME_DEV have a single one, and it is printed
      // again for EXPO_PUBLIC_STATIC_HOST because EXPO_PUBLIC_REALTIME_ACCOUNT stands between
      // them. Keeping entries of one form together keeps the file short.
      if (as !== form) lines.push('', `# Form: ${as}.`)
      form = as
      // The star follows `needed` alone, so settings of both brands carry it. Without an example
      // the line ends at "=", as in "EXPO_PUBLIC_GIF_KEY=", which `faultsOf` reads as not set.
      lines.push(`# ${needed ? '* ' : ''}${is}`, `${name}=${example}`)
    }
  }
  return `${lines.join('\n')}\n`
}

module.exports = {settings, faultsOf, exampleFile}

// True when Node runs this module directly, so requiring it for `settings` or `faultsOf` prints
// nothing. `write` adds no line break of its own; the text already ends with one.
if (require.main === module) process.stdout.write(exampleFile())
