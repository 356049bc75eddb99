/** A browser has one thread: what animations carry for a phone's second one would only be downloaded. */
const forBrowsers = ['react-native-worklets/plugin', {omitNativeOnlyData: true, substituteWebPlatformChecks: true}]

module.exports = api => {
  const isBrowser = api.caller(caller => caller?.platform === 'web')
  return {
    presets: [['babel-preset-expo', {web: {worklets: false}}]],
    plugins: isBrowser ? [forBrowsers] : [],
  }
}
