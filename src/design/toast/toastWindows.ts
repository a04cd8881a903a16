import { createStore } from '@/rules/createStore'

/** Every window that can show toasts, in the order of opening, and whether it is in sight. */
const windows = new Map<string, boolean>()
const newest = createStore<string | null>(null)

function settle() {
  let last: string | null = null
  for (const [id, shown] of windows) if (shown) last = id
  if (last !== newest.get()) newest.set(last)
}

export const toastWindows = {
  newest: newest.get,
  subscribe: newest.subscribe,
  /** One that comes back keeps its place in the order. */
  put(id: string, shown: boolean): void {
    windows.set(id, shown)
    settle()
  },
  drop(id: string): void {
    windows.delete(id)
    settle()
  },
}
