import type { CommunityComment } from '@/contract/comments'
import { countWithPosted, rowsWithPosted, withListed, withPosted } from './postedComments'

const comment = (id: string, parentId: string | null = null) => ({ id, parentId }) as CommunityComment

test('a posted comment is counted once, before and after the list is read again', () => {
  const posted = withPosted(withPosted([], comment('a'), 7), comment('b'), 7)
  expect(countWithPosted(7, posted, null)).toBe(9)
  expect(countWithPosted(9, posted, null)).toBe(9)
  expect(countWithPosted(7, posted, 'parent')).toBe(7)
  expect(countWithPosted(0, withPosted([], comment('reply', 'a'), 0), 'a')).toBe(1)
})

test('a posted comment stays at the top in every order, until it is in none of all pages any more', () => {
  const posted = withPosted([], comment('mine'), 1)
  const liked = comment('liked')
  const mine = comment('mine')
  expect(rowsWithPosted(posted, null, [liked], true)).toEqual([mine, liked])
  const listed = withListed(posted, [liked, mine])
  expect(rowsWithPosted(listed, null, [liked, mine], true)).toEqual([mine, liked])
  expect(rowsWithPosted(listed, null, [liked], false)).toEqual([mine, liked])
  expect(rowsWithPosted(listed, null, [liked], true)).toEqual([liked])
  expect(withListed(listed, [mine])).toBe(listed)
})
