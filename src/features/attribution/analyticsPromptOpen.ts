import { useEffect, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

const open = createStore(false)

/** Whether the bar about the measurement lies over the foot of the page; other notices there wait for its answer. */
export const useAnalyticsPromptOpen = () => useSyncExternalStore(open.subscribe, open.get, open.get)

export function useAnalyticsPromptWatch(shown: boolean) {
  useEffect(() => {
    open.set(shown)
    return () => open.set(false)
  }, [shown])
}
