import { errorCodeOf } from '@/copy/errorKind'

/**
 * Detects responses to requests of a former viewer. A request remembers the `generation` in which it was
 * sent. Its response is valid only while `generation` is still the same.
 */
export class RequestScope {
  generation = 0
  current: string | null = null
  /** True from a sign-out until the app has read who is signed in now. */
  hasLeft = false
  private waitingForViewer: (() => void)[] = []

  /** Resolves at the next `switchViewer`, when the app has read who is signed in. */
  known(): Promise<void> {
    return new Promise(resolve => this.waitingForViewer.push(resolve))
  }

  switchViewer(id: string | null) {
    for (const tell of this.waitingForViewer.splice(0)) tell()
    this.hasLeft = false
    if (id === this.current) return
    this.current = id
    this.generation += 1
  }

  /**
   * Call when the viewer signs out. Responses to earlier requests stay invalid even if the same viewer signs
   * in again.
   */
  invalidate() {
    this.current = null
    this.hasLeft = true
    this.generation += 1
  }

  /** True when this viewer has signed out or another one has signed in. */
  isOver(viewerId: string | undefined) {
    return viewerId !== undefined && viewerId !== this.current
  }

  capture() {
    return this.generation
  }

  accepts(generation: number) {
    return generation === this.generation
  }
}

/** True when the service reports a session change that the app has not noticed yet. */
export const sessionRecoveryNeeded = (error: unknown, scope: RequestScope, generation: number) =>
  errorCodeOf(error) === 'SESSION_CHANGED' && scope.accepts(generation)
