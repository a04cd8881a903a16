import type { Channel } from '@/contract/channels'
import type { StudioWork } from '@/contract/studioWorks'
import type { MetadataPolicy } from '../creator/metadataPreview'
import type { WorkDraft } from './workDraft'

const sourceOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/** When viewers read machine translations of a draft: of its items, and of the work's own texts. */
export function editorPolicies(
  { autoTranslateMetadata, reviewAutoMetadataTranslations }: Channel,
  { status, payload, publishedPayload }: StudioWork,
  draft: WorkDraft,
): { items: MetadataPolicy; work: MetadataPolicy } {
  const live = status === 'PUBLISHED' && publishedPayload ? publishedPayload : null
  const items = {
    autoTranslateMetadata,
    reviewAutoMetadataTranslations,
    published: live !== null && sourceOf(draft) === sourceOf(live),
    currentSource: sourceOf(draft) === sourceOf(payload),
  }
  return {
    items,
    work: {
      ...items,
      published: items.published && live !== null && sameTexts(draft, live),
      currentSource: items.currentSource && sameTexts(draft, payload),
    },
  }
}
