import { createStore } from '@/rules/createStore'

/**
 * State of a page that consists only of a sheet. `hide` closes the sheet and then runs the given navigation.
 * While another page covers this one, the navigation waits.
 */
export function createSheetNavigation() {
  const visibility = createStore(true)
  let focused = true
  // True at first, because `hide` needn't wait for the closing of a sheet that hasn't opened yet.
  let isClosed = true
  let pendingExit: (() => void) | null = null

  function leaveWhenReady() {
    if (!pendingExit || !isClosed || !focused) return
    const go = pendingExit
    pendingExit = null
    go()
  }

  return {
    subscribe: visibility.subscribe,
    isShown: visibility.get,

    /** Shows the sheet. While another page covers this one, that is left to `focus`. */
    show() {
      if (focused) visibility.set(true)
    },

    hide(next: () => void) {
      pendingExit = next
      visibility.set(false)
      leaveWhenReady()
    },

    /** Shows the sheet again and cancels the navigation that was waiting. */
    reset() {
      pendingExit = null
      if (focused) visibility.set(true)
    },

    /** Call this when the sheet opens. */
    markOpen() {
      isClosed = false
    },
    /** Call this when the sheet has closed. */
    hidden() {
      isClosed = true
      leaveWhenReady()
    },

    /** Call when the page gets the focus. Returns the function to call when the page loses the focus. */
    focus() {
      focused = true
      if (pendingExit) leaveWhenReady()
      else visibility.set(true)
      return () => {
        focused = false
        visibility.set(false)
      }
    },
  }
}

export type SheetNavigation = ReturnType<typeof createSheetNavigation>
