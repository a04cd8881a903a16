import type { StudioWork } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

const sourceLanguageOf = ({ metadata }: Pick<WorkDraft, 'metadata'>) =>
  metadata.metadataSourceLanguage ?? metadata.sourceLanguage

const sameTexts = (a: Pick<WorkDraft, 'metadata'>, b: Pick<WorkDraft, 'metadata'>) =>
  a.metadata.title === b.metadata.title && a.metadata.synopsis === b.metadata.synopsis

/**
 * Returns whether the machine translations of the published and of the current saved version still fit the
 * edited draft. The source language must be unchanged and, for the work itself, its title and synopsis too.
 * For episodes and videos (`items`), the caller compares the texts.
 */
export function translationValidity({ status, payload, publishedPayload }: StudioWork, draft: WorkDraft) {
  const publishedContent = status === 'PUBLISHED' && publishedPayload ? publishedPayload : null
  const published =
    publishedContent !== null && sourceLanguageOf(draft) === sourceLanguageOf(publishedContent)
  const current = sourceLanguageOf(draft) === sourceLanguageOf(payload)
  return {
    itemsPublished: published,
    itemsCurrent: current,
    workPublished: published && sameTexts(draft, publishedContent),
    workCurrent: current && sameTexts(draft, payload),
  }
}
