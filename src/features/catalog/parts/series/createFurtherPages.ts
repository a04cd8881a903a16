import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import { createStore } from '@/rules/createStore'

export interface FurtherPages {
  works: readonly CatalogWorkCard[]
  /** Where the next page begins; undefined while only the first page is known. */
  next: number | null | undefined
  loading: boolean
  /** The sentence for the screen. */
  error: string | null
}

interface PageServices {
  read: (offset: number, signal: AbortSignal) => Promise<Catalog>
  sentenceFor: (failure: unknown) => string
}

/** The pages after the first of one list, read one at a time. */
export function createFurtherPages(key: string, { read, sentenceFor }: PageServices) {
  const store = createStore<FurtherPages>({ works: [], next: undefined, loading: false, error: null })
  let request: AbortController | null = null

  const show = (change: Partial<FurtherPages>) => store.set({ ...store.get(), ...change })

  return {
    key,
    state: store.get,
    subscribe: store.subscribe,
    async load(offset: number) {
      if (request) return
      const own = new AbortController()
      request = own
      show({ loading: true, error: null })
      try {
        const page = await read(offset, own.signal)
        if (request !== own) return
        show({ works: [...store.get().works, ...page.works], next: page.nextOffset })
      } catch (failure) {
        if (request !== own) return
        show({ error: sentenceFor(failure) })
      }
      request = null
      show({ loading: false })
    },
    /** Nobody waits for the list any more. */
    close() {
      request?.abort()
      request = null
      if (store.get().loading) show({ loading: false })
    },
  }
}
