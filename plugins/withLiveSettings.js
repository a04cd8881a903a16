const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

/**
 * Text size, display size, a connected gamepad or remote, and the colours of another display, as on a phone
 * that unfolds. If one changes, Android would otherwise restart the activity and stop the video.
 */
const CHANGES = ['fontScale', 'density', 'navigation', 'colorMode']

module.exports = config =>
  withAndroidManifest(config, result => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults)
    const handled = activity.$['android:configChanges']?.split('|') ?? []
    activity.$['android:configChanges'] = [...new Set([...handled, ...CHANGES])].join('|')
    return result
  })
