import { createStore } from '@/rules/createStore'

/**
 * The sheets and dialogs that can show toasts, in the order in which they were opened. Maps each id to true
 * while the window is visible.
 */
const windows = new Map<string, boolean>()
const newest = createStore<string | null>(null)

function updateNewest() {
  let newestId: string | null = null
  for (const [id, isVisible] of windows) if (isVisible) newestId = id
  if (newestId !== newest.get()) newest.set(newestId)
}

export const toastWindows = {
  newest: newest.get,
  subscribe: newest.subscribe,
  /** Adds or updates a window. A window that becomes visible again keeps its place in the order. */
  put(id: string, shown: boolean): void {
    windows.set(id, shown)
    updateNewest()
  },
  drop(id: string): void {
    windows.delete(id)
    updateNewest()
  },
}
