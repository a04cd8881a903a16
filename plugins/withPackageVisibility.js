const { withAndroidManifest } = require('expo/config-plugins')

/** Since Android 11 an app sees only the other apps that it names; these are the kinds of address it opens. */
const SCHEMES = ['https', 'mailto']

const view = scheme => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
})

/** What other plugins want to see stays. */
module.exports = config =>
  withAndroidManifest(config, result => {
    const { manifest } = result.modResults
    const [queries = {}, ...others] = manifest.queries ?? []
    manifest.queries = [{ ...queries, intent: [...(queries.intent ?? []), ...SCHEMES.map(view)] }, ...others]
    return result
  })
