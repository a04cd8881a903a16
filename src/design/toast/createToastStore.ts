import { createStore } from '@/rules/createStore'
import { normalizedPathname } from '@/rules/shell/safeInternalPath'

export interface ToastRequest {
  message: string
  /** Message after Undo is pressed, by default the same as `message`. */
  undone?: string
  /** Message when the undo fails, by default that of the error. */
  failed?: string
  /** Reverts the change. Rejects when that fails. */
  undo?: () => Promise<unknown>
  action?: { label: string; run: () => void }
  /** Path of the page that shows the toast, by default the current one. */
  destination?: string
  /** True for a message about the end of the session, which shows after the viewer was signed out. */
  outlivesSession?: true
}

export interface Toast extends Required<Pick<ToastRequest, 'message' | 'undone'>> {
  id: number
  /** Path of the only page that shows the toast. */
  scope: string
  failed: string | null
  undo: ToastRequest['undo'] | null
  action: ToastRequest['action'] | null
  stage: 'open' | 'undoing' | 'undone'
  leaving: boolean
}

/**
 * Stores the current toast; there is never more than one. It is stored outside React, so that a second tap on
 * its button already sees the effect of the first.
 */
export function createToastStore(announce: (text: string) => void) {
  const { get, set, subscribe } = createStore<Toast | null>(null)
  let path = '/'
  let lastId = 0
  let lastAppearedId = 0

  const isOpen = (id: number) => get()?.id === id && !get()?.leaving
  const getForPage = () => (get()?.scope === path ? get() : null)

  return {
    get,
    subscribe,
    /** Returns the toast if it belongs to the current page, and otherwise null. */
    getForPage,
    /**
     * True when the toast's opening animation has already run. If the toast then moves to another window,
     * such as a sheet, it appears there without the animation.
     */
    hasAppeared: (id: number) => lastAppearedId === id,
    markAppeared: (id: number) => void (lastAppearedId = id),

    show(request: string | ToastRequest): void {
      const options: ToastRequest = typeof request === 'string' ? { message: request } : request
      const { message, undone = message, failed = null, undo = null, action = null, destination } = options
      const scope = (destination && normalizedPathname(destination)) || path
      const stage = 'open'
      set({ id: ++lastId, scope, message, undone, failed, undo, action, stage, leaving: false })
      announce(message)
    },

    /** Sets the current page. A toast of another page is removed. */
    setPath(next: string): void {
      if (next === path) return
      path = next
      set(getForPage())
    },

    /** Fades a toast out, or removes it at once if its page is not open. */
    close(id: number): void {
      const toast = getForPage()
      if (isOpen(id)) set(toast && { ...toast, leaving: true })
    },

    /** Removes a toast that has faded out, unless Undo was pressed meanwhile. */
    remove(id: number): void {
      if (get()?.id === id && get()?.leaving) set(null)
    },

    /** Removes the toast and runs its action. */
    runAction(): void {
      const action = get()?.action
      if (!action) return
      set(null)
      action.run()
    },

    /**
     * Runs the undo. Shows the message `undone` at once. If the undo fails, shows the error, even when the
     * toast has closed meanwhile.
     */
    async undo(describe: (error: unknown) => string): Promise<void> {
      const toast = get()
      if (!toast?.undo) return
      const undoneToast = { ...toast, message: toast.undone, undo: null, action: null, leaving: false }
      set({ ...undoneToast, stage: 'undoing' })
      announce(toast.undone)
      try {
        await toast.undo()
      } catch (error) {
        const message = toast.failed ?? describe(error)
        // Still has its `undo`, so that the viewer can try again.
        const failedToast: Toast = { ...toast, message, action: null, leaving: false }
        set(isOpen(toast.id) ? failedToast : { ...failedToast, id: ++lastId, scope: path })
        announce(message)
        return
      }
      if (isOpen(toast.id)) set({ ...undoneToast, stage: 'undone' })
    },
  }
}

export type ToastStore = ReturnType<typeof createToastStore>
