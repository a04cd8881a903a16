import { createStore } from '@/rules/createStore'
import { pagePath } from '@/rules/shell/safeInternalPath'

export interface ToastRequest {
  message: string
  /** Shown once Undo is pressed; the message stays without it. */
  undone?: string
  /** Shown when the undo fails, in place of the reason. */
  failed?: string
  /** Takes back what was done, and throws when it cannot. */
  undo?: () => Promise<unknown>
  action?: { label: string; run: () => void }
  /** The page that the toast is left for, when that is not the current one. */
  destination?: string
  /** It tells of the end of a session, which its viewer hears as a guest. */
  outlivesSession?: true
}

export interface Toast extends Required<Pick<ToastRequest, 'message' | 'undone'>> {
  id: number
  /** The one path it shows on. */
  scope: string
  failed: string | null
  undo: ToastRequest['undo'] | null
  action: ToastRequest['action'] | null
  stage: 'open' | 'undoing' | 'undone'
  leaving: boolean
}

/** Holds the one toast of the app. It keeps time with presses, which may come twice before anything is drawn. */
export function createToasts(announce: (text: string) => void) {
  const { get, set, subscribe } = createStore<Toast | null>(null)
  let path = '/'
  let count = 0
  let dropped = 0

  const stays = (id: number) => get()?.id === id && !get()?.leaving
  const onPage = () => (get()?.scope === path ? get() : null)

  return {
    get,
    subscribe,
    /** What the open page shows of it. */
    onPage,
    /** A toast that goes on in another window does not drop in anew. */
    hasDropped: (id: number) => dropped === id,
    drop: (id: number) => void (dropped = id),

    show(request: string | ToastRequest): void {
      const asked: ToastRequest = typeof request === 'string' ? { message: request } : request
      const { message, undone = message, failed = null, undo = null, action = null, destination } = asked
      const scope = (destination && pagePath(destination)) || path
      const stage = 'open'
      set({ id: ++count, scope, message, undone, failed, undo, action, stage, leaving: false })
      announce(message)
    },

    /** A toast neither follows to another page nor waits for the way back. */
    arrive(next: string): void {
      if (next === path) return
      path = next
      set(onPage())
    },

    /** Lets a toast fade out; one that nobody sees is gone at once. */
    close(id: number): void {
      const toast = onPage()
      if (stays(id)) set(toast && { ...toast, leaving: true })
    },

    /** Undo may have held it at the last moment. */
    remove(id: number): void {
      if (get()?.id === id && get()?.leaving) set(null)
    },

    act(): void {
      const action = get()?.action
      if (!action) return
      set(null)
      action.run()
    },

    /** Says that it is undone while the undo still runs. A failure is shown even if the toast is gone by then. */
    async undo(reason: (error: unknown) => string): Promise<void> {
      const toast = get()
      if (!toast?.undo) return
      const undone = { ...toast, message: toast.undone, undo: null, action: null, leaving: false }
      set({ ...undone, stage: 'undoing' })
      announce(toast.undone)
      try {
        await toast.undo()
      } catch (error) {
        const message = toast.failed ?? reason(error)
        const again: Toast = { ...toast, message, action: null, leaving: false }
        set(stays(toast.id) ? again : { ...again, id: ++count, scope: path })
        announce(message)
        return
      }
      if (stays(toast.id)) set({ ...undone, stage: 'undone' })
    },
  }
}

export type Toasts = ReturnType<typeof createToasts>
