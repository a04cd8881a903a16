/**
 * A sheet that is all there is of its page: where the viewer goes from it waits until it has slid out, and
 * until the page is in front again when something else covers it by then.
 */
export function createSheetExit() {
  const listeners = new Set<() => void>()
  let shown = true
  let focused = true
  let down = true
  let exit: (() => void) | null = null

  function show(next: boolean) {
    shown = next
    for (const listener of listeners) listener()
  }

  function leave() {
    if (!exit || !down || !focused) return
    const go = exit
    exit = null
    go()
  }

  return {
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    isShown: () => shown,

    show() {
      if (focused) show(true)
    },

    hide(next: () => void) {
      exit = next
      show(false)
      leave()
    },

    /** Begins anew: whatever was to come is void. */
    reset() {
      exit = null
      if (focused) show(true)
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
      else show(true)
      return () => {
        focused = false
        show(false)
      }
    },
  }
}

export type SheetExit = ReturnType<typeof createSheetExit>
