/**
 * Accepts the app's calls to Batch without a server.
 */
const addListener = () => ({remove() {}})

// The package's own editor, which saves through the native module.
require('react-native').NativeModules.RNBatch = {profile_saveEditor: jest.fn()}
/**
 * Required only after `RNBatch` is set, so that the editor finds its native module even if it
 * looks while loading. An import would be hoisted above that assignment.
 */
const {BatchProfileAttributeEditor} = require('@batch.com/react-native-plugin/dist/BatchProfileAttributeEditor')

export const BatchMessaging = {
  addListener,
  async setFontOverride() {},
  async setNotDisturbed() {},
  async disableDoNotDisturbAndShowPendingMessage() {},
}
export const BatchPush = {
  addListener,
  getInitialURL: jest.fn(async () => null),
  setShowForegroundNotification: jest.fn(),
}
export const BatchUser = {getInstallationID: async () => 'installation', clearInstallationData() {}}
export const BatchProfile = {identify: jest.fn(), editor: () => new BatchProfileAttributeEditor()}
