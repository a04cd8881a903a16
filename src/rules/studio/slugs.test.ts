import { autoSlug, borrowedSlug } from './slugs'

test.each([
  ['Love & War 2', 'love-war-2'],
  ['사랑과 전쟁', 'work-abc123'],
  ['  ', ''],
])('the slug for the title %j is %j', (title, slug) => {
  expect(autoSlug(title, 'work-abc123')).toBe(slug)
})

test('a temporary slug ends with six characters, even if all random numbers are 0 or almost 1', () => {
  expect(borrowedSlug(() => 0)).toBe('work-000000')
  expect(borrowedSlug(() => 0.9999)).toBe('work-zzzzzz')
})
