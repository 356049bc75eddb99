const {getDefaultConfig} = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

config.resolver.assetExts.push('woff2')

// A production build writes the settings into its scripts. So the cache must not return scripts with other settings.
if (process.env.NODE_ENV === 'production') {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  config.cacheVersion = JSON.stringify(settings.sort())
}

// The XMPP client names transports that only Node has; on a phone and in a browser it talks over WebSocket.
const nodeOnly = /^(node:.*|@xmpp\/(tcp|tls|starttls|sasl-scram-sha-1)|\.\/lib\/dns(\.js)?)$/

config.resolver.resolveRequest = (context, name, platform) => {
  const fromXmpp = /node_modules\/@xmpp\//.test(context.originModulePath.replaceAll('\\', '/'))
  return fromXmpp && nodeOnly.test(name) ? {type: 'empty'} : context.resolveRequest(context, name, platform)
}

const optionsOf = config.transformer.getTransformOptions

/**
 * A module runs when it is first used, not when another one that imports it runs. So the start leaves out what it
 * doesn't need, such as the rules for phone numbers. An import for its effect alone still runs at once.
 */
config.transformer.getTransformOptions = async (...asked) => {
  const options = await optionsOf(...asked)
  return {...options, transform: {...options.transform, inlineRequires: true}}
}

module.exports = config
