import { createStore } from '../createStore'

/** Sections are rendered up to this many window heights below the top of the window. */
const RENDER_AHEAD = 1.5

/**
 * Decides which sections of a long page are near enough to be rendered. At first, only `sectionsAtStart` of
 * them are allowed; each call of `allowNext` allows one more.
 */
export function createDeferredViewport(height: number, sectionsAtStart = Infinity) {
  const view = createStore({
    offset: 0,
    windowBottom: height,
    limit: RENDER_AHEAD * height,
    screenReaderOn: false,
    allowedSections: sectionsAtStart,
  })
  const update = (changes: Partial<ReturnType<typeof view.get>>) => view.set({ ...view.get(), ...changes })

  return {
    subscribe: view.subscribe,
    /** How far the page is scrolled. */
    offset: () => view.get().offset,
    /**
     * True when the section at position `index` should be rendered. `top` is its distance from the top of the
     * content, and missing before the first layout.
     */
    near: (top: number | null | undefined, index = 0): boolean => {
      const { limit, screenReaderOn, allowedSections } = view.get()
      return screenReaderOn || (index < allowedSections && typeof top === 'number' && top < limit)
    },
    /** True once the viewer has scrolled far enough to see the section. */
    inSight: (top: number | null): boolean => {
      const { offset, windowBottom } = view.get()
      return offset > 0 && top !== null && top < windowBottom
    },
    move(offset: number, windowHeight: number): void {
      const top = Math.max(offset, 0)
      update({ offset, windowBottom: top + windowHeight, limit: top + RENDER_AHEAD * windowHeight })
    },
    /** Allows one more section. Returns how many are allowed now. */
    allowNext(): number {
      update({ allowedSections: view.get().allowedSections + 1 })
      return view.get().allowedSections
    },
    /** Allows all sections. Called when the viewer starts to scroll. */
    allowAll(): void {
      if (view.get().allowedSections < Infinity) update({ allowedSections: Infinity })
    },
    isScreenReaderOn: () => view.get().screenReaderOn,
    /**
     * Sets whether a screen reader is on. It reads the whole page, so all sections are rendered while it is
     * on.
     */
    screenReader(on: boolean): void {
      update({ screenReaderOn: on })
    },
  }
}

export type DeferredViewport = ReturnType<typeof createDeferredViewport>
