import type { CatalogEpisodeSummary, CatalogLatestVideo, CatalogWorkCard } from '@/contract/catalog'
import { toTimestamp, type InstantValue } from '@/contract/releaseDate'
import { sortNewestFirst } from './sortNewestFirst'
import { watchPath } from '../watch/watchPath'

type RecentWork = Readonly<Pick<CatalogWorkCard, 'id' | 'latestEpisode' | 'latestVideo' | 'recentTrailers'>>

export type WorkWithVideo<Work, Episode = CatalogLatestVideo> = Readonly<{
  work: Work
  episode: Episode
}>

type Item = Readonly<{ id: string; videoId?: string }>

/** Public videos have a `videoId` in addition to the item's id. */
const isVideo = (item: Item): item is Item & { videoId: string } => Boolean(item.videoId)

export const recentVideoKey = (item: Item): string => `${isVideo(item) ? 'video' : 'episode'}:${item.id}`

/** The path on which the item plays. */
export const recentVideoHref = ({ slug }: Readonly<{ slug: string }>, item: Item): string =>
  isVideo(item)
    ? `/watch/video/${encodeURIComponent(item.videoId)}?work=${encodeURIComponent(slug)}`
    : watchPath(item.id)

const isNumbered = (item: Readonly<{ number?: number }>) => (item.number ?? 0) > 0

function candidatesOf({ latestVideo, latestEpisode, recentTrailers = [] }: RecentWork): CatalogLatestVideo[] {
  // Null means that the work has no video. Only if `latestVideo` is missing, the app chooses one itself.
  if (latestVideo !== undefined) return latestVideo ? [latestVideo] : []
  return latestEpisode && isNumbered(latestEpisode) ? [latestEpisode, ...recentTrailers] : recentTrailers
}

const isLater = (a: string, b: string) => (toTimestamp(a) ?? NaN) > (toTimestamp(b) ?? NaN)

const newestVideoOf = (work: RecentWork): CatalogLatestVideo | undefined =>
  candidatesOf(work).reduce<CatalogLatestVideo | undefined>(
    (newest, item) => (!newest || isLater(item.at, newest.at) ? item : newest),
    undefined,
  )

/** The newest video of each work, the newest first. */
export function recentVideos<Work extends RecentWork>(
  works: readonly Work[],
  limit = 12,
): WorkWithVideo<Work>[] {
  const pairs = works.flatMap(work => {
    const episode = newestVideoOf(work)
    return episode ? [{ work, episode }] : []
  })
  const sorted = sortNewestFirst(
    pairs,
    ({ episode }) => episode.at,
    (a, b) => a.work.id.localeCompare(b.work.id) || a.episode.id.localeCompare(b.episode.id),
  )
  // A video that belongs to several works is listed once.
  const byKey = new Map<string, WorkWithVideo<Work>>()
  for (const pair of sorted) {
    const key = recentVideoKey(pair.episode)
    if (!byKey.has(key)) byKey.set(key, pair)
  }
  return [...byKey.values()].slice(0, Math.max(0, limit))
}

/** The newest numbered episode of each work, the newest first. */
export function latestEpisodes<Work extends Readonly<Pick<CatalogWorkCard, 'title' | 'latestEpisode'>>>(
  works: readonly Work[],
  limit: number,
): WorkWithVideo<Work, CatalogEpisodeSummary>[] {
  const pairs = works.flatMap(work =>
    work.latestEpisode && isNumbered(work.latestEpisode) ? [{ work, episode: work.latestEpisode }] : [],
  )
  return sortNewestFirst(
    pairs,
    ({ episode }) => episode.at,
    (a, b) => a.work.title.localeCompare(b.work.title),
  ).slice(0, Math.max(0, limit))
}

/** Whether the item is an episode, not a trailer, a special or another video. */
export const isMainRecentVideo = (
  item: Item & Readonly<{ number?: number; specialKind?: unknown }>,
): boolean => item.specialKind === undefined && isNumbered(item) && !isVideo(item)

/**
 * Returns the newest shorts first. If any short has no valid date, reverses the list instead, because the
 * service sends the oldest first.
 */
export function newestShortsFirst<Short extends Readonly<{ publishedAt?: InstantValue }>>(
  shorts: readonly Short[],
): Short[] {
  const latestFirst = [...shorts]
  latestFirst.reverse()
  const isDated = shorts.every(({ publishedAt }) => toTimestamp(publishedAt) !== null)
  return isDated ? sortNewestFirst(latestFirst, short => short.publishedAt) : latestFirst
}
