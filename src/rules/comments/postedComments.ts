import type { CommunityComment } from '@/contract/comments'

type Count = Pick<CommunityComment, 'id' | 'parentId'>

/** A comment that the viewer posted, with what the service had counted before it. */
export type PostedComment = Readonly<{
  comment: CommunityComment
  /** The comments of the thread, or for a reply those below its parent, as last read before posting. */
  countBefore: number
  /** A page has held it since. */
  listed: boolean
  deleted: boolean
}>

export const withPosted = (
  posted: readonly PostedComment[],
  comment: CommunityComment,
  countBefore: number,
): PostedComment[] => [
  ...posted.filter(one => one.comment.id !== comment.id),
  { comment, countBefore, listed: false, deleted: false },
]

/** Marks those that have turned up among the rows; the same list when nothing is new. */
export function withListed(
  posted: readonly PostedComment[],
  rows: readonly Pick<Count, 'id'>[],
): readonly PostedComment[] {
  const ids = new Set(rows.map(({ id }) => id))
  if (!posted.some(one => !one.listed && ids.has(one.comment.id))) return posted
  return posted.map(one => (ids.has(one.comment.id) ? { ...one, listed: true } : one))
}

/**
 * The rows of a list: whoever has just written sees it at the top, wherever the order would put it. `complete` tells
 * that the pages hold all there is: what was in one and is in none now has been taken away.
 */
export function rowsWithPosted(
  posted: readonly PostedComment[],
  parentId: string | null,
  items: readonly CommunityComment[],
  complete: boolean,
): CommunityComment[] {
  const known = new Set(items.map(({ id }) => id))
  const own = new Set(posted.map(({ comment }) => comment.id))
  const isThere = ({ comment, listed, deleted }: PostedComment) =>
    comment.parentId === parentId && !known.has(comment.id) && !deleted && !(listed && complete)
  return [
    ...posted.filter(isThere).map(({ comment }) => comment),
    ...items.filter(({ id }) => own.has(id)),
    ...items.filter(({ id }) => !own.has(id)),
  ]
}

/** How many there are: the service counts what was posted a moment later than the viewer does. */
export function countWithPosted(
  counted: number,
  posted: readonly PostedComment[],
  parentId: string | null,
): number {
  const here = posted.filter(one => one.comment.parentId === parentId)
  const since = here.filter(one => !one.deleted).length
  const before = Math.min(...here.map(one => one.countBefore))
  return here.length ? Math.max(counted, before + since) : counted
}
