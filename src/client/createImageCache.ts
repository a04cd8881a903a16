import type { MediaSource } from './media'

const LIMIT = 400

/** Keeps the newest image sources, so that a picture shows at once when its screen comes back. */
export function createImageCache(limit = LIMIT) {
  const sources = new Map<string, MediaSource>()
  return {
    get: (key: string): MediaSource | null => sources.get(key) ?? null,
    /** Gives the known source when the new one says the same: another object would load the image again. */
    keep(key: string, source: MediaSource): MediaSource {
      const known = sources.get(key)
      const kept = known && JSON.stringify(known) === JSON.stringify(source) ? known : source
      sources.delete(key)
      sources.set(key, kept)
      const [oldest] = sources.keys()
      if (sources.size > limit && oldest !== undefined) sources.delete(oldest)
      return kept
    },
  }
}
