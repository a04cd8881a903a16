import type { CommentPage } from '@/contract/comments'

/** How many comments a request asks for. */
export const COMMENT_PAGE = 20

/**
 * Joins pages into one list. A comment that several pages contain is listed only once, at its first position.
 */
export function mergeCommentPages<Item extends Readonly<{ id: string }>>(
  pages: readonly (readonly Item[])[],
): Item[] {
  const byId = new Map<string, Item>()
  for (const item of pages.flat()) if (!byId.has(item.id)) byId.set(item.id, item)
  return [...byId.values()]
}

type PageEnd = Pick<CommentPage, 'total'> & Partial<Pick<CommentPage, 'nextOffset'>>

/** Returns the offset of the page after the last of `pageCount` pages, or null when there is none. */
export function nextCommentOffset(lastPage: PageEnd | null | undefined, pageCount: number): number | null {
  if (!lastPage) return null
  if (lastPage.nextOffset !== undefined) return lastPage.nextOffset
  const loadedCount = pageCount * COMMENT_PAGE
  return loadedCount < lastPage.total ? loadedCount : null
}
