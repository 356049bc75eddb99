const {faultsOf} = require('./settings')

const faults = faultsOf(process.env, process.env.STORE_BUILD === '1')
if (faults.length) throw new Error(`The build settings need care:\n${faults.join('\n')}`)

const quorisant = process.env.EXPO_PUBLIC_BRAND === 'quorisant'
const name = quorisant ? 'Quorisant' : 'Velunora'
const identifier = quorisant ? 'com.harnwick.quorisant' : 'com.harnwick.velunora'

// `npx tsx scripts/brandImages.ts` draws these, on the grounds named here.
const images = `./assets/images/${name.toLowerCase()}`
const ground = quorisant ? '#7CB884' : '#2A4B55'

module.exports = {
  name,
  slug: name.toLowerCase(),
  scheme: name.toLowerCase(),
  version: require('./package.json').version,
  orientation: 'portrait',
  platforms: ['ios', 'android', 'web'],
  icon: `${images}/icon.png`,
  ios: {bundleIdentifier: identifier},
  android: {
    package: identifier,
    adaptiveIcon: {
      foregroundImage: `${images}/adaptive-icon.png`,
      monochromeImage: `${images}/themed-icon.png`,
      backgroundColor: ground,
    },
  },
  web: {bundler: 'metro', output: 'single', favicon: `${images}/favicon.png`},
  // The other phone modules set themselves up.
  plugins: [
    [
      'expo-notifications',
      {icon: `${images}/notification.png`, color: '#5AA564', enableBackgroundRemoteNotifications: true},
    ],
    ['expo-secure-store', {faceIDPermission: false}],
    // The welcome screen has the same ground.
    ['expo-splash-screen', {image: `${images}/splash.png`, imageWidth: 160, backgroundColor: '#192D33'}],
    'expo-tracking-transparency',
  ],
}
