/** The steps from asking for an episode to its first picture, in milliseconds since the start. */
export type StartupMark = 'request' | 'grant' | 'source' | 'ready' | 'frame'
type StartupTimes = Readonly<Record<StartupMark, number>>

/** Takes the times of one start. */
export interface PlaybackStartup {
  /** Counts once, and only after the steps that lead to it. */
  mark(name: StartupMark): void
  /** Drops the start: it never led to a picture. */
  cancel(): void
}

const NEEDS: Readonly<Record<StartupMark, readonly StartupMark[]>> = {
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

export function beginPlaybackStartup(now: () => number = () => performance.now()): PlaybackStartup {
  const began = now()
  const times: Partial<Record<StartupMark, number>> = {}
  let finished = false
  return {
    mark(name) {
      if (finished || times[name] !== undefined) return
      if (NEEDS[name].some(earlier => times[earlier] === undefined)) return
      times[name] = Math.max(0, now() - began)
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

/** The starts that led to a picture, oldest first. */
export const readPlaybackStartups = (): StartupTimes[] => starts.map(times => ({ ...times }))
