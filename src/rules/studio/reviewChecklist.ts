import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import type { DraftVideo } from '@/contract/workDrafts'
import { contentTerm } from '../episodes/episodeNames'
import { phrase } from '../phrase'
import {
  CHECK_STATE_BY_MEDIA_GAP,
  doneOrMissing,
  isBlank,
  lacksVideo,
  type CheckId,
  type CheckedDraft,
  type ChecklistItem,
} from './checklistItem'
import { isRated, ratingLabel } from './contentRatings'
import { episodeTitleChecks, episodeVideoCheck } from './episodeChecks'
import { FIELD_LABELS } from './fieldLabels'
import { schedulableGap, submitMediaGaps, type MediaAsset, type MediaGap } from './mediaGaps'
import { CHECK_DETAILS, CHECK_LABELS } from './reviewChecklistTexts'

/** Lists what a work needs before its review, and what would improve it. */
export function reviewChecklist(
  draft: CheckedDraft,
  assets?: readonly MediaAsset[] | null,
  locale: UiLocale = 'en',
): ChecklistItem[] {
  const gaps = assets ? submitMediaGaps(draft, assets) : []
  return [
    ...metadataChecks(draft, locale),
    episodeVideoCheck(draft, gaps, locale),
    ...episodeTitleChecks(draft, locale),
    synopsisCheck(draft, locale),
    ...addedVideoChecks(draft, gaps, locale),
    ...artworkChecks(gaps, locale),
    ...optionalChecks(draft, locale),
  ]
}

function metadataChecks({ metadata }: CheckedDraft, locale: UiLocale): ChecklistItem[] {
  const { title, rating } = metadata
  const checks: ChecklistItem[] = [
    {
      id: 'title',
      required: true,
      state: doneOrMissing(!isBlank(title)),
      target: 'metadata.title',
      label: phrase(CHECK_LABELS.title, locale),
      detail: isBlank(title) ? phrase(CHECK_DETAILS.empty, locale) : title,
    },
  ]
  if (rating !== undefined) {
    checks.push({
      id: 'rating',
      required: true,
      state: doneOrMissing(isRated(rating)),
      target: 'metadata.rating',
      label: message(locale, 'contentRating.label'),
      detail: isRated(rating) ? ratingLabel(rating, locale) : message(locale, 'contentRating.help'),
    })
  }
  return checks
}

const synopsisCheck = ({ metadata }: CheckedDraft, locale: UiLocale): ChecklistItem => ({
  id: 'synopsis',
  required: true,
  state: doneOrMissing(!isBlank(metadata.synopsis)),
  target: 'metadata.synopsis',
  label: phrase(FIELD_LABELS.synopsis, locale),
  detail: phrase(CHECK_DETAILS[isBlank(metadata.synopsis) ? 'neededForReview' : 'written'], locale),
})

/**
 * Returns the first problem that keeps a trailer, special or short from review. For a problem with a
 * thumbnail, `target` is the video's field too.
 */
function addedVideoProblem(
  { videos }: CheckedDraft,
  gaps: readonly MediaGap[],
): Pick<ChecklistItem, 'state' | 'target'> | null {
  const untitledIndex = videos.findIndex(video => isBlank(video.title))
  if (untitledIndex >= 0) return { state: 'missing', target: `videos.${untitledIndex}.title` }
  const blockingGap = gaps.find(gap => !schedulableGap(gap))
  if (blockingGap) {
    const { gap, index } = blockingGap
    return { state: CHECK_STATE_BY_MEDIA_GAP[gap], target: `videos.${index}.videoAssetId` }
  }
  // Without loaded assets there are no gaps, but the draft shows which videos are missing.
  const emptyIndex = videos.findIndex(lacksVideo)
  return emptyIndex < 0 ? null : { state: 'missing', target: `videos.${emptyIndex}.videoAssetId` }
}

/** Checks that all trailers, specials and shorts have a title and, unless they are hidden, a video. */
function addedVideoChecks(
  draft: CheckedDraft,
  allGaps: readonly MediaGap[],
  locale: UiLocale,
): ChecklistItem[] {
  const { videos } = draft
  if (videos.length === 0) return []
  const gaps = allGaps.filter(gap => gap.section === 'videos')
  const item = {
    id: 'added-videos',
    required: true,
    label: phrase(CHECK_LABELS.addedVideos, locale),
  } as const
  const problem = addedVideoProblem(draft, gaps)
  if (problem) return [{ ...item, ...problem, detail: phrase(CHECK_DETAILS.completeVideos, locale) }]

  const doneItem = { ...item, state: 'done', target: 'videos' } as const
  const convertingGap = gaps.find(schedulableGap)
  if (!convertingGap) return [{ ...doneItem, detail: phrase(CHECK_DETAILS.videosReady, locale) }]
  // A video that is still converting does not hold back the review request, so the item counts as done.
  const name = videos[convertingGap.index]?.title.trim() || phrase(CHECK_DETAILS.aVideo, locale)
  const detail = phrase(CHECK_DETAILS.sentWhenConverted, locale, { name })
  return [{ ...doneItem, processing: true, detail }]
}

/** `target` is the wide cover's field even for a problem with the poster, whose field is next to it. */
const artworkChecks = (gaps: readonly MediaGap[], locale: UiLocale): ChecklistItem[] =>
  gaps
    .filter(gap => gap.section === 'artwork')
    .map(({ gap }) => ({
      id: 'artwork',
      required: true,
      state: CHECK_STATE_BY_MEDIA_GAP[gap],
      target: 'metadata.heroAssetId',
      label: phrase(CHECK_LABELS.artwork, locale),
      detail: phrase(CHECK_DETAILS[gap === 'notReady' ? 'imageConverting' : 'anotherImage'], locale),
    }))

function optionalChecks({ metadata, episodes, videos }: CheckedDraft, locale: UiLocale): ChecklistItem[] {
  const check = (
    id: CheckId,
    done: boolean,
    target: string,
    label: string,
    missingDetail: keyof typeof CHECK_DETAILS,
  ): ChecklistItem => ({
    id,
    required: false,
    state: doneOrMissing(done),
    target,
    label,
    detail: phrase(CHECK_DETAILS[done ? 'added' : missingDetail], locale),
  })
  const has = (kind: DraftVideo['kind']) => videos.some(video => video.kind === kind)
  const allHaveThumbnails = episodes.length > 0 && episodes.every(episode => episode.thumbnailAssetId)
  return [
    check('trailer', has('TRAILER'), 'videos', contentTerm('trailer', locale), 'trailer'),
    check('clips', has('CLIP'), 'videos', contentTerm('shorts', locale), 'clips'),
    check('specials', has('SPECIAL'), 'videos', contentTerm('specials', locale), 'specials'),
    check(
      'thumbnails',
      allHaveThumbnails,
      // Always the first episode's field, even if only a later episode has no thumbnail.
      episodes.length > 0 ? 'episodes.0.thumbnailAssetId' : 'episodes',
      phrase(CHECK_LABELS.thumbnails, locale),
      'thumbnails',
    ),
    check(
      'artwork-optional',
      Boolean(metadata.heroAssetId || metadata.posterAssetId),
      'metadata.heroAssetId',
      phrase(CHECK_LABELS.optionalArtwork, locale),
      'artwork',
    ),
  ]
}
