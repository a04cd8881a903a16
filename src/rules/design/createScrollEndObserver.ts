/** A scroll view's offset and heights, in points. */
type ScrollMetrics = Readonly<{ offset: number; viewport: number; content: number }>

export const SCROLL_END_DISTANCE = 600

/** Returns whether at most `distance` points are left to scroll. False before the first layout. */
export const nearScrollEnd = (
  { offset, viewport, content }: ScrollMetrics,
  distance = SCROLL_END_DISTANCE,
): boolean => viewport > 0 && content > 0 && content - (offset + viewport) <= distance

/**
 * Calls the subscribed callbacks whenever the page scrolls near its end, so that lists can load more rows. A
 * list should unsubscribe while it loads.
 *
 * `afterLayout` calls `measured` after the next layout, and returns a function that cancels the call.
 */
export function createScrollEndObserver(afterLayout: (measured: () => void) => () => void) {
  const listeners = new Set<() => void>()
  let metrics: ScrollMetrics = { offset: 0, viewport: 0, content: 0 }

  const check = () => {
    // Loops over a copy, or the loop would also call listeners that subscribe while it runs.
    if (nearScrollEnd(metrics)) [...listeners].forEach(listener => listener())
  }

  return {
    /**
     * Also checks after the next layout whether the end is near, because a short page never scrolls. If it
     * is, all subscribed callbacks are called, not only the new one.
     */
    subscribe(callback: () => void): () => void {
      /** A new function, because a Set would contain the same callback only once. */
      const listener = () => callback()
      listeners.add(listener)
      const cancelCheck = afterLayout(check)
      return () => {
        cancelCheck()
        listeners.delete(listener)
      }
    },
    update(changes: Partial<ScrollMetrics>): void {
      metrics = { ...metrics, ...changes }
      check()
    },
  }
}
