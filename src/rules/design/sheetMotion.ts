/**
 * Timing and drag thresholds of sheets. Other animations use the same timing. `enter` and `exit` are the
 * control points of cubic Bézier curves.
 */
export const SHEET_MOTION = Object.freeze({
  ms: 250,
  enter: [0.32, 0.94, 0.6, 1],
  exit: [0.4, 0, 0.68, 0.06],
  /** A slow drag by this share of a sheet's height, and at least `dismissMinPt`, closes the sheet. */
  dismissRatio: 0.25,
  dismissMinPt: 72,
  /**
   * If a released sheet moves down at least this fast, it closes. If it moves up at least half as fast, it
   * stays open.
   */
  flickPtPerS: 900,
  activatePt: 8,
} as const)

const MIN_CLOSE_PT_PER_S = 1200
const MIN_CLOSE_MS = 80

/** Returns how far a drag moves a sheet down. A sheet cannot be dragged above its resting position. */
export function sheetDragOffset(translationY: number, origin: number): number {
  'worklet'
  return Math.max(0, translationY - origin)
}

export function sheetShouldClose(dragY: number, velocityY: number, height: number): boolean {
  'worklet'
  if (dragY <= 0) return false
  if (velocityY >= SHEET_MOTION.flickPtPerS) return true
  if (velocityY <= -SHEET_MOTION.flickPtPerS / 2) return false
  return dragY >= Math.max(SHEET_MOTION.dismissMinPt, height * SHEET_MOTION.dismissRatio)
}

/** How long a released sheet takes to slide the remaining distance. */
export function sheetCloseMs(remainingDistance: number, velocityY: number): number {
  'worklet'
  const speed = Math.max(velocityY, MIN_CLOSE_PT_PER_S)
  const ms = Math.round((Math.max(remainingDistance, 0) / speed) * 1000)
  return Math.min(Math.max(ms, MIN_CLOSE_MS), SHEET_MOTION.ms)
}

export function scrimOpacity(offset: number, height: number): number {
  'worklet'
  if (height <= 0) return offset <= 0 ? 1 : 0
  return Math.min(Math.max(1 - offset / height, 0), 1)
}
