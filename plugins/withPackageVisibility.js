const { withAndroidManifest } = require('expo/config-plugins')

/** Since Android 11, an app only detects other apps that it declares. These are the URL schemes that it opens. */
const SCHEMES = ['https', 'mailto']

const view = scheme => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
})

/** Declares the schemes in the manifest's `queries`, to which other plugins may have added theirs. */
module.exports = config =>
  withAndroidManifest(config, result => {
    const { manifest } = result.modResults
    const [queries = {}, ...others] = manifest.queries ?? []
    manifest.queries = [{ ...queries, intent: [...(queries.intent ?? []), ...SCHEMES.map(view)] }, ...others]
    return result
  })
