const {readdirSync} = require('node:fs')
const path = require('node:path')

require('react-native-gesture-handler/jestSetup')
// The package's own stand-in for its native button overwrites the label of what it wraps; the real one doesn't.
jest.doMock('react-native-gesture-handler/lib/commonjs/components/GestureButtons', () => ({
  ...require('react-native-gesture-handler/lib/commonjs/mocks/mocks'),
  BaseButton: require('react-native').View,
}))

// Each file there stands in for the package that it is named after.
const standIns = path.join(__dirname, '../../e2e/phone/standIns')
for (const file of readdirSync(standIns, {recursive: true}).filter(name => /\.[jt]sx?$/.test(name))) {
  jest.doMock(file.replace(/\.\w+$/, '').replaceAll(path.sep, '/'), () => require(path.join(standIns, file)))
}

require('./phoneNetwork')

require('./phoneLacks')(globalThis)

globalThis.navigator = {product: 'ReactNative'}
require('react-native').AppState.currentState = 'active'
// The answers of a real service arrive at any time, not only inside an `act`.
globalThis.IS_REACT_ACT_ENVIRONMENT = false
