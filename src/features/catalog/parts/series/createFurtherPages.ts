import type { Catalog, CatalogWorkCard } from '@/contract/catalog'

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
  let state: FurtherPages = { works: [], next: undefined, loading: false, error: null }
  let request: AbortController | null = null
  const listeners = new Set<() => void>()

  const show = (change: Partial<FurtherPages>) => {
    state = { ...state, ...change }
    listeners.forEach(listener => listener())
  }

  return {
    key,
    state: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    async load(offset: number) {
      if (request) return
      const own = new AbortController()
      request = own
      show({ loading: true, error: null })
      try {
        const page = await read(offset, own.signal)
        if (request !== own) return
        show({ works: [...state.works, ...page.works], next: page.nextOffset })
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
      if (state.loading) show({ loading: false })
    },
  }
}
