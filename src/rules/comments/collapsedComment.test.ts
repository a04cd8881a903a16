import { collapsedComment } from './collapsedComment'

test.each([
  ['360 characters', 'a'.repeat(360), 'a'.repeat(360)],
  ['more than 360 characters', 'a'.repeat(361), 'a'.repeat(360)],
  ['more than 360 characters, the last one an emoji', `${'a'.repeat(359)}😀`, 'a'.repeat(359)],
  ['20 lines', 'a\n'.repeat(19), 'a\n'.repeat(19)],
  ['more than 20 lines', 'a\n'.repeat(21), 'a\n'.repeat(20).trimEnd()],
  ['many empty lines', `a${'\n'.repeat(300)}b`, 'a'],
])('a comment of %s is collapsed only if it is long', (_, text, shown) => {
  expect(collapsedComment(text)).toBe(shown)
})
