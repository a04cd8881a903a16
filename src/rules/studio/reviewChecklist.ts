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

function addedVideoChecks(
  { videos }: CheckedDraft,
  allGaps: readonly MediaGap[],
  locale: UiLocale,
): ChecklistItem[] {
  if (videos.length === 0) return []
  const gaps = allGaps.filter(gap => gap.section === 'videos')
  const untitledIndex = videos.findIndex(video => isBlank(video.title))
  const gap = gaps.find(candidate => !schedulableGap(candidate))
  const incompleteIndex = gap ? gap.index : videos.findIndex(lacksVideo)
  const state =
    untitledIndex >= 0
      ? 'missing'
      : gap
        ? CHECK_STATE_BY_MEDIA_GAP[gap.gap]
        : doneOrMissing(incompleteIndex < 0)
  function targetField(): string {
    if (untitledIndex >= 0) return `videos.${untitledIndex}.title`
    return incompleteIndex >= 0 ? `videos.${incompleteIndex}.videoAssetId` : 'videos'
  }

  const convertingGap = state === 'done' ? gaps.find(schedulableGap) : undefined
  const name =
    convertingGap && (videos[convertingGap.index]?.title.trim() || phrase(CHECK_DETAILS.aVideo, locale))
  return [
    {
      id: 'added-videos',
      required: true,
      state,
      ...(convertingGap && { processing: true }),
      target: targetField(),
      label: phrase(CHECK_LABELS.addedVideos, locale),
      detail: name
        ? phrase(CHECK_DETAILS.sentWhenConverted, locale, { name })
        : phrase(CHECK_DETAILS[state === 'done' ? 'videosReady' : 'completeVideos'], locale),
    },
  ]
}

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
