type Identified = Readonly<{ id: string }>

/** The clips received so far. */
export type ClipFeed<Item extends Identified> = Readonly<{
  /** In the order in which they show, each once. */
  items: readonly Item[]
  /** Where the next page begins; null before the first one and behind the last. */
  cursor: string | null
  /** They are all there are. */
  ended: boolean
}>

export const EMPTY_CLIP_FEED = Object.freeze({ items: Object.freeze([]), cursor: null, ended: false })

/** A clip that is there already stays as it is. */
export function appendClipPage<Item extends Identified>(
  { items }: ClipFeed<Item>,
  page: Readonly<{ items: readonly Item[]; nextCursor: string | null }>,
): ClipFeed<Item> {
  const all = new Map(items.map(item => [item.id, item]))
  for (const item of page.items) if (!all.has(item.id)) all.set(item.id, item)
  return { items: [...all.values()], cursor: page.nextCursor, ended: page.nextCursor === null }
}

/** What the next page of a feed is asked for with, or null behind the last one. Only the first may begin at a chosen clip. */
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

type Length = Pick<ClipFeed<Identified>, 'items' | 'ended'>

export const needsMoreClips = ({ items, ended }: Length, active: number, margin = 3): boolean =>
  !ended && active >= items.length - margin

/** A feed that has ended gets a page that says so. */
export const clipFeedPageCount = ({ items, ended }: Length): number => items.length + (ended ? 1 : 0)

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
