import { useEffect, useSyncExternalStore } from 'react'
import { loadClient } from '@/client/load/loadClient'
import { READS_TIMEOUT_MS } from '@/client/load/useReadsSettled'
import { useVorda } from '@/client/useVorda'
import { createStore } from '@/rules/createStore'

/** When no request has run for this long, the loaded data is on screen. */
const IDLE_MS = 800

const shown = createStore(false)

/**
 * False until the first page shows its content or a time limit has passed. Features that belong to no page,
 * such as rewards and notices, load and show nothing before.
 */
export const useFirstContentShown = () => useSyncExternalStore(shown.subscribe, shown.get, shown.get)

/** Call in a page whose own content waits for `useFirstContentShown`, so that it loads without delay. */
export function useMarkFirstContent() {
  useEffect(() => {
    if (!shown.get()) shown.set(true)
  }, [])
}

/**
 * Detects the first content by waiting until no request runs. Call only where the pages are rendered: before,
 * no page has sent a request, so the content would seem to be loaded.
 */
export function useDetectFirstContent() {
  const { ready } = useVorda()
  useEffect(() => {
    if (!ready || shown.get()) return
    let timer: ReturnType<typeof setTimeout> | undefined
    /** A single slow request must not delay everything else. */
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
      if (!loadClient.isFetching()) timer = setTimeout(end, IDLE_MS)
    }
    const unsubscribe = loadClient.getQueryCache().subscribe(look)
    look()
    return stop
  }, [ready])
}
