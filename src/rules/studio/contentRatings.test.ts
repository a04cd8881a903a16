import { ratingLabel, ratingOptions } from './contentRatings'

test.each([
  [' 18+ ', '18+', '청소년 관람불가 (19)'],
  ['not RATED', 'Not rated', '등급 미정'],
  ['19+', '19+', '19+'],
])('the rating %j is shown as %s', (rating, english, korean) => {
  expect(ratingLabel(rating, 'en')).toBe(english)
  expect(ratingLabel(rating, 'ko')).toBe(korean)
})

test.each([
  ['Not rated', []],
  ['', []],
  ['12+', []],
  [' 19+ ', ['19+']],
  ['all', ['all']],
])('for a work rated %j, the current ratings and these old ones can be chosen: %j', (current, kept) => {
  expect(ratingOptions(current)).toEqual(['All', '12+', '15+', '18+', ...kept])
})
