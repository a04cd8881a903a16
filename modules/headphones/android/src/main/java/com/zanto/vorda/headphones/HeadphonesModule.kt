package com.zanto.vorda.headphones

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import android.media.AudioManager
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Tells when the headphones are gone, with or without a cable, just before the phone's own speaker takes over. */
class HeadphonesModule : Module() {
  private val receiver = object : BroadcastReceiver() {
    override fun onReceive(context: Context, intent: Intent) {
      sendEvent("onGone")
    }
  }

  /** Where the receiver is registered. */
  private var listening: Context? = null

  override fun definition() = ModuleDefinition {
    Name("VordaHeadphones")

    Events("onGone")

    /** A call or another app's music: whatever takes the sound from a video also pauses it. */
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
