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
`

const ON_NEW_INTENT = `
  override fun onNewIntent(intent: android.content.Intent) {
    super.onNewIntent(intent)
  }
`

// Otherwise the window still names the link or push that it was opened with. The script reads it there, if the system
// had ended the app in the background and starts it for a new one.
const NEW_INTENT_STAYS = `setIntent(intent)
    super.onNewIntent(intent)`

// The list of recent apps opens a window with the link or push of its last start, which may be days old. If the system
// had ended the app, only the saved state shows that the window isn't new. A new link or push follows in `onNewIntent`.
const WITHOUT_OLD_INTENT = `if (savedInstanceState != null || (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
      setIntent(android.content.Intent(this, javaClass))
    }
    super.onCreate(`

// Android closes a window that a push, a link or the store has opened, but not its script.
const TO_BACKGROUND = `override fun invokeDefaultOnBackPressed() {
    moveTaskToBack(true)
  }`

/** Expo's own method, with the comment that explains it. */
const DEFAULT_BACK = /(\/\*\*(?:(?!\*\/).)*\*\/\s*)?override fun invokeDefaultOnBackPressed\(\) {.*?\n {2}}/s

const add = (source, ...methods) => source.replace(/}\s*$/, `${methods.join('')}}\n`)

function corrected(original) {
  if (original.includes('onDestroyApp')) return original
  // Batch's plugin writes a signature of this method that Kotlin refuses.
  const source = original.replace('onNewIntent(intent: Intent?)', 'onNewIntent(intent: Intent)')
  return add(source, ON_DESTROY, source.includes('fun onNewIntent(') ? '' : ON_NEW_INTENT)
    .replace('super.onNewIntent(intent)', NEW_INTENT_STAYS)
    .replace('super.onCreate(', WITHOUT_OLD_INTENT)
    .replace(DEFAULT_BACK, TO_BACKGROUND)
}

const withSource = config =>
  withMainActivity(config, activity => {
    activity.modResults.contents = corrected(activity.modResults.contents)
    return activity
  })

/**
 * A new window begins on the first screen, and ends a call. React Native lays everything out anew by itself when the
 * member changes the size of texts or of the whole display.
 */
const withOwnSizes = config =>
  withAndroidManifest(config, manifest => {
    const {$} = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults)
    const changes = new Set($['android:configChanges']?.split('|'))
    $['android:configChanges'] = [...changes.add('fontScale').add('density')].join('|')
    return manifest
  })

module.exports = config => withOwnSizes(withSource(config))
