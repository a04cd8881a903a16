import { SHEET_MOTION } from '../design/sheetMotion'

/** How the page shrinks and sinks under a finger, and how much further when it leaves. */
export const CLIP_SWIPE_MOTION = Object.freeze({ shrink: 0.12, sink: 0.04, dropShrink: 0.08 })

/** Whether a swipe to either side leaves the shorts. */
export function clipSwipeGoesBack(translation: number, velocity: number, width: number): boolean {
  'worklet'
  const { dismissMinPt, dismissRatio, flickPtPerS } = SHEET_MOTION
  if (velocity * Math.sign(translation) >= flickPtPerS) return true
  return Math.abs(translation) >= Math.max(dismissMinPt, dismissRatio * width)
}
