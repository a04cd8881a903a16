package com.zanto.vorda.deferredlink

import co.ab180.airbridge.Airbridge
import com.facebook.react.bridge.ReactContext
import com.facebook.react.modules.core.DeviceEventManagerModule
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Requests the link that led to the installation. The SDK's own request fails, as the SDK sends it at the first start,
 * before the viewer can consent.
 */
class DeferredLinkModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VordaAirbridgeDeferred")

    Function("handleDeferred") {
      Airbridge.handleDeferredDeeplink(
        onSuccess = { link -> link?.also { deliver(it.toString()) } },
        onFailure = { /* the app stays on its first page */ }
      )
      return@Function Unit
    }
  }

  /** Sends the link to the SDK's listener, which receives all other links, too. */
  private fun deliver(link: String) {
    (appContext.reactContext as? ReactContext)
      ?.getJSModule(DeviceEventManagerModule.RCTDeviceEventEmitter::class.java)
      ?.emit("airbridge.deeplink", link)
  }
}
