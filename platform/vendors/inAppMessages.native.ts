import type * as Batch from '@batch.com/react-native-plugin'
import type {InAppMessages} from './inAppMessages'
import {vendorKit} from './vendorKit'

const batch = vendorKit('Batch', (): typeof Batch => require('@batch.com/react-native-plugin'))

// An open app shows its own banner. By default the kit adds the iPhone's, with a sound, to every push of any sender.
batch.attempt(({BatchPush}) => BatchPush.setShowForegroundNotification(false))

/** The kit has names of its own for the same things in a message that is a web page, or whose picture fails. */
const ALSO_CALLED = {show: [], close: ['close_error'], auto_close: [], click: ['webview_click']} as const

export const inAppMessages: InAppMessages = {
  setFonts(regular, bold) {
    batch.attempt(({BatchMessaging}) => BatchMessaging.setFontOverride(regular, bold))
  },
  on(event, hear) {
    const subscriptions = [event, ...ALSO_CALLED[event]].map(name =>
      batch
        .find()
        ?.BatchMessaging.addListener(name, ({deeplink}) => hear({payload: {deeplink: deeplink ?? undefined}})),
    )
    return () => {
      for (const subscription of subscriptions) subscription?.remove()
    }
  },
  setDoNotDisturb(on) {
    batch.attempt(({BatchMessaging}) =>
      on ? BatchMessaging.setNotDisturbed(true) : BatchMessaging.disableDoNotDisturbAndShowPendingMessage(),
    )
  },
  onPushDisplayed(hear) {
    const subscription = batch.find()?.BatchPush.addListener('display', ({pushPayload}) => hear(pushPayload))
    return () => subscription?.remove()
  },
  installationId: async () => batch.need().BatchUser.getInstallationID(),
  async editMember({identifier, set = {}, remove = [], clear}) {
    const {BatchProfile, BatchUser} = batch.need()
    if (clear) {
      BatchProfile.identify(null)
      BatchUser.clearInstallationData()
    }
    if (identifier) BatchProfile.identify(identifier)
    // Every step returns a new editor and leaves the previous one unchanged.
    let editor = BatchProfile.editor()
    for (const [key, value] of Object.entries(set)) {
      editor = value instanceof Date ? editor.setDateAttribute(key, value.getTime()) : editor.setAttribute(key, value)
    }
    for (const key of remove) editor = editor.removeAttribute(key)
    editor.save()
  },
}
