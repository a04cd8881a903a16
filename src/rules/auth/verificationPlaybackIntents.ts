import { verificationPlaybackTarget, type PlaybackTarget } from './verificationPlaybackTarget'

/** How long playback may start on its own after the verification. Later, the viewer no longer expects it. */
export const VERIFICATION_PLAYBACK_INTENT_TTL_MS = 30_000

export type VerificationPlaybackIntent = Readonly<{
  viewerId: string
  locale: string
  target: PlaybackTarget
  at: number
}>

/** What a screen or player shows, and to whom. `viewerId` is null for guests. */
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
  /** An object that identifies the calling screen. Only its first call with this object stores an intent. */
  requestToken: object | null | undefined
}>

/** Remembers what the viewer wanted to watch before an age verification, so that it plays afterwards. */
export function createVerificationPlaybackIntents(now: () => number = Date.now) {
  // The `requestToken`s that have stored an intent. Each can do so only once.
  const usedTokens = new WeakSet()
  const listeners = new Set<() => void>()
  let pending: VerificationPlaybackIntent | null = null

  function setPending(next: VerificationPlaybackIntent | null) {
    pending = next
    // A copy, because a listener may subscribe again while it is called.
    for (const listener of Array.from(listeners)) listener()
  }

  function clear(): void {
    if (pending) setPending(null)
  }

  function currentIntent(): VerificationPlaybackIntent | null {
    // Negative if the phone's clock was set back.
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
    /**
     * Stores that the video at the path `next` should start after the age verification. Returns false if
     * nothing was stored. A verification for another purpose, such as the settings, deletes the stored
     * intent.
     */
    mark({ viewerId, locale, next, intent, requestToken }: Mark): boolean {
      const target = verificationPlaybackTarget(next)
      const isForWatching = intent == null || intent === 'content' || intent === 'rent'
      if (!viewerId || !locale || !target || !requestToken || !isForWatching) {
        clear()
        return false
      }
      if (usedTokens.has(requestToken)) return false
      usedTokens.add(requestToken)
      setPending({ viewerId, locale, target, at: now() })
      return true
    },

    clear,

    /**
     * Returns true if the stored intent is for the video that is shown now. An intent for another video is
     * deleted.
     */
    observe(query: VerificationPlaybackQuery): boolean {
      const intent = currentIntent()
      if (!intent) return false
      if (matches(intent, query)) return true
      clear()
      return false
    },

    /**
     * Returns true if playback should start now, and then deletes the stored intent. While a condition is not
     * met, the intent is kept.
     */
    consume(query: VerificationPlaybackQuery, conditions: StartConditions): boolean {
      const intent = currentIntent()
      if (!intent || !START_CONDITIONS.every(name => conditions[name] === true)) return false
      if (!matches(intent, query)) {
        clear()
        return false
      }
      // Calls no listeners, because they only wait for an intent that they can consume.
      pending = null
      return true
    },

    /**
     * Changes the intent's target from a video to the episode with the same id, as some videos turn out to be
     * episodes.
     */
    episodeAlias(query: VerificationPlaybackQuery): boolean {
      const intent = currentIntent()
      if (!intent || query.target.kind !== 'video' || !matches(intent, query)) return false
      setPending({ ...intent, target: { kind: 'episode', id: intent.target.id } })
      return true
    },

    subscribe(listener: () => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

export const verificationPlaybackIntents = createVerificationPlaybackIntents()

export const { mark: markVerificationPlaybackIntent, clear: clearVerificationPlaybackIntent } =
  verificationPlaybackIntents
