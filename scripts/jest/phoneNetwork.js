// biome-ignore-all lint/suspicious/noReactNativeDeepImports: a phone has these classes as globals, so the package exports none.
const {DeviceEventEmitter, NativeModules, Platform} = require('react-native')
const phoneWires = require('./phoneWires')

const {outside} = globalThis
const wires = phoneWires(outside, Platform.OS, (name, event) => DeviceEventEmitter.emit(name, event))
for (const [name, methods] of Object.entries(wires)) Object.assign(NativeModules[name], methods)

const globals = {
  XMLHttpRequest: require('react-native/Libraries/Network/XMLHttpRequest').default,
  FormData: require('react-native/Libraries/Network/FormData').default,
  WebSocket: require('react-native/Libraries/WebSocket/WebSocket').default,
  Blob: require('react-native/Libraries/Blob/Blob').default,
  // Expo puts a native one in its place.
  fetch: (url, options) => outside.fetch(String(url), options),
}
for (const [name, value] of Object.entries(globals)) {
  Object.defineProperty(globalThis, name, {value, configurable: true, writable: true})
}
