import { MmpUuidSchema } from '@/contract/measurement'
import { tryOr } from '../tryOr'

/** The state of a player at one moment. Times are in seconds. */
export interface PlaybackSample {
  positionSeconds: number
  durationSeconds?: number
  playing: boolean
  visible: boolean
  focused?: boolean
  buffering: boolean
  seeking: boolean
  ended: boolean
  playbackRate?: number
}

export interface ObservedVideo {
  workId: string
  contentId: string
  contentType: 'episode' | 'short' | 'trailer' | 'special'
  episodeId?: string
  /** If two samples are further apart, the time between them does not count as watched. */
  maxSampleGapSeconds?: number
}

interface ObserverOptions extends ObservedVideo {
  enabled: () => boolean
  uuid: () => string
  track: (name: 'playback_started' | 'playback_completed', payload: object) => unknown
  /** A clock that only moves forward, in milliseconds. */
  now?: () => number
}

interface TimedSample extends PlaybackSample {
  at: number
}

interface Stretch {
  elapsed: number
  start: number
  end: number
}

/**
 * The last part of a video, which has played to its end. Held back, because it counts as watched only once
 * the player reports `ended`.
 */
interface HeldStretch {
  stretch: Stretch
  position: number
  duration: number
  at: number
}

const MAX_DURATION_SECONDS = 86_400
const DEFAULT_GAP_SECONDS = 5
const MAX_GAP_SECONDS = 6
/** Tolerance in seconds, as players report their position a little early or late. */
const POSITION_TOLERANCE = 0.3
const SAME_POSITION_TOLERANCE = 0.05
const COMPLETE_SHARE = 0.9

const isSteady = (sample: PlaybackSample) =>
  sample.visible && sample.focused !== false && !sample.buffering && !sample.seeking

function durationOf({ durationSeconds }: PlaybackSample): number | null {
  const isValid =
    durationSeconds !== undefined && durationSeconds > 0 && durationSeconds <= MAX_DURATION_SECONDS
  return isValid ? durationSeconds : null
}

/**
 * Returns the part of the video that played between two samples, or null if the viewer jumped to another
 * position or the samples are too far apart.
 */
function stretchBetween(
  previous: TimedSample,
  sample: TimedSample,
  duration: number | null,
  gapSeconds: number,
): Stretch | null {
  const elapsed = (sample.at - previous.at) / 1000
  const advance = sample.positionSeconds - previous.positionSeconds
  const rate = previous.playbackRate ?? 1
  const inTime = elapsed > 0 && elapsed <= gapSeconds
  const hasPlayed = advance > 0 && advance <= elapsed * rate + POSITION_TOLERANCE
  const isPlausibleRate = rate >= 0.25 && rate <= 4
  if (!inTime || !isPlausibleRate || !hasPlayed) return null
  return {
    /** Time in which the video stood still doesn't count. */
    elapsed: Math.min(elapsed, advance / rate),
    start: previous.positionSeconds,
    end: Math.min(sample.positionSeconds, duration ?? Infinity),
  }
}

type Range = readonly [start: number, end: number]

function mergeRange(ranges: readonly Range[], { start, end }: Stretch): Range[] {
  const mergedRanges: Range[] = []
  for (const range of [...ranges, [start, end] as const].sort((a, b) => a[0] - b[0])) {
    const lastRange = mergedRanges.at(-1)
    if (lastRange && range[0] - lastRange[1] <= SAME_POSITION_TOLERANCE) {
      mergedRanges[mergedRanges.length - 1] = [lastRange[0], Math.max(lastRange[1], range[1])]
    } else mergedRanges.push(range)
  }
  return mergedRanges
}

/** Tracks when a video starts to play, and when it ends after at least 90% of it was watched. */
export function createMmpPlaybackObserver({
  workId,
  contentId,
  contentType,
  episodeId,
  maxSampleGapSeconds: gap = DEFAULT_GAP_SECONDS,
  enabled,
  uuid,
  track,
  now = () => globalThis.performance?.now() ?? Date.now(),
}: ObserverOptions) {
  const gapSeconds = gap > 0 && gap <= MAX_GAP_SECONDS ? gap : DEFAULT_GAP_SECONDS
  const createPlaybackState = () => ({
    previousSample: null as TimedSample | null,
    heldStretch: null as HeldStretch | null,
    activeSeconds: 0,
    started: false,
    completed: false,
    sessionId: null as string | null,
    coverage: [] as Range[],
  })
  let playbackState = createPlaybackState()

  const reset = () => void (playbackState = createPlaybackState())

  function emit(name: 'playback_started' | 'playback_completed', duration: number | null) {
    try {
      playbackState.sessionId ??= MmpUuidSchema.parse(uuid())
      const result = track(name, {
        workId,
        contentId,
        contentType,
        ...(episodeId !== undefined && { episodeId }),
        sessionId: playbackState.sessionId,
        activeSeconds: Math.round(playbackState.activeSeconds * 1000) / 1000,
        ...(duration !== null && { durationSeconds: duration }),
      })
      Promise.resolve(result).catch(() => null) // a failed event must not disturb the player
    } catch {
      // without a session id, nothing is tracked
    }
  }

  /** Returns false if position or duration have changed since `heldStretch`, or too much time has passed. */
  function canStillCount(heldStretch: HeldStretch, sample: TimedSample, duration: number | null): boolean {
    const elapsedSeconds = (sample.at - heldStretch.at) / 1000
    const isInTime = elapsedSeconds >= 0 && elapsedSeconds <= gapSeconds
    const isAtSamePosition =
      Math.abs(sample.positionSeconds - heldStretch.position) <= SAME_POSITION_TOLERANCE
    return duration === heldStretch.duration && isInTime && isAtSamePosition
  }

  function countWatched(stretch: Stretch, duration: number | null) {
    playbackState.activeSeconds += stretch.elapsed
    playbackState.coverage = mergeRange(playbackState.coverage, stretch)
    if (playbackState.started) return
    playbackState.started = true
    emit('playback_started', duration)
  }

  /**
   * Returns what now counts as watched, which is usually what has played since the previous sample. If the
   * player stops at the end, the last part is held back until the player also reports `ended`.
   */
  function takeWatchedStretch(sample: TimedSample, duration: number | null): Stretch | null {
    const isSteadySample = isSteady(sample)
    const atEnd = isSteadySample && duration !== null && sample.positionSeconds >= duration
    const { previousSample, heldStretch } = playbackState
    let stretch: Stretch | null = null
    // Dropped, unless the player still waits at the end.
    playbackState.heldStretch = null
    if (heldStretch && atEnd && canStillCount(heldStretch, sample, duration)) {
      if (sample.ended) stretch = heldStretch.stretch
      else if (!sample.playing) playbackState.heldStretch = heldStretch
    }

    const wasPlaying = previousSample !== null && previousSample.playing && isSteady(previousSample)
    if (wasPlaying && isSteadySample && (sample.playing || sample.ended || atEnd)) {
      const latestStretch = stretchBetween(previousSample, sample, duration, gapSeconds)
      const isEndUnconfirmed = atEnd && !sample.playing && !sample.ended
      if (latestStretch && isEndUnconfirmed) {
        playbackState.heldStretch = {
          stretch: latestStretch,
          position: sample.positionSeconds,
          duration,
          at: sample.at,
        }
      } else if (latestStretch) stretch = latestStretch
    }
    return stretch
  }

  function observe(sample: TimedSample) {
    const duration = durationOf(sample)
    const stretch = takeWatchedStretch(sample, duration)
    if (stretch) countWatched(stretch, duration)

    const watchedSeconds = playbackState.coverage.reduce((sum, [start, end]) => sum + end - start, 0)
    const isMostlyWatched = duration !== null && watchedSeconds >= COMPLETE_SHARE * duration
    const hasEnded = sample.ended && isSteady(sample)
    if (playbackState.started && !playbackState.completed && hasEnded && isMostlyWatched) {
      playbackState.completed = true
      emit('playback_completed', duration)
    }
    playbackState.previousSample = sample
  }

  const mayRun = () => tryOr(enabled, false)
  const time = () => tryOr(now, NaN)

  return {
    /** Forgets what has played so far, so the next sample starts a new playback. */
    reset,
    update(sample: PlaybackSample): void {
      if (!mayRun()) return reset()
      const at = time()
      const { positionSeconds } = sample
      if (Number.isFinite(at) && Number.isFinite(positionSeconds) && positionSeconds >= 0) {
        observe({ ...sample, at })
      } else {
        playbackState.previousSample = null
        playbackState.heldStretch = null
      }
    },
  }
}

export type PlaybackObserver = ReturnType<typeof createMmpPlaybackObserver>
