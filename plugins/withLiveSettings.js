const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

/**
 * Text size, display size, a gamepad or remote that connects, and the colours of another display, as when the phone is
 * unfolded. Each would start the pages anew and end what is playing.
 */
const CHANGES = ['fontScale', 'density', 'navigation', 'colorMode']

module.exports = config =>
  withAndroidManifest(config, result => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults)
    const handled = activity.$['android:configChanges']?.split('|') ?? []
    activity.$['android:configChanges'] = [...new Set([...handled, ...CHANGES])].join('|')
    return result
  })
