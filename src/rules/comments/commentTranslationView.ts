import type { CommentTranslation, CommunityComment } from '@/contract/comments'

/** What a comment shows about its translation. */
export type CommentTranslationView =
  | Readonly<{ kind: 'none' | 'pending' | 'offer' }>
  | (Readonly<{ kind: 'translated'; text: string }> & Pick<CommentTranslation, 'language' | 'sourceLanguage'>)
  | (Readonly<{ kind: 'original' }> & Pick<CommentTranslation, 'sourceLanguage'>)

export type TranslatableComment = Pick<
  CommunityComment,
  'id' | 'version' | 'body' | 'isOwn' | 'spoiler' | 'parentId' | 'translationTarget' | 'translation'
>

export interface CommentTranslationEntry {
  readonly version: number
  /** True when the comment may be translated. */
  readonly target: boolean
  /** Ids of the spoilers that the service has to reveal to translate the comment. */
  readonly revealIds: readonly string[]
  /** `OFF` when no translation will follow. */
  phase: 'IDLE' | 'PENDING' | 'DONE' | 'OFF'
  translation: CommentTranslation | null
  /** True when the viewer wants to see the original. */
  original: boolean
  /** True when the viewer asked for this translation. */
  manual: boolean
}

/**
 * True when the comment can be translated. Versions below 1 are excluded, because the service would refuse
 * the whole request.
 */
export const isTranslationTarget = ({
  version,
  body,
  isOwn,
  translationTarget,
}: TranslatableComment): boolean => version >= 1 && body !== null && !isOwn && translationTarget === true

const NONE = { kind: 'none' } as const
const OFFER = { kind: 'offer' } as const

/**
 * `requested` is true when the viewer wants comments translated, or asked for this translation. `original` is
 * true when they have then returned to the original.
 */
function viewOfTranslation(
  translation: CommentTranslation,
  requested: boolean,
  original = false,
): CommentTranslationView {
  const { status, text, language, sourceLanguage } = translation
  if (status === 'SAME_LANGUAGE' || text === null) return NONE
  if (!requested) return OFFER
  return original
    ? { kind: 'original', sourceLanguage }
    : { kind: 'translated', text, language, sourceLanguage }
}

/** Returns what a comment shows about its translation while it has no `CommentTranslationEntry`. */
export function initialCommentView(
  comment: TranslatableComment,
  available: boolean,
  enabled: boolean,
): CommentTranslationView {
  if (!available || !isTranslationTarget(comment)) return NONE
  if (comment.translation) return viewOfTranslation(comment.translation, enabled)
  return enabled ? NONE : OFFER
}

export function translationEntryView(
  entry: Readonly<CommentTranslationEntry> | undefined,
  enabled: boolean,
): CommentTranslationView {
  if (!entry?.target) return NONE
  const { phase, translation, original, manual } = entry
  const requested = enabled || manual
  if (phase === 'DONE' && translation) return viewOfTranslation(translation, requested, original)
  if (phase === 'PENDING') return requested ? { kind: 'pending' } : OFFER
  // Automatic translation requests idle comments by itself, so it offers nothing.
  return phase === 'IDLE' && !enabled ? OFFER : NONE
}
