const {permissionTexts} = require('./plugins/permissionTexts')
const {packagesWithoutKey, vendorsOf} = require('./plugins/vendors')
const {faultsOf} = require('./settings')

// STORE_BUILD is set on the command line that writes the native projects. Gradle and Xcode build the scripts later, and
// only know EXPO_PUBLIC_STORE_BUILD from `.env`. Either one turns on the check, so that neither can be forgotten.
const isForStores = [process.env.STORE_BUILD, process.env.EXPO_PUBLIC_STORE_BUILD].includes('1')
const faults = faultsOf(process.env, isForStores)
if (faults.length) throw new Error(`The build settings need care:\n${faults.join('\n')}`)

const quorisant = process.env.EXPO_PUBLIC_BRAND === 'quorisant'
const name = quorisant ? 'Quorisant' : 'Velunora'
const identifier = quorisant ? 'com.harnwick.quorisant' : 'com.harnwick.velunora'
const buildNumber = process.env.BUILD_NUMBER || '1'

// `npx tsx scripts/brandImages.ts` draws these. The background colour here must be the same as there.
const images = `./assets/images/${name.toLowerCase()}`
const ground = quorisant ? '#7CB884' : '#2A4B55'

const mainLanguage = quorisant ? 'en' : 'fr'
const languages = quorisant ? Object.keys(permissionTexts) : [mainLanguage]

/** Links to these open the app, once each host vouches for it: see docs/store-builds.md. */
const linkHosts = ['WEB_PROD', 'EMAIL_LINKS', 'DYNAMIC_LINKS']
  .map(role => process.env[`EXPO_PUBLIC_${name.toUpperCase()}_${role}`])
  .concat(process.env.EXPO_PUBLIC_SHORT_LINKS)
  .filter(Boolean)
  .map(host => host.replace(/:\d+$/, '').toLowerCase())

const vendors = vendorsOf(process.env).filter(vendor => vendor.isIn)
const firebase = vendors.find(vendor => vendor.name === 'Firebase')

const androidPermissions = (...names) => names.map(permission => `android.permission.${permission}`)

module.exports = {
  name,
  slug: name.toLowerCase(),
  scheme: name.toLowerCase(),
  version: require('./version.json').version,
  orientation: 'portrait',
  platforms: ['ios', 'android', 'web'],
  icon: `${images}/icon.png`,
  locales: Object.fromEntries(languages.map(language => [language, {ios: permissionTexts[language]}])),
  ios: {
    bundleIdentifier: identifier,
    buildNumber,
    googleServicesFile: firebase && `${firebase.folder}/GoogleService-Info.plist`,
    usesAppleSignIn: true,
    // The app only uses standard encryption: the system's, and that of calls.
    config: {usesNonExemptEncryption: false},
    // Adjust's host for members who allow tracking. For all others, iOS blocks requests to it.
    privacyManifests: {NSPrivacyTracking: true, NSPrivacyTrackingDomains: ['consent.adjust.com']},
    associatedDomains: linkHosts.map(host => `applinks:${host}`),
    infoPlist: {
      ...permissionTexts[mainLanguage],
      CFBundleDevelopmentRegion: mainLanguage,
      // A call continues while the phone is locked.
      UIBackgroundModes: ['audio'],
    },
  },
  android: {
    package: identifier,
    versionCode: Number(buildNumber),
    googleServicesFile: firebase && `${firebase.folder}/google-services.json`,
    adaptiveIcon: {
      foregroundImage: `${images}/adaptive-icon.png`,
      monochromeImage: `${images}/themed-icon.png`,
      backgroundColor: ground,
    },
    intentFilters: linkHosts.map(host => ({
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      data: [{scheme: 'https', host}],
    })),
    // For earbuds in calls.
    permissions: androidPermissions('BLUETOOTH_CONNECT'),
    // Packages request these permissions for features that the app doesn't use.
    blockedPermissions: androidPermissions(
      'ACCESS_NOTIFICATION_POLICY',
      'READ_MEDIA_IMAGES',
      'SCHEDULE_EXACT_ALARM',
      'SYSTEM_ALERT_WINDOW',
    ),
  },
  web: {bundler: 'metro', output: 'single', favicon: `${images}/favicon.png`},
  extra: {vendors: vendors.map(vendor => vendor.name), linkHosts},
  // Phone modules that aren't listed need no plugin.
  plugins: [
    // Plugins run from the last to the first, and these two correct the output of others.
    './plugins/withMainActivity',
    './plugins/withPushColor',
    ['./plugins/withoutPods', {packages: packagesWithoutKey(process.env)}],
    ...vendors.flatMap(vendor => vendor.plugins),
    '@config-plugins/react-native-webrtc',
    ['expo-audio', {enableBackgroundPlayback: false}],
    // The face detector is written for Android 8 and later.
    // iOS 27 ends an app at its start unless the app supports scenes.
    ['expo-build-properties', {android: {minSdkVersion: 26}, ios: {enableSceneSupport: true, ...firebase?.pods}}],
    'expo-iap',
    // All languages of the app run from left to right, even on a phone that is set to Arabic.
    ['expo-localization', {supportsRTL: false}],
    ['expo-location', {locationAlwaysAndWhenInUsePermission: false, locationAlwaysPermission: false}],
    [
      'expo-notifications',
      {icon: `${images}/notification.png`, color: '#5AA564', enableBackgroundRemoteNotifications: true},
    ],
    ['expo-secure-store', {faceIDPermission: false}],
    // The welcome screen has the same background colour.
    ['expo-splash-screen', {image: `${images}/splash.png`, imageWidth: 160, backgroundColor: '#192D33'}],
    'expo-tracking-transparency',
    ['react-native-notify-kit', {android: {foregroundService: {types: ['microphone']}}}],
  ],
}
