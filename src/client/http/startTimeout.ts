/** How long a call to the service may take. */
export const CALL_TIMEOUT_MS = 30_000

/** How long a form with a file may take: 25 MB on a slow line. */
export const UPLOAD_TIMEOUT_MS = 300_000

/** Ends a call when its time is up or when its caller gives up, whichever comes first. */
export function startTimeout(timeoutMs: number, caller?: AbortSignal) {
  const source = new AbortController()
  const ended = new Promise<never>((_, reject) => {
    source.signal.addEventListener('abort', () => reject(new Error('The call has ended.')))
  })
  /** A call that waits for nothing at that moment is told by its signal. */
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
    /** Grants the full time once more. */
    restart,
    /** Waits no longer than the call lasts. */
    within: <Result>(wait: Promise<Result>) => Promise.race([wait, ended]),
    clear() {
      clearTimeout(timer)
      caller?.removeEventListener('abort', cancel)
    },
  }
}
