import type { StudioWork } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

const sourceOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/**
 * Says whether the machine translations of the published version (`published`) and of the saved version
 * (`current`) still fit a draft: its original language must be the same. For `workPublished` and
 * `workCurrent`, its title and synopsis must be the same too.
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
