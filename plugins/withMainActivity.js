const {withMainActivity} = require('expo/config-plugins')

// The service of a call outlives the app's window: the call has to hear that it is gone.
const ON_DESTROY = `
  override fun onDestroy() {
    (application as com.facebook.react.ReactApplication).reactHost?.currentReactContext?.emitDeviceEvent("onDestroyApp")
    super.onDestroy()
  }
}
`

module.exports = config =>
  withMainActivity(config, activity => {
    // Batch's plugin writes a form of this method that Kotlin refuses.
    const source = activity.modResults.contents.replace('onNewIntent(intent: Intent?)', 'onNewIntent(intent: Intent)')
    activity.modResults.contents = source.includes('onDestroyApp') ? source : source.replace(/}\s*$/, ON_DESTROY)
    return activity
  })
