const FIREBASE_PARTS = ['analytics', 'app', 'crashlytics', 'messaging', 'remote-config']

/** Firebase's iPhone kit is built as frameworks, and its packages as plain libraries among them. */
const FIREBASE_PODS = {
  useFrameworks: 'static',
  forceStaticLinking: ['RNFBAnalytics', 'RNFBApp', 'RNFBCrashlytics', 'RNFBMessaging', 'RNFBRemoteConfig'],
}

/**
 * The vendors whose kits need a key. Whether a build has it decides three things at once: the kit's plugins run
 * (`app.config.js`), its native part is linked (`react-native.config.js`), and the app loads it (`platform/vendors/vendorKit.ts`).
 */
function vendorsOf(values) {
  const name = values.EXPO_PUBLIC_BRAND === 'quorisant' ? 'Quorisant' : 'Velunora'
  const brand = name.toUpperCase()
  const firebase = values[`${brand}_FIREBASE`]
  const [androidApiKey, iosApiKey] = values[`${brand}_BATCH`]?.split(':') ?? []
  const [appID, clientToken] = values[`${brand}_FACEBOOK`]?.split(':') ?? []

  return [
    {
      name: 'Firebase',
      isIn: firebase,
      packages: FIREBASE_PARTS.map(part => `@react-native-firebase/${part}`),
      plugins: [
        ['@react-native-firebase/app', {ios: {disableSPM: true}}],
        '@react-native-firebase/analytics',
        '@react-native-firebase/crashlytics',
        '@react-native-firebase/messaging',
      ],
      folder: firebase,
      pods: FIREBASE_PODS,
    },
    {
      name: 'Batch',
      isIn: androidApiKey,
      packages: ['@batch.com/react-native-plugin'],
      // Messages wait until the app can deal with their buttons.
      plugins: [['@batch.com/react-native-plugin', {androidApiKey, iosApiKey, enableDoNotDisturb: true}]],
    },
    {
      name: 'Google Sign-In',
      // The client for iPhones is in Firebase's file.
      isIn: firebase && values[`EXPO_PUBLIC_${brand}_GOOGLE_CLIENT`],
      packages: ['@react-native-google-signin/google-signin'],
      plugins: ['@react-native-google-signin/google-signin'],
    },
    {
      name: 'Facebook Login',
      isIn: appID,
      packages: ['react-native-fbsdk-next'],
      plugins: [
        [
          'react-native-fbsdk-next',
          {appID, clientToken, displayName: name, scheme: `fb${appID}`, isAutoInitEnabled: true},
        ],
      ],
    },
    {
      name: 'Adjust',
      isIn: values.EXPO_PUBLIC_ADJUST_ANDROID || values.EXPO_PUBLIC_ADJUST_IOS,
      packages: ['react-native-adjust'],
      plugins: [],
    },
    {
      name: 'Stripe',
      isIn: values[`EXPO_PUBLIC_${brand}_STRIPE_LIVE`] || values[`EXPO_PUBLIC_${brand}_STRIPE_TEST`],
      packages: ['@stripe/stripe-react-native'],
      plugins: ['./plugins/withMaterialTheme'],
    },
  ]
}

const packagesWithoutKey = values => vendorsOf(values).flatMap(({isIn, packages}) => (isIn ? [] : packages))

module.exports = {vendorsOf, packagesWithoutKey}
