import type { CommentPage, CommunityComment } from '@/contract/comments'

/**
 * Returns the rows of a list, with the comments that the viewer has just posted at the top. With a
 * `parentId`, the list contains the replies to that comment.
 */
export function rowsWithPostedComments(
  posted: readonly CommunityComment[],
  parentId: string | null,
  items: readonly CommunityComment[],
): CommunityComment[] {
  const listedIds = new Set(items.map(({ id }) => id))
  const postedIds = new Set(posted.map(({ id }) => id))
  return [
    ...posted.filter(
      comment => comment.parentId === parentId && comment.state !== 'DELETED' && !listedIds.has(comment.id),
    ),
    ...items.filter(({ id }) => postedIds.has(id)),
    ...items.filter(({ id }) => !postedIds.has(id)),
  ]
}

/**
 * Adds a posted comment to the counts of a cached page. Does nothing if the page already contains the
 * comment.
 */
export function countPostedComment(page: CommentPage, { id, parentId }: CommunityComment): CommentPage {
  if (page.items.some(item => item.id === id)) return page
  const items = page.items.map(item =>
    item.id === parentId ? { ...item, replyCount: item.replyCount + 1 } : item,
  )
  return { ...page, items, total: parentId === null ? page.total + 1 : page.total }
}
