package com.zanto.vorda.headphones

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import android.media.AudioManager
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Sends `onGone` when wired or wireless headphones are disconnected, just before the phone's speaker takes over. */
class HeadphonesModule : Module() {
  private val receiver = object : BroadcastReceiver() {
    override fun onReceive(context: Context, intent: Intent) {
      sendEvent("onGone")
    }
  }

  /** The context in which `receiver` is registered. Null while it isn't. */
  private var listening: Context? = null

  override fun definition() = ModuleDefinition {
    Name("VordaHeadphones")

    Events("onGone")

    /** Returns true during a call or while another app plays sound, which also pauses the app's video. */
    Function("othersAreHeard") {
      val audio = appContext.reactContext?.getSystemService(Context.AUDIO_SERVICE) as? AudioManager
      audio != null && (audio.mode != AudioManager.MODE_NORMAL || audio.isMusicActive)
    }

    OnStartObserving { listen() }
    OnStopObserving { stop() }
    OnDestroy { stop() }
  }

  private fun listen() {
    stop()
    val context = appContext.reactContext?.applicationContext ?: return
    context.registerReceiver(receiver, IntentFilter(AudioManager.ACTION_AUDIO_BECOMING_NOISY))
    listening = context
  }

  private fun stop() {
    listening?.unregisterReceiver(receiver)
    listening = null
  }
}
