import type { CastSession, CastSessionManager } from './castReceiver'

/** How long to wait for the current session before assuming that there is none. */
export const SESSION_READ_MS = 1500

export type CastSessionState<Session = CastSession> = Readonly<{
  session: Session | null
  /** False until it is known whether there is a session. The phone does not play before that. */
  known: boolean
}>

/** Reports the current session to `update`. Returns the function that stops the reports. */
export function trackCastSession<Session extends Readonly<{ id: string }>>(
  manager: CastSessionManager<Session>,
  update: (state: CastSessionState<Session>) => void,
): () => void {
  let state: CastSessionState<Session> = { session: null, known: false }
  let stopped = false
  let hasEvent = false

  function updateSession(session: Session | null) {
    if (stopped) return
    // The casting package may pass a new object for the same session. The old object is kept, otherwise
    // everything that depends on it would restart.
    const isSame = session !== null && session.id === state.session?.id
    state = { session: isSame ? state.session : session, known: true }
    update(state)
  }

  function onEvent(session: Session | null) {
    hasEvent = true
    updateSession(session)
  }

  const subscriptions = [
    manager.onSessionStarted(onEvent),
    manager.onSessionResumed(onEvent),
    manager.onSessionEnded(() => onEvent(null)),
  ]
  // If reading the session takes too long, the app assumes that there is none.
  const sessionTimeout = setTimeout(() => {
    if (!state.known) updateSession(null)
  }, SESSION_READ_MS)

  async function readCurrent() {
    const session = await manager.getCurrentCastSession().catch(() => null) // a failed read counts as no session
    if (!hasEvent) updateSession(session)
  }
  void readCurrent()

  return () => {
    stopped = true
    clearTimeout(sessionTimeout)
    for (const subscription of subscriptions) subscription.remove()
  }
}
