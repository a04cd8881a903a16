import { verificationPlaybackTarget, type PlaybackTarget } from './verificationPlaybackTarget'

/** Later the viewer has moved on, and a player that starts by itself would startle them. */
export const VERIFICATION_PLAYBACK_INTENT_TTL_MS = 30_000

export type VerificationPlaybackIntent = Readonly<{
  viewerId: string
  locale: string
  target: PlaybackTarget
  at: number
}>

/** What a screen or player would show, and to whom; a guest has no id. */
type VerificationPlaybackQuery = Readonly<{
  viewerId: string | null
  locale: string
  target: PlaybackTarget
}>

const START_CONDITIONS = ['authorized', 'sourceReady', 'focused', 'foreground'] as const
type StartConditions = Readonly<Partial<Record<(typeof START_CONDITIONS)[number], boolean>>>

type Mark = Readonly<{
  viewerId: string | null | undefined
  locale: string | null | undefined
  /** The path that the verification returns to. */
  next: string
  /** Why the verification was opened. */
  intent?: string | null
  /** Any object of the marking screen's own; each marks once. */
  requestToken: object | null | undefined
}>

/** Keeps the wish to watch across the way to age verification and back. */
export function createVerificationPlaybackIntents(now: () => number = Date.now) {
  const usedTokens = new WeakSet()
  const listeners = new Set<() => void>()
  let pending: VerificationPlaybackIntent | null = null

  function change(next: VerificationPlaybackIntent | null) {
    pending = next
    // A copy, because a listener may subscribe anew while it is called.
    for (const listener of Array.from(listeners)) listener()
  }

  function clear(): void {
    if (pending) change(null)
  }

  function live(): VerificationPlaybackIntent | null {
    const age = pending ? now() - pending.at : 0
    if (age < 0 || age >= VERIFICATION_PLAYBACK_INTENT_TTL_MS) clear()
    return pending
  }

  const matches = (
    intent: VerificationPlaybackIntent,
    { viewerId, locale, target }: VerificationPlaybackQuery,
  ) =>
    intent.viewerId === viewerId &&
    intent.locale === locale &&
    intent.target.kind === target.kind &&
    intent.target.id === target.id

  return {
    /** Anything but a wish to watch drops the one that was pending. */
    mark({ viewerId, locale, next, intent, requestToken }: Mark): boolean {
      const target = verificationPlaybackTarget(next)
      const toWatch = intent == null || intent === 'content' || intent === 'rent'
      if (!viewerId || !locale || !target || !requestToken || !toWatch) {
        clear()
        return false
      }
      if (usedTokens.has(requestToken)) return false
      usedTokens.add(requestToken)
      change({ viewerId, locale, target, at: now() })
      return true
    },

    clear,

    /** Whether the intent is for what is shown now. One for anything else does not survive the look. */
    observe(query: VerificationPlaybackQuery): boolean {
      const intent = live()
      if (!intent) return false
      if (matches(intent, query)) return true
      clear()
      return false
    },

    /** Whether playback starts now. Until it could, the intent waits. */
    consume(query: VerificationPlaybackQuery, conditions: StartConditions): boolean {
      const intent = live()
      if (!intent || !START_CONDITIONS.every(name => conditions[name] === true)) return false
      if (!matches(intent, query)) {
        clear()
        return false
      }
      pending = null // who consumes it knows, and nobody else waits for it
      return true
    },

    /** Some videos turn out to be episodes; the intent then follows the viewer to the watch screen. */
    episodeAlias(query: VerificationPlaybackQuery): boolean {
      const intent = live()
      if (!intent || query.target.kind !== 'video' || !matches(intent, query)) return false
      change({ ...intent, target: { kind: 'episode', id: intent.target.id } })
      return true
    },

    subscribe(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/** The one store of the app. */
export const verificationPlaybackIntents = createVerificationPlaybackIntents()

export const { mark: markVerificationPlaybackIntent, clear: clearVerificationPlaybackIntent } =
  verificationPlaybackIntents
