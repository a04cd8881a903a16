import type { CommentPage } from '@/contract/comments'

/** How many comments a request asks for. */
export const COMMENT_PAGE = 20

/**
 * Joins pages into one list. A comment that several pages contain is listed only once, at its first position.
 */
export function mergeCommentPages<Item extends Readonly<{ id: string }>>(
  pages: readonly (readonly Item[])[],
): Item[] {
  const seen = new Set<string>()
  return pages.flat().filter(({ id }) => !seen.has(id) && seen.add(id))
}

type PageEnd = Pick<CommentPage, 'total'> & Partial<Pick<CommentPage, 'nextOffset'>>

/** Returns the offset of the page after the last of `count` pages, or null when there is none. */
export function nextCommentOffset(last: PageEnd | null | undefined, count: number): number | null {
  if (!last) return null
  if (last.nextOffset !== undefined) return last.nextOffset
  const read = count * COMMENT_PAGE
  return read < last.total ? read : null
}
