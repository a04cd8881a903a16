import { mergeCommentPages, nextCommentOffset } from './commentPages'

test('a comment that two pages contain is listed once, at its first position', () => {
  const [first, again] = [
    { id: 'a', page: 1 },
    { id: 'a', page: 2 },
  ]
  expect(mergeCommentPages([[first], [again, { id: 'b', page: 2 }]])).toEqual([first, { id: 'b', page: 2 }])
})

test.each([
  ['the service returns its offset', { total: 45, nextOffset: 21 }, 1, 21],
  ['the service returns no next offset', { total: 45, nextOffset: null }, 1, null],
  ['the service returns no offset, but there are more comments', { total: 45 }, 2, 40],
  ['the service returns no offset, and all comments are loaded', { total: 45 }, 3, null],
  ['no page is loaded yet', null, 1, null],
])("returns the next page's offset, or null, when %s", (_when, last, count, next) => {
  expect(nextCommentOffset(last, count)).toBe(next)
})
