import type { Playback } from '@/contract/works'
import { SHEET_MOTION } from '../design/sheetMotion'
import type { MiniPlayerTarget } from './miniPlayer'

/**
 * Returns the playback position, in seconds, at which the mini player starts: `target.seconds`, or the
 * viewer's saved progress if `target` belongs to another video or viewer.
 */
export const miniResume = (
  target: Pick<MiniPlayerTarget, 'seconds' | 'mediaVersionId' | 'viewerId'>,
  grant: Pick<Playback, 'mediaVersionId' | 'progressSeconds'>,
  viewerId: string | null,
): number =>
  target.viewerId === viewerId && target.mediaVersionId === grant.mediaVersionId
    ? target.seconds
    : grant.progressSeconds

/**
 * Returns the position that the mini player saves, in seconds. Once the video has ended, this is its
 * duration.
 */
export function miniCheckpoint(currentTime: number, duration: number, ended: boolean): number {
  if (ended) return duration
  return Number.isFinite(currentTime) ? Math.min(duration, Math.max(0, currentTime)) : 0
}

/** Returns the height of the mini player. Large text makes it higher; small text does not make it lower. */
export const miniBarHeightFor = (
  fontScale: number,
  lineHeight: number,
  gap: number,
  padding: number,
  minimum: number,
): number => Math.max(minimum, Math.ceil(lineHeight * Math.max(1, fontScale) + gap + 2 * padding))

/** Minimum distance of a swipe that closes or expands the mini player, in points. */
const SWIPE_PT = 36

/** Returns how far the mini player follows a finger: fully downwards, and by a third upwards. */
export function miniBarDragOffset(translationY: number): number {
  'worklet'
  return translationY > 0 ? translationY : translationY / 3
}

export function miniBarSwipeAction(translationY: number, velocityY: number): 'close' | 'expand' | 'stay' {
  'worklet'
  const flick = SHEET_MOTION.flickPtPerS
  if (translationY > SWIPE_PT || velocityY > flick) return 'close'
  return translationY < -SWIPE_PT || velocityY < -flick ? 'expand' : 'stay'
}
