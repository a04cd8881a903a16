import type { CatalogWorkCard } from '@/contract/catalog'

interface FollowedEpisodes {
  works: readonly CatalogWorkCard[]
  /** The sentence for the screen; the works are then those of the last good answer. */
  error: string | null
}

interface EpisodeServices {
  read: (signal: AbortSignal) => Promise<CatalogWorkCard[]>
  sentenceFor: (failure: unknown) => string
}

/** The new episodes of one viewer's channels. Each read takes the place of the one before. */
export function createFollowedEpisodes({ read, sentenceFor }: EpisodeServices) {
  let state: FollowedEpisodes = { works: [], error: null }
  let request: AbortController | null = null
  const listeners = new Set<() => void>()

  const show = (next: FollowedEpisodes) => {
    state = next
    listeners.forEach(listener => listener())
  }

  return {
    state: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    async refresh() {
      request?.abort()
      const own = new AbortController()
      request = own
      try {
        const works = await read(own.signal)
        if (request === own) show({ works, error: null })
      } catch (failure) {
        if (request === own) show({ ...state, error: sentenceFor(failure) })
      }
    },
    close() {
      request?.abort()
      request = null
    },
  }
}
