const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

// Gradle and `expo export` may run in a terminal that lacks the settings of the release. The compiled app
// would then call `localhost` instead of the real service.
if (process.env.NODE_ENV === 'production' && !process.env.VORDA_VARIANT) {
  throw new Error('A release or an update needs VORDA_VARIANT: production, preview or development.')
}

const config = getDefaultConfig(__dirname)
const expoOptions = config.transformer.getTransformOptions

/**
 * Hundreds of modules use these packages, so they load at the top of each module. Loading them at each use
 * would make the app larger.
 */
const EVERYWHERE = ['react', 'react/jsx-runtime', 'react/compiler-runtime', 'react-native', 'zod']

// All other modules load when they are first used, so that the app only loads its first screen at the start.
config.transformer.getTransformOptions = async (...request) => {
  const options = await expoOptions?.(...request)
  const transform = { ...options?.transform, inlineRequires: true, nonInlinedRequires: EVERYWHERE }
  return { ...options, transform }
}

const memory = path.join(__dirname, 'src/client/compilerRuntime.ts')

function replacementOf(name, from) {
  // Replaces zod's error texts in sixty languages, which would all load at the start. The app shows none of
  // them.
  if (name === '../locales/index.js' && /[\\/]zod[\\/]/.test(from)) return '../locales/en.js'
  // The app's own components use compilerRuntime.ts, which empties React Compiler's cache when more
  // translations have loaded.
  const isOwn = from !== memory && !/[\\/]node_modules[\\/]/.test(from)
  return name === 'react/compiler-runtime' && isOwn ? memory : name
}
/**
 * Excludes what the app doesn't use: the icons of expo-router's native tabs, which include a large font, and
 * parts of react-native-keyboard-controller.
 */
const isUnused = (name, from) =>
  name === 'expo-symbols' ||
  (/[\\/]react-native-keyboard-controller[\\/]src[\\/]index/.test(from) &&
    /^\.\/(components|views)$/.test(name))

config.resolver.resolveRequest = (context, name, platform) =>
  isUnused(name, context.originModulePath)
    ? { type: 'empty' }
    : context.resolveRequest(context, replacementOf(name, context.originModulePath), platform)

/**
 * Metro caches compiled modules, which contain the values of these settings. Changed settings therefore need
 * a new cache.
 */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

module.exports = config
