import { createStore } from '../createStore'

/** How far ahead of the top edge of the window sections are drawn, in window heights. */
const REACH = 1.5

/** Tells the sections of a long page when they come near the window. */
export function createDeferredViewport(height: number) {
  const view = createStore({ offset: 0, limit: REACH * height, readAloud: false })

  return {
    subscribe: view.subscribe,
    /** How far the page is scrolled. */
    offset: () => view.get().offset,
    /** The top edge of a section counts from the top of the content; before the first layout it has none. */
    near: (top: number | null | undefined): boolean => {
      const { limit, readAloud } = view.get()
      return readAloud || (typeof top === 'number' && top < limit)
    },
    move(offset: number, windowHeight: number): void {
      view.set({ ...view.get(), offset, limit: Math.max(offset, 0) + REACH * windowHeight })
    },
    /** A screen reader walks through the whole page, so every section has to be there. */
    screenReader(on: boolean): void {
      view.set({ ...view.get(), readAloud: on })
    },
  }
}

export type DeferredViewport = ReturnType<typeof createDeferredViewport>
