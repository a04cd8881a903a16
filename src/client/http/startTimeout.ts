export const CALL_TIMEOUT_MS = 30_000

/** How long the upload of a form with a file may take. This is enough for 25 MB on a slow connection. */
export const UPLOAD_TIMEOUT_MS = 300_000

/** Aborts a call when its time is up or its caller aborts, whichever comes first. */
export function startTimeout(timeoutMs: number, callerSignal?: AbortSignal) {
  const controller = new AbortController()
  const whenAborted = new Promise<never>((_, reject) => {
    controller.signal.addEventListener('abort', () => reject(new Error('The call has ended.')))
  })
  // Prevents an unhandled rejection while nothing waits for `whenAborted`.
  whenAborted.catch(() => {})

  let timedOut = false
  let timer: ReturnType<typeof setTimeout>
  const cancel = () => controller.abort()
  const restart = () => {
    clearTimeout(timer)
    timer = setTimeout(() => {
      timedOut = true
      cancel()
    }, timeoutMs)
  }

  restart()
  if (callerSignal?.aborted) cancel()
  else callerSignal?.addEventListener('abort', cancel, { once: true })

  return {
    signal: controller.signal,
    timedOut: () => timedOut,
    /** Called when an upload makes progress, so that the full time limit applies again. */
    restart,
    /** Settles like `promise`, or rejects as soon as the call is aborted. */
    within: <Result>(promise: Promise<Result>) => Promise.race([promise, whenAborted]),
    clear() {
      clearTimeout(timer)
      callerSignal?.removeEventListener('abort', cancel)
    },
  }
}
