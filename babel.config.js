/** Leaves out the data that animations need for a phone's second thread. A browser has only one. */
const forBrowsers = ['react-native-worklets/plugin', {omitNativeOnlyData: true, substituteWebPlatformChecks: true}]

module.exports = api => {
  const isBrowser = api.caller(caller => caller?.platform === 'web')
  return {
    presets: [['babel-preset-expo', {web: {worklets: false}}]],
    plugins: isBrowser ? [forBrowsers] : [],
  }
}
