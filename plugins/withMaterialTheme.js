const {withAndroidStyles} = require('expo/config-plugins')

/** Stripe's card form crashes under any other theme. The "Bridge" leaves the look of everything else as it is. */
module.exports = config =>
  withAndroidStyles(config, styles => {
    const theme = styles.modResults.resources.style.find(({$}) => $.name === 'AppTheme')
    theme.$.parent = 'Theme.MaterialComponents.DayNight.NoActionBar.Bridge'
    return styles
  })
