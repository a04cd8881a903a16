import { createMediaCache } from './createMediaCache'

/** A clip that was stopped this close to its end starts over. */
const END_MARGIN_SECONDS = 0.25

type Version = string | null | undefined

/** All positions are in seconds. */
interface ClipPositions {
  read(scope: string, id: string, version: Version, duration: number): number
  write(scope: string, id: string, version: Version, seconds: number, duration: number): void
  clear(): void
}

const isLength = (duration: number) => Number.isFinite(duration) && duration > 0

/** Remembers where each clip was stopped. A clip that was stopped at its end starts over. */
export function createClipPositions(now: () => number = Date.now): ClipPositions {
  const memory = createMediaCache<number>(now)
  return {
    read(scope, id, version, duration) {
      const seconds = isLength(duration) ? memory.read([scope, id, version]) : undefined
      if (seconds === undefined) return 0
      // `write` stores 0 at the end, but `duration` may have been longer then.
      const isAtEnd = seconds >= duration - END_MARGIN_SECONDS
      if (isAtEnd) memory.forget([scope, id, version])
      else memory.touch([scope, id, version])
      return isAtEnd ? 0 : seconds
    },
    write(scope, id, version, seconds, duration) {
      if (!isLength(duration) || !Number.isFinite(seconds) || seconds < 0) return
      const isAtEnd = seconds >= duration - END_MARGIN_SECONDS
      memory.write([scope, id, version], isAtEnd ? 0 : seconds)
    },
    clear: memory.clear,
  }
}
