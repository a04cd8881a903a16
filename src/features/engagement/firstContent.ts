import { useEffect, useSyncExternalStore } from 'react'
import { loadClient } from '@/client/load/loadClient'
import { REQUESTS_TIMEOUT_MS } from '@/client/load/useRequestsSettled'
import { useVorda } from '@/client/useVorda'
import { createStore } from '@/rules/createStore'

/** When no request has run for this long, the page's content counts as shown. */
const IDLE_MS = 800

const contentShown = createStore(false)

/**
 * False until the first page shows its content or a time limit has passed. Until then, features that belong
 * to no page, such as rewards and notices, load nothing.
 */
export const useFirstContentShown = () =>
  useSyncExternalStore(contentShown.subscribe, contentShown.get, contentShown.get)

/**
 * Makes `useFirstContentShown` return true at once. Call it in a page about a feature that waits for this,
 * such as the reward for the first sign-in. The feature then loads without delay.
 */
export function useMarkFirstContentShown() {
  useEffect(() => {
    if (!contentShown.get()) contentShown.set(true)
  }, [])
}

/**
 * Makes `useFirstContentShown` return true once no request has run for a while. Call it only in a component
 * that mounts together with the pages. Earlier, no requests run yet, so the content would count as shown too
 * soon.
 */
export function useDetectFirstContent() {
  const { ready } = useVorda()
  useEffect(() => {
    if (!ready || contentShown.get()) return
    let idleTimer: ReturnType<typeof setTimeout> | undefined
    // Ends the wait after a time limit, so that a single slow request doesn't delay everything else.
    const limitTimer = setTimeout(() => end(), REQUESTS_TIMEOUT_MS)
    const stop = () => {
      clearTimeout(idleTimer)
      clearTimeout(limitTimer)
      unsubscribe()
    }
    const end = () => {
      stop()
      if (!contentShown.get()) contentShown.set(true)
    }
    const restartTimer = () => {
      clearTimeout(idleTimer)
      if (!loadClient.isFetching()) idleTimer = setTimeout(end, IDLE_MS)
    }
    const unsubscribe = loadClient.getQueryCache().subscribe(restartTimer)
    restartTimer()
    return stop
  }, [ready])
}
