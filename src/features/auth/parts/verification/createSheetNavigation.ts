import { createStore } from '@/rules/createStore'

/**
 * State of a page that consists only of a sheet. Navigation away from it waits until the sheet has closed
 * and, if another page is on top, until the viewer returns.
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

    /** Call `markOpen` when the sheet opens and `hidden` when it has closed. */
    markOpen() {
      down = false
    },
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
