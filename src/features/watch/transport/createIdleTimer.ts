/** Runs an action after a while in which nothing has stirred. */
export function createIdleTimer(ms: number) {
  let action: (() => void) | null = null
  let timer: ReturnType<typeof setTimeout> | undefined

  function stir() {
    clearTimeout(timer)
    if (action) timer = setTimeout(action, ms)
  }

  return {
    stir,
    /** The answer ends the wait. */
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
