const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

/** Without these a new text or display size in the phone's settings starts the app anew and ends what is playing. */
module.exports = config =>
  withAndroidManifest(config, result => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults)
    const handled = new Set(activity.$['android:configChanges']?.split('|')).add('fontScale').add('density')
    activity.$['android:configChanges'] = [...handled].join('|')
    return result
  })
