type Identified = Readonly<{ id: string }>

/** The clips loaded so far. */
export type ClipFeed<Item extends Identified> = Readonly<{
  /** In display order, without repeats. */
  items: readonly Item[]
  /** Cursor of the next page; null before the first page and after the last. */
  cursor: string | null
  /** True when there is no next page. */
  ended: boolean
}>

export const EMPTY_CLIP_FEED = Object.freeze({ items: Object.freeze([]), cursor: null, ended: false })

/** Adds a page to the feed. Clips that are already in the feed stay unchanged. */
export function appendClipPage<Item extends Identified>(
  { items }: ClipFeed<Item>,
  page: Readonly<{ items: readonly Item[]; nextCursor: string | null }>,
): ClipFeed<Item> {
  const all = new Map(items.map(item => [item.id, item]))
  for (const item of page.items) if (!all.has(item.id)) all.set(item.id, item)
  return { items: [...all.values()], cursor: page.nextCursor, ended: page.nextCursor === null }
}

/**
 * Returns the query for the next page, or null if there is none. `start` is the clip to begin with, and is
 * sent only for the first page.
 */
export function clipFeedQuery(
  { cursor, ended }: Pick<ClipFeed<Identified>, 'cursor' | 'ended'>,
  { start, limit }: { start?: string | null; limit?: number } = {},
): string | null {
  if (ended) return null
  const query = new URLSearchParams()
  if (cursor !== null) query.set('cursor', cursor)
  else if (start) query.set('start', start)
  if (limit !== undefined) query.set('limit', String(limit))
  return query.toString()
}

type FeedLength = Pick<ClipFeed<Identified>, 'items' | 'ended'>

/** True when fewer than `margin` clips follow the active one and more can be loaded. */
export const needsMoreClips = ({ items, ended }: FeedLength, active: number, margin = 3): boolean =>
  !ended && active >= items.length - margin

/** Number of pages to swipe through: one for each clip, and an end page once all clips are loaded. */
export const clipFeedPageCount = ({ items, ended }: FeedLength): number => items.length + (ended ? 1 : 0)

const UUID =
  /^(?:[0-9a-f]{8}-[0-9a-f]{4}-[1-8][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}|0{8}-(?:0{4}-){3}0{12}|f{8}-(?:f{4}-){3}f{12})$/

/** Returns the clip id from a link's `start` parameter, or null when it is no valid id. */
export function clipStartId(value: string | null | undefined): string | null {
  const id = value?.toLowerCase() ?? ''
  return UUID.test(id) ? id : null
}

/** True when the feed begins with another clip than the requested one. */
export function clipStartMissed(
  start: string | null | undefined,
  firstId: string | null | undefined,
): boolean {
  if (start === null || start === undefined) return false
  const id = clipStartId(start)
  return id === null || id !== firstId
}
