const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
const expoOptions = config.transformer.getTransformOptions

/** Hundreds of modules use these, and each asks for them once, at its top: asking at every use makes the app larger. */
const EVERYWHERE = ['react', 'react/jsx-runtime', 'react/compiler-runtime', 'react-native', 'zod']

/** All others load when they are first read, so that start-up pays only for the first screen. */
config.transformer.getTransformOptions = async (...request) => {
  const options = await expoOptions?.(...request)
  const transform = { ...options?.transform, inlineRequires: true, nonInlinedRequires: EVERYWHERE }
  return { ...options, transform }
}

const memory = path.join(__dirname, 'src/client/compilerRuntime.ts')

function replacementOf(name, from) {
  /** The schemas' package brings its error texts in sixty languages and loads them all at the start; the app shows none. */
  if (name === '../locales/index.js' && /[\\/]zod[\\/]/.test(from)) return '../locales/en.js'
  /** What the app's own components keep between renders is outdated when other words arrive. */
  const isOwn = from !== memory && !/[\\/]node_modules[\\/]/.test(from)
  return name === 'react/compiler-runtime' && isOwn ? memory : name
}
/** The keyboard's package brings lists, bars and windows of its own; the app has others. */
const isUnused = (name, from) =>
  /[\\/]react-native-keyboard-controller[\\/]src[\\/]index/.test(from) &&
  /^\.\/(components|views)$/.test(name)

config.resolver.resolveRequest = (context, name, platform) =>
  isUnused(name, context.originModulePath)
    ? { type: 'empty' }
    : context.resolveRequest(context, replacementOf(name, context.originModulePath), platform)

/** Settings are written into modules as these are translated: another setting needs another translation. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

module.exports = config
