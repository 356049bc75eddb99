const {withPodfile} = require('expo/config-plugins')

/** On iOS, Expo links some packages by itself, whatever `react-native.config.js` says. */
module.exports = (config, {packages}) =>
  withPodfile(config, podfile => {
    const linking = `use_expo_modules!(exclude: ${JSON.stringify(packages)})`
    podfile.modResults.contents = podfile.modResults.contents.replace(/use_expo_modules!.*/, linking)
    return podfile
  })
