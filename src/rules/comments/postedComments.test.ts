import type { CommunityComment } from '@/contract/posts'
import { countWithPosted, notYetListed, withListed, withPosted } from './postedComments'

const comment = (id: string, parentId: string | null = null) => ({ id, parentId }) as CommunityComment

test('a posted comment is counted once, before and after the list is read again', () => {
  const posted = withPosted(withPosted([], comment('a'), 7), comment('b'), 7)
  expect(countWithPosted(7, posted, null)).toBe(9)
  expect(countWithPosted(9, posted, null)).toBe(9)
  expect(countWithPosted(7, posted, 'parent')).toBe(7)
  expect(countWithPosted(0, withPosted([], comment('reply', 'a'), 0), 'a')).toBe(1)
})

test('once a page has held a posted comment it never comes back by itself', () => {
  const posted = withPosted([], comment('a'), 0)
  expect(notYetListed(posted, null)).toEqual([comment('a')])
  const listed = withListed(posted, [comment('a')])
  expect(notYetListed(listed, null)).toEqual([])
  expect(notYetListed(withListed(listed, []), null)).toEqual([])
  expect(withListed(listed, [comment('a')])).toBe(listed)
})
