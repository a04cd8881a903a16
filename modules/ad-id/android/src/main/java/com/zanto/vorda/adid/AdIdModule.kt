package com.zanto.vorda.adid

import com.google.android.gms.ads.identifier.AdvertisingIdClient
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Reads the phone's advertising id. The app asks only once its viewer allows measurement. */
class AdIdModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ZantoVordaAdId")

    AsyncFunction("read") {
      val context = appContext.reactContext ?: return@AsyncFunction null
      /** Phones without Google's services have no such id. */
      val info = runCatching { AdvertisingIdClient.getAdvertisingIdInfo(context) }.getOrNull()
      return@AsyncFunction info?.takeUnless { it.isLimitAdTrackingEnabled }?.id
    }
  }
}
