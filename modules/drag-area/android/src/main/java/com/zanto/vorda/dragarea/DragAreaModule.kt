package com.zanto.vorda.dragarea

import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class DragAreaModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VordaDragArea")

    View(DragArea::class) {}
  }
}
