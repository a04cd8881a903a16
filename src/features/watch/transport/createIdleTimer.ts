/** Runs an action when `stir` has not been called for `ms`. */
export function createIdleTimer(ms: number) {
  let action: (() => void) | null = null
  let timer: ReturnType<typeof setTimeout> | undefined

  function stir() {
    clearTimeout(timer)
    if (action) timer = setTimeout(action, ms)
  }

  return {
    stir,
    /** Sets the action and starts the wait. Returns the function that cancels it. */
    wait(next: () => void) {
      action = next
      stir()
      return () => {
        action = null
        clearTimeout(timer)
      }
    },
  }
}
