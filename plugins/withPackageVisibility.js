const { withAndroidManifest } = require('expo/config-plugins')

/**
 * URL schemes that the app opens in other apps. Since Android 11, an app finds other apps only for the
 * schemes that it declares.
 */
const SCHEMES = ['https', 'mailto']

const view = scheme => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
})

/** Adds the schemes to the manifest's `queries`, and keeps what other plugins have added there. */
module.exports = config =>
  withAndroidManifest(config, result => {
    const { manifest } = result.modResults
    const [queries = {}, ...others] = manifest.queries ?? []
    manifest.queries = [{ ...queries, intent: [...(queries.intent ?? []), ...SCHEMES.map(view)] }, ...others]
    return result
  })
