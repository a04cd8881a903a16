/** Calls `run` once after `delayMs`. Returns a function that cancels the call. */
export type Schedule = (run: () => void, delayMs: number) => () => void

export const runLater: Schedule = (run, delayMs) => {
  const timer = setTimeout(run, delayMs)
  return () => clearTimeout(timer)
}

export const delay = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))
