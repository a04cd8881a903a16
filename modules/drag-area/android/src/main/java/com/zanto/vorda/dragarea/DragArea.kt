package com.zanto.vorda.dragarea

import android.content.Context
import android.graphics.Rect
import android.os.Build
import android.view.View

/** Keeps Android from treating drags that start in this view, at the edge of the screen, as "back". */
class DragArea(context: Context) : View(context) {
  override fun onLayout(changed: Boolean, left: Int, top: Int, right: Int, bottom: Int) {
    super.onLayout(changed, left, top, right, bottom)
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
      systemGestureExclusionRects = listOf(Rect(0, 0, right - left, bottom - top))
    }
  }
}
