import { SHEET_MOTION } from '../design/sheetMotion'

/**
 * As shares of the page's size: how much it shrinks (`shrink`) and moves down (`sink`) during a swipe, and
 * how much more it shrinks while it closes (`dropShrink`).
 */
export const CLIP_SWIPE_MOTION = Object.freeze({ shrink: 0.12, sink: 0.04, dropShrink: 0.08 })

/** True when a sideways swipe closes the shorts. */
export function clipSwipeGoesBack(translation: number, velocity: number, width: number): boolean {
  'worklet'
  const { dismissMinPt, dismissRatio, flickPtPerS } = SHEET_MOTION
  if (velocity * Math.sign(translation) >= flickPtPerS) return true
  return Math.abs(translation) >= Math.max(dismissMinPt, dismissRatio * width)
}
