import { useEffect, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

/** How many dialogs about a newer app are open. */
const open = createStore(0)

/** Whether one is, so that nothing else comes up meanwhile and lies over it, and nothing plays behind it. */
export const useUpdateDialogOpen = () => useSyncExternalStore(open.subscribe, open.get, open.get) > 0

export function useMarkUpdateDialogOpen(visible: boolean) {
  useEffect(() => {
    if (!visible) return
    open.set(open.get() + 1)
    return () => open.set(open.get() - 1)
  }, [visible])
}
