import type { CommentTranslationResult } from '@/contract/comments'
import type { CommentTranslationDemandInput } from '@/contract/communityInputs'
import type { CoreUiLocale } from '@/copy/locales'
import { createStore } from '../createStore'
import {
  translationEntryView,
  initialCommentView,
  isTranslationTarget,
  type CommentTranslationEntry,
  type CommentTranslationView,
  type TranslatableComment,
} from './commentTranslationView'

/**
 * Storage keys for a guest's choice about translation, and for the id by which the service recognizes the
 * guest.
 */
export const COMMENT_AUTO_TRANSLATE_KEY = 'vorda_comment_auto_translate'
export const TRANSLATION_READER_KEY = 'vorda_post_translation_reader'

/** Milliseconds to wait before the first, the second and each later request for pending translations. */
export const COMMENT_TRANSLATION_POLL_MS = [1500, 3000, 6000] as const
export const COMMENT_TRANSLATION_POLL_LIMIT_MS = 30_000

const MAX_ITEMS = 20
const MAX_REVEALS = 40

type Timer = ReturnType<typeof setTimeout>

export type CommentTranslationOptions = Readonly<{
  language: CoreUiLocale
  /** Whether the list of comments offers translations at all. */
  available: boolean
  /** Whether comments are translated automatically. */
  enabled: boolean
  channelId?: string
  /** Whether the app is in the foreground. */
  visible?: () => boolean
  viewerKey?: () => string | null | undefined
  transport: Readonly<{
    demand: (body: CommentTranslationDemandInput) => Promise<CommentTranslationResult>
    status: (query: string) => Promise<CommentTranslationResult>
  }>
  schedule?: (task: () => void, ms: number) => Timer
  cancel?: (timer: Timer) => void
  now?: () => number
}>

export type CommentTranslations = ReturnType<typeof createCommentTranslations>

/** The requested version of each comment. Responses about other versions are ignored. */
type RequestedVersions = ReadonlyMap<string, number>

type TranslationRequest = Pick<
  CommentTranslationDemandInput,
  'language' | 'items' | 'revealIds' | 'channelId'
>

/** Returns the query that polls the state of requested translations. */
function commentTranslationQuery({ language, items, revealIds = [], channelId }: TranslationRequest): string {
  const query = new URLSearchParams({
    language,
    items: items.map(({ id, version }) => `${id}:${version}`).join(),
    ...(revealIds.length > 0 && { revealIds: revealIds.join() }),
    ...(channelId && { channelId }),
  })
  return query.toString()
}

/**
 * Requests translations, polls those that are pending, and stores the results in `entries`. Calls
 * `notifyChange` after each change.
 */
function createTranslationRequests(
  {
    language,
    channelId,
    visible,
    viewerKey,
    transport,
    schedule = setTimeout,
    cancel = clearTimeout,
    now = Date.now,
  }: CommentTranslationOptions,
  entries: ReadonlyMap<string, CommentTranslationEntry>,
  notifyChange: () => void,
) {
  const polls = new Set<Timer>()
  // True once the service has reported that the viewer's limit is reached. This list of comments then
  // requests no more translations.
  let isLimited = false
  let closed = false

  const isPending = (id: string, version: number) => {
    const entry = entries.get(id)
    return entry?.phase === 'PENDING' && entry.version === version
  }

  const stillPending = (requestedVersions: RequestedVersions): RequestedVersions =>
    new Map([...requestedVersions].filter(([id, version]) => isPending(id, version)))

  function giveUp(requestedVersions: RequestedVersions) {
    for (const id of stillPending(requestedVersions).keys()) setPhase(id, 'OFF')
    notifyChange()
  }

  function setPhase(id: string, phase: CommentTranslationEntry['phase']) {
    const entry = entries.get(id)
    if (entry) entry.phase = phase
  }

  function requestFor(requestedVersions: RequestedVersions) {
    const revealIds = [...requestedVersions.keys()].flatMap(id => entries.get(id)?.revealIds ?? [])
    return {
      ...(channelId && { channelId }),
      revealIds: [...new Set(revealIds)].slice(0, MAX_REVEALS),
      items: [...requestedVersions].map(([id, version]) => ({ id, version })),
    }
  }

  function applyResult({ items }: CommentTranslationResult, requestedVersions: RequestedVersions) {
    for (const { id, state, translation } of items) {
      const entry = entries.get(id)
      if (!entry || entry.version !== requestedVersions.get(id)) continue
      if (state === 'LIMITED') isLimited = true
      const loadedTranslation = state === 'READY' || state === 'SAME_LANGUAGE' ? translation : undefined
      // A late response without a translation must not remove an existing one.
      if (entry.phase === 'DONE' && !loadedTranslation) continue
      if (loadedTranslation) entry.translation = loadedTranslation
      entry.phase = loadedTranslation ? 'DONE' : state === 'PENDING' ? 'PENDING' : 'OFF'
    }
  }

  /** `automatic` is false when the viewer asked for this translation. */
  async function demand(ids: readonly string[], automatic: boolean) {
    for (const id of ids) setPhase(id, 'PENDING')
    const requestedVersions: RequestedVersions = new Map(ids.map(id => [id, entries.get(id)?.version ?? 0]))
    notifyChange()
    try {
      const reader = viewerKey?.()
      const result = await transport.demand({
        language,
        enabled: automatic,
        ...(reader && { viewerKey: reader }),
        ...requestFor(requestedVersions),
      })
      if (closed) return
      applyResult(result, requestedVersions)
      const answeredIds = new Set(result.items.map(({ id }) => id))
      const unanswered = new Map([...requestedVersions].filter(([id]) => !answeredIds.has(id)))
      giveUp(unanswered) // the service will never report on these
      schedulePoll(stillPending(requestedVersions), now(), 0)
    } catch {
      if (!closed) giveUp(requestedVersions) // a failed request isn't repeated, so its comments stay untranslated
    }
  }

  function schedulePoll(requestedVersions: RequestedVersions, startedAt: number, attempt: number) {
    if (requestedVersions.size === 0) return
    const longestWaitMs = COMMENT_TRANSLATION_POLL_MS[2]
    const waitMs = COMMENT_TRANSLATION_POLL_MS[attempt] ?? longestWaitMs
    const timer = schedule(() => {
      polls.delete(timer)
      if (!closed) void pollStatus(stillPending(requestedVersions), startedAt, attempt)
    }, waitMs)
    polls.add(timer)
  }

  async function pollStatus(requestedVersions: RequestedVersions, startedAt: number, attempt: number) {
    if (requestedVersions.size === 0) return
    // Time in the background counts towards the limit, too.
    if (now() - startedAt >= COMMENT_TRANSLATION_POLL_LIMIT_MS) return giveUp(requestedVersions)
    const isInBackground = visible?.() === false
    if (isInBackground) return schedulePoll(requestedVersions, startedAt, attempt)
    const query = commentTranslationQuery({ language, ...requestFor(requestedVersions) })
    const result = await transport.status(query).catch(() => null) // the next poll may succeed
    if (closed) return
    if (result) {
      applyResult(result, requestedVersions)
      notifyChange()
    }
    schedulePoll(stillPending(requestedVersions), startedAt, attempt + 1)
  }

  return {
    demand,
    isLimited: () => isLimited,
    close() {
      closed = true
      for (const timer of polls) cancel(timer)
      polls.clear()
    },
  }
}

/**
 * Loads the translations of the visible comments, and decides what each comment shows about its translation.
 */
export function createCommentTranslations(options: CommentTranslationOptions) {
  const { available, schedule = setTimeout, cancel = clearTimeout } = options
  const entries = new Map<string, CommentTranslationEntry>()
  // How many items on the screen show each comment.
  const visibleCounts = new Map<string, number>()
  const views = new Map<string, CommentTranslationView>()
  let flushTimer: Timer | null = null
  let enabled = options.enabled
  let closed = false
  // True after `notifySoon`, until it has called `notifyChange`.
  let isNotifyPending = false

  const revision = createStore(0)
  const notifyChange = () => revision.set(revision.get() + 1)

  /**
   * Calls `notifyChange` only once for all comments that enter or leave the screen together. Otherwise each of
   * them would call all others, and a list of hundreds would block the app.
   */
  function notifySoon() {
    if (isNotifyPending) return
    isNotifyPending = true
    queueMicrotask(() => {
      isNotifyPending = false
      notifyChange()
    })
  }

  const requests = createTranslationRequests(options, entries, notifyChange)

  function flush() {
    flushTimer = null
    if (closed || !available || !enabled || requests.isLimited()) return
    const idleEntries = [...entries].filter(
      ([id, entry]) => visibleCounts.has(id) && entry.target && entry.phase === 'IDLE',
    )
    for (let start = 0; start < idleEntries.length; start += MAX_ITEMS) {
      const batch = idleEntries.slice(start, start + MAX_ITEMS).map(([id]) => id)
      void requests.demand(batch, true)
    }
  }

  /** Waits until the screen has updated, so that comments which appear together share a request. */
  function scheduleFlush() {
    if (!closed) flushTimer ??= schedule(flush, 0)
  }

  function addEntry(comment: TranslatableComment) {
    const { id, version, spoiler, parentId } = comment
    const target = available && isTranslationTarget(comment)
    const translation = (target && comment.translation) || null
    entries.set(id, {
      version,
      target,
      revealIds: spoiler ? [id, ...(parentId ? [parentId] : [])] : [],
      phase: translation ? 'DONE' : 'IDLE',
      translation,
      original: false,
      manual: false,
    })
    if (target && !translation) scheduleFlush()
    notifySoon()
  }

  const shownEntries = () => [...entries].flatMap(([id, entry]) => (visibleCounts.has(id) ? entry : []))

  return {
    subscribe: revision.subscribe,
    revision: revision.get,
    available: () => available,
    enabled: () => enabled,

    /** Call this when an item on the screen starts to show the comment. */
    register(comment: TranslatableComment): void {
      const { id } = comment
      const entry = entries.get(id)
      const count = visibleCounts.get(id) ?? 0
      visibleCounts.set(id, count + 1)
      if (count === 0 && entry) notifySoon()
      const isCurrentVersion = entry?.version === comment.version
      const becameTarget = !entry?.target && available && isTranslationTarget(comment)
      if (!entry || !isCurrentVersion || becameTarget) {
        addEntry(comment)
        return
      }
      if (entry.target && entry.phase !== 'DONE' && comment.translation) {
        entry.phase = 'DONE'
        entry.translation = comment.translation
        notifySoon()
      }
      if (entry.target && entry.phase === 'IDLE') scheduleFlush()
    },

    /**
     * Returns what the comment shows about its translation. The object stays the same until that changes, so
     * that the comment isn't rendered again.
     */
    viewOf(comment: TranslatableComment): CommentTranslationView {
      const entry = entries.get(comment.id)
      const view =
        entry?.version === comment.version
          ? translationEntryView(entry, enabled)
          : initialCommentView(comment, available, enabled)
      const previousView = views.get(comment.id)
      if (previousView && JSON.stringify(previousView) === JSON.stringify(view)) return previousView
      views.set(comment.id, view)
      return view
    },

    view: (id: string): CommentTranslationView => translationEntryView(entries.get(id), enabled),

    hasTargets: (): boolean => shownEntries().some(entry => entry.target),

    /** Call this when an item on the screen stops showing the comment. Its translation is kept. */
    release(id: string): void {
      const count = visibleCounts.get(id) ?? 0
      if (count > 1) visibleCounts.set(id, count - 1)
      else visibleCounts.delete(id)
      notifySoon()
    },

    showingAny: (): boolean =>
      shownEntries().some(entry => translationEntryView(entry, enabled).kind === 'translated'),

    toggleOriginal(id: string): void {
      const entry = entries.get(id)
      if (!entry) return
      entry.original = !entry.original
      notifyChange()
    },

    /** Translates one comment at the viewer's request. */
    translateOne(id: string): void {
      const entry = entries.get(id)
      if (!entry?.target) return
      entry.manual = true
      entry.original = false
      const isUntranslated = entry.phase === 'IDLE' || entry.phase === 'OFF'
      if (isUntranslated && !requests.isLimited()) {
        void requests.demand([id], false)
        return
      }
      // No translation will follow, because the service accepts no more requests.
      if (entry.phase !== 'DONE' && requests.isLimited()) entry.phase = 'OFF'
      notifyChange()
    },

    setEnabled(next: boolean): void {
      enabled = next
      for (const entry of entries.values()) {
        entry.original = false
        if (!next) entry.manual = false
      }
      notifyChange()
      if (next) scheduleFlush()
    },

    close(): void {
      closed = true
      if (flushTimer !== null) cancel(flushTimer)
      requests.close()
    },
  }
}
