import type { AddressOf } from '@/contract/endpoints'

type Identified = Readonly<{ id: string }>

/** The clips received so far, and whether they are all. */
export type ClipFeed<Item extends Identified> = Readonly<{ items: readonly Item[]; ended: boolean }>

const FIRST_PAGE = 4
const PAGE = 10

/** Where a page of the feed is read: the first one, which may begin at a chosen clip, or the one at a cursor. */
export function clipFeedPath(cursor: string | 0, start?: string | null): AddressOf<'publicClipFeed'> {
  const query = new URLSearchParams()
  if (cursor !== 0) query.set('cursor', cursor)
  else if (start) query.set('start', start)
  query.set('limit', String(cursor === 0 ? FIRST_PAGE : PAGE))
  return `/api/beta/clips?${query.toString()}`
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
