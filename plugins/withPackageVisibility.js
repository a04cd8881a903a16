const { withAndroidManifest } = require('expo/config-plugins')

/** Since Android 11 an app sees only the other apps that it names; these are the kinds of address it opens. */
const SCHEMES = ['https', 'mailto']

const view = scheme => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
})

module.exports = config =>
  withAndroidManifest(config, result => {
    result.modResults.manifest.queries = [{ intent: SCHEMES.map(view) }]
    return result
  })
