export const CALL_TIMEOUT_MS = 30_000

/** How long the upload of a form with a file may take. This is enough for 25 MB on a slow connection. */
export const UPLOAD_TIMEOUT_MS = 300_000

/** Aborts a call when its time is up or its caller aborts, whichever comes first. */
export function startTimeout(timeoutMs: number, caller?: AbortSignal) {
  const source = new AbortController()
  const ended = new Promise<never>((_, reject) => {
    source.signal.addEventListener('abort', () => reject(new Error('The call has ended.')))
  })
  /** Prevents an unhandled rejection while nothing waits for `ended`. */
  ended.catch(() => {})

  let timedOut = false
  let timer: ReturnType<typeof setTimeout>
  const cancel = () => source.abort()
  const restart = () => {
    clearTimeout(timer)
    timer = setTimeout(() => {
      timedOut = true
      cancel()
    }, timeoutMs)
  }

  restart()
  if (caller?.aborted) cancel()
  else caller?.addEventListener('abort', cancel, { once: true })

  return {
    signal: source.signal,
    timedOut: () => timedOut,
    /** Called when an upload makes progress, so that the full time limit applies again. */
    restart,
    /** Settles like `wait`, or rejects as soon as the call is aborted. */
    within: <Result>(wait: Promise<Result>) => Promise.race([wait, ended]),
    clear() {
      clearTimeout(timer)
      caller?.removeEventListener('abort', cancel)
    },
  }
}
