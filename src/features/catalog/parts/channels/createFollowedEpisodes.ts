import type { CatalogWorkCard } from '@/contract/catalog'
import { createStore } from '@/rules/createStore'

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
  const store = createStore<FollowedEpisodes>({ works: [], error: null })
  let request: AbortController | null = null

  async function refresh() {
    request?.abort()
    const own = new AbortController()
    request = own
    try {
      const works = await read(own.signal)
      if (request === own) store.set({ works, error: null })
    } catch (failure) {
      if (request === own) store.set({ ...store.get(), error: sentenceFor(failure) })
    }
  }

  return {
    state: store.get,
    subscribe: store.subscribe,
    refresh,
    /** A channel that is no longer followed leaves at once; what a new one brings has to be read. */
    async followChanged(channelId: string, followed: boolean) {
      if (!followed) {
        const works = store.get().works.filter(({ channel }) => channel.id !== channelId)
        store.set({ works, error: null })
      }
      await refresh()
    },
    close() {
      request?.abort()
      request = null
    },
  }
}
