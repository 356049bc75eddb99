const {packagesWithoutKey} = require('./plugins/vendors')

// Gradle and CocoaPods load this file without having read .env.
require('@expo/env').load(__dirname, {silent: true})

const ANDROID_ONLY = [
  '@invertase/react-native-apple-authentication',
  'react-native-notify-kit',
  'react-native-otp-verify',
]

module.exports = {
  dependencies: Object.fromEntries([
    ...ANDROID_ONLY.map(name => [name, {platforms: {ios: null}}]),
    ...packagesWithoutKey(process.env).map(name => [name, {platforms: {android: null, ios: null}}]),
  ]),
}
