import type { z } from 'zod'
import type { UiLocale } from '@/copy/locales'
import { toApiIssues, type Locale } from '@/contract/envelope'
import type { StudioWork } from '@/contract/studioWorks'
import { contentPayloadInput, type SaveDraftInput, type WorkMetadata } from '@/contract/workDrafts'
import { describeFieldIssues, type FieldIssue } from './fieldIssues'

/** The draft of a work while it is edited. New episodes and videos get their id when they are first saved. */
export type WorkDraft = z.infer<typeof contentPayloadInput>

const withCleanGenres = <Draft extends Pick<WorkDraft, 'metadata'>>(draft: Draft): Draft => ({
  ...draft,
  metadata: {
    ...draft.metadata,
    genres: draft.metadata.genres.flatMap(genre => genre.trim() || []),
  },
})

/** Returns the problems for which the service would refuse the draft. */
export function draftIssues(draft: WorkDraft, locale: UiLocale = 'en'): FieldIssue[] {
  const checked = contentPayloadInput.safeParse(withCleanGenres(draft))
  return checked.success ? [] : describeFieldIssues(toApiIssues(checked.error), locale)
}

/** Leaves out ids, because new episodes and videos have none until they are saved. */
const withoutIds = (key: string, value: unknown) => (key === 'id' ? undefined : value)

/** True when `draft` equals `saved`, apart from the ids and defaults that the service adds. */
export function hasSameContent(saved: WorkDraft, draft: WorkDraft): boolean {
  /** Undefined for an invalid draft, which never equals `saved`, as the service stores only valid ones. */
  const contentOf = (content: WorkDraft) =>
    JSON.stringify(contentPayloadInput.safeParse(withCleanGenres(content)).data, withoutIds)
  return contentOf(saved) === contentOf(draft)
}

/** `expectedVersion` tells the service which saved draft the changes are based on. */
export const draftSaveRequest = (
  work: Readonly<Pick<StudioWork, 'version'>>,
  draft: WorkDraft,
): SaveDraftInput => ({ ...withCleanGenres(draft), expectedVersion: work.version })

/** Removes an episode. Videos that were linked to it lose the link. */
export function removeEpisode(draft: WorkDraft, index: number): WorkDraft {
  const episodes = draft.episodes.filter((_, position) => position !== index)
  const ids = new Set(episodes.map(episode => episode.id))
  const isLost = (id: string | null | undefined) => Boolean(id) && !ids.has(id ?? '')
  return {
    ...draft,
    episodes,
    videos: draft.videos.map(video => {
      const episode = isLost(video.episodeId) && { episodeId: null }
      const afterEpisode = isLost(video.afterEpisodeId) && { afterEpisodeId: null }
      return episode || afterEpisode ? { ...video, ...episode, ...afterEpisode } : video
    }),
  }
}

export const initialMetadata = (sourceLanguage?: Locale, now: Date = new Date()): WorkMetadata => ({
  title: '',
  slug: '',
  synopsis: '',
  kind: 'SERIES',
  ...(sourceLanguage && { sourceLanguage }),
  year: now.getFullYear(),
  rating: 'Not rated',
  genres: [],
  aiDisclosure: '',
  heroAssetId: null,
  posterAssetId: null,
})
