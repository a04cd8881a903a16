import { createStore } from '@/rules/createStore'

/**
 * State of a page that consists only of a sheet. `hide` closes the sheet and then runs the given navigation.
 * While another page covers this one, the navigation waits.
 */
export function createSheetNavigation() {
  const shown = createStore(true)
  let focused = true
  let down = true
  let exit: (() => void) | null = null

  function leave() {
    if (!exit || !down || !focused) return
    const go = exit
    exit = null
    go()
  }

  return {
    subscribe: shown.subscribe,
    isShown: shown.get,

    show() {
      if (focused) shown.set(true)
    },

    hide(next: () => void) {
      exit = next
      shown.set(false)
      leave()
    },

    /** Shows the sheet again and cancels the navigation that was waiting. */
    reset() {
      exit = null
      if (focused) shown.set(true)
    },

    /** Call this when the sheet opens. */
    markOpen() {
      down = false
    },
    /** Call this when the sheet has closed. */
    hidden() {
      down = true
      leave()
    },

    /** Call when the page gets the focus. Returns the function to call when the page loses the focus. */
    focus() {
      focused = true
      if (exit) leave()
      else shown.set(true)
      return () => {
        focused = false
        shown.set(false)
      }
    },
  }
}

export type SheetNavigation = ReturnType<typeof createSheetNavigation>
