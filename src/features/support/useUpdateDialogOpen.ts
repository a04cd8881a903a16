import { useEffect, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

/** Number of open dialogs about a newer version of the app. */
const open = createStore(0)

/** True while a dialog about a newer version is open. Nothing else may open above it or play behind it. */
export const useUpdateDialogOpen = () => useSyncExternalStore(open.subscribe, open.get, open.get) > 0

export function useMarkUpdateDialogOpen(visible: boolean) {
  useEffect(() => {
    if (!visible) return
    open.set(open.get() + 1)
    return () => open.set(open.get() - 1)
  }, [visible])
}
