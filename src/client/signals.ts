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

/** Tells of a write whose answer was lost, and with it perhaps what tells whether it was done. */
export const { on: onDoubt, report: reportDoubt } = createSignal()

/** Tells when what was lost can be asked for again: the service has answered after a silence, or somebody is back. */
export const { on: onServiceReturn, report: reportServiceReturn } = createSignal()
