/**
 * Creates an event that one part of the app reports and another listens to, without either importing the
 * other.
 */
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

/** Reported when the session may have changed at the service. The app then loads the session again. */
export const { on: onSessionChange, report: reportSessionChange } = createSignal()

/**
 * Reported when the service has responded to a call. The app then loads the viewer and the settings if they
 * are missing.
 */
export const { on: onServiceAnswer, report: reportServiceAnswer } = createSignal()
