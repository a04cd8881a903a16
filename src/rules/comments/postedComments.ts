import type { CommentPage, CommunityComment } from '@/contract/comments'

/**
 * The rows of a list: whoever has just written sees it at the top, wherever the order would put it. Below the comment
 * `parentId` stand its replies.
 */
export function rowsWithPosted(
  posted: readonly CommunityComment[],
  parentId: string | null,
  items: readonly CommunityComment[],
): CommunityComment[] {
  const known = new Set(items.map(({ id }) => id))
  const own = new Set(posted.map(({ id }) => id))
  return [
    ...posted.filter(one => one.parentId === parentId && one.state !== 'DELETED' && !known.has(one.id)),
    ...items.filter(({ id }) => own.has(id)),
    ...items.filter(({ id }) => !own.has(id)),
  ]
}

/** A page of a thread that counts what has just been posted, until it has been read again. */
export function countPosted(page: CommentPage, { id, parentId }: CommunityComment): CommentPage {
  if (page.items.some(item => item.id === id)) return page
  const items = page.items.map(item =>
    item.id === parentId ? { ...item, replyCount: item.replyCount + 1 } : item,
  )
  return { ...page, items, total: parentId === null ? page.total + 1 : page.total }
}
