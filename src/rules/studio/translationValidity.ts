import type { StudioWork } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

const sourceLanguageOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/**
 * Returns whether the machine translations of the published version (`published`) and of the saved version
 * (`current`) still fit the edited draft. `workPublished` and `workCurrent` are for the work's title and
 * synopsis, which must be unchanged too.
 */
export function translationValidity({ status, payload, publishedPayload }: StudioWork, draft: WorkDraft) {
  const publishedContent = status === 'PUBLISHED' && publishedPayload ? publishedPayload : null
  const published =
    publishedContent !== null && sourceLanguageOf(draft) === sourceLanguageOf(publishedContent)
  const current = sourceLanguageOf(draft) === sourceLanguageOf(payload)
  return {
    published,
    current,
    workPublished: published && sameTexts(draft, publishedContent),
    workCurrent: current && sameTexts(draft, payload),
  }
}
