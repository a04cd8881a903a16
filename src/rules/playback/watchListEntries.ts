import type { Episode, PublicWorkSpecial, PublicWorkVideo, WorkDetail, WorkSpecial } from '@/contract/works'
import { unplacedSpecials, watchOrder } from '@/rules/episodes/watchOrder'

type RowPosition = Readonly<{
  /** The episode that a special is listed after, if any. */
  after: Episode | null
  /** True when the row is below the heading of the specials. */
  section: boolean
}>

type WatchListRow = RowPosition & Readonly<{ item: Episode | WorkSpecial }>

/**
 * A row of the list below the player. Rows with `video: true` are trailers and specials that `WorkDetail`
 * lacks, so they are loaded separately.
 */
export type WatchListEntry =
  | (WatchListRow & Readonly<{ video?: undefined }>)
  | (RowPosition & Readonly<{ item: PublicWorkVideo | PublicWorkSpecial; video: true }>)

type Listed = Pick<WorkDetail, 'episodes' | 'specials'>

/**
 * Returns the items of a work in list order. With `latestFirst`, each special still follows its episode.
 * Specials without an episode come last, in a `section` with a heading.
 */
export function watchListRows({ episodes, specials }: Listed, latestFirst: boolean): WatchListRow[] {
  const groups: WatchListRow[][] = []
  let group: WatchListRow[] = []
  for (const entry of watchOrder(episodes, specials)) {
    if (!entry.special) {
      group = []
      if (latestFirst) groups.unshift(group)
      else groups.push(group)
    }
    group.push({ item: entry.item, after: entry.special ? entry.after : null, section: false })
  }
  const unplaced = unplacedSpecials(episodes, specials)
  return [...groups.flat(), ...unplaced.map(item => ({ item, after: null, section: true }))]
}

/**
 * Returns the whole list: the rows of `watchListRows`, one trailer, and the `specials` that have no row yet.
 * No trailer is added if one of the episodes is the trailer.
 */
export function watchListEntries(
  detail: Listed,
  latestFirst: boolean,
  videos: readonly PublicWorkVideo[] = [],
  specials: readonly PublicWorkSpecial[] = [],
  trailersLast = latestFirst,
): WatchListEntry[] {
  const rows = watchListRows(detail, latestFirst)
  const listedIds = new Set(rows.map(({ item }) => item.id))
  const hasTrailer = detail.episodes.some(episode => episode.number === 0)
  const trailer = hasTrailer
    ? undefined
    : videos.find(video => video.kind === 'TRAILER' && !listedIds.has(video.id))
  const trailers = trailer ? [{ item: trailer, after: null, section: false, video: true as const }] : []
  if (trailer) listedIds.add(trailer.id)

  const extras: WatchListEntry[] = []
  for (const item of specials) {
    if (listedIds.has(item.id)) continue
    listedIds.add(item.id)
    extras.push({ item, after: null, section: true, video: true })
  }

  const ordered = rows.filter(row => !row.section)
  const unplaced = rows.filter(row => row.section)
  return trailersLast
    ? [...ordered, ...trailers, ...unplaced, ...extras]
    : [...trailers, ...ordered, ...unplaced, ...extras]
}
