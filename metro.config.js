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

// A module runs when something first uses it. Running all of them would delay the first picture. A module that others
// need to have run must be imported for its effect: `import './module'`. That must be its only import in the file, since
// the compiler joins them. `app/boot/loading.test.ts` finds modules without such an import.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: false, inlineRequires: true},
})

module.exports = config
