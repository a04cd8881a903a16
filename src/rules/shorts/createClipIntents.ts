import { createMediaCache } from './createMediaCache'

type Version = string | null | undefined

/** Remembers whether the viewer paused a video, so that it opens paused again. */
export interface PausedClipMemory {
  read(kind: string, id: string, version: Version): boolean
  write(kind: string, id: string, version: Version, playing: boolean): void
  clear(): void
}

/** Returns the `kind` to pass to `PausedClipMemory` for the episodes of a work. */
export const episodeMemoryKind = (workSlug: string) => `episode:${workSlug}`

export function createClipIntents(now: () => number = Date.now): PausedClipMemory {
  const memory = createMediaCache<boolean>(now)
  return {
    read: (kind, id, version) => memory.read([kind, id, version]) ?? true,
    write: (kind, id, version, playing) => memory.write([kind, id, version], playing),
    clear: memory.clear,
  }
}
