package com.zanto.vorda.adid

import com.google.android.gms.ads.identifier.AdvertisingIdClient
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Reads the phone's advertising id. The app only does so after the viewer has allowed measurement. */
class AdIdModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ZantoVordaAdId")

    AsyncFunction("read") {
      val context = appContext.reactContext ?: return@AsyncFunction null
      /** Null on phones without Google's services. */
      val info = runCatching { AdvertisingIdClient.getAdvertisingIdInfo(context) }.getOrNull()
      return@AsyncFunction info?.takeUnless { it.isLimitAdTrackingEnabled }?.id
    }
  }
}
