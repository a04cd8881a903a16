import { useEffect, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

/** Number of open dialogs about a newer version of the app. */
const openCount = createStore(0)

/** True while a dialog about a newer version is open. Nothing else may open above it or play behind it. */
export const useUpdateDialogOpen = () =>
  useSyncExternalStore(openCount.subscribe, openCount.get, openCount.get) > 0

export function useMarkUpdateDialogOpen(visible: boolean) {
  useEffect(() => {
    if (!visible) return
    openCount.set(openCount.get() + 1)
    return () => openCount.set(openCount.get() - 1)
  }, [visible])
}
