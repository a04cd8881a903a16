package com.zanto.vorda.deferredlink

import co.ab180.airbridge.Airbridge
import com.facebook.react.bridge.ReactContext
import com.facebook.react.modules.core.DeviceEventManagerModule
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Asks for the link that led to the installation. The SDK asks by itself when it starts, which is before anybody
 * could have allowed it and therefore in vain.
 */
class DeferredLinkModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VordaAirbridgeDeferred")

    Function("handleDeferred") {
      Airbridge.handleDeferredDeeplink(
        onSuccess = { link -> link?.also { deliver(it.toString()) } },
        onFailure = { /* then the app opens on its first page */ }
      )
      return@Function Unit
    }
  }

  /** To the SDK's own listener, as any other link. */
  private fun deliver(link: String) {
    (appContext.reactContext as? ReactContext)
      ?.getJSModule(DeviceEventManagerModule.RCTDeviceEventEmitter::class.java)
      ?.emit("airbridge.deeplink", link)
  }
}
