import type { CommentPage } from '@/contract/comments'

/** How many comments a page holds. */
export const COMMENT_PAGE = 20

/** Pages overlap when somebody writes between two reads; the first place of a comment counts. */
export function mergeCommentPages<Item extends Readonly<{ id: string }>>(
  pages: readonly (readonly Item[])[],
): Item[] {
  const merged = new Map<string, Item>()
  for (const item of pages.flat()) if (!merged.has(item.id)) merged.set(item.id, item)
  return [...merged.values()]
}

/** Where the next page begins, or null behind the last. Older lists do not say it. */
export function nextCommentOffset(
  page: Readonly<Pick<CommentPage, 'total'> & Partial<Pick<CommentPage, 'nextOffset'>>> | null | undefined,
  pageCount: number,
): number | null {
  if (!page) return null
  if (page.nextOffset !== undefined) return page.nextOffset
  const offset = pageCount * COMMENT_PAGE
  return offset < page.total ? offset : null
}
