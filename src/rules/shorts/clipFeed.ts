import type { ClipFeedItem } from '@/contract/catalog'

type Identified = Readonly<{ id: string }>

/** The clips received so far. The cursor is null before the first page and after the last. */
export type ClipFeed<Item extends Identified = ClipFeedItem> = Readonly<{
  items: readonly Item[]
  cursor: string | null
  ended: boolean
}>

export const EMPTY_CLIP_FEED: ClipFeed<never> = Object.freeze({
  items: Object.freeze([]),
  cursor: null,
  ended: false,
})

type ClipPage<Item> = Readonly<{ items: readonly Item[]; nextCursor: string | null }>

/** A clip that the feed holds already keeps its place, so no page of the pager moves. */
export function appendClipPage<Item extends Identified>(
  { items }: ClipFeed<Item>,
  { items: received, nextCursor }: ClipPage<Item>,
): ClipFeed<Item> {
  const known = new Set(items.map(item => item.id))
  const added = received.filter(({ id }) => !known.has(id) && known.add(id))
  return { items: [...items, ...added], cursor: nextCursor, ended: nextCursor === null }
}

/** The query of the next page, or null after the last one. Only the first page begins at a chosen clip. */
export function clipFeedQuery(
  { cursor, ended }: ClipFeed<Identified>,
  { start, limit }: Readonly<{ start?: string | null; limit?: number }> = {},
): string | null {
  if (ended) return null
  const query = new URLSearchParams()
  if (cursor !== null) query.set('cursor', cursor)
  else if (start) query.set('start', start)
  if (limit !== undefined) query.set('limit', String(limit))
  return query.toString()
}

export const needsMoreClips = ({ items, ended }: ClipFeed<Identified>, active: number, margin = 3): boolean =>
  !ended && active >= items.length - margin

/** A feed that has ended gets a page that says so. */
export const clipFeedPageCount = ({ items, ended }: ClipFeed<Identified>): number =>
  items.length + (ended ? 1 : 0)

const UUID =
  /^(?:[0-9a-f]{8}-[0-9a-f]{4}-[1-8][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}|0{8}-(?:0{4}-){3}0{12}|f{8}-(?:f{4}-){3}f{12})$/

/** The id of the clip that an address asks to start at, or null when it names none. */
export function clipStartId(value: string | null | undefined): string | null {
  const id = value?.toLowerCase() ?? ''
  return UUID.test(id) ? id : null
}

/** Whether the feed begins with another clip than the one that was asked for. */
export function clipStartMissed(
  start: string | null | undefined,
  firstId: string | null | undefined,
): boolean {
  if (start === null || start === undefined) return false
  const id = clipStartId(start)
  return id === null || id !== firstId
}
