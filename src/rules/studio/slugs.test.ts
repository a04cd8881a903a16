import { autoSlug, borrowedSlug } from './slugs'

test.each([
  ['Love & War 2', 'love-war-2'],
  ['사랑과 전쟁', 'work-abc123'],
  ['  ', ''],
])('the address of %j', (title, slug) => {
  expect(autoSlug(title, 'work-abc123')).toBe(slug)
})

test('a borrowed address is whole at either end of the dice', () => {
  expect(borrowedSlug(() => 0)).toBe('work-000000')
  expect(borrowedSlug(() => 0.9999)).toBe('work-zzzzzz')
})
