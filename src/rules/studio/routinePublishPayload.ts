import type { ContentPayload } from '@/contract/studioWorks'
import {
  EPISODE_CHANGE_KINDS,
  REVIEW_CHANGE_KINDS,
  VIDEO_CHANGE_KINDS,
  WORK_CHANGE_KINDS,
  episodeChanges,
  fieldChanges,
  publishChanges,
  publishNeedsReview,
  videoChanges,
  type FieldValues,
  type PublishChangeKind,
} from './publishChanges'
import type { WorkDraft } from './workDraft'

/** Copies `fields` from `other` to a copy of `entry`. Fields that `other` lacks are removed. */
function withFieldsOf<Entry extends FieldValues>(
  entry: Entry,
  other: FieldValues,
  fields: readonly string[],
): Entry {
  const result: Record<string, unknown> = { ...entry }
  for (const field of fields) {
    if (Object.hasOwn(other, field)) result[field] = other[field]
    else delete result[field]
  }
  return result as Entry // `entry` and `other` have the same schema
}

const withRoutineChanges = <Entry extends FieldValues>(
  before: Entry,
  after: FieldValues,
  kinds: typeof WORK_CHANGE_KINDS,
): Entry =>
  withFieldsOf(
    before,
    after,
    fieldChanges(before, after, kinds).flatMap(([field, kind]) =>
      REVIEW_CHANGE_KINDS.has(kind) ? [] : field,
    ),
  )

/**
 * Returns the price fields that can be published without a review: a paid item may become free (`FREE`) or
 * get another price (`PRICE`). A free item that becomes paid needs a review.
 */
const saleFields = (changes: ReadonlySet<PublishChangeKind>): string[] =>
  changes.has('FREE') ? ['free', 'priceCoins'] : changes.has('PRICE') ? ['priceCoins'] : []

type Episodes = ContentPayload['episodes']

/**
 * Returns the published episodes with those changes of the draft that need no review. If two episodes would
 * then have the same number, all keep their published numbers.
 */
function routineEpisodes(published: Episodes, draft: WorkDraft['episodes']): Episodes {
  const drafts = new Map(draft.map(episode => [episode.id, episode]))
  const numberOf = (episode: Episodes[number]) => drafts.get(episode.id)?.number ?? episode.number
  const hasUniqueNumbers = new Set(published.map(numberOf)).size === published.length
  return published.map(before => {
    const draftEpisode = drafts.get(before.id)
    if (!draftEpisode) return before
    const { free, priceCoins } = before
    // A draft can make an episode the free trailer (number 0). If its number stays, its price stays too.
    const publishedSale = draftEpisode.number === 0 && { free, priceCoins }
    const after = hasUniqueNumbers
      ? draftEpisode
      : { ...draftEpisode, ...publishedSale, number: before.number }
    return withFieldsOf(
      withRoutineChanges(before, after, EPISODE_CHANGE_KINDS),
      after,
      saleFields(episodeChanges(before, after)),
    )
  })
}

type Videos = ContentPayload['videos']

/**
 * Returns the published videos with those changes of the draft that need no review, such as their order.
 * Removing a video needs a review, so videos that the draft no longer contains keep their position.
 */
function routineVideos({ episodes, videos }: ContentPayload, draft: WorkDraft['videos']): Videos {
  const published = new Map<string | undefined, Videos[number]>(videos.map(video => [video.id, video]))
  const episodeIds = new Set<string | null | undefined>(episodes.map(episode => episode.id))
  const updatedVideos = draft.flatMap(after => {
    const before = published.get(after.id)
    if (!before) return []
    const { afterEpisodeId } = after
    // A special can't be placed after an episode that is not published yet.
    const isPlaceable = !afterEpisodeId || episodeIds.has(afterEpisodeId)
    return withFieldsOf(
      withRoutineChanges(
        before,
        isPlaceable ? after : { ...after, afterEpisodeId: before.afterEpisodeId },
        VIDEO_CHANGE_KINDS,
      ),
      after,
      saleFields(videoChanges(before, after, false)), // `false`, because a move does not affect the price
    )
  })
  const updatedIds = new Set(updatedVideos.map(video => video.id))
  // Fills the positions of the updated videos in the order of the draft. `shift` takes the next one.
  return videos.map(video => (updatedIds.has(video.id) ? (updatedVideos.shift() ?? video) : video))
}

/**
 * Returns the published version with only those changes that need no review. Returns null if there are none,
 * or if one of them needs a review after all.
 */
export function routinePublishPayload(published: ContentPayload, draft: WorkDraft): ContentPayload | null {
  const payload: ContentPayload = {
    ...published,
    metadata: withRoutineChanges(published.metadata, draft.metadata, WORK_CHANGE_KINDS),
    episodes: routineEpisodes(published.episodes, draft.episodes),
    videos: routineVideos(published, draft.videos),
  }
  // A routine change can still need a review: a trailer that gets another number may become a paid episode.
  const changes = publishChanges(published, payload)
  return changes.length > 0 && !publishNeedsReview(changes) ? payload : null
}
