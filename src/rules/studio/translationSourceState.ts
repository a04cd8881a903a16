import type { StudioWork } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

const sourceOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/**
 * Compares a draft with the published and the saved version, to find out whether their machine translations
 * still fit. `published` and `current` are true if the original language is the same, `workPublished` and
 * `workCurrent` if the title and synopsis are the same too.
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
