const { withMainActivity } = require('expo/config-plugins')

const IMPORTS = `import android.content.Intent
import android.os.Bundle

import expo.modules.notifications.notifications.NotificationManager
import expo.modules.notifications.notifications.interfaces.NotificationListener
import expo.modules.notifications.service.delegates.ExpoNotificationLifecycleListener
`

const CREATE = `/**
     * An app that Android has ended is given what first opened it, and the new link or notification right after.
     * One that comes from the list of recent apps has followed the old one as well.
     */
    val fromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || fromHistory) intent = Intent()
    /** Only what comes before the packages take it gets here; links are found in the activity itself. */
    addOnNewIntentListener { ExpoNotificationLifecycleListener().onNewIntent(it) }
    super.onCreate(null)
    reactHost.addBeforeDestroyListener(forgetLink)`

const RECEIVE = `/** Takes a notification from the package for them, which keeps the first of those tapped before the script runs. */
private object Outdated : NotificationListener {
  override fun onNotificationResponseIntentReceived(extras: Bundle) = true
}

class MainActivity : ReactActivity() {
  /** A script that starts anew, as for an update, would follow the last link again. */
  private val forgetLink = { intent = Intent() }

  /** A script that is still starting asks the activity which link has opened it. */
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    if (intent.data != null || intent.extras != null) {
      NotificationManager.addListener(Outdated)
      NotificationManager.removeListener(Outdated)
    }
    super.onNewIntent(intent)
  }

  override fun onDestroy() {
    reactHost.removeBeforeDestroyListener(forgetLink)
    super.onDestroy()
  }

`

/**
 * Lets the app open links and notifications even if they are tapped while it starts, and each of them only
 * once.
 */
module.exports = config =>
  withMainActivity(config, result => {
    for (const [place, written] of [
      ['import android.os.Bundle\n', IMPORTS],
      ['super.onCreate(null)', CREATE],
      ['class MainActivity : ReactActivity() {\n', RECEIVE],
    ]) {
      const { contents } = result.modResults
      if (!contents.includes(place)) throw new Error(`The native project's activity lacks "${place.trim()}".`)
      result.modResults.contents = contents.replace(place, written)
    }
    return result
  })
