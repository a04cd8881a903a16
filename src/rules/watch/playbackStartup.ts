/** Steps from requesting an episode to its first frame. */
export type StartupStep = 'request' | 'grant' | 'source' | 'ready' | 'frame'
type StartupTimes = Readonly<Record<StartupStep, number>>

export interface PlaybackStartup {
  /** Records when a step happened. Ignores repeats, and steps whose earlier steps are missing. */
  mark(name: StartupStep): void
  /** Discards the measurement, because the video never showed a frame. */
  cancel(): void
}

const REQUIRED_STEPS: Readonly<Record<StartupStep, readonly StartupStep[]>> = {
  request: [],
  grant: ['request'],
  source: ['request', 'grant'],
  ready: ['request', 'grant', 'source'],
  frame: ['request', 'grant', 'source'],
}

const KEPT_STARTS = 40
const starts: StartupTimes[] = []

const isComplete = (times: Partial<StartupTimes>): times is StartupTimes =>
  times.ready !== undefined && times.frame !== undefined

/**
 * Starts to measure how long an episode takes to show its first frame. `starts` keeps the complete results.
 */
export function beginPlaybackStartup(now: () => number = () => performance.now()): PlaybackStartup {
  const startedAt = now()
  const times: Partial<Record<StartupStep, number>> = {}
  let finished = false
  return {
    mark(name) {
      if (finished || times[name] !== undefined) return
      if (REQUIRED_STEPS[name].some(earlierStep => times[earlierStep] === undefined)) return
      times[name] = Math.max(0, now() - startedAt)
      if (!isComplete(times)) return
      finished = true
      starts.push({ ...times })
      if (starts.length > KEPT_STARTS) starts.shift()
    },
    cancel() {
      finished = true
    },
  }
}

/** Returns the times of the last 40 complete starts, oldest first. */
export const readPlaybackStartups = (): StartupTimes[] => starts.map(times => ({ ...times }))
