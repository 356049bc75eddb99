// The package's own code runs on a native part that accepts every call and knows no advertisement.
require('react-native').NativeModules.Adjust = new Proxy(
  {getAttributionWithTimeout: (_limit, answer) => answer(null)},
  {get: (calls, name) => (calls[name] ??= jest.fn())},
)
require('react-native').NativeModules.AdjustEventEmitter = {addListener() {}, removeListeners() {}}
module.exports = jest.requireActual('react-native-adjust')
