import { createStore } from '@/rules/createStore'

/**
 * A sheet that is all there is of its page: where the viewer goes from it waits until it has slid out, and
 * until the page is in front again when something else covers it by then.
 */
export function createSheetExit() {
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

    /** Begins anew: whatever was to come is void. */
    reset() {
      exit = null
      if (focused) shown.set(true)
    },

    /** The sheet itself reports its coming and going. */
    up() {
      down = false
    },
    hidden() {
      down = true
      leave()
    },

    /** For the page's focus; the answer is for its end. */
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

export type SheetExit = ReturnType<typeof createSheetExit>
