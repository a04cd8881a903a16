import type { CommentPage, CommunityComment } from '@/contract/comments'
import { countPostedComment, rowsWithPostedComments } from './postedComments'

const comment = (id: string, parentId: string | null = null) =>
  ({ id, parentId, replyCount: 2 }) as CommunityComment

test('a posted comment adds one to the number of comments, a reply only to the number of replies', () => {
  const page = { items: [comment('a'), comment('b')], total: 7 } as CommentPage
  expect(countPostedComment(page, comment('c')).total).toBe(8)
  expect(countPostedComment(page, comment('a')).total).toBe(7)
  const answered = countPostedComment(page, comment('reply', 'b'))
  expect(answered.total).toBe(7)
  expect(answered.items.map(({ replyCount }) => replyCount)).toEqual([2, 3])
})

test('keeps a posted comment at the top of the list until it is deleted', () => {
  const liked = comment('liked')
  const mine = comment('mine')
  expect(rowsWithPostedComments([mine], null, [liked])).toEqual([mine, liked])
  expect(rowsWithPostedComments([mine], null, [liked, mine])).toEqual([mine, liked])
  expect(rowsWithPostedComments([{ ...mine, state: 'DELETED' }], null, [liked])).toEqual([liked])
  expect(rowsWithPostedComments([comment('reply', 'liked')], null, [liked])).toEqual([liked])
})
