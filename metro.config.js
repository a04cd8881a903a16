const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
const expoOptions = config.transformer.getTransformOptions

/** Modules load when they are first read, so that start-up pays only for the first screen. */
config.transformer.getTransformOptions = async (...request) => {
  const options = await expoOptions?.(...request)
  return { ...options, transform: { ...options?.transform, inlineRequires: true } }
}

/** The schemas' package brings its error texts in sixty languages and loads them all at the start; the app shows none. */
config.resolver.resolveRequest = (context, name, platform) => {
  const isTexts = name === '../locales/index.js' && /[\\/]zod[\\/]/.test(context.originModulePath)
  return context.resolveRequest(context, isTexts ? '../locales/en.js' : name, platform)
}

/** Settings are written into modules as these are translated: another setting needs another translation. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

module.exports = config
