const { withMainActivity } = require('expo/config-plugins')

const IMPORTS = `import android.content.Intent
import android.os.Bundle

import expo.modules.notifications.notifications.NotificationManager
import expo.modules.notifications.notifications.interfaces.NotificationListener
import expo.modules.notifications.service.delegates.ExpoNotificationLifecycleListener
`

const CREATE = `/**
     * When Android restarts an app that it had ended, or the viewer opens it from the list of recent apps, the intent
     * still contains the old link or notification. A new one arrives separately.
     */
    val fromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || fromHistory) intent = Intent()
    /** Receives notifications that are tapped before the packages are ready. Links are read from the activity. */
    addOnNewIntentListener { ExpoNotificationLifecycleListener().onNewIntent(it) }
    super.onCreate(null)
    reactHost.addBeforeDestroyListener(forgetLink)`

const RECEIVE = `/** Discards the notification that expo-notifications keeps: it would keep the first one tapped, not the latest. */
private object Outdated : NotificationListener {
  override fun onNotificationResponseIntentReceived(extras: Bundle) = true
}

class MainActivity : ReactActivity() {
  /** Otherwise a script that restarts, for example after an update, would open the last link again. */
  private val forgetLink = { intent = Intent() }

  /** Stores the new intent, as a script that is still starting reads the link from the activity. */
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

/** Opens links and notifications that are tapped while the app starts, and opens each only once. */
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
