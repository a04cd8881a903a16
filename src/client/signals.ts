/** What one part of the app tells others that it knows nothing of. */
function createSignal() {
  const listeners = new Set<() => void>()
  return {
    /** The answer ends it. */
    on(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    report: () => listeners.forEach(listener => listener()),
  }
}

/** Tells when the session turns out to be another one than the app knows. */
export const { on: onSessionChange, report: reportSessionChange } = createSignal()

/** Tells when the service has answered a call. */
export const { on: onServiceAnswer, report: reportServiceAnswer } = createSignal()
