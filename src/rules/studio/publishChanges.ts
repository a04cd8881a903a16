import type { ContentPayload } from '@/contract/studioWorks'
import type { WorkDraft } from './workDraft'

type ReviewChangeKind =
  | 'FIRST_PUBLISH'
  | 'NEW_EPISODE'
  | 'NEW_VIDEO'
  | 'REMOVED'
  | 'VIDEO_CHANGED'
  | 'RATING'
  | 'PAID'
  | 'FIRST_SALE'
  | 'SOURCE_LANGUAGE'
  | 'VISIBILITY'
  | 'OTHER'

export type PublishChangeKind =
  | ReviewChangeKind
  | 'TITLE'
  | 'SYNOPSIS'
  | 'KEYWORDS'
  | 'TRANSLATIONS'
  | 'POSTER'
  | 'HERO'
  | 'SUBTITLE_LANGUAGES'
  | 'RELEASE'
  | 'TEXT'
  | 'THUMBNAIL'
  | 'ORDER'
  | 'FREE'
  | 'PRICE'

/** Kinds of change that need a review. All others can be published directly. */
export const REVIEW_CHANGE_KINDS: ReadonlySet<PublishChangeKind> = new Set<ReviewChangeKind>([
  'FIRST_PUBLISH',
  'NEW_EPISODE',
  'NEW_VIDEO',
  'REMOVED',
  'VIDEO_CHANGED',
  'RATING',
  'PAID',
  'FIRST_SALE',
  'SOURCE_LANGUAGE',
  'VISIBILITY',
  'OTHER',
])

export type PublishChange = Readonly<{
  kind: PublishChangeKind
  review: boolean
  target: 'WORK' | 'EPISODE' | 'VIDEO'
  id?: string
  /** Set only for an episode. */
  number?: number
}>

/** Kinds of change by field name. A field that is not listed counts as "OTHER". */
type FieldKinds = Readonly<Partial<Record<string, PublishChangeKind>>>

export const WORK_CHANGE_KINDS: FieldKinds = {
  title: 'TITLE',
  synopsis: 'SYNOPSIS',
  genres: 'KEYWORDS',
  tags: 'KEYWORDS',
  translations: 'TRANSLATIONS',
  metadataSourceLanguage: 'TRANSLATIONS',
  posterAssetId: 'POSTER',
  artworkTranslations: 'POSTER',
  adultThumbnailBlur: 'POSTER',
  heroAssetId: 'HERO',
  subtitleLanguages: 'SUBTITLE_LANGUAGES',
  subtitleLanguagesOff: 'SUBTITLE_LANGUAGES',
  releaseSchedule: 'RELEASE',
  rating: 'RATING',
  sourceLanguage: 'SOURCE_LANGUAGE',
}

const ITEM_CHANGE_KINDS: FieldKinds = {
  title: 'TEXT',
  description: 'TEXT',
  translations: 'TEXT',
  thumbnailAssetId: 'THUMBNAIL',
  artworkTranslations: 'THUMBNAIL',
  releaseAt: 'RELEASE',
  videoAssetId: 'VIDEO_CHANGED',
  adult: 'RATING',
  hidden: 'VISIBILITY',
}

export const EPISODE_CHANGE_KINDS: FieldKinds = { ...ITEM_CHANGE_KINDS, number: 'ORDER' }
export const VIDEO_CHANGE_KINDS: FieldKinds = { ...ITEM_CHANGE_KINDS, afterEpisodeId: 'ORDER' }

/** Fields that `fieldChanges` ignores. An id is not a change, and `saleChanges` compares the prices. */
const IGNORED_FIELDS: ReadonlySet<string> = new Set(['id', 'free', 'priceCoins'])

export type FieldValues = Readonly<Record<string, unknown>>
type DraftEpisode = WorkDraft['episodes'][number]
type DraftVideo = WorkDraft['videos'][number]

/** A missing `hidden` means false, and any other missing field means null. */
const sameValue = (field: string, before: unknown, after: unknown) =>
  field === 'hidden'
    ? Boolean(before) === Boolean(after)
    : JSON.stringify(before ?? null) === JSON.stringify(after ?? null)

/** Returns the fields that differ, each with its kind of change. */
export function fieldChanges(
  before: FieldValues,
  after: FieldValues,
  kinds: FieldKinds,
): readonly (readonly [field: string, kind: PublishChangeKind])[] {
  return [...new Set([...Object.keys(before), ...Object.keys(after)])]
    .filter(field => !IGNORED_FIELDS.has(field) && !sameValue(field, before[field], after[field]))
    .map(field => [field, kinds[field] ?? 'OTHER'])
}

type Item = Readonly<Pick<DraftVideo, 'free' | 'priceCoins'>>

function saleChanges(before: Item, after: Item, wasPaid: boolean, isPaid: boolean): PublishChangeKind[] {
  const kinds: PublishChangeKind[] = []
  if (isPaid !== wasPaid) kinds.push(isPaid ? 'PAID' : 'FREE')
  const price = before.priceCoins ?? null
  if (isPaid && (after.priceCoins ?? null) !== price) kinds.push(price === null ? 'FIRST_SALE' : 'PRICE')
  return kinds
}

const episodePaid = ({ number, free }: DraftEpisode) => number !== 0 && !free
const videoPaid = ({ kind, free }: DraftVideo) => kind === 'SPECIAL' && free === false

export const episodeChanges = (before: DraftEpisode, after: DraftEpisode): ReadonlySet<PublishChangeKind> =>
  new Set([
    ...fieldChanges(before, after, EPISODE_CHANGE_KINDS).map(([, kind]) => kind),
    ...saleChanges(before, after, episodePaid(before), episodePaid(after)),
  ])

export const videoChanges = (
  before: DraftVideo,
  after: DraftVideo,
  moved: boolean,
): ReadonlySet<PublishChangeKind> =>
  new Set([
    ...fieldChanges(before, after, VIDEO_CHANGE_KINDS).map(([, kind]) => kind),
    ...(moved ? (['ORDER'] as const) : []),
    ...saleChanges(before, after, videoPaid(before), videoPaid(after)),
  ])

const createChange = (
  kind: PublishChangeKind,
  target: PublishChange['target'],
  item: Readonly<{ id?: string; number?: number }> = {},
): PublishChange => ({
  kind,
  review: REVIEW_CHANGE_KINDS.has(kind),
  target,
  ...(item.id && { id: item.id }),
  ...(target === 'EPISODE' && typeof item.number === 'number' && { number: item.number }),
})

/** Returns every difference between a draft and the published version. */
export function publishChanges(
  published: ContentPayload | null | undefined,
  draft: WorkDraft,
): PublishChange[] {
  if (!published) return [createChange('FIRST_PUBLISH', 'WORK')]
  const work = new Set(
    fieldChanges(published.metadata, draft.metadata, WORK_CHANGE_KINDS).map(([, kind]) => kind),
  )
  return [
    ...[...work].map(kind => createChange(kind, 'WORK')),
    ...itemChanges('EPISODE', 'NEW_EPISODE', published.episodes, draft.episodes, episodeChanges),
    ...itemChanges('VIDEO', 'NEW_VIDEO', published.videos, draft.videos, videoChanges),
  ]
}

/** Returns the changes of all episodes or of all videos, including new and removed ones. */
function itemChanges<Entry extends Readonly<{ id?: string; number?: number }>>(
  target: 'EPISODE' | 'VIDEO',
  newKind: 'NEW_EPISODE' | 'NEW_VIDEO',
  published: readonly Entry[],
  draft: readonly Entry[],
  changesOf: (before: Entry, after: Entry, moved: boolean) => ReadonlySet<PublishChangeKind>,
): PublishChange[] {
  const publishedIndexes = new Map(published.map((entry, index) => [entry.id, index]))
  const draftIds = new Set(draft.map(entry => entry.id))
  return [
    ...draft.flatMap((after, index) => {
      const oldIndex = publishedIndexes.get(after.id)
      const before = oldIndex === undefined ? undefined : published[oldIndex]
      // Also true after an item above was added or removed, but such a change needs a review anyway.
      const hasMoved = oldIndex !== index
      return before
        ? [...changesOf(before, after, hasMoved)].map(kind => createChange(kind, target, after))
        : createChange(newKind, target, after)
    }),
    ...published
      .filter(entry => !draftIds.has(entry.id))
      .map(entry => createChange('REMOVED', target, entry)),
  ]
}

export const publishNeedsReview = (changes: readonly PublishChange[]): boolean =>
  changes.some(({ review }) => review)

/** True when an operator of the service has to approve the changes: removals and changes of visibility. */
export const publishNeedsOperator = (changes: readonly PublishChange[]): boolean =>
  changes.some(({ kind }) => kind === 'REMOVED' || kind === 'VISIBILITY')
