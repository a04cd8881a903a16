import type { MediaLimits } from '../studio/mediaNotes'

/** Limits in bytes, seconds, pixels and frames per second. */
export const BETA_MEDIA_LIMITS: MediaLimits = Object.freeze({
  maxBytes: 100 * 1_048_576,
  maxImageBytes: 25 * 1_048_576,
  maxDurationSeconds: 3600,
  maxLongEdge: 3840,
  maxShortEdge: 2160,
  maxFps: 60,
})
