import { createStore } from '@/rules/createStore'

interface Kept<Page> {
  /** What the pages belong to, such as one order of one list. */
  scope: string
  pages: readonly { offset: number; page: Page }[]
}

interface State<Page> {
  kept: Kept<Page>
  status: { scope: string; loading: boolean; failed: boolean }
}

/** The pages of a list after its first. Answers for a scope that was left are dropped. */
export function createFurtherPages<Page>(read: (path: string) => Promise<Page>) {
  const store = createStore<State<Page>>({
    kept: { scope: '', pages: [] },
    status: { scope: '', loading: false, failed: false },
  })
  /** The scope on the screen, and the one whose next page is being read. */
  let current = ''
  let reading: string | null = null
  const update = (change: Partial<State<Page>>) => store.set({ ...store.get(), ...change })
  const pagesOf = (scope: string) => {
    const { kept } = store.get()
    return kept.scope === scope ? kept.pages : []
  }

  return {
    get: store.get,
    subscribe: store.subscribe,
    enter: (scope: string) => void (current = scope),

    async more(offset: number, path: string): Promise<void> {
      const scope = current
      if (reading === scope) return
      reading = scope
      update({ status: { scope, loading: true, failed: false } })
      const page = await read(path).catch(() => null)
      if (reading === scope) reading = null
      if (current !== scope) return
      update({ status: { scope, loading: false, failed: page === null } })
      if (page === null) return
      const others = pagesOf(scope).filter(one => one.offset !== offset)
      update({ kept: { scope, pages: [...others, { offset, page }] } })
    },

    /** Reads the pages on show again. When one of them fails, all stay as they were. */
    async again(pathOf: (offset: number) => string): Promise<void> {
      const scope = current
      const offsets = pagesOf(scope).map(({ offset }) => offset)
      if (!offsets.length) return
      const pages = await Promise.all(
        offsets.map(async offset => ({ offset, page: await read(pathOf(offset)) })),
      ).catch(() => null)
      if (pages && current === scope) update({ kept: { scope, pages } })
    },
  }
}
