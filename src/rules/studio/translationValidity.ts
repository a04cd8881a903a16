import type { StudioWork } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

const sourceOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/**
 * Returns which machine translations still fit a draft: those of the published version (`published`) or of
 * the saved version (`current`). They fit if the original language is unchanged. For `workPublished` and
 * `workCurrent`, the title and the synopsis must be unchanged too.
 */
export function translationValidity({ status, payload, publishedPayload }: StudioWork, draft: WorkDraft) {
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
