import { createMediaCache } from './createMediaCache'

type Version = string | null | undefined

/** Whether the viewer wants a medium playing, so that one they paused opens paused again. */
export interface ClipIntents {
  read(kind: string, id: string, version: Version): boolean
  write(kind: string, id: string, version: Version, playing: boolean): void
  clear(): void
}

/** The kind under which the episodes of a work are remembered. */
export const episodeIntent = (workSlug: string) => `episode:${workSlug}`

export function createClipIntents(now: () => number = Date.now): ClipIntents {
  const memory = createMediaCache<boolean>(now)
  return {
    read: (kind, id, version) => memory.read([kind, id, version]) ?? true,
    write: (kind, id, version, playing) => memory.write([kind, id, version], playing),
    clear: memory.clear,
  }
}
