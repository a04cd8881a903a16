import type { MetadataTranslationCandidate } from '@/contract/channels'
import type { WorkAsset } from '@/contract/workAssets'
import type { AutoTranslationPolicy } from '@/rules/creator/metadataPreview'
import type { WorkDraft } from '@/rules/studio/workDraft'
import type { RecordUpdater, IssueMessages } from './formTypes'

export type EpisodeInDraft = WorkDraft['episodes'][number]
export type VideoInDraft = WorkDraft['videos'][number]

export type DraftItems = Pick<WorkDraft, 'episodes' | 'videos'>

/** The titles and descriptions of a work's episodes and videos, by their id. */
export type TextsById = Readonly<Partial<Record<string, Readonly<{ title: string; description: string }>>>>

/** What the editor passes to each episode and video. */
export interface ItemFormProps {
  onChange: RecordUpdater<WorkDraft>
  assets: readonly WorkAsset[]
  disabled: boolean
  issues: IssueMessages
  candidates: readonly MetadataTranslationCandidate[]
  metadataPolicy: AutoTranslationPolicy & Readonly<{ published: boolean; currentSource: boolean }>
  /** The ids of the episodes and videos that are published now. */
  publishedIds: readonly string[]
  /** The texts of the saved draft, from which the machine translations are made. */
  sourceById: TextsById
  publishedById: TextsById
}

const sameTexts = (texts: TextsById, { id = '', title, description }: EpisodeInDraft | VideoInDraft) =>
  texts[id]?.title === title && texts[id]?.description === description

/**
 * Returns the translation policy of one episode or video. After its title or description was edited, its
 * machine translations no longer count, because they belong to the earlier text.
 */
export function itemTranslationPolicy(
  { metadataPolicy, publishedIds, sourceById, publishedById }: ItemFormProps,
  item: EpisodeInDraft | VideoInDraft,
): AutoTranslationPolicy {
  return {
    ...metadataPolicy,
    published:
      metadataPolicy.published && publishedIds.includes(item.id ?? '') && sameTexts(publishedById, item),
    currentSource: metadataPolicy.currentSource && sameTexts(sourceById, item),
  }
}
