const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

const RULES = ['android:fullBackupContent', 'android:dataExtractionRules']

/** The measurement SDK may bring rules for backups as well; without a word on whose count, the build ends. */
module.exports = config =>
  withAndroidManifest(config, result => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults)
    AndroidConfig.Manifest.ensureToolsAvailable(result.modResults)
    application.$['tools:replace'] = RULES.join(',')
    return result
  })
