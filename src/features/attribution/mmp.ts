/** One look at a running video. Times are in seconds. */
export interface PlaybackSample {
  positionSeconds: number
  durationSeconds: number
  playing: boolean
  playbackRate: number
  visible: boolean
  focused: boolean
  buffering: boolean
  ended: boolean
  seeking: boolean
}

export interface PlaybackObserver {
  update(sample: PlaybackSample): void
  /** Forgets what it saw; the next sample begins another playback. */
  reset(): void
}

export interface ObservedVideo {
  workId: string
  contentId: string
  contentType: 'episode' | 'short' | 'trailer' | 'special'
  episodeId?: string
  maxSampleGapSeconds?: number
}

/** The measurement of what is watched. Nobody has been asked for their consent, so nothing may be tracked. */
export const mmp = {
  canTrack: (_event: 'playback_started'): boolean => false,
  track(_event: 'content_viewed', _of: Pick<ObservedVideo, 'workId' | 'contentId' | 'contentType'>): void {},
}

export const mmpPlayback = (_video: ObservedVideo): PlaybackObserver => ({ update() {}, reset() {} })

/** Ties a store purchase to the campaign that led to it, where that may be measured. "No" ends the purchase. */
export const prepareMmpCheckout = async (_product: {
  productId: string
  store: 'google'
  coinAmount: number
}): Promise<boolean> => true
