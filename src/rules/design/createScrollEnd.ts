/** All in points. */
type ScrollMetrics = Readonly<{ offset: number; viewport: number; content: number }>

export const SCROLL_END_DISTANCE = 600

/** Nothing is near before the first layout. */
export const nearScrollEnd = (
  { offset, viewport, content }: ScrollMetrics,
  distance = SCROLL_END_DISTANCE,
): boolean => viewport > 0 && content > 0 && content - (offset + viewport) <= distance

/**
 * Tells the lists of a page whenever its reader is near the end. It tells them at every move there:
 * a list that is already loading leaves for that time. `afterLayout` calls back once what has just been drawn has been
 * measured, and gives a way to call it off.
 */
export function createScrollEnd(afterLayout: (measured: () => void) => () => void) {
  const listeners = new Set<() => void>()
  let metrics: ScrollMetrics = { offset: 0, viewport: 0, content: 0 }

  const check = () => {
    if (nearScrollEnd(metrics)) [...listeners].forEach(listener => listener())
  }

  return {
    /** A list that joins a short page is told once without a scroll. */
    subscribe(callback: () => void): () => void {
      const listener = () => callback()
      listeners.add(listener)
      const callOff = afterLayout(check)
      return () => {
        callOff()
        listeners.delete(listener)
      }
    },
    update(changes: Partial<ScrollMetrics>): void {
      metrics = { ...metrics, ...changes }
      check()
    },
  }
}
