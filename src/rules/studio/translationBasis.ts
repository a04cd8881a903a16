import type { StudioWork } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

const sourceOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/**
 * What machine translations of a draft rest on: whether viewers have it in this language, and whether the service has
 * translated from it; for its items, and with the work's own texts.
 */
export function translationBasis({ status, payload, publishedPayload }: StudioWork, draft: WorkDraft) {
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
