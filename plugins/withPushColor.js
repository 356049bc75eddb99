const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins')

const COLOR = 'com.google.firebase.messaging.default_notification_color'

/** Firebase's package names a colour for pushes too, and the Android build fails unless one of them is preferred. */
module.exports = config =>
  withAndroidManifest(config, manifest => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults)
    const color = application['meta-data'].find(({$}) => $['android:name'] === COLOR)
    color.$['tools:replace'] = 'android:resource'
    return manifest
  })
