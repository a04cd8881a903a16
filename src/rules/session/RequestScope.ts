import { errorCodeOf } from '@/copy/errorKind'

/** Tells whether an answer still belongs to the person who asked: the generation moves when the viewer changes. */
export class RequestScope {
  generation = 0
  current: string | null = null
  /** Somebody has signed out, with all that they were writing, and it is not known yet who is there now. */
  hasLeft = false
  private waiting: (() => void)[] = []

  /** Settles as soon as the app has asked who is there. */
  known(): Promise<void> {
    return new Promise(resolve => this.waiting.push(resolve))
  }

  switchViewer(id: string | null) {
    for (const tell of this.waiting.splice(0)) tell()
    this.hasLeft = false
    if (id === this.current) return
    this.current = id
    this.generation += 1
  }

  /** Forgets the viewer; even the same one signs in as somebody new. */
  invalidate() {
    this.current = null
    this.hasLeft = true
    this.generation += 1
  }

  /** Whether somebody is signed in no more, or somebody else is. */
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

/** The service knows of a session change that the app has not yet learned of. */
export const sessionRecoveryNeeded = (error: unknown, scope: RequestScope, generation: number) =>
  errorCodeOf(error) === 'SESSION_CHANGED' && scope.accepts(generation)
