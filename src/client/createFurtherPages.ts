import { createStore } from '@/rules/createStore'

interface Kept<Page> {
  /** What the pages belong to, such as one order of one list. */
  scope: string
  pages: readonly { offset: number; page: Page }[]
}

interface State<Page> {
  kept: Kept<Page>
  /** What kept the last page away, or null. */
  status: { scope: string; loading: boolean; failure: unknown }
}

/** The pages of a list after its first. Answers for a scope that was left are dropped. */
export function createFurtherPages<Page>() {
  const store = createStore<State<Page>>({
    kept: { scope: '', pages: [] },
    status: { scope: '', loading: false, failure: null },
  })
  /** The scope on the screen, and what reads its next page. */
  let current = ''
  let reading: AbortController | null = null
  const update = (change: Partial<State<Page>>) => store.set({ ...store.get(), ...change })
  const pagesOf = (scope: string) => {
    const { kept } = store.get()
    return kept.scope === scope ? kept.pages : []
  }

  return {
    get: store.get,
    subscribe: store.subscribe,
    enter(scope: string) {
      if (scope === current) return
      current = scope
      reading?.abort()
      reading = null
      update({ status: { scope, loading: false, failure: null } })
    },

    async more(offset: number, read: (signal: AbortSignal) => Promise<Page>): Promise<void> {
      const scope = current
      if (reading) return
      const own = new AbortController()
      reading = own
      update({ status: { scope, loading: true, failure: null } })
      let failure: unknown = null
      const page = await read(own.signal).catch((reason: unknown) => {
        failure = reason
        return null
      })
      if (reading !== own) return
      reading = null
      update({ status: { scope, loading: false, failure } })
      if (page === null) return
      const others = pagesOf(scope).filter(one => one.offset !== offset)
      update({ kept: { scope, pages: [...others, { offset, page }] } })
    },

    /** Reads the pages on show again. When one of them fails, all stay as they were. */
    async again(read: (offset: number) => Promise<Page>): Promise<void> {
      const scope = current
      const offsets = pagesOf(scope).map(({ offset }) => offset)
      if (!offsets.length) return
      const pages = await Promise.all(
        offsets.map(async offset => ({ offset, page: await read(offset) })),
      ).catch(() => null)
      if (pages && current === scope) update({ kept: { scope, pages } })
    },
  }
}
