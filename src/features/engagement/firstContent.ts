import { useEffect, useSyncExternalStore } from 'react'
import { loadClient } from '@/client/load/loadClient'
import { READS_TIMEOUT_MS } from '@/client/load/useReadsSettled'
import { useVorda } from '@/client/useVorda'
import { createStore } from '@/rules/createStore'

/** Once nothing has been read for so long, what was read is on screen. */
const QUIET_MS = 800

const shown = createStore(false)

/**
 * False until the page that the app was opened on shows its first content, or has been waited for long enough. What
 * belongs to no page, such as rewards and notices, reads, loads and shows nothing before.
 */
export const useFirstContentShown = () => useSyncExternalStore(shown.subscribe, shown.get, shown.get)

/** For a page whose own content is what otherwise waits for the first one. */
export function useMarkFirstContent() {
  useEffect(() => {
    if (!shown.get()) shown.set(true)
  }, [])
}

/** Watches for the first content. What draws the pages does: before they stand, being quiet means nothing. */
export function useFirstContentWatch() {
  const { ready } = useVorda()
  useEffect(() => {
    if (!ready || shown.get()) return
    let timer: ReturnType<typeof setTimeout> | undefined
    /** One slow read must not hold everything back. */
    const latest = setTimeout(() => end(), READS_TIMEOUT_MS)
    const stop = () => {
      clearTimeout(timer)
      clearTimeout(latest)
      unsubscribe()
    }
    const end = () => {
      stop()
      if (!shown.get()) shown.set(true)
    }
    const look = () => {
      clearTimeout(timer)
      if (!loadClient.isFetching()) timer = setTimeout(end, QUIET_MS)
    }
    const unsubscribe = loadClient.getQueryCache().subscribe(look)
    look()
    return stop
  }, [ready])
}
