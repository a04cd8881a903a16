const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
const expoOptions = config.transformer.getTransformOptions

/** Modules load when they are first read, so that start-up pays only for the first screen. */
config.transformer.getTransformOptions = async (...request) => {
  const options = await expoOptions?.(...request)
  return { ...options, transform: { ...options?.transform, inlineRequires: true } }
}

/** Settings are written into modules as these are translated: another setting needs another translation. */
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

module.exports = config
