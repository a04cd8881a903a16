const { AndroidConfig, withAndroidManifest, withMainActivity } = require('expo/config-plugins')

const FRONT = `
/**
 * Opened by the app's icon. The phone then shows the app as the viewer left it, including the store's payment window,
 * which opening MainActivity would close.
 */
class FrontActivity : android.app.Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    /** Older phones and some launchers start this over the open app. MainActivity is then only needed for a notification. */
    if (isTaskRoot || intent.hasExtra("google.message_id")) {
      startActivity(Intent(intent).setClass(this, MainActivity::class.java))
    }
    finish()
  }
}
`

/**
 * The generated MainActivity checks this before it moves the app to the background on a back press. Android
 * 12 and later do that themselves, but only for the activity that the launcher icon opens, which is now
 * FrontActivity. So the check is replaced by one that also passes on these versions.
 */
const BACK = 'if (Build.VERSION.SDK_INT <= Build.VERSION_CODES.R) {'

const named = name => [{ $: { 'android:name': name } }]

const isOfIcon = ({ category = [] }) =>
  category.some(({ $ }) => $['android:name'] === 'android.intent.category.LAUNCHER')

/**
 * Moves the launcher icon from MainActivity to FrontActivity. Links and notifications still open
 * MainActivity, which closes whatever is over it.
 */
function addToManifest(config) {
  return withAndroidManifest(config, result => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults)
    const main = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults)
    const filters = main['intent-filter']
    application.activity.push({
      $: {
        'android:name': '.FrontActivity',
        'android:exported': 'true',
        'android:screenOrientation': 'portrait',
        'android:theme': '@style/Theme.App.SplashScreen',
      },
      'intent-filter': filters.filter(isOfIcon),
    })
    main['intent-filter'] = [
      ...filters.filter(filter => !isOfIcon(filter)),
      {
        action: named('expo.modules.notifications.OPEN_APP_ACTION'),
        category: named('android.intent.category.DEFAULT'),
      },
    ]
    return result
  })
}

/**
 * Keeps the store's payment window open when the viewer leaves for their bank's app and returns by the app's
 * icon.
 */
module.exports = config =>
  withMainActivity(addToManifest(config), result => {
    const { contents } = result.modResults
    if (!contents.includes(BACK))
      throw new Error("The native project's activity leaves the last page in another way.")
    result.modResults.contents = contents.replace(BACK, 'if (isTaskRoot) {') + FRONT
    return result
  })
