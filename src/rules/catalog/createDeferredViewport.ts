/** How far ahead of the top edge of the window sections are drawn, in window heights. */
const REACH = 1.5

/** Tells the sections of a long page when they come near the window. */
export function createDeferredViewport(height: number) {
  const listeners = new Set<() => void>()
  let limit = REACH * height
  let readAloud = false

  const tell = () => [...listeners].forEach(listener => listener())

  return {
    subscribe(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    /** The top edge of a section counts from the top of the content; before the first layout it has none. */
    near: (top: number | null | undefined): boolean => readAloud || (typeof top === 'number' && top < limit),
    move(offset: number, windowHeight: number): void {
      limit = Math.max(offset, 0) + REACH * windowHeight
      tell()
    },
    /** A screen reader walks through the whole page, so every section has to be there. */
    screenReader(on: boolean): void {
      readAloud = on
      tell()
    },
  }
}

export type DeferredViewport = ReturnType<typeof createDeferredViewport>
