const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

/**
 * Settings that can change while the app is open: text size, display size, a connected gamepad or remote, and
 * the display's colours, such as when a phone unfolds. The app handles these changes itself. Otherwise
 * Android would restart the activity and stop the video.
 */
const CHANGES = ['fontScale', 'density', 'navigation', 'colorMode']

module.exports = config =>
  withAndroidManifest(config, result => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults)
    const handled = activity.$['android:configChanges']?.split('|') ?? []
    activity.$['android:configChanges'] = [...new Set([...handled, ...CHANGES])].join('|')
    return result
  })
