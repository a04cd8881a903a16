const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

/**
 * The phone's settings for text size and display size, a connected gamepad or remote, and the colours of the
 * display, which can change when a phone unfolds. Without this list, a change of one of them restarts the
 * activity and stops the video.
 */
const CHANGES = ['fontScale', 'density', 'navigation', 'colorMode']

module.exports = config =>
  withAndroidManifest(config, result => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults)
    const handled = activity.$['android:configChanges']?.split('|') ?? []
    activity.$['android:configChanges'] = [...new Set([...handled, ...CHANGES])].join('|')
    return result
  })
