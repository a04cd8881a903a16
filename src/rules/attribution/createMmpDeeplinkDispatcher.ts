export type DeeplinkMode = 'replace' | 'push'

interface DispatcherOptions {
  /** False when nothing was opened. */
  navigate: (path: string, mode: DeeplinkMode) => boolean | void
  now?: () => number
  windowMs?: number
}

/** One link can arrive along two roads, from the system and from the measurement SDK; it opens once. */
export function createMmpDeeplinkDispatcher({
  navigate,
  now = Date.now,
  windowMs = 2000,
}: DispatcherOptions) {
  const opened = new Map<string, number>()
  return (path: string, mode: DeeplinkMode): void => {
    const time = now()
    for (const [earlier, openedAt] of opened) {
      /** A clock that was set back must not keep a link shut. */
      if (Math.abs(time - openedAt) >= windowMs) opened.delete(earlier)
    }
    if (!opened.has(path) && navigate(path, mode) !== false) opened.set(path, time)
  }
}
