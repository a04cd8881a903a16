import { useEffect, useEffectEvent, useRef } from 'react'

/** After this time the video addresses of a short may have expired. */
const EXPIRES_AFTER_MS = 3_600_000

interface ExpiryOptions {
  items: readonly Readonly<{ id: string }>[]
  /** Index of the page on screen. */
  page: number
  /** True while the feed is visible and no comments are open. */
  watching: boolean
  /** True when the video on screen has failed. */
  failed: boolean
  /** Called with the id of the short on screen. */
  restart: (clipId: string) => void
}

/**
 * Restarts the feed if the address of the video on screen may have expired. Checks this when the viewer
 * returns to the video (`watching`) and when it fails.
 */
export function useRestartWhenExpired({ items, page, watching, failed, restart }: ExpiryOptions) {
  const loadedAt = useRef<Record<string, number>>({})
  useEffect(() => {
    const loadTimes = items.map(({ id }) => [id, Date.now()])
    // Shorts that were loaded before keep their earlier time.
    loadedAt.current = { ...Object.fromEntries(loadTimes), ...loadedAt.current }
  }, [items])

  // The argument is unused, but the effect below has to run when it changes.
  const restartIfExpired = useEffectEvent((_failedPage: number | null) => {
    const clip = items[page]
    if (!clip) return
    // Not negative, so that the feed also restarts when the phone's clock was set back by hours.
    const ageMs = Math.abs(Date.now() - (loadedAt.current[clip.id] ?? 0))
    if (ageMs >= EXPIRES_AFTER_MS) restart(clip.id)
  })
  const failedPage = failed ? page : null
  useEffect(() => {
    if (watching) restartIfExpired(failedPage)
  }, [watching, failedPage])
}
