import type { CastSession, CastSessionManager } from './castReceiver'

/** A sender that does not answer for so long counts as having no session. */
export const SESSION_READ_MS = 1500

export type CastSessionState<Session = CastSession> = Readonly<{
  session: Session | null
  /** Whether it is settled that there is a session or none; until then the phone waits before it plays. */
  known: boolean
}>

/** Tells of the current session until the answer is called. */
export function trackCastSession<Session extends Readonly<{ id: string }>>(
  manager: CastSessionManager<Session>,
  update: (state: CastSessionState<Session>) => void,
): () => void {
  let state: CastSessionState<Session> = { session: null, known: false }
  let stopped = false
  let eventCame = false

  function take(session: Session | null) {
    if (stopped) return
    /** The sender makes a new object for the same session, and everything built on it would start anew. */
    const isSame = session !== null && session.id === state.session?.id
    state = { session: isSame ? state.session : session, known: true }
    update(state)
  }

  function onEvent(session: Session | null) {
    eventCame = true
    take(session)
  }

  const subscriptions = [
    manager.onSessionStarted(onEvent),
    manager.onSessionResumed(onEvent),
    manager.onSessionEnded(() => onEvent(null)),
  ]
  const patience = setTimeout(() => {
    if (!state.known) take(null)
  }, SESSION_READ_MS)

  async function readCurrent() {
    const session = await manager.getCurrentCastSession().catch(() => null) // a failed read counts as none
    if (!eventCame) take(session)
  }
  void readCurrent()

  return () => {
    stopped = true
    clearTimeout(patience)
    for (const subscription of subscriptions) subscription.remove()
  }
}
