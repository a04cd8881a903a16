import { mergeCommentPages, nextCommentOffset } from './commentPages'

test('a comment that moved to another page meanwhile shows once, where it came first', () => {
  const [first, again] = [
    { id: 'a', page: 1 },
    { id: 'a', page: 2 },
  ]
  expect(mergeCommentPages([[first], [again, { id: 'b', page: 2 }]])).toEqual([first, { id: 'b', page: 2 }])
})

test.each([
  ['the service names it', { total: 45, nextOffset: 21 }, 1, 21],
  ['the service names none', { total: 45, nextOffset: null }, 1, null],
  ['there are more than were read', { total: 45 }, 2, 40],
  ['all were read', { total: 45 }, 3, null],
  ['nothing was read yet', null, 1, null],
])('where the next page begins, when %s', (_when, last, count, next) => {
  expect(nextCommentOffset(last, count)).toBe(next)
})
