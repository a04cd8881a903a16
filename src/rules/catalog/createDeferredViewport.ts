import { createStore } from '../createStore'

/** How far ahead of the top edge of the window sections are drawn, in window heights. */
const REACH = 1.5

/**
 * Tells the sections of a long page when they come near the window. Until the page is scrolled only the `first` of them
 * may come at once; the others wait for their turn.
 */
export function createDeferredViewport(height: number, first = Infinity) {
  const view = createStore({ offset: 0, foot: height, limit: REACH * height, readAloud: false, turns: first })
  const change = (changes: Partial<ReturnType<typeof view.get>>) => view.set({ ...view.get(), ...changes })

  return {
    subscribe: view.subscribe,
    /** How far the page is scrolled. */
    offset: () => view.get().offset,
    /** The top edge of a section counts from the top of the content; before the first layout it has none. */
    near: (top: number | null | undefined, place = 0): boolean => {
      const { limit, readAloud, turns } = view.get()
      return readAloud || (place < turns && typeof top === 'number' && top < limit)
    },
    /** The viewer has scrolled a section into the window. */
    inSight: (top: number | null): boolean => {
      const { offset, foot } = view.get()
      return offset > 0 && top !== null && top < foot
    },
    move(offset: number, windowHeight: number): void {
      const top = Math.max(offset, 0)
      change({ offset, foot: top + windowHeight, limit: top + REACH * windowHeight })
    },
    /** One more section may come. Gives how many may by now. */
    next(): number {
      change({ turns: view.get().turns + 1 })
      return view.get().turns
    },
    /** The viewer scrolls, so no section waits for its turn any longer. */
    hurry(): void {
      if (view.get().turns < Infinity) change({ turns: Infinity })
    },
    /** A screen reader walks through the whole page, so every section has to be there. */
    screenReader(on: boolean): void {
      change({ readAloud: on })
    },
  }
}

export type DeferredViewport = ReturnType<typeof createDeferredViewport>
