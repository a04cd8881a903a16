const listeners = new Set<() => void>()

/** Tells when the session turns out to be another one than the app knows; the answer ends it. */
export function onSessionChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const reportSessionChange = () => listeners.forEach(listener => listener())
