import type { UiLocale } from '@/copy/locales'
import { contentTerm, episodeLabel } from '../episodes/episodeNames'
import { phrase } from '../phrase'
import {
  CHECK_STATE_BY_MEDIA_GAP,
  doneOrMissing,
  isBlank,
  lacksVideo,
  type CheckedDraft,
  type CheckedEpisode,
  type ChecklistItem,
} from './checklistItem'
import { schedulableGap, type MediaGap } from './mediaGaps'
import { CHECK_DETAILS, CHECK_LABELS } from './reviewChecklistTexts'

/** Names an episode by its number, or by its position if it has none. */
const episodeNameAt = (episodes: readonly CheckedEpisode[], index: number, locale: UiLocale) =>
  episodeLabel(episodes[index]?.number ?? index + 1, locale)

type Gap = Pick<MediaGap, 'index' | 'gap'>

/**
 * Returns the first problem that keeps an episode from review. A converting video (`schedulableGap`) does
 * not. Missing and failed files are reported before images that are not ready yet.
 */
function episodeProblem({ episodes }: CheckedDraft, gaps: readonly MediaGap[]): Gap | null {
  const blocking = gaps.filter(gap => gap.section === 'episodes' && !schedulableGap(gap))
  const firstGap = blocking.find(({ gap }) => gap !== 'notReady') ?? blocking[0]
  if (firstGap) return firstGap
  // Without loaded assets there are no gaps, but the draft shows which videos are missing.
  const index = episodes.findIndex(lacksVideo)
  return index < 0 ? null : { index, gap: 'missing' }
}

const PROBLEM_DETAILS = {
  missing: CHECK_DETAILS.noVideo,
  notReady: CHECK_DETAILS.converting,
  failed: CHECK_DETAILS.unusable,
}

/** Returns the check for a work without episodes, which can be reviewed if it has other videos. */
function noEpisodeCheck({ videos }: CheckedDraft, locale: UiLocale): ChecklistItem {
  const id = 'episode-video'
  return videos.length > 0
    ? {
        id,
        required: false,
        state: 'done',
        target: 'videos',
        label: contentTerm('episodes', locale),
        detail: phrase(CHECK_DETAILS.shortsOnly, locale),
      }
    : {
        id,
        required: true,
        state: 'missing',
        target: 'episodes',
        label: phrase(CHECK_LABELS.episodeVideo, locale, { episode: episodeLabel(1, locale) }),
        detail: phrase(CHECK_DETAILS.noEpisode, locale),
      }
}

/**
 * Checks that every episode has a video, which may still be converting. Hidden episodes need none. Thumbnails
 * that have failed or are converting are reported here too, with the video's field as `target`.
 */
export function episodeVideoCheck(
  draft: CheckedDraft,
  gaps: readonly MediaGap[],
  locale: UiLocale,
): ChecklistItem {
  const { episodes } = draft
  if (episodes.length === 0) return noEpisodeCheck(draft, locale)
  const problem = episodeProblem(draft, gaps)
  // A video that is still converting does not hold back the review request, so the item counts as done.
  const convertingGap = problem
    ? undefined
    : gaps.find(gap => gap.section === 'episodes' && schedulableGap(gap))
  const index = (problem ?? convertingGap)?.index ?? 0
  const name = episodeNameAt(episodes, index, locale)
  const detail = problem
    ? PROBLEM_DETAILS[problem.gap]
    : convertingGap
      ? CHECK_DETAILS.sentWhenConverted
      : CHECK_DETAILS.playable
  return {
    id: 'episode-video',
    required: true,
    state: problem ? CHECK_STATE_BY_MEDIA_GAP[problem.gap] : 'done',
    ...(convertingGap && { processing: true }),
    target: `episodes.${index}.videoAssetId`,
    label:
      episodes.length === 1
        ? phrase(CHECK_LABELS.episodeVideo, locale, { episode: episodeNameAt(episodes, 0, locale) })
        : phrase(CHECK_LABELS.everyVideo, locale),
    detail: phrase(detail, locale, { name }),
  }
}

export function episodeTitleChecks({ episodes }: CheckedDraft, locale: UiLocale): ChecklistItem[] {
  const [first] = episodes
  if (!first) return []
  const isSingle = episodes.length === 1
  const untitledIndex = episodes.findIndex(episode => isBlank(episode.title))
  const allTitled = untitledIndex < 0
  const titledDetail = isSingle ? first.title : phrase(CHECK_DETAILS.allTitled, locale)
  return [
    {
      id: 'episode-title',
      required: true,
      state: doneOrMissing(allTitled),
      target: `episodes.${Math.max(0, untitledIndex)}.title`,
      label: isSingle
        ? phrase(CHECK_LABELS.episodeTitle, locale, { episode: episodeNameAt(episodes, 0, locale) })
        : phrase(CHECK_LABELS.everyTitle, locale),
      detail: allTitled
        ? titledDetail
        : phrase(CHECK_DETAILS.noTitle, locale, { name: episodeNameAt(episodes, untitledIndex, locale) }),
    },
  ]
}
