import type { StudioWork } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

const sourceOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/**
 * Compares the original language of a draft with that of the published and of the saved version, because
 * machine translations are made from those. `workPublished` and `workCurrent` also compare title and
 * synopsis.
 */
export function translationSourceState({ status, payload, publishedPayload }: StudioWork, draft: WorkDraft) {
  const live = status === 'PUBLISHED' && publishedPayload ? publishedPayload : null
  const published = live !== null && sourceOf(draft) === sourceOf(live)
  const current = sourceOf(draft) === sourceOf(payload)
  return {
    published,
    current,
    workPublished: published && live !== null && sameTexts(draft, live),
    workCurrent: current && sameTexts(draft, payload),
  }
}
