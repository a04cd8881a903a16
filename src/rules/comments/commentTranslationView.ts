import type { CommentTranslation, CommunityComment } from '@/contract/comments'

/** What stands under a comment about its translation. */
export type CommentTranslationView =
  | Readonly<{ kind: 'none' | 'pending' | 'offer' }>
  | (Readonly<{ kind: 'translated'; text: string }> & Pick<CommentTranslation, 'language' | 'sourceLanguage'>)
  | (Readonly<{ kind: 'original' }> & Pick<CommentTranslation, 'sourceLanguage'>)

export type TranslatedComment = Pick<
  CommunityComment,
  'id' | 'version' | 'body' | 'isOwn' | 'spoiler' | 'parentId' | 'translationTarget' | 'translation'
>

/** How far the translation of one comment has come. */
export interface CommentTranslationEntry {
  readonly version: number
  /** Whether it is to be translated at all. */
  readonly target: boolean
  /** The hidden texts that the service has to open for it. */
  readonly revealIds: readonly string[]
  /** OFF: no translation will come. */
  phase: 'IDLE' | 'PENDING' | 'DONE' | 'OFF'
  translation: CommentTranslation | null
  /** The viewer wants to see the original. */
  original: boolean
  /** The viewer asked for this translation. */
  manual: boolean
}

/** The service asks for a version of 1 or more, and refuses a whole demand for one that has none. */
export const isTranslationTarget = ({
  version,
  body,
  isOwn,
  translationTarget,
}: TranslatedComment): boolean => version >= 1 && body !== null && !isOwn && translationTarget === true

const NONE = { kind: 'none' } as const
const OFFER = { kind: 'offer' } as const

function knownView(
  translation: CommentTranslation,
  shown: boolean,
  original = false,
): CommentTranslationView {
  const { status, text, language, sourceLanguage } = translation
  if (status === 'SAME_LANGUAGE' || text === null) return NONE
  if (!shown) return OFFER
  return original
    ? { kind: 'original', sourceLanguage }
    : { kind: 'translated', text, language, sourceLanguage }
}

/** The view of a comment that has only just arrived. */
export function initialCommentView(
  comment: TranslatedComment,
  available: boolean,
  enabled: boolean,
): CommentTranslationView {
  if (!available || !isTranslationTarget(comment)) return NONE
  if (comment.translation) return knownView(comment.translation, enabled)
  return enabled ? NONE : OFFER
}

export function entryView(
  entry: Readonly<CommentTranslationEntry> | undefined,
  enabled: boolean,
): CommentTranslationView {
  if (!entry?.target) return NONE
  const { phase, translation, original, manual } = entry
  const shown = enabled || manual
  if (phase === 'DONE' && translation) return knownView(translation, shown, original)
  if (phase === 'PENDING') return shown ? { kind: 'pending' } : OFFER
  return phase === 'IDLE' && !enabled ? OFFER : NONE
}
