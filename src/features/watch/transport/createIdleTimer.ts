/** Runs an action when `restart` has not been called for `ms`. */
export function createIdleTimer(ms: number) {
  let action: (() => void) | null = null
  let timer: ReturnType<typeof setTimeout> | undefined

  function restart() {
    clearTimeout(timer)
    if (action) timer = setTimeout(action, ms)
  }

  return {
    restart,
    /** Sets the action and starts the wait. Returns the function that cancels it. */
    wait(next: () => void) {
      action = next
      restart()
      return () => {
        action = null
        clearTimeout(timer)
      }
    },
  }
}
