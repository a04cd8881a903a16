export type DeeplinkMode = 'replace' | 'push'

interface DispatcherOptions {
  /** Returns false when it opened nothing. */
  navigate: (path: string, mode: DeeplinkMode) => boolean | void
  now?: () => number
  windowMs?: number
}

/** Opens a link once, although both the system and the measurement SDK may deliver it. */
export function createMmpDeeplinkDispatcher({
  navigate,
  now = Date.now,
  windowMs = 2000,
}: DispatcherOptions) {
  const openedPaths = new Map<string, number>()
  return (path: string, mode: DeeplinkMode): void => {
    const time = now()
    for (const [openedPath, openedAt] of openedPaths) {
      // Without `Math.abs`, a link could stay blocked for a long time after the phone's clock was set back.
      if (Math.abs(time - openedAt) >= windowMs) openedPaths.delete(openedPath)
    }
    if (!openedPaths.has(path) && navigate(path, mode) !== false) openedPaths.set(path, time)
  }
}
