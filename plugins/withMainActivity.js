const {AndroidConfig, withAndroidManifest, withMainActivity} = require('expo/config-plugins')

// The service of a call outlives the app's window, so the call must be told when the window is gone. Android also
// destroys a window just to build it anew.
const ON_DESTROY = `
  override fun onDestroy() {
    if (isFinishing) {
      (application as com.facebook.react.ReactApplication).reactHost?.currentReactContext?.emitDeviceEvent("onDestroyApp")
    }
    super.onDestroy()
  }
}
`

const withSource = config =>
  withMainActivity(config, activity => {
    // Batch's plugin writes a signature of this method that Kotlin refuses.
    const source = activity.modResults.contents.replace('onNewIntent(intent: Intent?)', 'onNewIntent(intent: Intent)')
    activity.modResults.contents = source.includes('onDestroyApp') ? source : source.replace(/}\s*$/, ON_DESTROY)
    return activity
  })

/** A new window begins on the first screen, and ends a call. React Native lays its texts out anew by itself. */
const withOwnFontScale = config =>
  withAndroidManifest(config, manifest => {
    const {$} = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults)
    const changes = new Set($['android:configChanges']?.split('|'))
    $['android:configChanges'] = [...changes.add('fontScale')].join('|')
    return manifest
  })

module.exports = config => withOwnFontScale(withSource(config))
