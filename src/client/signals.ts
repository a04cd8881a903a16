/** Creates an event for parts of the app that must not import each other. */
function createSignal() {
  const listeners = new Set<() => void>()
  return {
    /** Returns the function that unsubscribes. */
    on(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    report: () => listeners.forEach(listener => listener()),
  }
}

/** Reported when a call shows that the session is not the one that the app knows. */
export const { on: onSessionChange, report: reportSessionChange } = createSignal()

/** Reported when the service has responded to a call. */
export const { on: onServiceAnswer, report: reportServiceAnswer } = createSignal()
