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

const isSteady = (look: PlaybackSample) =>
  look.visible && look.focused !== false && !look.buffering && !look.seeking

function durationOf({ durationSeconds }: PlaybackSample): number | null {
  const known =
    durationSeconds !== undefined && durationSeconds > 0 && durationSeconds <= MAX_DURATION_SECONDS
  return known ? durationSeconds : null
}

/**
 * Returns the part of the video that played between two samples, or null if the viewer jumped to another
 * position or the samples are too far apart.
 */
function stretchBetween(
  before: TimedSample,
  look: TimedSample,
  duration: number | null,
  gapSeconds: number,
): Stretch | null {
  const elapsed = (look.at - before.at) / 1000
  const advance = look.positionSeconds - before.positionSeconds
  const rate = before.playbackRate ?? 1
  const inTime = elapsed > 0 && elapsed <= gapSeconds
  const played = advance > 0 && advance <= elapsed * rate + POSITION_TOLERANCE
  if (!inTime || !(rate >= 0.25 && rate <= 4) || !played) return null
  const end = Math.min(look.positionSeconds, duration ?? Infinity)
  return {
    elapsed: Math.min(elapsed, advance / rate),
    start: Math.max(before.positionSeconds, end - advance),
    end,
  }
}

type Range = readonly [start: number, end: number]

function covering(ranges: readonly Range[], { start, end }: Stretch): Range[] {
  const merged: Range[] = []
  for (const range of [...ranges, [start, end] as const].sort((a, b) => a[0] - b[0])) {
    const last = merged.at(-1)
    if (last && range[0] - last[1] <= SAME_POSITION_TOLERANCE) {
      merged[merged.length - 1] = [last[0], Math.max(last[1], range[1])]
    } else merged.push(range)
  }
  return merged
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
  const nothing = () => ({
    before: null as TimedSample | null,
    held: null as HeldStretch | null,
    active: 0,
    started: false,
    completed: false,
    sessionId: null as string | null,
    coverage: [] as Range[],
  })
  let seen = nothing()

  const reset = () => void (seen = nothing())

  function emit(name: 'playback_started' | 'playback_completed', duration: number | null) {
    try {
      seen.sessionId ??= MmpUuidSchema.parse(uuid())
      const sent = track(name, {
        workId,
        contentId,
        contentType,
        ...(episodeId !== undefined && { episodeId }),
        sessionId: seen.sessionId,
        activeSeconds: Math.round(seen.active * 1000) / 1000,
        ...(duration !== null && { durationSeconds: duration }),
      })
      Promise.resolve(sent).catch(() => null) // a failed event must not disturb the player
    } catch {
      // without a session id, nothing is tracked
    }
  }

  /**
   * Returns `seen.held` and removes it. Returns null if that part can no longer count as watched, because the
   * player has moved or too much time has passed.
   */
  function takeHeld(look: TimedSample, duration: number | null): HeldStretch | null {
    const { held } = seen
    seen.held = null
    if (!held || duration !== held.duration) return null
    const since = (look.at - held.at) / 1000
    const isThere = Math.abs(look.positionSeconds - held.position) <= SAME_POSITION_TOLERANCE
    return isThere && since >= 0 && since <= gapSeconds ? held : null
  }

  function count(stretch: Stretch, duration: number | null) {
    seen.active += stretch.elapsed
    seen.coverage = covering(seen.coverage, stretch)
    if (seen.started) return
    seen.started = true
    emit('playback_started', duration)
  }

  function observe(look: TimedSample) {
    const duration = durationOf(look)
    const steady = isSteady(look)
    const atEnd = steady && duration !== null && look.positionSeconds >= duration
    const held = takeHeld(look, atEnd ? duration : null)
    let stretch: Stretch | null = null
    if (held && look.ended) stretch = held.stretch
    else if (held && !look.playing) seen.held = held

    const { before } = seen
    if (before && before.playing && isSteady(before) && steady && (look.playing || look.ended || atEnd)) {
      const fresh = stretchBetween(before, look, duration, gapSeconds)
      if (fresh && atEnd && !look.playing && !look.ended) {
        seen.held = { stretch: fresh, position: look.positionSeconds, duration, at: look.at }
      } else if (fresh) stretch = fresh
    }
    if (stretch) count(stretch, duration)

    const covered = seen.coverage.reduce((sum, [start, end]) => sum + end - start, 0)
    const isWhole = duration !== null && covered >= COMPLETE_SHARE * duration
    if (seen.started && !seen.completed && look.ended && steady && isWhole) {
      seen.completed = true
      emit('playback_completed', duration)
    }
    seen.before = look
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
      } else Object.assign(seen, { before: null, held: null })
    },
  }
}

export type PlaybackObserver = ReturnType<typeof createMmpPlaybackObserver>
