/*
 * Checks which cover addresses a course may have: a path directly under the media folder with an
 * accepted image extension, or null.
 */
import { AcademyCourseInputSchema } from './academy'

test.each([
  ['/landing/media/Harbour_1.jpg', true],
  ['/landing/media/harbour.JPEG', true],
  [null, true],
  ['/Landing/media/harbour.jpg', false],
  ['/landing/media/../harbour.jpg', false],
  ['/landing/media/harbour 1.jpg', false],
  ['/landing/media/harbour.svg', false],
  ['https://example.com/landing/media/harbour.jpg', false],
])('the course cover %s is accepted: %s', (coverUrl, accepted) => {
  // The other fields are valid, even the empty description and lesson list, so only the cover
  // decides the result.
  const course = {
    title: 'Light',
    description: '',
    instructor: 'Mina',
    category: 'Film',
    coverUrl,
    priceKrw: 0,
    published: false,
    lessons: [],
  }
  expect(AcademyCourseInputSchema.safeParse(course).success).toBe(accepted)
})
