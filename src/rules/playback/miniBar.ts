import type { Playback } from '@/contract/works'
import { SHEET_MOTION } from '../design/sheetMotion'
import type { MiniPlayerTarget } from './miniPlayer'

/** Where the bar starts: at the place it was handed, unless that belongs to another video or viewer. */
export const miniResume = (
  target: Pick<MiniPlayerTarget, 'seconds' | 'mediaVersionId' | 'viewerId'>,
  grant: Pick<Playback, 'mediaVersionId' | 'progressSeconds'>,
  viewerId: string | null,
): number =>
  target.viewerId === viewerId && target.mediaVersionId === grant.mediaVersionId
    ? target.seconds
    : grant.progressSeconds

/** The place that the bar saves. */
export function miniCheckpoint(currentTime: number, duration: number, ended: boolean): number {
  if (ended) return duration
  return Number.isFinite(currentTime) ? Math.min(duration, Math.max(0, currentTime)) : 0
}

/** Large text makes the bar higher; small text leaves it as it is. */
export const miniBarHeightFor = (
  fontScale: number,
  lineHeight: number,
  gap: number,
  padding: number,
  minimum: number,
): number => Math.max(minimum, Math.ceil(lineHeight * Math.max(1, fontScale) + gap + 2 * padding))

/** How far a release has to lie from the bar's place to close or open it, in points. */
const SWIPE_PT = 36

/** The bar follows a finger downwards, and gives way upwards only a little. */
export function miniBarShift(translationY: number): number {
  'worklet'
  return translationY > 0 ? translationY : translationY / 3
}

/** What the viewer wants who lets go of the bar. */
export function miniBarRelease(translationY: number, velocityY: number): 'close' | 'expand' | 'stay' {
  'worklet'
  const flick = SHEET_MOTION.flickPtPerS
  if (translationY > SWIPE_PT || velocityY > flick) return 'close'
  return translationY < -SWIPE_PT || velocityY < -flick ? 'expand' : 'stay'
}
